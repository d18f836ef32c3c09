/*
 * Registers the routes by which players sign in, renew their token and link addresses. Guests sign
 * in by device or password; for the others SentCodes keeps a code until the verifying route takes
 * it. A successful sign-in or link answers with the player's profile. The handlers keep a pointer
 * to this object, which must therefore live as long as the routes are used.
 */
#include "localserver/backend/SignIn.h"

#include "localserver/backend/Profiles.h"
#include "model/GameConfig.h"

namespace server {

using Request = Routes::Request;

static RealtimeError Unknown() {
  return Refused(401, "No active account found with the given credentials");
}

// Lets callers pass on the result of a search as it is: no account becomes a 401.
static Routes::Answer SignedIn(const PlayerAccount* account) {
  if (!account) throw Unknown();
  return Profiles::Of(*account, true);
}

SignIn::SignIn(Routes& routes, Accounts& accounts) : accounts(accounts) {
  AddGuests(routes);
  AddCodeSignIn(routes);
  AddLinking(routes);
  routes.Open("POST", "api/player/token/refresh/",
              R"({"refresh": "", "device_id": "", "market": 0, "current_bundle": 0, "current_version": ""})",
              [this](const Request& request) {
                // Only a token of the refresh kind counts here, and only a new access token is
                // returned.
                const PlayerAccount* account =
                    this->accounts.OfToken(request.body["refresh"].ToText(), "refresh");
                if (!account) throw Refused(401, "Token is invalid or expired");
                return JsonObject{{"access", Accounts::Token(*account, "access", Accounts::accessSeconds)}};
              });
}

// A device that has an account gets that one, with a status of its own.
void SignIn::AddGuests(Routes& routes) {
  routes.Open("POST", "api/player/signup/guest/",
              R"({"device_id": "", "password": "", "market": 0, "current_bundle": 0, "current_version": ""})",
              [this, password = GameConfig::Load().guestPassword](const Request& request) -> Routes::Answer {
                // The password was read from the configuration once, when the routes were added.
                if (request.body["password"].ToText() != password) throw Refused(403, "Wrong password.");
                const QString device = request.body["device_id"].ToText();
                const PlayerAccount* known =
                    accounts.Find([&](const PlayerAccount& account) { return account.deviceId == device; });
                // Returned rather than thrown as a refusal, since the 409 has to carry the
                // account's profile; a new account gives 201.
                if (known) return {Profiles::Of(*known, true), 409};
                return {Profiles::Of(accounts.Create(device), true), 201};
              });
  routes.Open("POST", "api/player/signin/guest/",
              R"({"password": "", "velmora_id": "", "device_id": "", "market": 0, "current_bundle": 0,
                  "current_version": ""})",
              [this](const Request& request) {
                return SignedIn(
                    accounts.OfGuest(request.body["velmora_id"].ToText(), request.body["password"].ToText()));
              });
  routes.Open("POST", "api/player/signin/email/",
              R"({"email": "", "password": "", "device_id": "", "market": 0, "current_bundle": 0,
                  "current_version": ""})",
              [this](const Request& request) {
                const PlayerAccount* account = Holder(&PlayerAccount::email, request.body["email"].ToText());
                // An unknown address and a wrong password get the same answer.
                if (!account || account->password != request.body["password"].ToText()) throw Unknown();
                return SignedIn(account);
              });
}

PlayerAccount* SignIn::Holder(Address address, const QString& value) {
  // Accounts without an address hold an empty text, so a search for one could find somebody
  // unrelated.
  if (value.isEmpty()) throw Refused(400, "There is no address.");
  return accounts.Find([&](const PlayerAccount& account) { return account.*address == value; });
}

// A code signs in whoever the address belongs to. An e-mail address may also begin a new account.
void SignIn::AddCodeSignIn(Routes& routes) {
  routes.Open("POST", "api/player/resend/email/", R"({"email": "", "device_id": ""})",
              [this](const Request& request) {
                codes.Send(request.body["email"].ToText(), request.query.queryItemValue("fake"));
                return JsonObject();
              });
  routes.Open("POST", "api/player/resend/mobile/", R"({"mobile_number": "", "otp_mode": ""})",
              [this](const Request& request) {
                codes.Send(request.body["mobile_number"].ToText());
                return JsonObject();
              });
  routes.Open("POST", "api/player/signup/email/verify/",
              R"({"email": "", "otp": "", "market": 0, "current_bundle": 0, "current_version": ""})",
              [this](const Request& request) {
                const QString email = request.body["email"].ToText();
                // Taken before the search, so that an account is only created for an address whose
                // code was given back. The code is spent even if a later step refuses.
                codes.Take(email, request.body["otp"].ToText(), 403);
                PlayerAccount* account = Holder(&PlayerAccount::email, email);
                // Created without a device id. The next line gives it the address, and changes
                // nothing for an account that was found by it.
                if (!account) account = &accounts.Create({});
                account->email = email;
                return SignedIn(account);
              });
  routes.Open("POST", "api/player/signin-mobile-verify/",
              R"({"mobile_number": "", "otp": "", "market": 0, "current_bundle": 0, "current_version": ""})",
              [this](const Request& request) {
                const QString number = request.body["mobile_number"].ToText();
                codes.Take(number, request.body["otp"].ToText(), 403);
                const PlayerAccount* account = Holder(&PlayerAccount::phone, number);
                // Unlike an e-mail address, a number doesn't begin an account.
                if (!account) throw Refused(404, "Nobody has this number.");
                return SignedIn(account);
              });
}

// An address that belongs to somebody is refused before a code is sent.
void SignIn::AddLinking(Routes& routes) {
  // Makes the handler for either kind of address. The key is a string literal, so its pointer
  // stays valid; the inner lambda copies what it needs because the outer one is gone by the time
  // of a call.
  const auto sendCode = [this](const char* key, Address address) {
    return [this, key, address](PlayerAccount&, const Request& request) {
      const QString value = request.body[key].ToText();
      // A player's own linked address counts too: asking for it again gives 409.
      if (Holder(address, value)) throw Refused(409, "Registered already.");
      codes.Send(value);
      return JsonObject();
    };
  };
  const auto link = [this](const char* key, Address address, int ifWrong) {
    return [this, key, address, ifWrong](PlayerAccount& player, const Request& request) {
      const QString value = request.body[key].ToText();
      codes.Take(value, request.body["otp"].ToText(), ifWrong);
      // Checked again, because another account may have taken the address since the code was sent.
      if (Holder(address, value)) throw Refused(500, "Somebody was faster.");
      // Must come before the address is stored, since the empty one shows that this is the first
      // link. Replacing an e-mail address or linking a phone brings no coins.
      if (address == &PlayerAccount::email && player.email.isEmpty()) player.wallet["Coin"] += emailGift;
      player.*address = value;
      return SignedIn(&player);
    };
  };
  routes.Post("api/player/sync_email/", R"({"email": ""})", sendCode("email", &PlayerAccount::email));
  routes.Post("api/player/sync_email/verify/", R"({"email": "", "otp": ""})",
              link("email", &PlayerAccount::email, 403));
  routes.Post("api/player/verify_mobile/request/", R"({"mobile_number": "", "otp_mode": ""})",
              sendCode("mobile_number", &PlayerAccount::phone));
  routes.Post("api/player/user_mobile/verify/", R"({"mobile_number": "", "otp": ""})",
              link("mobile_number", &PlayerAccount::phone, 401));
}

}  // namespace server
