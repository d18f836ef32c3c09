/*
 * Plays the button sound, then either quits the application or closes the popup and lets the game
 * go on.
 */
#include "frame/popups/Popup_LeaveApplication.h"

#include <QCoreApplication>

#include "services/audio/AudioManager.h"

void Popup_LeaveApplication::LeaveButton() {
  AudioManager::Instance().Play("BUTTON");
  QCoreApplication::quit();
}

void Popup_LeaveApplication::ContinueButton() {
  AudioManager::Instance().Play("BUTTON");
  Close();
}
