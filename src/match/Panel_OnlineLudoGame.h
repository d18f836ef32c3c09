#pragma once

#include "engine/MatchServices.h"
#include "match/Panel_LudoGame.h"
#include "match/reactions/LiveReactions.h"
#include "match/voice/PhotonVoiceCtrl.h"
#include "match/vote/MatchVoteManager.h"
#include "model/ArenaItemData.h"

class Wallet;

// A match that the realtime server referees. Its messages drive the table, one after another. After three
// turns that ran out of time the device plays for its player, until the player takes over again.
class Panel_OnlineLudoGame : public Panel_LudoGame, public IOnlineMatchPanel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")
  Q_PROPERTY(MatchVoteManager* vote READ Vote CONSTANT)
  Q_PROPERTY(LiveReactions* reactions READ Reactions CONSTANT)
  Q_PROPERTY(PhotonVoiceCtrl* voice READ Voice CONSTANT)

 public:
  VIEW(QString, gemAmountText);
  VIEW(QString, arenaDataBetAmountText);  // the prize
  VIEW(QUrl, arenaIcon);

  void Setup(PlayerGameID playerID, const PlayerCards& playerSmallDatas, const GameState& gameState,
             bool isRejoin);
  PhotonVoiceCtrl* Voice() { return &voiceCtrl; }
  void OnPause() override;
  void OnResume() override;
  Q_INVOKABLE void ExitFromAutoPlayState();

  GamePlatform Platform() const override { return GamePlatform::Online; }
  Arena_Type GameArena() const override { return arenaItemData.type; }
  void StartGame(const GameState* gameState, Action doneAction) override;
  void RollDiceResult(PlayerGameID playerID, const QList<int>& values, bool isReroll,
                      Action doneAction) override;
  void FinishGame(PlayerGameID playerID, const QList<MatchPlayer>& opponents, bool matchCanceled,
                  int rerollNumber) override;
  void OnRerollOption(PlayerGameID playerID, bool threeSix, AnswerAction doneAction) override;
  void OnPlayerStateUpdate(PlayerState playerState) override;
  void KillPlayer(PlayerGameID playerID) override;

  PlayerGameID SelfID() const override { return selfID; }
  void ProcessInputState(DoneActionType doneActionType, PlayerGameID player) override;
  void CloseTooltip() override;
  BundleCost GetPlayerRerollCost() const override;

 protected:
  void OnAnswered(DoneActionType type, PlayerGameID player) override { ProcessInputState(type, player); }
  bool CloseWhatIsOpen() override;
  void TearDown() override;

 private:
  MatchVoteManager* Vote() { return &vote; }
  LiveReactions* Reactions() { return &reactions; }
  void LeaveUnshowableMatch();
  void ShowArena();
  void SetupPresenters(const PlayerCards& players);
  void RegisterEvents();
  void onUpdateWallet(const Wallet& wallet);
  void SwitchState();
  bool CanPay(const BundleCost& price) const;
  void ChargeReroll();
  void ReportEnd(PlayerGameID winner, bool matchCanceled, int rerollNumber) const;
  void ReportConnection() const;
  static void TryCloseParty(const QString& id);

  MatchVoteManager vote;
  LiveReactions reactions{*Presenter()};
  PhotonVoiceCtrl voiceCtrl;
  GameState gameState;
  ArenaItemData arenaItemData;
  int MatchPlayerCount = 0;
  PlayerState playerState = PlayerState::Manual;
  int playerAutoActionCounter = 0;  // turns in a row that ran out of time
  std::optional<BundleCost> acceptedReroll;
  std::optional<QDateTime> outTime;  // when the app was put aside
};
