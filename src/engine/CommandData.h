#pragma once

#include "platform/JsonRecord.h"

// What a command's record begins with.
struct CommandData {
  const char* commandName;
  int commandNumber;

  // A record lists its own fields behind these.
  template <class... Fields>
  static constexpr auto With(Fields... fields) {
    return std::tuple(JsonField("commandName", &CommandData::commandName),
                      JsonField("commandNumber", &CommandData::commandNumber), fields...);
  }
};
