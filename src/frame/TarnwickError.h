#pragma once

#include <QUrl>
#include <functional>

#include "model/TarnwickErrorType.h"
#include "platform/EnumName.h"

// A failure that the player must see: its number, and the texts, picture and buttons that belong to it.
struct TarnwickError {
  explicit TarnwickError(TarnwickErrorType type, std::function<void()> onComplete = {});

  bool HasSupport() const;  // asking the support makes sense

  int code = 0;
  QString description;
  QString title;  // may be none
  QString icon;   // the name of a sprite
  QString btnOneText;
  QString btnTwoText;
  bool closeable = false;  // one button that acknowledges, in place of retry and offline
  std::function<void()> onComplete;
};
