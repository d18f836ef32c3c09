/*
 * Turns the events of a match into what is seen of the dice. A change of turn empties the rows, a
 * wait arms the roll button of one place, and a result throws the one shared die and adds its
 * value to the row when the throw ends. `waitForPlayerRoll_DoneAction` holds the one answer still
 * owed; a new turn, wait or result drops it before anything else. `Setup` has to come before the
 * first turn, since `order` tells which rows to clear and whose die to show.
 */
#include "match/dice/DicePresenter.h"

#include "frame/ClientCoordinator.h"
#include "match/avatar/AvatarData.h"
#include "model/AccountManager.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double othersSofter = -5;  // decibels

bool IsDieValue(int value) {
  return value >= 1 && value <= 6;
}

void TellOfMissingGems() {
  const auto texts = Texts();
  Coordinator().ShowMessage(texts->GetGeneralLocalizedString("error"),
                            texts->GetGeneralLocalizedString("not_enough_gem"), false, 1.5);
}

}  // namespace

DicePresenter::DicePresenter() {
  // A place id serves as the index into this list, so the ids have to run from 0 to 3.
  for (int place = 0; place < 4; ++place) {
    templateDiceDatas.append(new DiceData);
    // `GetCurrentDiceOfPlayer` can be called from QML, and the QML engine may take over and
    // collect a returned object that has no parent.
    templateDiceDatas.last()->setParent(this);
  }
}

void DicePresenter::Setup(const SeatOrder& seats, const PlayerCards& cards) {
  order = seats;
  playerSmallDatas = cards;
  CacheDiceModels();
}

void DicePresenter::CacheDiceModels() {
  QList<QUrl> faces;
  for (const auto& [seat, card] : playerSmallDatas) {
    // Players with the same cosmetic share one entry.
    if (models.contains(card.currentDice)) continue;
    GlobalLogger::Log("ADDING ANIMATOR");
    models.append(card.currentDice);
    const auto asset = Cosmetics()->GetDiceData(card.currentDice);
    // A cosmetic without an asset adds an empty URL, so that the faces after it are not shifted.
    faces.append(asset ? asset->GetTemplate() : QUrl());
  }
  diceModels = faces;
}

void DicePresenter::OnChangeTurn(BoardPlayerPlaceId placeId, Action doneAction) {
  EndWaitForRoll();
  reRoll.Shrink();
  for (const auto& [seat, place] : order) {
    RemoveAllDiceValue(place);
    GetCurrentDiceOfPlayer(place)->diceGO.Shrink(TimeConstants::diceGO_DownScale);
  }
  // The wait of 0.4 seconds outlasts the shrinking of 0.3, so the trays are gone from view before
  // the model changes.
  Clock().Delay(this, TimeConstants::onChangeTurnActionDelay, [this, placeId, doneAction] {
    HideFlashers();
    EnableDiceModel(placeId);
    // `RemoveAllDiceValue` does not bring the names back as `RemoveDiceValue` does, so it is done
    // here for all places.
    for (DiceData* dice : templateDiceDatas) ShowNameOfEmptyRow(dice);
    if (doneAction) doneAction();
  });
}

void DicePresenter::OnRoll_WaitSelf(BoardPlayerPlaceId placeId, AvatarData* avatarDataPlaceID,
                                    RollAction doneAction) {
  // This has to come before the new answer and the new tap handler are set, because it clears
  // both.
  EndWaitForRoll();
  waitForPlayerRoll_DoneAction = std::move(doneAction);
  isRolledHere = true;
  DiceData* dice = GetCurrentDiceOfPlayer(placeId);
  // The avatar may be gone by the time of the tap, so it is held by a `QPointer` and checked.
  dice->rollDiceBtn.onClick = [this, avatar = QPointer(avatarDataPlaceID)] {
    GlobalLogger::Log("ROLL BUTTON CALLED");
    if (avatar) avatar->avatarBtn.StopCountdown();
    RollADice(DoneActionType::Clicked);
  };
  HideFlashers();
  dice->isFlashing = true;
  EnableDiceGO(placeId);
  // Only the first wait in a stretch plays the sound: three own rolls in a row sound once, and
  // `OnRoll_WaitOthers` arms it again.
  if (!std::exchange(selfTurnSoundPlayed, true)) AudioManager::Instance().PlayOneShot("PLAYER-TURN");
}

