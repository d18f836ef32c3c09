/*
 * Turns two choices, the kind of opponents and the number of players, into a running offline
 * match. A click on either choice stores it and calls OnSelected, which derives the two flags that
 * the view reads. OnClickPlayBtn works from the same enums and flags: it builds the game model and
 * the players, reports the start and hands everything to the game panel.
 */
#include "screens/home/Popup_OfflineOptions.h"

#include "engine/GameGenerator.h"
#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "match/Panel_OfflineLudoGame.h"
#include "match/start/PlayerViewDataBuilder.h"
#include "model/AccountManager.h"
#include "platform/EnumName.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_OfflineOptions::Setup() {
  OnSelected();
  PlayPopupAnimation();
}

void Popup_OfflineOptions::OnClickSelectMode(int selection) {
  AudioManager::Instance().Play("BUTTON");
  // The cast checks nothing, so the view must pass a value of Opponents.
  selectModeEnum = GamePlatform(selection);
  OnSelected();
}

void Popup_OfflineOptions::OnClickSelectPlayer(int selection) {
  AudioManager::Instance().Play("BUTTON");
  selectPlayerEnum = SelectPlayerEnum(selection);
  OnSelected();
}

void Popup_OfflineOptions::OnSelected() {
  // The flags follow the enums and are set nowhere else, so whatever changes an enum has to call
  // this afterwards.
  againstBots = selectModeEnum == GamePlatform::OfflineBot;
  fourPlayers = selectPlayerEnum == SelectPlayerEnum::FourPlayer;
}

void Popup_OfflineOptions::OnClickPlayBtn() {
  AudioManager::Instance().Play("BUTTON");
  GlobalLogger::Log("Offline selected with selectModeEnum : " + EnumName(selectModeEnum) +
                    ", selectPlayerEnum : " + EnumName(selectPlayerEnum));
  // The enum's values are the player counts themselves, so the cast gives 2 or 4.
  GlobalVariables::playerNumber = int(selectPlayerEnum);
  const auto model = ServiceLocator::Find<GameGenerator>()->GenerateOfflineGameModel(selectModeEnum);

  const auto utility = Texts();
  if (fourPlayers)
    utility->Offline_4_Load();
  else
    utility->Offline_2_Load();
  const auto players = fourPlayers ? (againstBots ? PlayerViewDataBuilder::CreateBotOfflineFour(*utility)
                                                  : PlayerViewDataBuilder::CreateLocalOfflineFour(*utility))
                                   : (againstBots ? PlayerViewDataBuilder::CreateBotOfflineTwo(*utility)
                                                  : PlayerViewDataBuilder::CreateLocalOfflineTwo(*utility));
  // Four players against bots give "Bot_4", two people on one device give "Offline_2".
  const QString category =
      QStringLiteral("%1_%2").arg(againstBots ? "Bot" : "Offline").arg(int(selectPlayerEnum));
  const int level = Account()->userModel->level;
  Analytics()->GameAnalyticsDesign("Match", category, "START", QString::number(level), "Arena_Tehran");

  Coordinator().OpenPanel<Panel_OfflineLudoGame>(false)->Setup(PlayerGameID::Player_Zero, selectModeEnum,
                                                               model, players);
  Coordinator().Back(this);
}
