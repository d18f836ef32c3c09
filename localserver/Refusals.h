#pragma once

#include "platform/JsonRecord.h"
#include "realtime/client/RealtimeError.h"

namespace server {

// gRPC's codes, by which the realtime server refuses.
enum class Refusal { InvalidArgument = 3, NotFound = 5, AlreadyExists = 6, NotAllowed = 7, SignedOut = 16 };

// A handler refuses by throwing one of these:
//
//   throw Refused(Refusal::NotFound, "Group not found");
//   throw Refused(402, "Not enough gems.");
inline RealtimeError Refused(Refusal code, const char* why) {
  static const std::map<Refusal, int> statuses{{Refusal::InvalidArgument, 400},
                                               {Refusal::NotFound, 404},
                                               {Refusal::AlreadyExists, 409},
                                               {Refusal::NotAllowed, 403},
                                               {Refusal::SignedOut, 401}};
  return RealtimeError(int(code), why, statuses.at(code));
}

inline RealtimeError Refused(int httpStatus, const char* why) {
  return RealtimeError(9, why, httpStatus);  // "failed precondition"
}

// Refuses what isn't written like an example: all members of the example must be there, each of its kind.
// What stands for null may be anything, and a list holds any number of what the example's list holds.
//
//   CheckForm(body, R"({"group_id": "", "members": [{"id": 0}]})");
void CheckForm(const JsonNode& content, const JsonNode& example);

}  // namespace server