void DicePresenter::OnRoll_WaitOthers(BoardPlayerPlaceId placeId) {
  EndWaitForRoll();
  selfTurnSoundPlayed = isRolledHere = false;
  EnableDiceGO(placeId);
}

void DicePresenter::RollADice(DoneActionType doneActionType) {
  // The answer is copied and the wait ended before the call, since the answer may itself start the
  // next wait, which a later clean-up would wipe out. A second call finds nothing to answer and
  // does nothing.
  const RollAction answer = waitForPlayerRoll_DoneAction;
  EndWaitForRoll();
  if (answer) answer(doneActionType);
}

// What is tapped or runs out from here on belongs to no wait.
void DicePresenter::EndWaitForRoll() {
  waitForPlayerRoll_DoneAction = {};
  for (DiceData* dice : templateDiceDatas) dice->rollDiceBtn.onClick = {};
}

void DicePresenter::OnRoll_Result(BoardPlayerPlaceId placeId, const QList<int>& diceValues,
                                  Action doneAction) {
  EndWaitForRoll();
  reRoll.Close();
  EnableDiceGO(placeId);
  GlobalLogger::Log(QStringLiteral("OnRoll_Result diceValues count : %1").arg(diceValues.size()));
  HideFlashers();
  // Only the last value is thrown: 6, 6, 3 shows a 3. An empty list gives 0, which no die shows;
  // `doneAction` still runs then, so that the caller is not left waiting.
  const int value = diceValues.isEmpty() ? 0 : diceValues.last();
  if (!IsDieValue(value)) {
    GlobalLogger::LogError(QStringLiteral("no die shows %1").arg(value));
    if (doneAction) doneAction();
    return;
  }
  // Its knocks meet the die's, however fast that flies.
  AudioManager::Instance().PlayFromSoundGroup("DICE-ROLL", Clock().Scale(), isRolledHere ? 0 : othersSofter);
  // Set before the value reaches `AddDiceValue`, which lays the die down by itself only while this
  // is not above 0.
  lastDiceValueSelf = value;
  die.Throw(value, TimeConstants::rollResultAddDiceCache_Delay);
  // As long as the throw itself, so the value joins the row when the die comes to rest.
  Clock().Delay(this, TimeConstants::rollResultAddDiceCache_Delay, [this, placeId, value, doneAction] {
    Guarded("roll result", [&] { AddDiceValue(placeId, value); });
    if (value == 6) AudioManager::Instance().Play("ROLL-6");
    if (doneAction) doneAction();
  });
}

void DicePresenter::OnWaitReRoll(BoardPlayerPlaceId placeId, AvatarData* avatarDataPlaceID,
                                 std::function<void(bool)> doneAction, const BundleCost& reRollCost) {
  // With this setting on, the answer is no at once and no panel opens.
  if (KeyValueStore::Instance().Get(Settings::RerollFailed)) return doneAction(false);
  const auto wallet = Account()->wallet;
  // Runs at the tap, so it reads the balance of that moment. With a price of 30 gems and 20 in the
  // wallet it shows the message and returns false, which leaves the offer open. Prices in other
  // currencies pass here.
  const auto pay = [wallet, reRollCost] {
    const bool enough = reRollCost.bundleCostType != CurrencyType::Gem ||
                        wallet->GetCurrency(CurrencyType::Gem) >= reRollCost.amount;
    if (!enough) TellOfMissingGems();
    return enough;
  };
  // A refusal or a timeout leaves the avatar's countdown and the flashers alone; only an accepted
  // offer stops them.
  const auto answer = [this, placeId, avatar = QPointer(avatarDataPlaceID), doneAction](bool accepted) {
    if (accepted) {  // the turn's own waits are over
      if (avatar) avatar->avatarBtn.StopCountdown();
      GetCurrentDiceOfPlayer(placeId)->rollDiceBtn.interactable = false;
      HideFlashers();
    }
    doneAction(accepted);
  };
  reRoll.Open(reRollCost, wallet->GetCurrency(CurrencyType::TokenReroll), pay, answer);
}

