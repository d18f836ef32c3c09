#pragma once

#include "engine/CommandInvoker.h"
#include "match/Panel_LudoGame.h"

class LudoGameModel;

// A match on this device alone: against bots, or between people who share it. The referee's commands drive
// it, one after another, once the start banner is over.
class Panel_OfflineLudoGame : public Panel_LudoGame {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  void Setup(PlayerGameID playerID, GamePlatform platform, std::shared_ptr<LudoGameModel> gameModel,
             const PlayerCards& playerSmallDatas, Action doneAction = {});

  bool NeedsRealtime() const override { return false; }
  GamePlatform Platform() const override { return platform; }
  Arena_Type GameArena() const override { return Arena_Type::Arena_Tehran; }
  void StartGame(const GameState* gameState, Action doneAction) override;
  void FinishGame(PlayerGameID playerID, const QList<MatchPlayer>& opponents, bool matchCanceled,
                  int rerollNumber) override;
  void OnRerollOption(PlayerGameID playerID, bool threeSix, AnswerAction doneAction) override;

 protected:
  void TearDown() override;

 private:
  GamePlatform platform = GamePlatform::None;
  std::shared_ptr<LudoGameModel> gameModel;
  CommandInvoker commandInvoker;
};
