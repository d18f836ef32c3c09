/*
 * Answers the game's web calls: the method and path of a call choose a route, and its handler
 * turns the request into a status and a JSON body. The constructor fills the list of routes
 * through the Add methods, and Handle takes the first that fits, so their order counts where
 * patterns overlap. Handlers work on the players in accounts and take their lists of packages and
 * rewards from Catalogue. Those added with Open leave request.account alone, since it is null
 * unless the route needs a token.
 */
#include "localserver/Backend.h"

#include <QRandomGenerator>
#include <QRegularExpression>
#include <QUrlQuery>

#include "localserver/Catalogue.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"

static constexpr qint64 day = 86400;  // seconds

static Backend::Answer Ok(const JsonNode& body) {
  return {200, body.ToJsonString()};
}

// The reason travels under "detail", the same key for each refusal made here.
static Backend::Answer Refused(int status, const char* why) {
  return {status, JsonObject{{"detail", why}}.ToJsonString()};
}

// Whole seconds of the game's clock, on which the waits between claims are reckoned.
static qint64 Now() {
  return Clock().UtcNow().toSecsSinceEpoch();
}

// Handlers that capture this stay bound to this very object, so a copy of the routes would still
// work on its accounts.
Backend::Backend() {
  Open(false, "api/common/configuration/",
       [this](auto&) { return Ok(Catalogue::Configuration(address, updates)); });
  AddSignIn();
  AddProfile();
  AddShop();
  AddMatches();
  AddRewards();
  AddBoards();
}

QRegularExpression Backend::Pattern(const char* path) {
  return QRegularExpression("^/" + QString::fromLatin1(path).replace("*", "([^/]+)") + "$");
}

Backend::Answer Backend::Handle(const Call& call) {
  for (const Route& route : routes) {
    const QRegularExpressionMatch match = route.path.match(call.url.path());
    // A path that is known only for the other method goes on to the 404 at the end.
    if (route.post != call.post || !match.hasMatch()) continue;
    // The first captured text is the whole match and is dropped, so parts[0] is what the first
    // star stood for: "3" in /api/match/type/3/can_join/.
    Request request{nullptr, match.capturedTexts().mid(1), QUrlQuery(call.url), {}};
    if (route.needsToken) {
      // Takes what follows the first space, so "Bearer abc" gives "abc". Only the kind "access"
      // opens a route; a refresh token gets the 401.
      request.account = accounts.OfToken(call.authorization.section(u' ', 1), "access");
      if (!request.account) return Refused(401, "Given token not valid for any token type");
    }
    // Stays the answer when the steps below are left before the handler's answer is assigned.
    Answer answer = Refused(400, "The request can't be read.");
    Guarded("local server", [&] {
      request.body = JsonNode::ParseJsonString(call.body.isNull() ? "" : call.body);
      answer = route.handler(request);
    });
    return answer;
  }
  return Refused(404, "Not found.");
}

// Takes a null account as a failed sign-in, so that callers can pass on the result of a search
// without checking it.
Backend::Answer Backend::SignedIn(PlayerAccount* account, int status) {
  if (!account) return Refused(401, "No active account found with the given credentials");
  return {status, accounts.Profile(*account, true).ToJsonString()};
}

Backend::Answer Backend::ProfileOf(const PlayerAccount& account) {
  return Ok(accounts.Profile(account, false));
}

// Takes the amount or changes no balance, and tells which by its result. Handlers call it after
// their other checks and before they give anything, so that a refused request costs nothing.
bool Backend::Pay(PlayerAccount& account, const QString& currency, qint64 amount) {
  if (account.wallet[currency] < amount) return false;
  account.wallet[currency] -= amount;
  return true;
}

