/*
 * Founds the bots' clans and lets the bots live in them. Found creates each clan from the table;
 * afterwards Hear answers what people write, and TalkWithoutBeingAsked lets one bot per clan speak
 * from time to time where there are people. SeekClanOf sends a spare bot to a person's clan, and
 * Settle adds that clan to the same list, so both work there too. Delayed steps copy what they
 * need, and some check the state again.
 */
#include "localserver/life/ClanMates.h"

#include "localserver/Chance.h"
#include "realtime/social/ChatContent.h"
#include "realtime/social/ChatRecords.h"

namespace server {

struct ClanPlan {
  const char* name;
  const char* description;
  bool isOpen;
  // Numbers of neighbouring bots: 8 and 10 mean the bots 8 to 17. The next clan begins at 18, as
  // the ranges must not overlap.
  int first, count;  // of the bots in it, their leader first
  int places;
  int experience;
};

// Open with room, closed, full, one short of full; the others stand in the rankings.
static constexpr ClanPlan plans[] = {
    {"فانوس‌ها", "هر شب با هم بازی می‌کنیم", true, 8, 10, 30, 7960},
    {"Falcons", "Ask us, we are friendly", false, 18, 7, 30, 26000},
    {"ماه کامل", "جا نداریم، ولی دوستیم", true, 25, 30, 30, 61000},
    {"حیاط بزرگ", "یک جا مانده!", true, 55, 29, 30, 43000},
    {"النجوم", "أهلا وسهلا", true, 84, 2, 30, 15000},
    {"Night Owls", "Late games", true, 86, 2, 30, 12500},
    {"انارها", "دوستانه", true, 88, 2, 30, 9800},
    {"Turquoise", "Calm and kind", false, 90, 2, 30, 8200},
    {"شیرها", "برد، برد، برد", true, 92, 2, 30, 5400},
    {"القمر", "للجميع", true, 94, 2, 30, 3100},
    {"Dice Tea", "Tea and dice", true, 96, 2, 30, 1700},
    {"گل‌ها", "تازه شروع کردیم", true, 98, 2, 30, 300},
};
static constexpr int speakers = 4;  // of a clan: all at once would be too loud
// The first clan's bots begin at this number, so both must change together.
static constexpr int homeless = 8;  // so many bots come before those of the clans

static const QStringList lines{
    "سلام بچه‌ها!", "کی بازی می‌کنه؟",   "امروز سه تا بردم!", "شب بخیر",
    "Good game today",         "کسی ری‌رول داره؟", "یه دست چهارنفره؟",  "مبروك للجميع"};

static void EnterChat(Residents& residents, Resident& bot, const QString& groupId) {
  residents.SetStatus(bot, "Menu");
  residents.Say(
      bot, "channel_join",
      {{"target", groupId}, {"type", int(ChannelType::Group)}, {"persistence", true}, {"hidden", false}});
}

ClanMates::ClanMates(Residents& residents, PartyHosts& hosts, Clans& clans, Groups& groups, Chat& chat,
                     Donations& donations)
    : residents(residents), hosts(hosts), clans(clans), groups(groups), chat(chat), donations(donations) {
  for (const ClanPlan& plan : plans) Found(plan);
  residents.On("channel_message", [this](Resident& bot, const JsonNode& content) {
    const auto message = FromJson<ChannelMessage>(content);
    // Bots don't react to bots, or they could answer each other without end.
    if (!message.GroupId.isEmpty() && !this->residents.Has(message.SenderId)) Hear(bot, message);
  });
  // The notification brings the group's id, and the bot settles there, as it does when SeekClanOf
  // finds it let in at once.
  residents.OnNotification(-4, [this](Resident& bot, const RealtimeNotification& notification) {
    Settle(bot, JsonNode::ParseJsonString(notification.Content)["group_id"].ToText());
  });
}

void ClanMates::Found(const ClanPlan& plan) {
  // Location and avatar only vary with the first bot's number: 18 gives 2 and 3.
  const JsonObject wishes{{"name", plan.name},
                          {"description", plan.description},
                          {"location", QString::number(plan.first % 8)},
                          {"open", plan.isOpen},
                          {"avatar_url", QString::number(plan.first % 16 + 1)},
                          {"max_count", plan.places}};
  const QString leader = residents.At(plan.first).userId;
  const QString id = clans.Found(leader, wishes).record.Id;
  // The leader is in already as the founder; the second bot becomes an admin and the rest plain
  // members.
  for (int number = plan.first + 1; number < plan.first + plan.count; ++number)
    groups.Enlist(residents.At(number).userId, id,
                  number == plan.first + 1 ? GroupMemberStatus::Admin : GroupMemberStatus::Member);
  clans.AddExperience(id, leader, plan.experience);
  known += {id, plan.first};
  // The clan of ten sends the bots 8 to 11 into its chat, a clan of two sends both.
  for (int number = plan.first; number < plan.first + std::min(plan.count, speakers); ++number)
    EnterChat(residents, residents.At(number), id);
  Write(residents.At(plan.first), id, QString(plan.description));
}

template <class Record>
JsonNode ClanMates::Write(Resident& bot, const QString& groupId, const Record& record) {
  return residents.Say(
      bot, "channel_message_send",
      {{"channel_id", Chat::OfGroup(groupId)}, {"content", ChatContent::Of(record).ToText()}});
}

// Points into the list, which can grow when a bot settles, so delayed steps keep a copy of the
// clan or its id instead.
const ClanMates::Clan* ClanMates::LedBy(const Resident& bot) const {
  const auto clan = std::ranges::find(known, bot.number, &Clan::leader);
  return clan == known.end() ? nullptr : &*clan;
}

Resident* ClanMates::SpeakerOf(const Clan& clan) {
  QList<Resident*> present;
  // In a clan of two this range reaches into the next clan: leader 84 gives 84 to 87, and the role
  // check drops 86 and 87. Lower values are higher roles, so the check also drops who has only
  // asked to join.
  for (int number = clan.leader; number < std::min(clan.leader + speakers, Bots::Count()); ++number)
    if (groups.RoleOf(clan.id, residents.At(number).userId) <= GroupMemberStatus::Member)
      present += &residents.At(number);
  return present.isEmpty() ? nullptr : AnyOf(present);
}

bool ClanMates::HasPeople(const Clan& clan) const {
  return std::ranges::any_of(groups.Members(clan.id),
                             [this](const QString& id) { return !residents.Has(id); });
}

// Answers

// One of the clan's bots reacts to what a person does: its leader.
void ClanMates::Hear(Resident& bot, const ChannelMessage& message) {
  // A message may reach several bots of a clan, and only the one listed as leader goes on.
  const Clan* clan = LedBy(bot);
  if (!clan) return;
  const auto welcome = [this, &bot, id = clan->id] { Write(bot, id, QString("خوش آمدی!")); };
  if (message.Code == 3 || message.Code == 4) {
    residents.Later(2, 4, welcome);
    return residents.Later(90, 120, [this, &bot, message] { Trust(bot, message.GroupId, message.SenderId); });
  }
  if (message.Code != 0) return;
  const ChatContent content = ChatContent::Read(message.Content);
  if (content.Holds<GroupJoinRequestData>())
    return residents.Later(4, 7, [this, &bot, message] { LetIn(bot, message); });
  if (content.Holds<GroupDonationRequestData>()) return Help(*clan, message.MessageId);
  if (content.Holds<GroupPartyInviteData>()) {
    Resident& mate = residents.At(bot.number + 2);
    const QString party = content.As<GroupPartyInviteData>().partyID;
    return residents.Later(3, 6, [this, &mate, party] { hosts.guests.Join(mate, party); });
  }
  // The speaker is chosen when the time has come, from those who are members then.
  residents.Later(2, 5, [this, clan = *clan] {
    if (Resident* mate = SpeakerOf(clan)) Write(*mate, clan.id, AnyOf(lines));
  });
}

void ClanMates::LetIn(Resident& leader, const ChannelMessage& request) {
  // Looked up after the delay, when somebody may have settled the request already. A bot that is a
  // plain member of a person's clan stops here too.
  if (groups.RoleOf(request.GroupId, leader.userId) > GroupMemberStatus::Admin ||
      groups.RoleOf(request.GroupId, request.SenderId) != GroupMemberStatus::JoinRequest)
    return;
  groups.Act("add", leader.userId, groups.At(request.GroupId), request.SenderId);
  chat.Remove(request.ChannelId, request.MessageId);
}

// Who has been there for a while leads with the others.
void ClanMates::Trust(Resident& leader, const QString& groupId, const QString& memberId) {
  // Promotes only if the person is still a plain member, neither gone nor promoted meanwhile.
  if (groups.RoleOf(groupId, leader.userId) == GroupMemberStatus::SuperAdmin &&
      groups.RoleOf(groupId, memberId) == GroupMemberStatus::Member)
    groups.Act("promote", leader.userId, groups.At(groupId), memberId);
}

void ClanMates::Help(const Clan& clan, const QString& messageId) {
  // The three mates after the leader get staggered delays: 4 to 7, 8 to 11 and 12 to 15.
  for (int mate = 1; mate < speakers; ++mate)
    residents.Later(4 * mate, 4 * mate + 3, [this, clan, mate, messageId] {
      donations.Donate(residents.At(clan.leader + mate).userId,
                       JsonObject{{"group_id", clan.id}, {"message_id", messageId}});
    });
}

// What comes by itself

void ClanMates::TalkWithoutBeingAsked() {
  // Plans the next round first, so that leaving this one early can't end the chain. One call
  // starts it; a second would start another chain.
  residents.Later(25, 45, [this] { TalkWithoutBeingAsked(); });
  for (const Clan& clan : known) {
    Resident* speaker = SpeakerOf(clan);
    if (speaker && HasPeople(clan)) Talk(*speaker, clan);
  }
}

void ClanMates::Talk(Resident& bot, const Clan& clan) {
  // Draws 0 to 5, so half of the draws end in a plain line.
  switch (Chance().bounded(6)) {
    case 0:
      return AskForHelp(bot, clan.id);
    case 1:
      return InviteAll(bot, clan.id);
    case 2:
      return void(Write(bot, clan.id, StickerChatDataType{1, StickerNumber(Chance().bounded(10))}));
    default:
      return void(Write(bot, clan.id, AnyOf(lines)));
  }
}

// It asks once, and speaks there as soon as it is let in.
void ClanMates::SeekClanOf(const QString& userId) {
  const Groups::Group* clan = groups.Of(userId);
  // Stops without a clan, with a full one, or when the eight spare bots are used up. Each request
  // uses one up, even if it isn't granted.
  if (!clan || clan->record.EdgeCount >= clan->record.MaxCount || seekers == homeless) return;
  const QString id = clan->record.Id;
  Resident& bot = residents.At(seekers++);
  residents.SetStatus(bot, "Menu");
  const GroupJoinRequestData request{residents.CardOf(bot), bot.userId};
  clans.AskToJoin(bot.userId, Chat::OfGroup(id), ChatContent::Of(request).ToJson());
  // If the bot is a member already, it settles now; otherwise the notification handler does it
  // later.
  if (groups.RoleOf(id, bot.userId) == GroupMemberStatus::Member) Settle(bot, id);
}

void ClanMates::Settle(Resident& bot, const QString& groupId) {
  EnterChat(residents, bot, groupId);
  // In a person's clan the first bot to settle is listed as leader whatever its role, so that Hear
  // and SpeakerOf find it.
  if (std::ranges::find(known, groupId, &Clan::id) == known.end()) known += {groupId, bot.number};
  residents.Later(2, 4, [this, &bot, groupId] { Write(bot, groupId, AnyOf(lines)); });
}

void ClanMates::AskForHelp(Resident& bot, const QString& groupId) {
  donations.Ask(bot.userId, JsonObject{{"channel_id", Chat::OfGroup(groupId)},
                                       {"display_name", residents.CardOf(bot).profileName},
                                       {"id", bot.NumericId()}});
}

// The invitation is written anew once nobody waits in the party any more.
void ClanMates::InviteAll(Resident& bot, const QString& groupId) {
  if (hosts.IsBusy(bot)) return;
  const Arenas::Arena& arena = *Arenas::Numbered(40);
  const UserSmallData card = residents.CardOf(bot);
  const QString party = hosts.Open(bot, arena.id);
  if (party.isEmpty()) return;
  const GroupPartyInviteData invitation{card.currentAvatar, card.currentFrame,       card.profileName,
                                        card.level,         Arena_Type(arena.index), arena.fee,
                                        arena.id,           PartyState::OpenTojoin,  party};
  const JsonNode written = Write(bot, groupId, invitation);
  // The acknowledgement names the channel and the message that EndInvitation edits later.
  if (written) EndInvitation(bot, written["channel_message_ack"], invitation);
}

void ClanMates::EndInvitation(Resident& bot, const JsonNode& message, GroupPartyInviteData invitation) {
  residents.Later(5, 5, [this, &bot, message, invitation]() mutable {
    // Waits another round while the bot is busy, then marks the same message as started instead of
    // writing a new one.
    if (hosts.IsBusy(bot)) return EndInvitation(bot, message, invitation);
    invitation.partyState = PartyState::MatchStarted;
    residents.Say(bot, "channel_message_update",
                  {{"channel_id", message["channel_id"]},
                   {"message_id", message["message_id"]},
                   {"content", ChatContent::Of(invitation).ToText()}});
  });
}

}  // namespace server
