#pragma once

#include "backend/ServerRequest.h"
#include "model/ArenaItemData.h"
#include "model/RealtimeGiftType.h"
#include "model/Rewards.h"

// May the player enter the arena? Answered by the status alone.
struct CanJoinArenaRequest : RequestFor<EmptyResponse> {
  explicit CanJoinArenaRequest(const QString& arenaID);
};

struct MatchListResponse : IData {
  explicit MatchListResponse(const JsonNode& node);

  QList<ArenaItemData> arenaItemsTwoPlayer, arenaItemsFourPlayer;  // by ascending priority
  std::optional<Cost> rerollCost;                                  // the first arena's holds for all

 private:
  void ReadArena(const JsonNode& node);
};

struct GetMatchListRequest : RequestFor<MatchListResponse> {
  GetMatchListRequest();
};

struct LeaveMatchRequest : RequestFor<EmptyResponse> {
  LeaveMatchRequest(const QString& matchID, const QString& uuID);

  // The realtime server's name behind a match id is no part of it here.
  static QString ConvertMatchID(const QString& matchID);
};

// Pays for a roll in the arena that is played.
struct RerollRequest : RequestFor<EmptyResponse> {
  explicit RerollRequest(const BundleCost& rerollCost);
};

// Pays for a gift thrown at another player.
struct LiveReactionRequest : RequestFor<EmptyResponse> {
  explicit LiveReactionRequest(const QString& id);
};

struct LiveReactionListResponse : IData {
  explicit LiveReactionListResponse(const JsonNode& node);

  OrderedMap<RealtimeGiftType, Cost> gifts;
};

struct GetLiveReactionListRequest : RequestFor<LiveReactionListResponse> {
  GetLiveReactionListRequest();
};
