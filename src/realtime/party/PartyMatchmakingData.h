#pragma once

#include "platform/JsonRecord.h"

// Which players search for a match together.
struct PartyMatchmakingData {
  QString LeaderUUID;
  QList<QString> MemberUUIDs;  // without the leader

  static void Fields(auto&& field) {
    field("leader_uuid", &PartyMatchmakingData::LeaderUUID);
    field("member_uuids", &PartyMatchmakingData::MemberUUIDs);
  }
};
