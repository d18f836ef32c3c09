#include "match/Panel_LudoGame.h"

#include "frame/ClientCoordinator.h"
#include "match/Popup_LeaveMatch.h"
#include "match/board/TooltipManager.h"
#include "platform/Device.h"
#include "platform/EnumName.h"
#include "platform/GameClock.h"
#include "services/assets/AssetLoader.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static const QColor grey = QColor::fromRgbF(0.5F, 0.5F, 0.5F);

void Panel_LudoGame::OnSettingButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().Flows().OpenMatchSettings();
}

void Panel_LudoGame::OnEscapeButton() {
  AudioManager::Instance().Play("BUTTON");
  if (!CloseWhatIsOpen()) OpenLeaveMatch();
}

bool Panel_LudoGame::CloseWhatIsOpen() {
  const bool chooses = TooltipManager::instance;
  if (chooses) TooltipManager::instance->Close();
  return chooses;
}

void Panel_LudoGame::OpenLeaveMatch() {
  Coordinator().OpenPopup<Popup_LeaveMatch>(false)->Setup(Platform(), GameArena(), [self = QPointer(this)] {
    if (!self) return;  // the match made room for another screen meanwhile
    self->DestroyPanel();
    Coordinator().OpenHome();
  });
}

void Panel_LudoGame::SelectPlayerTurn(PlayerGameID playerID, Action doneAction) {
  Trace(QStringLiteral("Function Name : SelectPlayerTurn , %1 ").arg(EnumName(playerID)));
  if (playerID == selfID)
    ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::FirstSelfSelectTurn);
  ludoPresenter.Model_SelectPlayerTurn(playerID, std::move(doneAction));
}

void Panel_LudoGame::WaitForRollDice(PlayerGameID playerID, bool threeSix, Action commandFinish,
                                     Action doneAction) {
  Trace("Function Name : WaitForRollDice , playerId : " + EnumName(playerID));
  const auto answered = [this, playerID, doneAction = std::move(doneAction)](DoneActionType type) {
    Trace("WaitForRollDice DoneActionType : " + EnumName(type), grey);
    OnAnswered(type, playerID);
    doneAction();
  };
  ludoPresenter.Model_WaitForRollDice(playerID, threeSix, std::move(commandFinish), answered);
}

void Panel_LudoGame::RollDiceResult(PlayerGameID playerID, const QList<int>& values, bool /*isReroll*/,
                                    Action doneAction) {
  for (const int value : values)
    Trace(QStringLiteral("Function Name : RollDiceResult , value : %1").arg(value));
  if (playerID == selfID && values.contains(6))
    ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(OnboardingState::FirstSelfMaxRoll);
  ludoPresenter.Model_RollDiceResult(playerID, values, std::move(doneAction));
}

void Panel_LudoGame::WaitForPlayerMove(PlayerGameID playerID, const MoveOptions& options,
                                       Action commandFinish, ILudoGameViewPort::MoveAction doneAction,
                                       bool threeSix) {
  Trace("Function Name : WaitForPlayerMove , playerID : " + EnumName(playerID));
  Trace(QStringLiteral("threeSix: %1").arg(threeSix ? "True" : "False"), Qt::red);
  for (const auto& [piece, moves] : options) {
    QString forms;
    for (const PieceMoveData& move : moves) forms += move.ToString();
    Trace(QStringLiteral("moveablePieces key(piece) : %1 , value(List<PieceMoveData>) : %2")
              .arg(piece)
              .arg(forms),
          grey);
  }
  const auto answered = [this, playerID, doneAction = std::move(doneAction)](int piece, int value,
                                                                             DoneActionType type) {
    Trace("WaitForPlayerMove DoneActionType : " + EnumName(type), grey);
    OnAnswered(type, playerID);
    doneAction(piece, value);
  };
  ludoPresenter.Model_WaitForPlayerMove(playerID, options, threeSix, std::move(commandFinish), answered);
}

void Panel_LudoGame::PlayerMoveResult(PlayerGameID playerID, int pieceID, int moveAmount, int passed,
                                      int squareAction, Action doneAction) {
  Trace(
      QStringLiteral("Function Name : PlayerMoveResult , \nplayerID : %1, \npieceID : %2, \nmoveAmount : %3")
          .arg(EnumName(playerID))
          .arg(pieceID)
          .arg(moveAmount));
  if (passed == 57)
    ServiceLocator::Find<MatchCounters>()->OnboardingActionHappened(
        OnboardingState::FirstPieceMoveToFinalSquare);
  ludoPresenter.Model_PlayerMoveResult(playerID, pieceID, moveAmount, passed, squareAction,
                                       std::move(doneAction));
}

