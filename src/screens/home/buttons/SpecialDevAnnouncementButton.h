#pragma once

#include <QUrl>

#include "model/DeveloperAnnouncement.h"
#include "screens/home/buttons/HomeButton.h"

// Opens one announcement of the operators. It is hidden until its icon has come.
class SpecialDevAnnouncementButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(QUrl, specialAnnouncementIcon);
  VIEW(bool, isClock){false};

  void Setup(const DeveloperAnnouncement& data, std::function<void()> expired);
  void Click() override;

  DeveloperAnnouncement announcement;

 private:
  void StartTimerOrCaption(const std::function<void()>& expired);
};
