#include "model/User.h"

User::User(const QString& uuid, const QString& id, const QString& username, const QString& profileName,
           int level, int currentAvatar, int currentDice, int currentPiece, int currentBoard,
           int currentBanner, int currentFrame, bool isVoiceChatEnabled)
    : uuid(uuid),
      id(id),
      username(username),
      profileName(profileName),
      level(level),
      currentAvatar(currentAvatar),
      currentDice(currentDice),
      currentPiece(currentPiece),
      currentBoard(currentBoard),
      currentBanner(currentBanner),
      currentFrame(currentFrame),
      isVoiceChatEnabled(isVoiceChatEnabled) {}

UserSmallData User::GetUserSmallData() const {
  return {uuid,        id,           username,     profileName,  level,         currentAvatar,
          currentDice, currentPiece, currentBoard, currentFrame, currentBanner, isVoiceChatEnabled};
}
