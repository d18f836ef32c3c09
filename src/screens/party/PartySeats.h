#pragma once

#include "platform/OrderedMap.h"
#include "platform/Rows.h"
#include "realtime/party/PartyPlayer.h"
#include "screens/party/PartyUIItem.h"

// Who sits where in the party lobby: the own player first, then the others as they came. When one leaves,
// those behind move up.
class PartySeats {
 public:
  using Cards = OrderedMap<QString, UserSmallData>;

  Rows<PartyUIItem> items;

  void Setup(int count, PartyMemberState role);
  void SeatSelf(const UserSmallData& card, const QString& userId);
  // False when no seat is left. Members see who leads the party.
  bool Seat(const PartyPlayer& player, const UserSmallData& card, const QString& leaderUsername);
  bool Unseat(const QString& id, const QString& leaderUsername);  // false: he had no seat

  void SetReady(const QString& id, bool isReady);
  bool IsEveryoneReady() const;

  int Count() const { return members.Size(); }
  PartyUIItem* SeatOf(const QString& id) const;  // by numeric id, as everywhere here
  Cards ReadyCards() const;                      // of all who said yes, by realtime user name

 private:
  struct Member {
    PartyPlayer player;
    UserSmallData card;
  };
  void Show(const Member& member, const QString& leaderUsername);

  PartyMemberState role = PartyMemberState::Locked;
  OrderedMap<QString, Member> members;
};
