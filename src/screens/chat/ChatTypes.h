#pragma once

#include <QUrl>

#include "realtime/social/ChatRecords.h"

// What the clan's chat and the chat of two friends share.

enum class ChatPersonTypeEnum { Right = 1, Left = -1 };                  // the player; anybody else
enum class ChatMessageTypeEnum { String = 0, StickerChatDataType = 1 };  // what both send

// How a sticker that was sent is shown.
struct StickerLook {
  explicit StickerLook(const StickerChatDataType& sticker);

  QUrl stickerSprite;  // empty when its pack has no such number
  bool IsAnimated = false;
};

bool AreStickersShown();  // what others send; only in the home region and in the build for abroad
