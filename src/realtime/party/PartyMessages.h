#pragma once

#include "model/MatchNames.h"
#include "model/UserSmallData.h"

// What the members of a party tell each other, by op code.
enum class PartyOpCodes : qint64 {
  None = 0,
  StartMatchMaker = 1,  // MatchmakerData
  PartyData = 3,
  SendMessage = 4,  // PartyChatMessage
  ReadyStatus = 5,  // the sender's numeric id, as of NotReadyStatus and PartyMemberLeftMatchmaking
  NotReadyStatus = 6,
  ReadyStatusAlert = 7,  // with StartMatchMaker's number when the others search already
  PartyCurrentMembersData = 8,
  SharedBlockedList = 9,  // PartyMemberBlockedList
  PartyLeaderLeftMatchmaking = 300,
  PartyMemberLeftMatchmaking = 301,
  FullPartyMatchCreated = 500,  // FullPartyMatchData
  FullPartyMatchJoined = 501,
  LeaderKickedMember = 600,  // the member's realtime user name
};

// A search for a match, of one player or of a party.
struct MatchmakerData {
  int playerNumber = 0;  // 2 or 4
  qint64 betAmount = 0;
  ::Arena_Type arena_Type = ::Arena_Type::Arena_Tehran;
  int arenaID = 0;
  bool isParty = false;
  bool isLeader = false;  // in the leader's own copy only
  QString partyID;
  QString partyLeaderUsername = "";
  OrderedMap<QString, UserSmallData> partyMembers;  // by realtime user name, the leader included
  OrderedMap<QString, QString>
      partyMembersBlockedList;  // by numeric id: realtime user ids, with blanks between

  MatchmakerData() = default;
  MatchmakerData(int playerNumber, qint64 betAmount, ::Arena_Type arenaType, int arenaID)
      : playerNumber(playerNumber),
        betAmount(betAmount),
        arena_Type(arenaType),
        arenaID(arenaID),
        partyID("") {}

  void SetAsPartyMatchmaker(const QString& id, const QString& leaderUsername) {
    partyID = id;
    partyLeaderUsername = leaderUsername;
    isParty = true;
  }
  void SetAsLeader() { isLeader = true; }
  void SetPartyMemberUserSmallDatas(const OrderedMap<QString, UserSmallData>& members) {
    partyMembers = members;
  }
  void AddMembersBlockedList(const QString& id, const QString& list) {
    if (!list.isEmpty()) partyMembersBlockedList[id] = list;
  }
  void RemoveMembersBlockedList(const QString& id) { partyMembersBlockedList.Remove(id); }
  QString ValidateAndReturnFullBlockedList() const {
    QString all = "";
    for (const auto& [id, list] : partyMembersBlockedList)
      if (!list.isEmpty()) all += ' ' + list;
    return all;
  }
  QString ToString() const { return ToJsonText(*this); }

  JSON_FIELDS(MatchmakerData, playerNumber, betAmount, arena_Type, arenaID, isParty, isLeader, partyID,
              partyLeaderUsername, partyMembers, partyMembersBlockedList)
};

// The match that the leader had made for a party that fills it.
struct FullPartyMatchData {
  MatchmakerData matchmakerData;
  QString matchID;  // empty when none could be made
  QString partyLeaderUserId;
  OrderedMap<QString, UserSmallData> partyMembers;  // by realtime user id, the leader included

  JSON_FIELDS(FullPartyMatchData, matchmakerData, matchID, partyLeaderUserId, partyMembers)
};

struct PartyMemberBlockedList {
  QString id = "";  // the sender's numeric id
  QString blockedList = "";

  JSON_FIELDS(PartyMemberBlockedList, id, blockedList)
};

struct PartyChatMessage {
  QString velmroaNumericId;  // spelled as the other clients do
  QString msg;

  JSON_FIELDS(PartyChatMessage, velmroaNumericId, msg)
};