void Backend::AddSignIn() {
  Open(true, "api/player/signup/guest/", [this](const Request& request) {
    const QString device = request.body["device_id"].ToText();
    // A device that has an account gets the profile together with the 409, so the caller can go on
    // with that account instead of a second one.
    if (PlayerAccount* known = accounts.Find([&](auto& account) { return account.deviceId == device; }))
      return SignedIn(known, 409);
    return SignedIn(&accounts.Create(device), 201);
  });
  Open(true, "api/player/signin/guest/", [this](const Request& request) {
    return SignedIn(accounts.OfGuest(request.body["velmora_id"].ToText(), request.body["password"].ToText()));
  });
  Open(true, "api/player/signin/email/", [this](const Request& request) {
    return SignedIn(accounts.Find([&](auto& account) {
      return account.email == request.body["email"].ToText() &&
             account.password == request.body["password"].ToText();
    }));
  });
  Open(true, "api/player/token/refresh/", [this](const Request& request) {
    const PlayerAccount* account = accounts.OfToken(request.body["refresh"].ToText(), "refresh");
    if (!account) return Refused(401, "Token is invalid or expired");
    // Only the access token is new; the refresh token keeps its own end.
    return Ok(JsonObject{{"access", accounts.Token(*account, "access", Accounts::accessSeconds)}});
  });

  // Makes a handler for the field that holds the address. The inner lambda copies the key, because
  // it runs long after this call has returned; the key itself must be a literal, as only the
  // pointer is copied.
  const auto sendCode = [this](const char* key) {
    return [this, key](const Request& request) {
      accounts.SendCode(request.body[key].ToText());
      return Ok(JsonObject());
    };
  };
  Open(true, "api/player/resend/email/", sendCode("email"));
  Open(true, "api/player/resend/mobile/", sendCode("mobile_number"));
  Post("api/player/sync_email/", sendCode("email"));
  Post("api/player/verify_mobile/request/", sendCode("mobile_number"));

  // A code signs in whoever the address belongs to, or a new player.
  const auto verify = [this](const char* key, QString PlayerAccount::*address) {
    return [this, key, address](const Request& request) {
      const QString value = request.body[key].ToText();
      // Checked before the search, so a wrong code never creates a player.
      if (!accounts.TakeCode(value, request.body["otp"].ToText())) return Refused(400, "Wrong code.");
      PlayerAccount* account = accounts.Find([&](auto& other) { return other.*address == value; });
      if (!account) account = &accounts.Create({});
      // Changes nothing for a player who was found by this address; a new one gets it here and is
      // found by it next time.
      account->*address = value;
      return SignedIn(account);
    };
  };
  Open(true, "api/player/signup/email/verify/", verify("email", &PlayerAccount::email));
  Open(true, "api/player/signin-mobile-verify/", verify("mobile_number", &PlayerAccount::phone));

  // Unlike verify, this adds an address to the player who is signed in already, and so belongs to
  // routes that need a token.
  const auto link = [this](const char* key, QString PlayerAccount::*address) {
    return [this, key, address](const Request& request) {
      const QString value = request.body[key].ToText();
      if (!accounts.TakeCode(value, request.body["otp"].ToText())) return Refused(400, "Wrong code.");
      // The search includes the player who asks, so linking one's own address a second time is a
      // 409 as well.
      if (accounts.Find([&](auto& other) { return other.*address == value; }))
        return Refused(409, "Registered already.");
      request.account->*address = value;
      return SignedIn(request.account);
    };
  };
  Post("api/player/sync_email/verify/", link("email", &PlayerAccount::email));
  Post("api/player/user_mobile/verify/", link("mobile_number", &PlayerAccount::phone));
}

