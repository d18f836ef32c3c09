#pragma once

#include <QColor>

#include "frame/look/PlayerView.h"

enum class FriendStatus;

// The friend at the head of the chat, and what he is doing.
class ChatPlayerPresenter : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the chat")

 public:
  VIEW(QUrl, statusIcon);
  VIEW(QString, statusText);
  VIEW(QColor, statusColor);

  void Setup(const UserSmallData& player, FriendStatus status);
  void UpdateFriendStatus(FriendStatus status);
  Q_INVOKABLE void OpenProfileInspect();
};
