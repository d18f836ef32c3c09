#pragma once

#include "platform/JsonRecord.h"

// What a command's record begins with.
struct CommandData {
  const char* commandName;
  int commandNumber;

  static void Fields(auto&& field) {
    field("commandName", &CommandData::commandName);
    field("commandNumber", &CommandData::commandNumber);
  }
};
