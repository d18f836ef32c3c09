#include "localserver/realtime/Donations.h"

#include "localserver/Time.h"

namespace server {

static constexpr int groupExperience = 100, userExperience = 10;  // for one re-roll

static QString ThisMonth(const QString& groupId) {
  return groupId + Clock().UtcNow().toString(" yyyy-MM");
}

static JsonNode AsContent(const JsonNode& record) {
  return JsonObject{{"TYPE", "GroupDonationRequestData"}, {"DATA", record.ToJsonString()}};
}

int Donations::Request::Filled() const {
  const QList<int> counts = donors.Values();
  return std::accumulate(counts.begin(), counts.end(), 0);
}

Donations::Donations(RealtimeHub& hub, Users& users, Accounts& accounts, Notifications& notifications,
                     Chat& chat, Groups& groups, Clans& clans)
    : users(users),
      accounts(accounts),
      notifications(notifications),
      chat(chat),
      groups(groups),
      clans(clans) {
  hub.Procedure("user_get_donation_records", "null",
                [this](const QString& userId, const JsonNode&) { return Records(userId); });
  hub.Procedure("group_get_monthly_donation_records", R"({"group_id": ""})",
                [this](const QString&, const JsonNode& call) {
                  return JsonNode(ofTheMonth[ThisMonth(call["group_id"].ToText())]);
                });
  hub.Procedure("group_get_pin_messages", "null",
                [this](const QString& userId, const JsonNode&) { return Pinned(userId); });
  hub.Procedure("group_request_donation", R"({"channel_id": "", "display_name": "", "id": ""})",
                [this](const QString& userId, const JsonNode& call) { return Ask(userId, call); });
  hub.Procedure("group_donate", R"({"group_id": "", "message_id": ""})",
                [this](const QString& userId, const JsonNode& call) {
                  Donate(userId, call);
                  return JsonObject();
                });
  hub.Procedure("user_cash_out", "null", [this](const QString& userId, const JsonNode&) {
    const Request& request = books[userId].request;
    if (request.messageId.isEmpty()) throw Refused(404, "There is no request.");
    if (request.Filled() == 0) throw Refused(406, "Nothing was donated yet.");
    CashOut(userId);
    return JsonObject();
  });
  hub.Procedure("group_use_reroll", "null", [this](const QString& userId, const JsonNode&) {
    if (books[userId].collected == 0) throw Refused(406, "No donated re-roll is left.");
    --books[userId].collected;  // the match itself takes the token out of the wallet
    return JsonObject();
  });
}

JsonNode Donations::Records(const QString& userId) {
  const Books& own = books[userId];
  const Groups::Group* group = groups.Of(userId);
  const bool open = group && own.request.channelId == Chat::OfGroup(group->record.Id);
  const JsonObject main{{"cooldown", own.nextRequest},
                        {"main_reroll_count", own.collected},
                        {"main_reroll_max_count", group ? clans.DonationCapacity(group->record.Id) : 1}};
  const JsonObject request{{"message_id", open ? own.request.messageId : ""},
                           {"request_reroll_count", open ? own.request.Filled() : 0}};
  return JsonObject{{"donation", JsonObject{{"donation_main", main}, {"donation_request", request}}}};
}

JsonNode Donations::Donors(const Request& request) {
  JsonArray donors;
  for (const auto& [userId, count] : request.donors) {
    const JsonNode metadata = JsonNode::ParseJsonString(users.At(userId).Metadata);
    donors.Add(JsonObject{{"small_data", metadata.Get("user_small_data")}, {"count", count}});
  }
  return donors;
}

JsonNode Donations::Record(const Request& request) {
  return JsonObject{{"display_name", request.displayName},
                    {"id", request.accountId},
                    {"reroll_max_count", request.wanted},
                    {"reroll_current_count", request.Filled()},
                    {"cost", cost},
                    {"donation_limit", limit},
                    {"group_xp_reward_count", groupExperience},
                    {"user_xp_reward_count", userExperience},
                    {"donators", Donors(request)}};
}

JsonNode Donations::Ask(const QString& userId, const JsonNode& call) {
  const Groups::Group* group = groups.Of(userId);
  if (!group) throw Refused(404, "The player has no clan.");
  if (call["channel_id"].ToText() != Chat::OfGroup(group->record.Id))
    throw Refused(Refusal::NotAllowed, "It is another clan's chat.");
  Books& own = books[userId];
  const qint64 now = UnixTime();
  if (own.nextRequest > now) throw Refused(406, "The next request has to wait.");
  if (!own.request.messageId.isEmpty()) CashOut(userId);
  own.request = {{},
                 Chat::OfGroup(group->record.Id),
                 call["display_name"].ToText(),
                 users.At(userId).Username.section(u'_', 1),
                 clans.DonationCapacity(group->record.Id),
                 {}};
  own.request.messageId = chat.Write(own.request.channelId, userId, AsContent(Record(own.request))).MessageId;
  own.nextRequest = now + pause;
  return own.nextRequest;
}

void Donations::Donate(const QString& userId, const JsonNode& call) {
  const QString messageId = call["message_id"].ToText();
  const auto found = std::find_if(books.begin(), books.end(), [&](const auto& entry) {
    return !messageId.isEmpty() && entry.second.request.messageId == messageId;
  });
  const Groups::Group* group = groups.Of(userId);
  if (found == books.end() || !group || found->second.request.channelId != Chat::OfGroup(group->record.Id))
    throw Refused(404, "The request is closed.");
  Request& request = found->second.request;
  if (found->first == userId) throw Refused(Refusal::NotAllowed, "Nobody donates to himself.");
  if (request.Filled() >= request.wanted) throw Refused(406, "The request is filled.");
  if (request.donors.Get(userId) >= limit) throw Refused(429, "The player has donated enough.");
  PlayerAccount& account = AccountOf(accounts, users.At(userId));
  account.Pay("Gem", cost);
  account.Learn(userExperience);
  ++request.donors[userId];
  Count(userId, group->record.Id);
  chat.Update(request.channelId, messageId, AsContent(Record(request)));
  clans.AddExperience(group->record.Id, userId, groupExperience);
}

void Donations::Count(const QString& userId, const QString& groupId) {
  ++ofTheMonth[ThisMonth(groupId)];
  RealtimeUser& user = users.At(userId);
  JsonObject metadata = CopyOf(JsonNode::ParseJsonString(user.Metadata));
  const JsonNode before = metadata.Get("donation_statistics");
  const int month = ++ofTheMonth[ThisMonth(userId)];
  metadata["donation_statistics"] =
      JsonObject{{"monthly_group_donations", JsonObject{{"value", QString::number(month)}}},
                 {"all_donations", (before ? before["all_donations"].ToInt() : 0) + 1}};
  user.Metadata = AsStored(metadata);
}

void Donations::CashOut(const QString& userId) {
  const Request request = std::exchange(books[userId].request, {});
  const int filled = request.Filled();
  books[userId].collected += filled;
  if (filled > 0) AccountOf(accounts, users.At(userId)).wallet["TokenReroll"] += filled;
  if (chat.Find(request.channelId, request.messageId)) chat.Remove(request.channelId, request.messageId);
  if (filled > 0)
    notifications.Send(userId, 2, "Cashout Result",
                       JsonObject{{"max", request.wanted}, {"fill", filled}, {"donators", Donors(request)}},
                       {});
}

JsonNode Donations::Pinned(const QString& userId) {
  JsonArray pinned;
  const Groups::Group* group = groups.Of(userId);
  for (const auto& [ownerId, own] : books)
    if (group && !own.request.messageId.isEmpty() && own.request.channelId == Chat::OfGroup(group->record.Id))
      pinned.Add(JsonObject{{"type", "GroupDonationRequestData"},
                            {"channel_id", own.request.channelId},
                            {"uuid", ownerId},
                            {"message_id", own.request.messageId},
                            {"content", Record(own.request)}});
  return pinned;
}

}  // namespace server
