/*
 * Describes one message: its texts, media, button, audience and end. The constructor from JSON
 * fills it, and IsFor then tells whether its audience includes a given store and version. Several
 * members bear the name of their enum, which is why those types need the leading colons.
 */
#pragma once

#include <QDateTime>
#include <QStringList>

#include "platform/Json.h"

enum class AnnouncementScope { Public = 0, Personal = 1, Special = 2 };
enum class AnnouncementMode { Auto = 0, Manual = 1 };
enum class AnnouncementType { ShownTillTakenDown = 0, ShownTillButtonTap = 1, ShownOnce = 2 };
enum class AnnouncementMediaType { None = 0, Image = 1, Video = 2 };
enum class MediaAspect { Landscape = 0, Portrait = 1 };
enum class AnnouncementButtonPlacement { Left = 0, Right = 1 };

// A message from the operators, with one button that opens a link or redeems a gift code.
struct DeveloperAnnouncement {
  DeveloperAnnouncement() = default;
  explicit DeveloperAnnouncement(const JsonNode& node);

  // The market has to match exactly, case included. With markets "myket" and versions 40 and 41,
  // "myket" passes with 41 and fails with 42. A personal announcement read from JSON has no
  // markets, so the answer for it is false.
  bool IsFor(const QString& marketKey, int versionCode) const {
    return AnnouncementMarkets.contains(marketKey) &&
           (!AnnouncementVersions || AnnouncementVersions->contains(versionCode));
  }
  // The default of 0 gives the start of 1970, a time long past.
  QDateTime End() const { return QDateTime::fromSecsSinceEpoch(ExpirationDate, Qt::UTC); }
  QString IconCacheKey() const { return "SpecialDevAnnouncementIcon_" + ID; }

  QString ID, Title, Message, Link, LinkButtonLabel, GiftCode, MediaURL, IconURL, ButtonCaption;
  int Order = 0;
  ::AnnouncementType AnnouncementType = ::AnnouncementType::ShownTillButtonTap;
  ::AnnouncementMediaType AnnouncementMediaType = ::AnnouncementMediaType::None;
  ::MediaAspect MediaAspect = ::MediaAspect::Landscape;
  ::AnnouncementScope AnnouncementScope = ::AnnouncementScope::Public;
  ::AnnouncementMode AnnouncementMode = ::AnnouncementMode::Auto;
  AnnouncementButtonPlacement ButtonPlacement = AnnouncementButtonPlacement::Left;
  qint64 ExpirationDate = 0;  // Unix seconds
  int ButtonSiblingIndex = 0;
  bool ShowExpirationTimer = true;
  QStringList AnnouncementMarkets;
  std::optional<QList<int>> AnnouncementVersions;  // none: every version
};
