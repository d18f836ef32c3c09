#pragma once

#include "model/DeveloperAnnouncement.h"
#include "services/files/MediaCache.h"

// The picture on an announcement's menu button.
namespace AnnouncementIcon {

// At once when it is kept already, and with none when the announcement has none.
void LoadIconSprite(const DeveloperAnnouncement& announcement, QObject* owner,
                    const MediaCache::Receiver& onComplete);
void PreloadIcon(const DeveloperAnnouncement& announcement);

}  // namespace AnnouncementIcon
