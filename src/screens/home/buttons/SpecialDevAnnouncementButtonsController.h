#pragma once

#include "platform/Rows.h"
#include "platform/ViewValue.h"
#include "screens/home/buttons/SpecialDevAnnouncementButton.h"

// Announcements that wait behind a button of their own, in one of the home screen's two columns.
class SpecialDevAnnouncementButtonsController : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW_ROWS(SpecialDevAnnouncementButton, leftButtons);
  VIEW_ROWS(SpecialDevAnnouncementButton, rightButtons);

  void DependencyCheck();

  static bool IsEligibleForMenuButton(const DeveloperAnnouncement& announcement, const QStringList& seen);

 private:
  using Column = Rows<SpecialDevAnnouncementButton>;

  void Refresh(Column& column, const QList<DeveloperAnnouncement>& eligible);
};
