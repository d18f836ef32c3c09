#pragma once

#include <functional>

#include "screens/clan/settings/ClanFormPopup.h"

struct Settled;

// Founds a clan, once it is paid.
class Popup_CreateGroup : public ClanFormPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, groupName);
  VIEW(QString, nameError);
  VIEW(QString, costText);
  VIEW(QUrl, costIcon);

  void Setup(std::function<void()> onGroupCreated);
  Q_INVOKABLE void CreateGroupButton();
  Q_INVOKABLE void OnNameInputValueChanged(const QString& value);

 private:
  void ShowPrice();
  QCoro::Task<> Create();
  void ChargeFailed(const Settled& end);
  void Refuse(GroupSettingOpsStatus status, const char* whenTaken);

  std::function<void()> onGroupCreated;
  QProperty<bool> isPriceAwaited{false};
  Loads prices{isPriceAwaited};
};
