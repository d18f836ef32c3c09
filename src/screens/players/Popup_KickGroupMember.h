#pragma once

#include <functional>

#include "frame/AloudPopup.h"

// Asks before a member is removed from the clan.
class Popup_KickGroupMember : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  using Action = std::function<void()>;

  VIEW(QString, text);

  void Setup(Action kick, const QString& profileName);
  Q_INVOKABLE void OnKickMember();

 private:
  Action callback;
};
