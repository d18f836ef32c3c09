#pragma once

#include "engine/ILudoGameViewPort.h"
#include "frame/Panel.h"
#include "match/LudoPresenter.h"
#include "match/start/Popup_StartGame.h"

// What both match panels share: the board view with its presenter, the start banner, the trace of every
// view operation in the log, and the way home.
class Panel_LudoGame : public Panel, public ILudoGameViewPort {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("one of the match panels")
  Q_PROPERTY(LudoPresenter* presenter READ Presenter CONSTANT)
  Q_PROPERTY(Popup_StartGame* banner READ Banner CONSTANT)

 public:
  VIEW(QUrl, gamebackgroundImage);
  VIEW(bool, autoPlay){false};  // the device plays for its player
  VIEW(bool, shown){true};      // false once the match is torn down

  bool IsMatch() const override { return true; }
  LudoPresenter* Presenter() { return &ludoPresenter; }
  Popup_StartGame* Banner() { return &banner; }

  Q_INVOKABLE void OnSettingButtonClick();
  void OnEscapeButton() override;
  void OpenLeaveMatch();
  void OnReleased() override { DestroyPanel(); }

  void SelectPlayerTurn(PlayerGameID playerID, Action doneAction) override;
  void WaitForRollDice(PlayerGameID playerID, bool threeSix, Action commandFinish,
                       Action doneAction) override;
  void RollDiceResult(PlayerGameID playerID, const QList<int>& values, bool isReroll,
                      Action doneAction) override;
  void WaitForPlayerMove(PlayerGameID playerID, const MoveOptions& moveablePieces, Action commandFinish,
                         ILudoGameViewPort::MoveAction doneAction, bool threeSix) override;
  void PlayerMoveResult(PlayerGameID playerID, int pieceID, int moveAmount, int passed, int squareAction,
                        Action doneAction) override;
  void PieceCaptured(PlayerGameID hittedPlayerID, int hittedPieceID, PlayerGameID hitterPlayerID,
                     int hitterPieceID, Action doneAction) override;
  void MovePiecesInstant(const PlayerPiecesDatas& playerPieces, Action doneAction) override;
  void AddDiceValueToDiceCache(PlayerGameID playerID, int value) override;
  void RemoveLastDiceValueFromDiceCache(PlayerGameID playerID) override;
  void OnPlayerStateUpdate(PlayerState playerState) override;
  void KillPlayer(PlayerGameID playerID) override;
  void DestroyPanel() override;

 protected:
  // How a wait of this device's player was answered; the online panel counts time-outs.
  virtual void OnAnswered(DoneActionType /*type*/, PlayerGameID /*player*/) {}
  virtual bool CloseWhatIsOpen();  // on the table, if anything: the back key closes that first
  virtual void TearDown() = 0;     // what only this kind of match holds; runs once, before the board goes

  void Trace(const QString& line, const QColor& color = Qt::white) const;
  void ShowBoardBackground(int boardIndex);
  void ShowStartBanner(const PlayerCards& players, Action onFinished);

  PlayerGameID selfID = PlayerGameID::Player_Zero;
  bool isDestroyPanelCalled = false;

 private:
  LudoPresenter ludoPresenter;
  Popup_StartGame banner;
};
