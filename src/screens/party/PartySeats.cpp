#include "screens/party/PartySeats.h"

void PartySeats::Setup(int count, PartyMemberState ownRole) {
  role = ownRole;
  for (int i = 0; i < count; ++i) {
    items.Append(new PartyUIItem);
    items.at(i)->SetBlank(role);
  }
}

void PartySeats::SeatSelf(const UserSmallData& card, const QString& userId) {
  const bool isReady = role != PartyMemberState::Member;
  members[card.velmoraNumericId] = {{card.RealtimeName(), userId, isReady}, card};
  PartyUIItem& seat = *items.at(0);
  seat.SetMember(card);
  seat.leaderMark = role == PartyMemberState::Leader;
  if (role != PartyMemberState::Locked) seat.SetReady(isReady);
}

bool PartySeats::Seat(const PartyPlayer& player, const UserSmallData& card, const QString& leaderUsername) {
  if (Count() >= items.size()) return false;
  const QString id = card.velmoraNumericId;
  Member& member = members[id];
  member = {player, card};
  member.player.Index = Count() - 1;
  Show(member, leaderUsername);
  if (player.Ready) SetReady(id, true);
  return true;
}

void PartySeats::Show(const Member& member, const QString& leaderUsername) {
  PartyUIItem& seat = *items.at(member.player.Index);
  const bool leads = role == PartyMemberState::Member && member.player.Username == leaderUsername;
  seat.SetMember(member.card);
  seat.leaderMark = leads;
  seat.SetReady(leads);
  seat.kickButton = role == PartyMemberState::Leader;
}

// Whoever moves up is shown as not ready until he says so again; what he said still counts.
bool PartySeats::Unseat(const QString& id, const QString& leaderUsername) {
  if (!members.Remove(id)) return false;
  for (int i = 1; i < items.size(); ++i) items.at(i)->SetBlank(role);
  int seat = 0;
  for (auto& [memberId, member] : members) {
    member.player.Index = seat++;
    if (member.player.Index > 0) Show(member, leaderUsername);
  }
  return true;
}

void PartySeats::SetReady(const QString& id, bool isReady) {
  Member* member = members.Find(id);
  if (!member) return;
  member->player.Ready = isReady;
  items.at(member->player.Index)->SetReady(isReady);
}

bool PartySeats::IsEveryoneReady() const {
  return std::ranges::all_of(members, [](const auto& member) { return member.second.player.Ready; });
}

PartyUIItem* PartySeats::SeatOf(const QString& id) const {
  const Member* member = members.Find(id);
  return member ? items.at(member->player.Index) : nullptr;
}

PartySeats::Cards PartySeats::ReadyCards() const {
  Cards cards;
  for (const auto& [id, member] : members)
    if (member.player.Ready) cards[member.player.Username] = member.card;
  return cards;
}
