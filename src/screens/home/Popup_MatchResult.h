/*
 * Holds what the result popup's view reads: the outcome, the player's own look and whether the
 * close button shows yet.
 */
#pragma once

#include "frame/Popup.h"

// Ends every match: who won, and the way home.
class Popup_MatchResult : public Popup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum Ending { YouWin, OpponentWins, MatchCanceled };
  Q_ENUM(Ending)

  VIEW(Ending, ending){YouWin};
  VIEW(QString, selfName);
  VIEW(QUrl, selfAvatar);
  VIEW(QUrl, selfFrame);
  VIEW(bool, closeButtonShown){false};

  void Setup(bool playerWin);  // offline

  void Close() override;
  // Escape does nothing, so it can't skip the wait for closeButtonShown.
  void OnEscapeButton() override {}

 private:
  void ShowSelf();
};
