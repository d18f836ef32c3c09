/*
 * Fills one message box in four ways: with a timer, with a timer and an action, with a close
 * button, or with OK and an optional close button.
 */
#include "frame/popups/Popup_Message.h"

#include "platform/GameClock.h"
#include "services/audio/AudioManager.h"

void Popup_Message::Setup(double destroyTime, const QString& newTitle, const QString& newMessage) {
  SetupGeneral(newTitle, newMessage);
  Clock().Delay(this, destroyTime, [this] {
    // The player may have closed the box before the time is up.
    if (!IsCloseCalled) Close();
  });
}

void Popup_Message::Setup(double destroyTime, const QString& newTitle, const QString& newMessage,
                          std::function<void(Popup_Message*)> action) {
  // The timer runs here too, so the box also closes when OK isn't pressed.
  Setup(destroyTime, newTitle, newMessage);
  hasOk = bool(action);
  okButton = [this, action = std::move(action)] {
    if (action) action(this);
  };
}

void Popup_Message::Setup(const QString& newTitle, const QString& newMessage) {
  SetupGeneral(newTitle, newMessage);
  hasClose = true;
}

void Popup_Message::Setup(const QString& newTitle, const QString& newMessage, std::function<void()> ok,
                          bool withClose) {
  SetupGeneral(newTitle, newMessage);
  okButton = std::move(ok);
  hasOk = true;
  hasClose = withClose;
}

void Popup_Message::OkButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  // The action may close or even destroy the box, so self is tested before IsCloseCalled is read.
  const QPointer self(this);
  if (okButton) okButton();
  if (self && !IsCloseCalled) Close();
}

void Popup_Message::SetupGeneral(const QString& newTitle, const QString& newMessage) {
  Appear();
  title = newTitle;
  message = newMessage;
}
