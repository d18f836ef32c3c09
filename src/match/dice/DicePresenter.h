#pragma once

#include "match/BoardPlayerPlaceId.h"
#include "match/dice/CacheDiceManager.h"
#include "match/dice/Die.h"
#include "match/dice/ReRollOffer.h"

class AvatarData;

// The dice area of one place: the tray to roll in and the row of rolled values.
class DiceData : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("one for each place, made by the dice presenter")

 public:
  VIEW_OBJECT(ScaledItem, diceGO);
  VIEW_OBJECT(TapButton, rollDiceBtn);
  VIEW(bool, isFlashing){false};  // it is waited for
  VIEW_OBJECT(CacheDiceManager, cacheDiceManager);
  VIEW(bool, playerTxt){true};  // the name is seen where the row would lie
};

// Everything that players see of the dice. It shows what the match decides, and hands taps back to it.
class DicePresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the match")

 public:
  using Action = std::function<void()>;
  using RollAction = std::function<void(DoneActionType)>;

  struct TimeConstants {
    static constexpr double rollResultAddDiceCache_Delay = 1.1;
    static constexpr double diceGO_UpScale = 0.3;
    static constexpr double diceGO_DownScale = 0.3;
    static constexpr double tryShowPlayerNameTxt_Delay = 0.4;
    static constexpr double onChangeTurnActionDelay = 0.4;
  };

  VIEW_OBJECT(Die, die);
  VIEW(QList<QUrl>, diceModels);     // the faces of each die in this match
  VIEW(int, shownModel){-1};         // the one in use
  VIEW(int, shownPlace){0};          // where it lies
  VIEW_OBJECT(ReRollOffer, reRoll);  // only the own player is offered one

  DicePresenter();

  void Setup(const SeatOrder& order, const PlayerCards& playerSmallDatas);

  void OnChangeTurn(BoardPlayerPlaceId placeId, Action doneAction);
  void OnRoll_WaitSelf(BoardPlayerPlaceId placeId, AvatarData* avatarDataPlaceID, RollAction doneAction);
  void OnRoll_WaitOthers(BoardPlayerPlaceId placeId);
  void RollADice(DoneActionType doneActionType);  // answers the wait for the roll, once
  void OnRoll_Result(BoardPlayerPlaceId placeId, const QList<int>& diceValues, Action doneAction);
  void OnMove_Wait(BoardPlayerPlaceId placeId) { EnableDiceGO(placeId); }
  void OnMove_Result(BoardPlayerPlaceId placeId, int number) { RemoveDiceValue(placeId, number); }

  void OnWaitReRoll(BoardPlayerPlaceId placeId, AvatarData* avatarDataPlaceID,
                    std::function<void(bool accepted)> doneAction, const BundleCost& reRollCost);
  void ResetReroll(BoardPlayerPlaceId placeId);
  void DisableFlasherByPlaceId(BoardPlayerPlaceId placeId);

  void AddDiceValue(BoardPlayerPlaceId placeId, int number);
  void RemoveDiceValue(BoardPlayerPlaceId placeId, int number);
  void RemoveLastDice(BoardPlayerPlaceId placeId);
  void RemoveAllDiceValue(BoardPlayerPlaceId placeId);
  void HighlightLastThreeSixes(BoardPlayerPlaceId placeId);
  void ResetDiceColor(BoardPlayerPlaceId placeId);

  Q_INVOKABLE DiceData* GetCurrentDiceOfPlayer(BoardPlayerPlaceId placeId) const {
    return templateDiceDatas[int(placeId)];
  }

 private:
  void CacheDiceModels();
  void EnableDiceModel(BoardPlayerPlaceId placeId);
  void EnableDiceGO(BoardPlayerPlaceId placeId);
  void HideFlashers();
  void EndWaitForRoll();
  static void ShowNameOfEmptyRow(DiceData* dice);

  QList<DiceData*> templateDiceDatas;  // by place
  SeatOrder order;
  PlayerCards playerSmallDatas;
  QList<int> models;  // the cosmetic of each
  RollAction waitForPlayerRoll_DoneAction;
  int lastDiceValueSelf = -1;  // of any player
  bool isRolledHere = false;
  static inline bool selfTurnSoundPlayed = false;  // once for each stretch of waits on this device
};
