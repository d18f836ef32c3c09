#pragma once

#include "realtime/client/RealtimeError.h"
#include "realtime/client/Records.h"

namespace server {

// As the realtime server writes: members that hold a default value are left out.
inline JsonNode WithoutDefaults(const JsonNode& node) {
  if (node.IsArray()) {
    JsonArray items;
    for (const JsonNode& item : node.Items()) items.Add(WithoutDefaults(item));
    return items;
  }
  if (!node.IsObject()) return node;
  JsonObject members;
  for (const auto& [key, value] : node.Members()) {
    const QString text = value.ToJsonString();
    if (value && text != "\"\"" && text != "0" && text != "false" && text != "[]")
      members[key] = WithoutDefaults(value);
  }
  return members;
}

template <class Record>
JsonNode ToWire(const Record& record) {
  return WithoutDefaults(ToJson(record));
}

// gRPC's codes, as the server refuses with them.
enum class Refusal { InvalidArgument = 3, NotFound = 5, AlreadyExists = 6, NotAllowed = 7, SignedOut = 16 };

inline RealtimeError Refused(Refusal code, const char* why) {
  static const std::map<Refusal, int> statuses{{Refusal::InvalidArgument, 400},
                                               {Refusal::NotFound, 404},
                                               {Refusal::AlreadyExists, 409},
                                               {Refusal::NotAllowed, 403},
                                               {Refusal::SignedOut, 401}};
  return RealtimeError(int(code), why, statuses.at(code));
}

}  // namespace server
