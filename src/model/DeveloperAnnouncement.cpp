/*
 * Fills an announcement from one JSON object, each member under its own key. The scope has to be
 * read before the audience, because a personal announcement ends the constructor early and carries
 * neither markets nor versions.
 */
#include "model/DeveloperAnnouncement.h"

#include "platform/JsonRecord.h"

DeveloperAnnouncement::DeveloperAnnouncement(const JsonNode& node) {
  const auto read = [&](const char* key, auto& value) { ReadJson(node.Get(key), value); };
  read("ID", ID);
  read("Order", Order);
  read("Title", Title);
  read("Message", Message);
  read("Link", Link);
  read("LinkButtonLabel", LinkButtonLabel);
  read("GiftCode", GiftCode);
  read("MediaURL", MediaURL);
  read("IconURL", IconURL);
  read("ButtonCaption", ButtonCaption);
  read("AnnouncementType", AnnouncementType);
  read("AnnouncementMediaType", AnnouncementMediaType);
  read("MediaAspect", MediaAspect);
  read("AnnouncementScope", AnnouncementScope);
  read("AnnouncementMode", AnnouncementMode);
  read("ExpirationDate", ExpirationDate);
  read("ButtonPlacement", ButtonPlacement);
  read("ButtonSiblingIndex", ButtonSiblingIndex);
  // Only a real boolean is taken; anything else leaves the timer shown.
  if (node.Get("ShowExpirationTimer").IsBool()) ShowExpirationTimer = node["ShowExpirationTimer"].ToBool();
  if (AnnouncementScope == ::AnnouncementScope::Personal) return;  // addressed to this player already
  AnnouncementMarkets = FromJson<QStringList>(node["Markets"]);
  // Stays unset without a list, which IsFor takes as every version; an empty list would match
  // none.
  if (node.Get("versions")) AnnouncementVersions = FromJson<QList<int>>(node["versions"]);
}
