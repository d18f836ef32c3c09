#pragma once

#include "platform/JsonRecord.h"

// Which players search for a match together.
struct PartyMatchmakingData {
  QString LeaderUUID;
  QList<QString> MemberUUIDs;  // without the leader

  static constexpr auto Fields() {
    return std::tuple(JsonField("leader_uuid", &PartyMatchmakingData::LeaderUUID),
                      JsonField("member_uuids", &PartyMatchmakingData::MemberUUIDs));
  }
};
