#pragma once

#include "model/UserSmallData.h"
#include "realtime/party/PartyMatchmakingData.h"

// What the leader of a party that fills a whole match asks the server to make.
struct CreateFullPartyMatchData {
  int PlayerCount = 0;
  OrderedMap<QString, UserSmallData> SmallDatas;  // by realtime user name
  PartyMatchmakingData PartyData;
  qint64 ArenaID = 0;

  static void Fields(auto&& field) {
    field("player_count", &CreateFullPartyMatchData::PlayerCount);
    field("small_datas", &CreateFullPartyMatchData::SmallDatas);
    field("party_data", &CreateFullPartyMatchData::PartyData);
    field("arenaID", &CreateFullPartyMatchData::ArenaID);
  }
};
