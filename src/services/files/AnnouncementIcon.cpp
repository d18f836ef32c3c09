#include "services/files/AnnouncementIcon.h"

void AnnouncementIcon::LoadIconSprite(const DeveloperAnnouncement& announcement, QObject* owner,
                                      const MediaCache::Receiver& onComplete) {
  if (announcement.IconURL.isEmpty()) return onComplete({});
  MediaCache::GetSpriteFromData(announcement.IconCacheKey(), announcement.IconURL, owner, onComplete);
}

void AnnouncementIcon::PreloadIcon(const DeveloperAnnouncement& announcement) {
  MediaCache::GetSpriteFromData(announcement.IconCacheKey(), announcement.IconURL);
}
