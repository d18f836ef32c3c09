#pragma once

#include <QUrl>

struct RealtimeGroup;

// What is seen of a clan besides its name. Without a clan there is a placeholder, and no level.
struct ClanLook {
  ClanLook();
  explicit ClanLook(const RealtimeGroup& clan);

  // A clan's fields come from others: what is no number counts as none.
  static int AvatarIndex(const RealtimeGroup& clan);
  static int LocationIndex(const RealtimeGroup& clan);  // 0: no place chosen

  QUrl emblem;
  QString level;  // in digits
  QString place;  // told in the home region only
};
