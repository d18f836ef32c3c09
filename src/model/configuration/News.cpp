#include "model/configuration/News.h"

#include "platform/Guarded.h"
#include "platform/JsonRecord.h"
#include "platform/LocalFiles.h"

static const char seenFile[] = "SeenDeveloperAnnouncements";

QStringList News::SeenDeveloperAnnouncements() {
  const QString stored = LocalFiles::ReadTextData(seenFile);
  if (!stored.isEmpty())
    Guarded("seen announcements", [&] { seenDeveloperAnnouncements = FromJsonText<QStringList>(stored); });
  return seenDeveloperAnnouncements;
}

void News::AddSeenDeveloperAnnouncements(const QStringList& ids) {
  seenDeveloperAnnouncements = SeenDeveloperAnnouncements() + ids;  // what an earlier run has seen stays
  LocalFiles::WriteData(ToJsonText(seenDeveloperAnnouncements), seenFile);
}
