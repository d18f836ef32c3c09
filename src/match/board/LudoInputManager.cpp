/*
 * Puts each input state into effect. SwitchState sets the roll buttons, the re-roll button and the
 * board flag as the state demands, and Touch passes a place on only while that flag is set.
 * TurnOffReroll and TurnOnReroll set the re-roll button directly, which lasts until followOffer
 * next runs.
 */
#include "match/board/LudoInputManager.h"

#include "match/board/BoardPresenter.h"
#include "match/dice/DicePresenter.h"
#include "platform/GlobalLogger.h"

void LudoInputManager::SwitchState(InputState inputState, BoardPlayerPlaceId placeId, bool isSelf) {
  ReRollButton& reRollDiceButton = dicePresenter.reRoll.reRollDiceBtn;
  // Refers to the button itself, not to a local, so the delayed run can still use it.
  const auto followOffer = [&reRollDiceButton] {
    reRollDiceButton.interactable = reRollDiceButton.Counter() > 0;
  };
  currentState = inputState;
  switch (inputState) {
    case InputState::WaitPlayerMove:
      followOffer();
      // Looks again after two seconds, because Counter() may have reached 0 by then; a button
      // already off gets no second look.
      if (reRollDiceButton.interactable) Clock().Delay(this, 2, followOffer);
      IsRaycastEnable = isSelf;
      break;
    case InputState::WaitPlayerRollDice:
      followOffer();
      EnableOnlyRollButton(placeId);
      break;
    case InputState::Off:
      EnableOnlyRollButton(std::nullopt);
      IsRaycastEnable = false;
      break;
  }
}

void LudoInputManager::TurnOffInput(BoardPlayerPlaceId placeId, bool isSelf) {
  GlobalLogger::Log("OFFFFING INPUT");
  SwitchState(InputState::Off, placeId, isSelf);
}

void LudoInputManager::TurnOffReroll() {
  dicePresenter.reRoll.reRollDiceBtn.interactable = false;
}

void LudoInputManager::TurnOnReroll() {
  dicePresenter.reRoll.reRollDiceBtn.interactable = true;
}

void LudoInputManager::Touch(const QPointF& place) {
  if (IsRaycastEnable) boardPresenter.OnTouch(place);
}

void LudoInputManager::EnableOnlyRollButton(std::optional<BoardPlayerPlaceId> placeId) {
  // An empty placeId equals no place, so all four buttons go off.
  for (int place = 0; place < 4; ++place)
    dicePresenter.GetCurrentDiceOfPlayer(BoardPlayerPlaceId(place))->rollDiceBtn.interactable =
        placeId == BoardPlayerPlaceId(place);
}
