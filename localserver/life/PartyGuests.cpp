/*
 * Lets invited bots behave as members of a party. A notification with the code 100 leads to Join,
 * the party message then starts the timers for getting ready, greeting and going, and party_data
 * goes through Hear to the fitting reaction. All of it rests on visits, with one entry for each
 * bot that is a guest: IsIn compares the party's id, so a timer set for a party that the bot has
 * left does nothing.
 */
#include "localserver/life/PartyGuests.h"

#include "localserver/Chance.h"

namespace server {

static const QStringList greetings{"سلام!", "بزن بریم!", "Hi!", "مرحبا!", "من آماده‌ام"};
static const QStringList guestAnswers{"باشه", "ایول!",      "بریم!",
                                      "یالا", "Good luck!", "این دفعه می‌بریم"};
static const QString farewell = "باید بروم، بعداً!";

PartyGuests::PartyGuests(Residents& residents) : PartyTalk(residents) {
  residents.OnNotification(100, [this](Resident& bot, const RealtimeNotification& invitation) {
    const QString partyId = JsonNode::ParseJsonString(invitation.Content)["party_id"].ToText();
    this->residents.Later(1.5, 4, [this, &bot, partyId] { Join(bot, partyId); });
  });
  residents.On("party", [this](Resident& bot, const JsonNode& content) {
    const QString partyId = content["party_id"].ToText();
    if (!IsIn(bot, partyId)) return;
    this->residents.Later(1, 3, [this, &bot, partyId] { GetReady(bot, partyId); });
    this->residents.Later(3, 5, [this, &bot, partyId] { Chat(bot, partyId, AnyOf(greetings)); });
    this->residents.Later(120, 200, [this, &bot, partyId] { GoWhenBored(bot, partyId); });
  });
  // Who comes later hasn't heard that the others are ready.
  residents.On("party_presence_event", [this](Resident& bot, const JsonNode& content) {
    const auto event = FromJson<PresenceEvent>(content);
    const bool isNew = std::ranges::any_of(
        event.Joins, [&](const UserPresence& member) { return member.UserId != bot.userId; });
    // IsIn has to come first: visits[] would create an entry for a bot that is no guest, and
    // IsBusy would then count it as busy.
    if (isNew && IsIn(bot, event.PartyId) && visits[bot.userId].isReady) GetReady(bot, event.PartyId);
  });
  residents.On("party_data", [this](Resident& bot, const JsonNode& content) {
    const auto message = FromJson<RealtimeState>(content);
    if (IsIn(bot, message.PartyId)) Hear(bot, message);
  });
  residents.On("party_close", [this](Resident& bot, const JsonNode& content) {
    if (IsIn(bot, content["party_id"].ToText())) Leave(bot);
  });
  residents.On("party_leader", [this](Resident& bot, const JsonNode& content) {
    const auto leader = FromJson<PartyLeader>(content);
    // When the lead passes to a bot, this one goes, even if it is the new leader itself.
    if (IsIn(bot, leader.PartyId) && this->residents.Has(leader.Presence.UserId)) Leave(bot);
  });
}

bool PartyGuests::IsIn(const Resident& bot, const QString& partyId) const {
  const auto visit = visits.find(bot.userId);
  return visit != visits.end() && visit->second.partyId == partyId;
}

void PartyGuests::Join(Resident& bot, const QString& partyId) {
  // A second invitation to the same party must not make the bot leave and come again.
  if (!bot.connection || IsIn(bot, partyId)) return;
  Leave(bot);
  // The entry is there before the request goes out, as the handlers drop messages of a party that
  // isn't in visits.
  visits[bot.userId] = {partyId};
  if (residents.Say(bot, "party_join", {{"party_id", partyId}}))
    residents.SetStatus(bot, "Matchmaking");
  else
    visits.erase(bot.userId);  // it is full or closed
}

void PartyGuests::Leave(Resident& bot) {
  // The entry is taken out first, so the bot counts as gone while the message is sent; the
  // extracted node still holds the party's id.
  const auto visit = visits.extract(bot.userId);
  if (visit.empty()) return;
  residents.Say(bot, "party_leave", {{"party_id", visit.mapped().partyId}});
  if (bot.connection) residents.SetStatus(bot, "Menu");
}

void PartyGuests::GetReady(Resident& bot, const QString& partyId) {
  if (!IsIn(bot, partyId)) return;
  visits[bot.userId].isReady = true;
  Tell(bot, partyId, PartyOpCodes::SharedBlockedList, PartyMemberBlockedList{bot.NumericId(), ""});
  Tell(bot, partyId, PartyOpCodes::ReadyStatus, bot.NumericId());
}

void PartyGuests::GoWhenBored(Resident& bot, const QString& partyId) {
  if (!IsIn(bot, partyId) || visits[bot.userId].isPlaying) return;
  Chat(bot, partyId, farewell);
  // A match may begin between the farewell and the going, so isPlaying is tested again.
  residents.Later(2, 3, [this, &bot, partyId] {
    if (IsIn(bot, partyId) && !visits[bot.userId].isPlaying) Leave(bot);
  });
}

void PartyGuests::Hear(Resident& bot, const RealtimeState& message) {
  const QString payload = QString::fromUtf8(message.Bytes());
  switch (PartyOpCodes(message.OpCode)) {
    case PartyOpCodes::SendMessage:
      return Answer(bot, FromJsonText<PartyChatMessage>(payload));
    case PartyOpCodes::ReadyStatusAlert:
      return GetReady(bot, message.PartyId);
    case PartyOpCodes::StartMatchMaker:
      return Play(bot);
    case PartyOpCodes::FullPartyMatchCreated:
      if (FromJsonText<FullPartyMatchData>(payload).matchID.isEmpty()) return;  // none could be made
      Play(bot);
      return Tell(bot, message.PartyId, PartyOpCodes::FullPartyMatchJoined);  // a bot has its seat already
    case PartyOpCodes::LeaderKickedMember:
      if (FromJsonText<QString>(payload) == bot.username) Leave(bot);
      return;
    default:
      return;
  }
}

// Hear runs after IsIn has held, so the entry exists. isPlaying stays set until the visit ends,
// which keeps GoWhenBored from taking the bot out.
void PartyGuests::Play(Resident& bot) {
  visits[bot.userId].isPlaying = true;
  residents.SetStatus(bot, "OnlineMatch");
}

// Only people are answered, or bots would never stop.
void PartyGuests::Answer(Resident& bot, const PartyChatMessage& message) {
  const QString partyId = visits[bot.userId].partyId;
  // bounded(3) gives 0 to 2, so about a third of people's messages get no answer.
  if (residents.HasNumber(message.velmroaNumericId) || Chance().bounded(3) == 0) return;
  residents.Later(1.5, 4, [this, &bot, partyId] {
    if (IsIn(bot, partyId)) Chat(bot, partyId, AnyOf(guestAnswers));
  });
}

}  // namespace server
