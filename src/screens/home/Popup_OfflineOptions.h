#pragma once

#include "engine/MatchEnums.h"
#include "frame/ClickPopup.h"

// Which offline game it shall be: against bots or between people on one device, with two or four players.
class Popup_OfflineOptions : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum class SelectPlayerEnum : quint8 { TwoPlayer = 2, FourPlayer = 4 };
  enum Opponents { Bots = int(GamePlatform::OfflineBot), People = int(GamePlatform::OfflineLocal) };
  Q_ENUM(Opponents)

  VIEW(bool, againstBots){false};
  VIEW(bool, fourPlayers){false};

  void Setup();
  Q_INVOKABLE void OnClickSelectMode(int selection);    // Opponents
  Q_INVOKABLE void OnClickSelectPlayer(int selection);  // 2 or 4
  Q_INVOKABLE void OnClickPlayBtn();

 private:
  void OnSelected();

  GamePlatform selectModeEnum = GamePlatform::OfflineLocal;
  SelectPlayerEnum selectPlayerEnum = SelectPlayerEnum::TwoPlayer;
};
