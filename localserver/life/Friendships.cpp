/*
 * Gives the bots their part in friendships and private chats. The constructor registers with
 * Residents: a friend request is accepted after a delay, a notification with the code -1 opens a
 * chat with its sender, and channel messages go to Answer. Life calls Write and End to make a bot
 * speak first or break off. Nothing is remembered here, so the friend state is asked for again
 * when it matters.
 */
#include "localserver/life/Friendships.h"

#include "localserver/Chance.h"
#include "realtime/social/ChatContent.h"
#include "realtime/social/ChatRecords.h"

namespace server {

static const QStringList answers{"سلام، خوبی؟",
                                 "بازی می‌کنی؟",
                                 "هاها!",
                                 "آره!",
                                 "باشه، الان می‌آم",
                                 "Nice game!",
                                 "یه دست دیگه؟",
                                 "مبروك الفوز",
                                 "See you soon"};

Friendships::Friendships(Residents& residents, Friends& friends, Notifications& notifications)
    : residents(residents), friends(friends), notifications(notifications) {
  residents.OnNotification(-2, [this](Resident& bot, const RealtimeNotification& request) {
    this->residents.Later(2, 5, [this, &bot, asking = request.SenderId] {
      // The delay leaves time for the request to be withdrawn, so the state is read now and not
      // when the notification came.
      if (this->friends.StateOf(bot.userId, asking) == FriendState::InvitationReceived)
        this->friends.Add(bot.userId, asking);
    });
  });
  residents.OnNotification(-1, [this](Resident& bot, const RealtimeNotification& notification) {
    Open(bot, notification.SenderId);
  });
  residents.On("channel_message", [this](Resident& bot, const JsonNode& content) {
    Answer(bot, FromJson<ChannelMessage>(content));
  });
}

QString Friendships::Open(Resident& bot, const QString& userId) {
  const JsonObject wish{{"target", userId},
                        {"type", int(ChannelType::DirectMessage)},
                        {"persistence", true},
                        {"hidden", false}};
  const JsonNode answer = residents.Say(bot, "channel_join", wish);
  return answer ? answer["channel"]["id"].ToText() : QString();
}

void Friendships::Send(Resident& bot, const QString& channelId, const QString& content) {
  residents.Say(bot, "channel_message_send", {{"channel_id", channelId}, {"content", content}});
}

void Friendships::Write(Resident& bot, const QString& userId, const QString& text) {
  // Open returns an empty id when the join fails, and then nothing is sent.
  if (const QString channelId = Open(bot, userId); !channelId.isEmpty())
    Send(bot, channelId, ChatContent::Of(text).ToText());
}

// In a chat of two, where a person wrote.
void Friendships::Answer(Resident& bot, const ChannelMessage& message) {
  // Has is true for the bot itself and for other bots; without this test two of them would answer
  // each other without end.
  if (message.UserIdOne.isEmpty() || message.Code != 0 || residents.Has(message.SenderId)) return;
  residents.Later(2, 5, [this, &bot, channelId = message.ChannelId] {
    const StickerChatDataType sticker{1, StickerNumber(Chance().bounded(10))};
    // bounded(4) gives 0 to 3, so about one answer in four is a sticker.
    Send(bot, channelId,
         Chance().bounded(4) == 0 ? ChatContent::Of(sticker).ToText()
                                  : ChatContent::Of(AnyOf(answers)).ToText());
  });
}

void Friendships::End(Resident& bot, const QString& userId) {
  // The player may have ended it already; then there is nothing to remove and no news to send.
  if (friends.StateOf(bot.userId, userId) != FriendState::Mutual) return;
  friends.Remove(bot.userId, userId);
  notifications.Send(userId, 200, "Friend Removal",
                     JsonObject{{"sender_small_data", ToJson(residents.CardOf(bot))}}, bot.userId, false);
}

}  // namespace server