void Backend::AddProfile() {
  Get("api/level/", [](auto&) { return Ok(Catalogue::Levels()); });
  Post("api/player/set_cosmetic/", [this](const Request& request) {
    // The item's id leads to a kind and an index within that kind; ownership is kept by these two,
    // not by the id.
    const auto cosmetic = Catalogue::CosmeticOfItem(request.body["cosmetic_id"].ToInt());
    // The keys under which PlayerAccount::cosmetics keeps what is in use. A kind that isn't
    // listed, such as "avatar", is refused even when it is owned.
    static const std::map<QString, int> numbers{
        {"dice", 4}, {"board", 5}, {"piece", 6}, {"banner", 8}, {"frame", 9}};
    if (!cosmetic || !numbers.count(cosmetic->kind) ||
        !request.account->owned[cosmetic->kind].contains(cosmetic->index))
      return Refused(400, "It isn't yours.");
    request.account->cosmetics[numbers.at(cosmetic->kind)] = cosmetic->index;
    return ProfileOf(*request.account);
  });
  Post("api/player/*/update/", [this](const Request& request) {
    // The name is optional here and costs nothing, whereas the route for changing it below takes
    // 10 gems.
    if (request.body.ContainsKey("profile_name"))
      request.account->profileName = request.body["profile_name"].ToText();
    request.account->avatar = request.body["avatar"]["current"].ToInt();
    return ProfileOf(*request.account);
  });
  Post("api/player/*/change/profile_name/", [this](const Request& request) {
    if (!Pay(*request.account, "Gem", 10)) return Refused(402, "Not enough gems.");
    request.account->profileName = request.body["profile_name"].ToText();
    return ProfileOf(*request.account);
  });
  // Digits only: with a star this route would come before api/player/active_boosters/ and the
  // like, which are added later, and answer in their place.
  Get("api/player/([0-9]+)/", [this](const Request& request) {
    const PlayerAccount* account =
        accounts.Find([&](auto& other) { return other.id == request.parts[0].toInt(); });
    if (!account) return Refused(404, "Not found.");
    // Comparing pointers is enough, since both point to the same entry of accounts when the ids
    // are equal.
    if (account == request.account) return ProfileOf(*account);
    JsonObject profile = accounts.Profile(*account, false);
    profile["level"] = account->Level();
    // Another player's profile goes out with its credentials emptied.
    profile["credentials"] = {};
    return Ok(profile);
  });
}

void Backend::AddShop() {
  Get("api/shop/package/list_with_item/", [](const Request& request) {
    // A missing or unreadable number becomes 0, so a request without shop_type gets the bundles.
    const int type = request.query.queryItemValue("shop_type").toInt();
    if (type == 0) return Ok(Catalogue::Bundles());
    if (type == 6) return Ok(Catalogue::PurchasableBoosters());
    return Ok(Catalogue::CosmeticPackages(type, request.query.queryItemValue("cosmetic_type").toInt()));
  });
  Get("api/shop/package/occasional/", [](auto&) { return Ok(Catalogue::Offers()); });
  Post("api/player/purchase_with_out_cash/", [](const Request& request) {
    const auto cosmetic = Catalogue::CosmeticOfPackage(request.body["shop_package"].ToInt());
    if (!cosmetic) return Refused(404, "Not found.");
    // Stays valid during the payment, which touches the wallet only.
    QList<int>& owned = request.account->owned[cosmetic->kind];
    if (owned.contains(cosmetic->index)) return Refused(409, "It is yours already.");
    // Paid last of all checks, so neither an unknown package nor one that is owned already costs
    // anything.
    if (!Pay(*request.account, cosmetic->currency, cosmetic->price)) return Refused(402, "Not enough.");
    owned.append(cosmetic->index);
    return Ok(JsonObject());
  });
  Get("api/player/active_boosters/", [](auto&) { return Ok(JsonArray()); });
  Get("api/support-package/", [](auto&) { return Ok(Catalogue::SupportPackages()); });
  Get("api/support-plan/", [](auto&) { return Ok(JsonArray()); });
  Get("api/support-info/top_supporters/", [](auto&) { return Ok(JsonObject{{"results", JsonArray()}}); });
}

