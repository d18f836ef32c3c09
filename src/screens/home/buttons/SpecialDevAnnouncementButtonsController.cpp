#include "screens/home/buttons/SpecialDevAnnouncementButtonsController.h"

#include "model/Edition.h"
#include "model/GameConfigurationManager.h"

bool SpecialDevAnnouncementButtonsController::IsEligibleForMenuButton(
    const DeveloperAnnouncement& announcement, const QStringList& seen) {
  return announcement.AnnouncementScope == AnnouncementScope::Special &&
         announcement.AnnouncementMode == AnnouncementMode::Manual &&
         !Configuration()->HasPassed(announcement.End()) && !seen.contains(announcement.ID);
}

void SpecialDevAnnouncementButtonsController::DependencyCheck() {
  const auto configuration = Configuration();
  QList<DeveloperAnnouncement> eligible[2];  // left and right
  if (CurrentEdition() == Edition::Home) {
    const QStringList seen = configuration->SeenDeveloperAnnouncements();
    for (const auto& [id, announcement] : configuration->SpecialDeveloperAnnouncements)
      if (IsEligibleForMenuButton(announcement, seen))
        eligible[announcement.ButtonPlacement == AnnouncementButtonPlacement::Right] += announcement;
  }
  Refresh(leftButtons, eligible[0]);
  Refresh(rightButtons, eligible[1]);
}

// Buttons that may stay keep their place and their picture.
void SpecialDevAnnouncementButtonsController::Refresh(Column& column,
                                                      const QList<DeveloperAnnouncement>& eligible) {
  QList<DeveloperAnnouncement> sorted = eligible;
  std::ranges::sort(sorted, {}, [](const DeveloperAnnouncement& announcement) {
    return std::tuple(announcement.ButtonSiblingIndex, announcement.Order, announcement.ID);
  });
  const auto face = [](const DeveloperAnnouncement& announcement) {
    return std::pair(announcement.ID, announcement.ButtonCaption);  // in another language it is another one
  };
  for (int i = column.size() - 1; i >= 0; --i)
    if (!std::ranges::count(sorted, face(column.at(i)->announcement), face)) column.Remove(column.at(i));
  for (int i = 0; i < sorted.size(); ++i) {
    int place = i;
    while (place < column.size() && column.at(place)->announcement.ID != sorted[i].ID) ++place;
    if (place < column.size()) {
      column.Move(column.at(place), i);
      continue;
    }
    auto* button = new SpecialDevAnnouncementButton;
    column.Insert(i, button);
    button->Setup(sorted[i], [this] { DependencyCheck(); });
  }
}
