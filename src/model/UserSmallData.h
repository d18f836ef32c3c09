#pragma once

#include "platform/JsonRecord.h"

// The short public record of any player, as it travels between clients.
struct UserSmallData {
  QString uuid;
  QString velmoraNumericId;  // of the account, as text
  QString username;          // the account's, also the realtime custom id
  QString profileName;
  int level = 0;
  int currentAvatar = 0;
  int currentDice = 0;
  int currentPiece = 0;
  int currentBoard = 0;
  int currentFrame = 0;
  int currentBanner = 0;
  bool isVoiceChatEnabled = false;

  QString RealtimeName() const { return "Tarnwick_" + velmoraNumericId; }  // on the realtime server
  bool operator==(const UserSmallData&) const = default;

  JSON_FIELDS(UserSmallData, uuid, velmoraNumericId, username, profileName, level, currentAvatar, currentDice,
              currentPiece, currentBoard, currentFrame, currentBanner, isVoiceChatEnabled)
};
