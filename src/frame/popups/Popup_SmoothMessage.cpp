/*
 * Shows a notice for 2.5 seconds, then closes it unless it is closing already.
 */
#include "frame/popups/Popup_SmoothMessage.h"

#include "platform/GameClock.h"
#include "services/texts/LudoExtension.h"

void Popup_SmoothMessage::Setup(const QString& message) {
  text = LudoExtension::ToFixFarsi(message);
  PlayPopupAnimation();
  Clock().Delay(this, 2.5, [this] {
    if (!IsCloseCalled) Close();
  });
}