void Backend::AddMatches() {
  Get("v1/api/match/type/", [](auto&) { return Ok(Catalogue::MatchTypes()); });
  Get("v1/api/match/live_reaction/", [](auto&) { return Ok(Catalogue::LiveReactions()); });
  Get("api/match/type/*/can_join/", [](const Request& request) {
    // A negative fee means that there is no such arena. The fee is only compared with the wallet
    // here, not taken.
    const qint64 fee = Catalogue::EntryCost(request.parts[0].toInt());
    if (fee < 0) return Refused(400, "No such arena.");
    return request.account->wallet["Coin"] < fee ? Refused(402, "Not enough coins.") : Ok(JsonObject());
  });
  Post("api/match/*/leave/", [](auto&) { return Ok(JsonObject()); });
  Get("api/player/live_reaction/", [](const Request& request) {
    // Charges on each call although it is a GET, so repeating the request costs another 50 coins.
    return Pay(*request.account, "Coin", 50) ? Ok(JsonObject()) : Refused(402, "Not enough coins.");
  });
  Get("api/player/re_roll/", [](const Request& request) {
    const bool token = !request.query.hasQueryItem("additional_fee");
    // Without additional_fee a roll costs one TokenReroll. With it the price is in gems, 2 more
    // than the fee: additional_fee=3 makes 5, and 0 makes 2.
    const qint64 price = token ? 1 : 2 + request.query.queryItemValue("additional_fee").toInt();
    return Pay(*request.account, token ? "TokenReroll" : "Gem", price) ? Ok(JsonObject())
                                                                       : Refused(402, "Not enough.");
  });
  Get("api/social/configuration/", [](auto&) {
    const auto cost = [](const char* currency, int amount) {
      return JsonObject{{"currency", JsonObject{{"name", currency}}}, {"amount", amount}};
    };
    // These amounts are what the client is told; the two handlers below charge their own 1000
    // coins and 10 gems, so change both together.
    return Ok(
        JsonObject{{"clan_creation_cost", cost("Coin", 1000)}, {"clan_change_name_cost", cost("Gem", 10)}});
  });
  Post("api/player/create_clan/", [](const Request& request) {
    return Pay(*request.account, "Coin", 1000) ? Ok(JsonObject()) : Refused(402, "Not enough coins.");
  });
  Post("api/player/change_clan_name/", [](const Request& request) {
    return Pay(*request.account, "Gem", 10) ? Ok(JsonObject()) : Refused(402, "Not enough gems.");
  });
}

// Gives what a package holds, once in its interval.
static Backend::Answer Claim(PlayerAccount& account, const QString& name, qint64 interval,
                             const JsonObject& package) {
  // A reference into the account, so that the assignment below records the claim. A name that was
  // never claimed reads as 0.
  qint64& last = account.claimed[name];
  // With a day's interval, a claim at 1000000 is refused again until 1086399 and granted from
  // 1086400 on. With an interval of 0 there is no wait.
  if (last + interval > Now()) return Refused(400, "Not yet.");
  last = Now();
  for (const JsonNode& item : package.Get("items").Items())
    account.wallet[item["currency"]["name"].ToText()] += item["amount"].ToLong();
  return Ok(JsonObject{{"package", package}});
}

