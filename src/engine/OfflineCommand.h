#pragma once

#include "engine/BasicCommand.h"
#include "engine/CommandData.h"
#include "engine/LudoGameModel.h"

// A step of an offline game with its data record. What each does stands in OfflineCommands.cpp.
template <class Data>
class OfflineCommand : public BasicCommand, public std::enable_shared_from_this<OfflineCommand<Data>> {
 public:
  template <class... Values>
  OfflineCommand(LudoGameModel& gameModel, int commandNumber, const Values&... values)
      : gameModel(gameModel), data{{Data::name, commandNumber}, values...} {}

  void Execute() override;
  QString ToString() const override { return ToJsonText(data); }

 private:
  ILudoGameViewPort& View() const { return *gameModel.ludoGameViewPort; }

  // The view may call back when the game was closed long ago: until then the game and this command live.
  auto DoneAction() {
    return [game = gameModel.shared_from_this(), self = this->shared_from_this()] { self->Finish(); };
  }

  // The player's answer to a wait. A tap and the turn timer may both give one: the first counts.
  template <class Answer>
  auto AnswerAction(Answer answer) {
    return [game = gameModel.shared_from_this(), self = this->shared_from_this(), answer](auto... values) {
      if (!std::exchange(self->isAnswered, true)) answer(*game, values...);
    };
  }

  LudoGameModel& gameModel;
  const Data data;
  bool isAnswered = false;
};
