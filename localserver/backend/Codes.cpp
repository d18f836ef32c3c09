/*
 * Hands out gifts for typed codes, and rewards both sides when a player uses another's invitation
 * code. What was used is kept in player.claimed as the time of its use, and a value above 0 means
 * used. The checks come before the mark and the rewards, so a refused request brings nobody
 * anything.
 */
#include "localserver/backend/Codes.h"

#include "localserver/Time.h"
#include "localserver/backend/Boosters.h"
#include "localserver/backend/Items.h"

namespace server {

using Request = Routes::Request;

// Blanks around the code and its case don't matter: " ludo " finds LUDO. The pointer leads into a
// static map that is never changed, so it stays valid.
static const JsonObject* Gift(const QString& code) {
  static const std::map<QString, JsonObject> gifts{
      {"LUDO", {{"items", JsonArray{Amount("Coin", 500)}}, {"boosters", JsonArray()}}},
      {"GEMS", {{"items", JsonArray{Amount("Coin", 50), Amount("Gem", 5)}}, {"boosters", JsonArray()}}},
      {"BOOST", {{"items", JsonArray()}, {"boosters", JsonArray{Boosters::Named("gift", 2)}}}}};
  const auto gift = gifts.find(code.trimmed().toUpper());
  return gift == gifts.end() ? nullptr : &gift->second;
}

// What the first ten invited players bring, in their order. Who comes later brings the last one again.
static JsonObject InvitationReward(int place) {
  const JsonObject items[] = {Amount("Coin", 200),      Amount("Gem", 5),        Amount("Sticker", 1, 3),
                              Amount("Coin", 500),      Amount("Avatar", 1, 10), Amount("Gem", 10),
                              Amount("Chatpack", 1, 2), Amount("Dice", 1, 4),    Amount("Piece", 1, 6),
                              Amount("Coin", 2000)};
  // The name keeps the real place while the content is clamped: the twelfth is ReferralReward_12
  // and holds 2000 coins, like the tenth.
  return {{"name", QStringLiteral("ReferralReward_%1").arg(place)},
          {"priority", place},
          {"items", JsonArray{items[std::clamp(place, 1, 10) - 1]}}};
}

static JsonArray Invitations(const PlayerAccount& player, Accounts& accounts) {
  JsonArray list;
  for (int place = 1; place <= 10; ++place) {
    // Past the end of the list value() gives a default instead of failing. Where no account is
    // found the guest stays null, so the list has ten entries in any case.
    const PlayerAccount* invited = accounts.Numbered(player.invited.value(place - 1));
    JsonNode guest;
    if (invited)
      guest = JsonObject{{"profile_name", invited->profileName},
                         {"avatar", JsonObject{{"current", invited->avatar}}}};
    list.Add(JsonObject{{"reward", InvitationReward(place)}, {"invited", guest}});
  }
  return list;
}

static JsonNode UseInvitation(PlayerAccount& player, PlayerAccount* inviter) {
  if (!inviter) throw Refused(404, "No such code.");
  // Compares addresses, so the inviter has to be the stored account and not a copy; the reward
  // below relies on that too.
  if (inviter == &player) throw Refused(403, "It is your own code.");
  if (player.claimed["invitation"] > 0) throw Refused(400, "Used already.");
  // One mark for all invitation codes: a player can be invited once, whoever invites.
  player.claimed["invitation"] = UnixTime();
  // Appended before the reward is chosen, because the new size is the place: the first guest makes
  // it 1 and brings 200 coins.
  inviter->invited.append(player.id);
  Receive(*inviter, InvitationReward(int(inviter->invited.size())));
  const JsonObject package{{"items", JsonArray{Amount("Gem", 5)}}};
  Receive(player, package);
  return JsonObject{{"package", JsonObject{{"package", package}}}};
}

Codes::Codes(Routes& routes, Accounts& accounts) {
  routes.Post("api/player/gift-code/", R"({"code": ""})", [](PlayerAccount& player, const Request& request) {
    const QString code = request.body["code"].ToText();
    const JsonObject* gift = Gift(code);
    if (!gift) throw Refused(404, "No such code.");
    // A reference, so setting it below marks the account. The code is normalized as in Gift;
    // otherwise "ludo" and "LUDO" would count as two gifts.
    qint64& used = player.claimed["gift " + code.trimmed().toUpper()];
    if (used > 0) throw Refused(400, "Used already.");
    used = UnixTime();
    Receive(player, *gift);
    return JsonObject{{"package", *gift}};
  });
  routes.Get("api/player/referral/rewards/",
             [&accounts](PlayerAccount& player, const Request&) { return Invitations(player, accounts); });
  routes.Post("api/player/referral/use/", R"({"referral_code": ""})",
              [&accounts](PlayerAccount& player, const Request& request) {
                const QString code = request.body["referral_code"].ToText();
                return UseInvitation(player, accounts.Find([&](const PlayerAccount& account) {
                  return account.velmoraId == code;
                }));
              });
}

}  // namespace server
