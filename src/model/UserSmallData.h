#pragma once

#include "platform/JsonRecord.h"

// The short public record of any player, as it travels between clients.
struct UserSmallData {
  QString uuid;
  QString velmoraNumericId;
  QString username;
  QString profileName;
  int level = 0;
  int currentAvatar = 0;
  int currentDice = 0;
  int currentPiece = 0;
  int currentBoard = 0;
  int currentFrame = 0;
  int currentBanner = 0;
  bool isVoiceChatEnabled = false;

  bool operator==(const UserSmallData&) const = default;

  static constexpr auto Fields() {
    return std::tuple(JsonField("uuid", &UserSmallData::uuid),
                      JsonField("velmoraNumericId", &UserSmallData::velmoraNumericId),
                      JsonField("username", &UserSmallData::username),
                      JsonField("profileName", &UserSmallData::profileName),
                      JsonField("level", &UserSmallData::level),
                      JsonField("currentAvatar", &UserSmallData::currentAvatar),
                      JsonField("currentDice", &UserSmallData::currentDice),
                      JsonField("currentPiece", &UserSmallData::currentPiece),
                      JsonField("currentBoard", &UserSmallData::currentBoard),
                      JsonField("currentFrame", &UserSmallData::currentFrame),
                      JsonField("currentBanner", &UserSmallData::currentBanner),
                      JsonField("isVoiceChatEnabled", &UserSmallData::isVoiceChatEnabled));
  }
};
