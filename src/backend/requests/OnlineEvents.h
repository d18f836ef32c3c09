/*
 * Pairs the requests about online events with the types their answers are read into. The lists
 * need no argument, while joining and results put the event's id into the path. Joining expects no
 * content back.
 */
#pragma once

#include "backend/ServerRequest.h"
#include "model/Configuration.h"

struct GetListOfOnlineEventsResponse : IData {
  explicit GetListOfOnlineEventsResponse(const JsonNode& node);

  // Unset when the server lists no event whose name contains CashReward.
  std::optional<OnlineEventData> CashRewardEventData;  // the first of its kind
};

struct GetListOfOnlineEventsRequest : RequestFor<GetListOfOnlineEventsResponse> {
  GetListOfOnlineEventsRequest() : RequestFor(RequestMethod::GET, "api/event/", true) {}
};

struct GetListJoinedOnlineEventsResponse : IData {
  explicit GetListJoinedOnlineEventsResponse(const JsonNode& node);

  // In the order of the answer; repeated ids are kept.
  QStringList JoinedOnlineEventIDs;
};

struct GetListJoinedOnlineEventsRequest : RequestFor<GetListJoinedOnlineEventsResponse> {
  GetListJoinedOnlineEventsRequest() : RequestFor(RequestMethod::GET, "api/event/joined_event/", true) {}
};

struct JoinOnlineEventByIDRequest : RequestFor<EmptyResponse> {
  explicit JoinOnlineEventByIDRequest(const QString& eventID)
      : RequestFor(RequestMethod::POST, "api/event/" + Encoded(eventID) + "/join/", true) {}
};

// Who won an event, and who won its lottery.
struct GetOnlineEventResultsResponse : IData {
  explicit GetOnlineEventResultsResponse(const JsonNode& node);

  // Plain texts, unlike the full rows of the ranking. Both stay empty when there is no result yet.
  QStringList lotteryWinners;
  QList<LeaderboardUserData> ranking;
};

struct GetOnlineEventResultsRequest : RequestFor<GetOnlineEventResultsResponse> {
  // The server may answer with several results for the event; the response keeps the one with the
  // highest id.
  explicit GetOnlineEventResultsRequest(const QString& eventID)
      : RequestFor(RequestMethod::GET, "api/event/" + Encoded(eventID) + "/results/", true) {}
};
