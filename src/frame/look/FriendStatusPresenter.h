#pragma once

#include <QtQml/qqmlregistration.h>

#include <QCoro/QCoroTask>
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

  void Setup(const QString& velmoraNumericId, Callback onGetFriendStatus = {});
  Q_INVOKABLE void OnSendFriendRequestClick();

  static QCoro::Task<FriendStatus> GetFriendStats(QString velmoraNumericId);

 private:
  QCoro::Task<> Show(Callback onGetFriendStatus);
  QCoro::Task<> SendFriendRequest();

  QString velmoraNumericId;
  int asked = 0;  // grows with each player: a late answer isn't about the next one
};