void Panel_LudoGame::PieceCaptured(PlayerGameID hitSeat, int hitPiece, PlayerGameID hitterSeat,
                                   int hitterPiece, Action doneAction) {
  Trace(QStringLiteral("Function Name : PieceCaptured , \nhittedPlayerID : %1, \nhittedPieceID : %2, "
                       "\nhitterPlayerID : %3, \nhitterPieceID : %4 .")
            .arg(EnumName(hitSeat))
            .arg(hitPiece)
            .arg(EnumName(hitterSeat))
            .arg(hitterPiece));
  if (hitterSeat == selfID)
    AudioManager::Instance().Play("CAPTURE");
  else if (hitSeat == selfID)
    AudioManager::Instance().Play("GET-CAPTURED");
  ludoPresenter.Model_PieceCaptured(hitSeat, hitPiece, hitterSeat, hitterPiece, std::move(doneAction));
}

void Panel_LudoGame::MovePiecesInstant(const PlayerPiecesDatas& playerPieces, Action doneAction) {
  Trace("Function Name : MovePiecesInstant , move piece of : " + EnumName(playerPieces.playerID) + " ");
  ludoPresenter.Model_MovePiecesInstant(playerPieces, std::move(doneAction));
}

void Panel_LudoGame::AddDiceValueToDiceCache(PlayerGameID playerID, int value) {
  Trace(QStringLiteral("Function Name : AddDiceValueToDiceCache , dice value : %1 ").arg(value));
  ludoPresenter.Model_AddDiceValueToDiceCache(playerID, value);
}

void Panel_LudoGame::RemoveLastDiceValueFromDiceCache(PlayerGameID playerID) {
  Trace(QStringLiteral("Function Name : RemoveLastDiceValueFromDiceCache , PlayerGameID : %1 ")
            .arg(EnumName(playerID)));
  ludoPresenter.Model_RemoveLastDiceValueFromDiceCache(playerID);
}

void Panel_LudoGame::OnPlayerStateUpdate(PlayerState playerState) {
  Trace(QStringLiteral("Function Name : OnPlayerStateUpdate playerState : %1 ").arg(EnumName(playerState)));
  Trace("Panel_LudoGame onPlayerStateUpdate : " + EnumName(playerState));
  if (playerState != PlayerState::None) autoPlay = playerState == PlayerState::Auto;
  ludoPresenter.OnPlayerStateUpdate(playerState);
}

void Panel_LudoGame::KillPlayer(PlayerGameID playerID) {
  Trace(QStringLiteral("Function Name : KillPlayer playerID : %1 ").arg(EnumName(playerID)));
  ludoPresenter.KillPlayer(playerID);
}

// Whoever ends the match: its timers, banner and board go, and later calls find nothing to do.
void Panel_LudoGame::DestroyPanel() {
  if (isDestroyPanelCalled) return GlobalLogger::LogWarning("DestroyPanel is already called");
  isDestroyPanelCalled = true;
  Panel_LudoGame::CloseWhatIsOpen();
  TearDown();
  Clock().Cancel(&banner);
  shown = false;
  ludoPresenter.DestroyAll();
  ServiceLocator::Find<AssetLoader>()->OnPanelLudoGame_Close();
  Clock().SetScale(1);
}

void Panel_LudoGame::Trace(const QString& line, const QColor& color) const {
  GlobalLogger::Log(line, color);
}

void Panel_LudoGame::ShowBoardBackground(int boardIndex) {
  Cosmetics()->GetBoardData(boardIndex, [self = QPointer(this)](const auto& board) {
    if (self) self->gamebackgroundImage = board.GetGameBackgroundSprite();
  });
}

void Panel_LudoGame::ShowStartBanner(const PlayerCards& players, Action onFinished) {
  AudioManager::Instance().Play("MATCH-START-BANNER");
  AudioManager::Instance().Stop("MUSIC");
  banner.Setup(selfID, players, std::move(onFinished));
  Device::GiveBackMemory();
}