void DicePresenter::ResetReroll(BoardPlayerPlaceId) {
  reRoll.Close();
}

void DicePresenter::DisableFlasherByPlaceId(BoardPlayerPlaceId placeId) {
  GetCurrentDiceOfPlayer(placeId)->isFlashing = false;
}

void DicePresenter::HideFlashers() {
  for (DiceData* dice : templateDiceDatas) dice->isFlashing = false;
}

void DicePresenter::EnableDiceModel(BoardPlayerPlaceId placeId) {
  GlobalLogger::Log("EnableDiceModel :: " + EnumName(placeId));
  // With nobody at that place the index is -1, the same value as before the first turn.
  const auto seat = SeatAt(order, placeId);
  shownModel = seat ? int(models.indexOf(playerSmallDatas.Get(*seat).currentDice)) : -1;
}

void DicePresenter::EnableDiceGO(BoardPlayerPlaceId placeId) {
  if (lastDiceValueSelf <= 0)
    GlobalLogger::Log(QStringLiteral("PlaceID %1 does not have any last dice value").arg(EnumName(placeId)));
  shownPlace = int(placeId);
  GetCurrentDiceOfPlayer(placeId)->diceGO.Grow(TimeConstants::diceGO_UpScale);
}

// Also usable without a throw. As long as no roll has been shown here, the die is simply laid on
// the added value, so that it matches the row.
void DicePresenter::AddDiceValue(BoardPlayerPlaceId placeId, int number) {
  if (!IsDieValue(number)) return GlobalLogger::LogError(QStringLiteral("no die shows %1").arg(number));
  DiceData* dice = GetCurrentDiceOfPlayer(placeId);
  dice->playerTxt = false;
  dice->cacheDiceManager.AddDice(number);
  if (lastDiceValueSelf <= 0) die.Lie(number);  // thrown before the player came back
}

void DicePresenter::RemoveDiceValue(BoardPlayerPlaceId placeId, int number) {
  DiceData* dice = GetCurrentDiceOfPlayer(placeId);
  dice->cacheDiceManager.RemoveDice(number);
  // The row is looked at again when the delay is over. If a 5 leaves and a 3 arrives within 0.4
  // seconds, the count is 1 and the name stays hidden.
  Clock().Delay(dice, TimeConstants::tryShowPlayerNameTxt_Delay, [dice] { ShowNameOfEmptyRow(dice); });
}

void DicePresenter::ShowNameOfEmptyRow(DiceData* dice) {
  if (dice->cacheDiceManager.GetDiceCachesCount() == 0) dice->playerTxt = true;
}

void DicePresenter::RemoveLastDice(BoardPlayerPlaceId placeId) {
  if (const auto value = GetCurrentDiceOfPlayer(placeId)->cacheDiceManager.LastValue())
    RemoveDiceValue(placeId, *value);
}

void DicePresenter::RemoveAllDiceValue(BoardPlayerPlaceId placeId) {
  GetCurrentDiceOfPlayer(placeId)->cacheDiceManager.RemoveAllDices();
}

void DicePresenter::HighlightLastThreeSixes(BoardPlayerPlaceId placeId) {
  GetCurrentDiceOfPlayer(placeId)->cacheDiceManager.HighlightLastThreeSixes();
}

void DicePresenter::ResetDiceColor(BoardPlayerPlaceId placeId) {
  CacheDiceManager& row = GetCurrentDiceOfPlayer(placeId)->cacheDiceManager;
  // `areDicesRed` is set by the highlight alone, so a row that was not highlighted is left as it
  // is.
  if (row.areDicesRed) row.ResetDiceColor();
}
