#pragma once

#include <QtQml/qqmlregistration.h>

#include <QCoro/QCoroTask>
#include <QPointer>
#include <functional>

#include "platform/ViewValue.h"

// Whether another player is a friend, and the button that asks him to be one. FriendStatus.qml shows it.
class FriendStatusPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  enum class FriendStatus { NotFriend = 0, Pending = 1, MutualFriend = 2 };
  using Callback = std::function<void(FriendStatus)>;

  VIEW(int, status){-1};  // nothing is shown until it is known

  // Signs that come up together, as those of a match's players do, ask the server once for all.
  void Setup(const QString& velmoraNumericId, Callback onGetFriendStatus = {});
  Q_INVOKABLE void OnSendFriendRequestClick();

  // Whether a request went out: not to a number that nobody has, and not when the player has too many
  // friends.
  static QCoro::Task<bool> AskForFriendship(QString velmoraNumericId);

 private:
  using Signs = QList<QPointer<FriendStatusPresenter>>;

  static QCoro::Task<> ShowAll(Signs signs);
  QCoro::Task<> SendFriendRequest();

  QString velmoraNumericId;
  Callback onGetFriendStatus;
};