void Backend::AddRewards() {
  // Builds a package in the form that Claim reads: items, each with the currency's name and an
  // amount.
  const auto coins = [](qint64 amount) {
    const JsonObject item{{"currency", JsonObject{{"name", "Coin"}, {"index", 0}}}, {"amount", amount}};
    return JsonObject{{"items", JsonArray{item}}, {"boosters", JsonArray()}};
  };
  Get("api/reward/package/list_with_item/", [](const Request& request) {
    return Ok(request.query.queryItemValue("type") == "16" ? Catalogue::EmailReward()
                                                           : Catalogue::CustomRewards());
  });
  Get("api/periodic_reward/package/", [](auto&) { return Ok(Catalogue::PeriodicRewards()); });
  Get("api/player/periodic_reward_record/", [](const Request& request) {
    JsonArray records = Catalogue::PeriodicRewards();
    JsonObject record;
    // Copied member by member into an object of its own, to which the date of the last claim can
    // be added.
    for (const auto& [key, value] : records.Items()[0].Members()) record[key] = value;
    // The name must be the one that the obtaining route below claims under, or the record would
    // never show a claim. Before the first one the date is null.
    const qint64 last = request.account->claimed["daily"];
    record["usage_statistics"] = JsonObject{{"date", last > 0 ? JsonNode(last) : JsonNode()}};
    return Ok(JsonArray{record});
  });
  Post("api/player/periodic_reward_obtain/",
       [coins](const Request& request) { return Claim(*request.account, "daily", day, coins(200)); });
  Post("api/player/gift-code/", [coins](const Request& request) {
    const QString code = request.body["code"].ToText();
    return code == "LUDO" ? Claim(*request.account, "gift", 1LL << 40, coins(500))
                          : Refused(404, "No such code.");
  });
  Get("api/player/referral/rewards/", [](auto&) { return Ok(Catalogue::InvitationRewards()); });
  Post("api/player/referral/use/", [](auto&) { return Refused(404, "No such code."); });

  Get("api/lucky_wheel/", [](auto&) { return Ok(Catalogue::LuckyWheels()); });
  Get("api/player/lucky_wheel/", [](const Request& request) {
    const qint64 last = request.account->claimed["wheel"];
    // The time to wait must agree with the interval in the spin route, 24 * 3600 there and day
    // here. Before the first spin the time is null.
    return Ok(JsonArray{
        JsonObject{{"lucky_wheel", 1}, {"next_spin_time", last > 0 ? JsonNode(last + day) : JsonNode()}}});
  });
  Get("api/lucky_wheel/*/spin/", [](const Request& request) {
    // Wheels count from 1 and the list from 0. Text that isn't a number gives 0 and so a 404.
    const int wheel = request.parts[0].toInt();
    const JsonArray wheels = Catalogue::LuckyWheels();
    if (wheel < 1 || wheel > wheels.Items().size()) return Refused(404, "Not found.");
    const auto& prizes = wheels.Items()[wheel - 1]["reward_packages"].Items();
    JsonObject slot;
    // bounded(n) gives 0 to n - 1, so each slot of the wheel is equally likely.
    for (const auto& [key, value] : prizes[QRandomGenerator::global()->bounded(prizes.size())].Members())
      slot[key] = value;
    // Paid before the claim, which can't then refuse for the wait, since the second wheel's
    // interval is 0. Too few gems end the request before anything is given.
    if (wheel == 2 && !Pay(*request.account, "Gem", 5)) return Refused(402, "Not enough gems.");
    const Answer claim =
        Claim(*request.account, wheel == 1 ? "wheel" : "paid wheel", wheel == 1 ? 24 * 3600 : 0, slot);
    // A refusal by Claim, such as a first wheel spun twice within a day, is passed on as it is.
    return claim.status == 200 ? Ok(JsonObject{{"reward", slot}}) : claim;
  });
}

void Backend::AddBoards() {
  Open(false, "api/scoreboard/", [](auto&) { return Ok(Catalogue::Scoreboards()); });
  // A board with a single row: the player who asks is first, with the whole experience as the
  // score, and appears again as the observer.
  Get("api/v1/scoreboard/", [](const Request& request) {
    const PlayerAccount& own = *request.account;
    const JsonObject player{
        {"id", own.id}, {"profile_name", own.profileName}, {"avatar", JsonObject{{"current", own.avatar}}}};
    const JsonObject row{{"player", player}, {"rank", 1}, {"score", own.xp}};
    return Ok(
        JsonObject{{"entries", JsonArray{row}}, {"observer", JsonObject{{"rank", 1}, {"score", own.xp}}}});
  });
  // There are no events here: the lists are empty, and joining one is accepted without changing
  // the account.
  Get("api/event/", [](auto&) { return Ok(JsonArray()); });
  Get("api/event/joined_event/", [](auto&) { return Ok(JsonArray()); });
  Get("api/event/*/results/", [](auto&) { return Ok(JsonArray()); });
  Post("api/event/*/join/", [](auto&) { return Ok(JsonObject()); });
}
