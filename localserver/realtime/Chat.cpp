/*
 * Keeps the chat channels in memory, each with the users present and a history ordered by message
 * number, and answers the hub's channel messages and history requests. A channel's id tells its
 * kind and whom it belongs to, so Named can rebuild those fields from the id alone. A player has
 * to join before sending; writing, changing and removing then all end in Tell, which pushes the
 * result to everyone present. The history keeps content in the form AsStored gives it, while
 * members receive plain JSON text. isMember must be set before a group channel is joined or read.
 */
#include "localserver/realtime/Chat.h"

#include "localserver/Chance.h"
#include "platform/GameClock.h"

namespace server {

// What a channel's id says of it: "2...room", "3.group..", "4.user.user."
static RealtimeChannel Named(const QString& channelId) {
  RealtimeChannel channel;
  channel.Id = channelId;
  const QStringList parts = channelId.split(u'.');
  // Cut by position and not taken from the parts, so a room's name may itself contain dots:
  // "2...a.b" gives "a.b".
  if (parts[0] == "2") channel.RoomName = channelId.mid(4);
  if (parts[0] == "3") channel.GroupId = parts.value(1);
  if (parts[0] == "4") {
    // value gives an empty string for a missing part, so a malformed id leaves names empty and
    // does not fail.
    channel.UserIdOne = parts.value(1);
    channel.UserIdTwo = parts.value(2);
  }
  return channel;
}

static JsonNode Acknowledged(ChannelMessage message) {
  // The message is a copy, so clearing it here leaves the history untouched.
  message.SenderId.clear();
  message.Content.clear();
  return JsonObject{{"channel_message_ack", ToWire(message, {"code"})}};
}

static JsonNode ContentOf(const JsonNode& message) {
  const QString text = message.Get("content").ToText();
  // Text that is not JSON becomes a null node, so it meets the same refusal as an array or a
  // number.
  JsonNode content = JsonNode::IsJson(text) ? JsonNode::ParseJsonString(text) : JsonNode();
  if (!content.IsObject())
    throw Refused(Refusal::InvalidArgument, "Message content must be a valid JSON object");
  return content;
}

Chat::Chat(RealtimeHub& hub, Users& users, Notifications& notifications)
    : hub(hub), users(users), notifications(notifications) {
  hub.On("channel_join", [this](Connection& from, const JsonNode& wish) { return Join(from, wish); });
  hub.On("channel_leave", [this](Connection& from, const JsonNode& content) {
    Leave(content["channel_id"].ToText(), from.presence.UserId);
    return JsonObject();
  });
  hub.On("channel_message_send",
         [this](Connection& from, const JsonNode& content) { return SendBy(from, content); });
  hub.On("channel_message_update",
         [this](Connection& from, const JsonNode& content) { return Change(from, content, false); });
  hub.On("channel_message_remove",
         [this](Connection& from, const JsonNode& content) { return Change(from, content, true); });
  hub.Route("GET", "channel/*", [this](const RealtimeHub::Request& request) {
    return History(request.userId, request.parts[0], request.query);
  });
  connect(&hub, &RealtimeHub::Disconnected, this, [this](const UserPresence& presence) {
    // The sessions are compared because a user may have joined again over a newer connection, and
    // the end of the old one must not remove him. Leave keeps the channel itself in the map, so
    // this loop can go on.
    for (const auto& [id, channel] : channels)
      if (channel.presences.Get(presence.UserId).SessionId == presence.SessionId) Leave(id, presence.UserId);
  });
}

// Who is there

QString Chat::ChannelId(const QString& userId, ChannelType type, const QString& target) const {
  if (type == ChannelType::Room) return "2..." + target;
  if (type == ChannelType::Group) {
    if (!isMember(target, userId)) throw Refused(Refusal::InvalidArgument, "Group not found");
    return OfGroup(target);
  }
  if (target == userId)
    throw Refused(Refusal::InvalidArgument, "Cannot open direct message channel with self");
  if (!users.Find([&](const RealtimeUser& user) { return user.Id == target; }))
    throw Refused(Refusal::InvalidArgument, "User ID not found");
  // The smaller id comes first, so both players reach the same channel: a writing to b and b
  // writing to a both get "4.a.b.".
  return "4." + std::min(userId, target) + '.' + std::max(userId, target) + '.';
}

JsonNode Chat::Join(const Connection& from, const JsonNode& wish) {
  const QString target = wish["target"].ToText();
  const auto type = ChannelType(wish["type"].ToInt());
  // Throws when the wish is refused, before channels[id] below could create an empty channel.
  const QString id = ChannelId(from.presence.UserId, type, target);
  UserPresence presence = WithoutStatus(from.presence);
  // Messages are kept unless the wish says otherwise.
  presence.Persistence = !wish.ContainsKey("persistence") || wish["persistence"].ToBool();

  auto& presences = channels[id].presences;
  // Has to be read before the presence is stored below, which makes the user present.
  const bool joinsAnew = !presences.Contains(presence.UserId);
  RealtimeChannel channel = Named(id);
  for (const auto& [userId, other] : presences)
    if (userId != presence.UserId) channel.Presences += other;
  // Joining again replaces the session and the persistence but is not announced a second time.
  channel.Self = presences[presence.UserId] = presence;
  // The joiner is already among the presences and so hears of his own arrival too.
  if (joinsAnew) TellPresence(id, "joins", presence);
  // In a direct channel an empty list means that the other player is not there to see the join, so
  // he is notified instead.
  if (joinsAnew && type == ChannelType::DirectMessage && channel.Presences.isEmpty())
    notifications.Send(target, -1, presence.Username + " wants to chat",
                       JsonObject{{"username", presence.Username}}, presence.UserId);
  return JsonObject{{"channel", ToWire(channel)}};
}

void Chat::Leave(const QString& channelId, const QString& userId) {
  const auto channel = channels.find(channelId);
  if (channel == channels.end()) return;
  // Taken before the removal, because the event still has to name who left. The one who leaves is
  // no longer told.
  const UserPresence presence = channel->second.presences.Get(userId);
  if (channel->second.presences.Remove(userId)) TellPresence(channelId, "leaves", presence);
}

void Chat::TellPresence(const QString& channelId, const QString& change, const UserPresence& presence) const {
  JsonObject event{{"channel_id", channelId}, {change, JsonArray{ToWire(presence)}}};
  // The id is left out because the event already has it as channel_id, and self because the event
  // goes to everyone.
  for (const auto& [key, value] : ToWire(Named(channelId)).Members())
    if (key != "id" && key != "self") event[key] = value;
  Tell(channelId, "channel_presence_event", event);
}

void Chat::Tell(const QString& channelId, const QString& name, const JsonNode& content) const {
  // at throws for an unknown channel, so the channel must exist before anything is told in it.
  for (const UserPresence& member : channels.at(channelId).presences.Values())
    hub.Push(member, name, content);
}

// What is written

JsonNode Chat::SendBy(const Connection& from, const JsonNode& content) {
  const QString id = content["channel_id"].ToText();
  // contains comes first because the index operator would create a channel for an unknown id.
  if (!channels.contains(id) || !channels[id].presences.Contains(from.presence.UserId))
    throw Refused(Refusal::InvalidArgument, "Must join channel before sending messages");
  return Acknowledged(Write(id, from.presence.UserId, ContentOf(content)));
}

JsonNode Chat::Change(const Connection& from, const JsonNode& content, bool remove) {
  const QString id = content["channel_id"].ToText();
  const QString messageId = content["message_id"].ToText();
  const ChannelMessage* written = Find(id, messageId);
  if (!written || written->SenderId != from.presence.UserId)
    throw Refused(Refusal::InvalidArgument, "Could not find message to change in channel history");
  // Only an update reads the content, so a removal may come without any. Bad content is refused
  // before the message is touched.
  return Acknowledged(remove ? Remove(id, messageId) : Update(id, messageId, ContentOf(content)));
}

qint64 Chat::NextNumber(const Channel& channel) {
  static constexpr qint64 places = 1'000'000;  // within a second
  // The second fills the upper digits and leaves a million places below: second 1700 begins at
  // 1700000000.
  const qint64 first = Clock().UtcNow().toSecsSinceEpoch() * places;
  // Numbers keep growing even when many messages share a second or the clock steps back, since
  // last + 1 then wins. last is shared by all channels.
  if (!mixesSeconds) return last = std::max(last + 1, first);
  qint64 number = 0;
  // A random place within the second mixes the order. It is drawn again while taken, as a repeated
  // number would overwrite an older message.
  do number = first + Chance().bounded(int(places));
  while (channel.history.contains(number));
  return number;
}

ChannelMessage Chat::Write(const QString& channelId, const QString& senderId, const JsonNode& content,
                           int code) {
  const RealtimeChannel names = Named(channelId);
  ChannelMessage message;
  message.ChannelId = channelId;
  message.MessageId = NewId();
  message.Code = code;
  message.SenderId = senderId;
  message.Username = users.At(senderId).Username;
  message.CreateTime = message.UpdateTime = Now();
  message.GroupId = names.GroupId;
  message.UserIdOne = names.UserIdOne;
  message.UserIdTwo = names.UserIdTwo;
  // The index creates the channel if nobody has joined it yet, so the server can write there and
  // Tell finds it. A sender who is not present has his message kept.
  const UserPresence* sender = channels[channelId].presences.Find(senderId);
  message.Persistent = !sender || sender->Persistence;
  message.Content = AsStored(content);
  // Stored before the content is swapped for the text that the members get. A message that is not
  // persistent is told all the same, but cannot be found, changed or paged to later.
  if (message.Persistent) channels[channelId].history[NextNumber(channels[channelId])] = message;
  message.Content = content.ToJsonString();
  Tell(channelId, "channel_message", ToWire(message, {"code"}));
  return message;
}

ChannelMessage* Chat::Find(const QString& channelId, const QString& messageId) {
  const auto channel = channels.find(channelId);
  if (channel == channels.end()) return nullptr;
  // The history is keyed by number, so an id has to be searched for. The pointer stays valid until
  // that message is erased or its channel closed.
  for (auto& [number, message] : channel->second.history)
    if (message.MessageId == messageId) return &message;
  return nullptr;
}

ChannelMessage Chat::Update(const QString& channelId, const QString& messageId, const JsonNode& content) {
  // The message must exist, which callers check with Find. It keeps its number, and with it its
  // place in the history.
  ChannelMessage& written = *Find(channelId, messageId);
  written.Content = AsStored(content);
  written.UpdateTime = Now();
  // Code 1 marks a change for the members only; the stored message keeps its own code.
  ChannelMessage told = written;
  told.Code = 1;
  told.Content = content.ToJsonString();
  Tell(channelId, "channel_message", ToWire(told, {"code"}));
  return told;
}

ChannelMessage Chat::Remove(const QString& channelId, const QString& messageId) {
  // Copied before the erasure, because members need the message's id to drop it on their side.
  // Like Update, this needs a message that exists.
  ChannelMessage told = *Find(channelId, messageId);
  told.Code = 2;
  told.Content = "{}";
  std::erase_if(channels[channelId].history,
                [&](const auto& entry) { return entry.second.MessageId == messageId; });
  Tell(channelId, "channel_message", ToWire(told, {"code"}));
  return told;
}

// What was written

bool Chat::MayRead(const QString& userId, const QString& channelId) const {
  const RealtimeChannel names = Named(channelId);
  // Asked at each reading, so whoever has left the group can no longer read its history.
  if (!names.GroupId.isEmpty()) return isMember(names.GroupId, userId);
  return !names.RoomName.isEmpty() || names.UserIdOne == userId || names.UserIdTwo == userId;
}

// A page tells where it ends on both sides. Cursors hold twice the message's number, and one more where the
// page that they lead to ends before it.
JsonNode Chat::History(const QString& userId, const QString& channelId, const QUrlQuery& query) const {
  if (!MayRead(userId, channelId)) throw Refused(Refusal::InvalidArgument, "Invalid channel ID");
  const int limit = LimitIn(query);
  const auto cursor = PositionIn(query);
  const bool forward = query.queryItemValue("forward") == "true";
  const auto channel = channels.find(channelId);
  if (channel == channels.end()) return JsonObject();

  QList<std::pair<qint64, ChannelMessage>> all(channel->second.history.begin(),
                                               channel->second.history.end());
  // The list is put in reading order, newest first unless forward, and isBefore follows the same
  // order. The searches below need both to agree.
  if (!forward) std::reverse(all.begin(), all.end());
  const auto isBefore = [&](const auto& entry, qint64 number) {
    return forward ? entry.first < number : entry.first > number;
  };
  auto first = all.cbegin(), end = all.cend();
  // Take 10, 20, 30, 40 and 50, read forward by twos. After the first page the cursor is 40, and
  // 40 / 2 = 20 leads to 30 and 40. That page's PrevCursor is 30 * 2 + 1 = 61; being odd, it ends
  // the page before 30 and gives 10 and 20 again.
  if (cursor && *cursor % 2 == 1) {
    end = std::partition_point(all.cbegin(), all.cend(),
                               [&](const auto& entry) { return isBefore(entry, *cursor / 2); });
    first = end - std::min<qint64>(limit, end - all.cbegin());
  } else {
    // Compares numbers and does not look for the entry itself, so a cursor still works after its
    // message was removed.
    if (cursor)
      first = std::partition_point(all.cbegin(), all.cend(), [&](const auto& entry) {
        return isBefore(entry, *cursor / 2) || entry.first == *cursor / 2;
      });
    end = first + std::min<qint64>(limit, all.cend() - first);
  }

  ChannelMessageList page;
  for (auto entry = first; entry != end; ++entry) page.Messages += entry->second;
  if (first != end) {
    // Set even on the last page, so a reader can later ask for what came after it.
    page.CacheableCursor = CursorAt((end - 1)->first * 2);
    if (end != all.cend()) page.NextCursor = page.CacheableCursor;
    if (first != all.cbegin()) page.PrevCursor = CursorAt(first->first * 2 + 1);
  } else if (cursor) {
    // An empty page hands the cursor back, so the reader keeps his place.
    page.CacheableCursor = CursorAt(*cursor);
  }
  return ToWire(page, {"code"});
}

}  // namespace server
