#pragma once

#include "screens/friends/AskingPlayer.h"

enum class FriendStatus;

// A player in a list of friends: one to talk to, one who asks for friendship, or one who may be asked.
class FriendItemPresenter : public AskingPlayer {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  using Open = std::function<void(const QString& nakamaUsername)>;
  using Answer = std::function<QCoro::Task<>(QString velmoraNumericId)>;

  VIEW(QString, messageText);  // what was said last, or what is asked for
  VIEW(QUrl, playerStatusIcon);
  VIEW(bool, unread){false};

  QString requestID;  // the realtime user id of who asks

  void SetupFriend(const UserSmallData& player, FriendStatus status, Open onDirectChatAction);
  void SetupRequest(const UserSmallData& player, const QString& userId, Answer onAccept, Answer onReject);
  void SetupSuggestionFriend(const UserSmallData& player, std::function<void()> onRequested);
  void SetFriendStatus(FriendStatus status);

  Q_INVOKABLE void OpenProfileInspect();
  Q_INVOKABLE void ChatButton();
  Q_INVOKABLE void AcceptButton() { Give(onAccept, "RequestAccepted"); }
  Q_INVOKABLE void RejectButton() { Give(onReject, "RequestRejected"); }
  Q_INVOKABLE void AddFriendButton();

 private:
  void Give(const Answer& answer, const char* event);

  UserSmallData card;
  Open onDirectChatAction;
  Answer onAccept, onReject;
  std::function<void()> onRequested;
};
