#pragma once

#include <QColor>
#include <QUrl>

enum class FriendStatus;

// How a friend's presence is shown: whoever doesn't play online counts as free.
struct PresenceLook {
  explicit PresenceLook(FriendStatus status);

  QUrl icon;
  QString text;
  QColor colour;
};
