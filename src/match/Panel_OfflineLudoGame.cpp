#include "match/Panel_OfflineLudoGame.h"

#include "engine/GlobalVariables.h"
#include "engine/LudoGameModel.h"
#include "frame/ClientCoordinator.h"
#include "platform/EnumName.h"
#include "services/texts/UtilityService.h"

void Panel_OfflineLudoGame::Setup(PlayerGameID playerID, GamePlatform gamePlatform,
                                  std::shared_ptr<LudoGameModel> model, const PlayerCards& playerSmallDatas,
                                  Action doneAction) {
  gameModel = std::move(model);
  gameModel->ludoGameViewPort = this;
  commandInvoker.Setup(gameModel->commandManager);
  selfID = playerID;
  platform = gamePlatform;
  GlobalVariables::gamePlatform = platform;
  ShowBoardBackground(playerSmallDatas.Get(selfID).currentBoard);
  Coordinator().UpdateSelfStatus(FriendStatus::OfflineMatch);

  Presenter()->Setup(playerID, platform);
  Presenter()->GenerateOrder(int(playerID));
  Presenter()->SetupPresenters(playerSmallDatas, {}, false);
  ShowStartBanner(playerSmallDatas, [this, doneAction = std::move(doneAction)] {
    gameModel->StartGame();
    if (doneAction) doneAction();
  });
}

void Panel_OfflineLudoGame::StartGame(const GameState* /*gameState*/, Action doneAction) {
  Trace("Function Name : StartGame");
  Coordinator().UpdateProfileData();
  Presenter()->Model_StartGame(std::move(doneAction));
}

void Panel_OfflineLudoGame::FinishGame(PlayerGameID playerID, const QList<MatchPlayer>& opponents,
                                       bool matchCanceled, int /*rerollNumber*/) {
  Trace("Function Name : FinishGame , winnerId : " + EnumName(playerID) + " ", Qt::red);
  ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::MatchFinishAnimation);
  Presenter()->Model_FinishGame(playerID, opponents, matchCanceled, [this] { DestroyPanel(); });
}

void Panel_OfflineLudoGame::OnRerollOption(PlayerGameID /*playerID*/, bool /*threeSix*/,
                                           AnswerAction doneAction) {
  doneAction(true);
}

void Panel_OfflineLudoGame::TearDown() {
  if (gameModel) gameModel->CloseConnection();
}
