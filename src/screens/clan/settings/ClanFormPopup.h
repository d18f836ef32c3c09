#pragma once

#include <QCoro/QCoroTask>

#include "frame/ClickPopup.h"
#include "frame/Load.h"
#include "realtime/social/ClanSettings.h"

// What makes a clan, for a new one and for the settings of the own one.
class ClanFormPopup : public ClickPopup {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  VIEW(QUrl, groupAvatar);
  VIEW(QString, description);
  VIEW(bool, open){true};
  VIEW(QString, openText);
  VIEW(bool, locationRow){false};  // places are told in the home region only
  VIEW(QString, locationText);
  VIEW(bool, busy){false};

  Q_INVOKABLE void ChooseAvatar();
  Q_INVOKABLE void ChooseLocation();
  Q_INVOKABLE void ChangeOpenState() { ShowOpen(!open); }
  void SetGroupAvatar(int index);  // 0 when none was chosen
  void SetGroupLocation(int index);

 protected:
  static constexpr int longestDescription = 115;

  void ShowOpen(bool isOpen);
  void ShowAvatar(int index);
  bool IsDescriptionShort() const;  // else says so
  void Report(const char* what) const;

  int avatar = 1;
  int location = 0;  // 0: none
  Loads submissions{busy};
};
