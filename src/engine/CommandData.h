#pragma once

#include "platform/JsonRecord.h"

// What a command's record begins with.
struct CommandData {
  const char* commandName;
  int commandNumber;

  JSON_FIELDS(CommandData, commandName, commandNumber)
};
