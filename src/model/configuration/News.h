#pragma once

#include "model/DeveloperAnnouncement.h"
#include "platform/OrderedMap.h"

class ProductPlacement;

// What the operators and a sponsor tell the player, and what of it was seen.
class News {
 public:
  using Announcements = OrderedMap<QString, DeveloperAnnouncement>;  // by id, in ascending order

  QStringList developerMessage;
  Announcements PublicDeveloperAnnouncements, SpecialDeveloperAnnouncements, PersonalDeveloperAnnouncements;
  std::shared_ptr<::ProductPlacement> ProductPlacement;  // none: no sponsor

  QStringList SeenDeveloperAnnouncements();
  void AddSeenDeveloperAnnouncements(const QStringList& ids);

 private:
  QStringList seenDeveloperAnnouncements;
};
