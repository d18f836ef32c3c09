#pragma once

#include <functional>

#include "frame/look/PlayerView.h"
#include "realtime/client/Records.h"

// A member of a clan, in its card's list.
class GroupMemberItemPresenter : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a clan's card")

 public:
  VIEW(QString, itemNumberText);  // his place; in Latin digits, which choose the medal under it
  VIEW(QString, roleText);
  VIEW(QString, coinText);
  VIEW(QString, donationText);
  VIEW(QUrl, onlineStatusImage);
  VIEW(bool, own){false};

  std::function<void(const QString& velmoraNumericId)> onItemClick;

  void Setup(const GroupUser& member, int number, qint64 earnedCoins);
  Q_INVOKABLE void Click() { onItemClick(velmoraNumericId); }
};
