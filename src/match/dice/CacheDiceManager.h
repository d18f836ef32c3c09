#pragma once

#include "platform/Rows.h"
#include "platform/ViewValue.h"

// A die in the row.
class CacheData : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by its row")

 public:
  VIEW(int, diceValue){1};
  VIEW(double, position){0};  // in the row, from the left: 1.5 lies between the second and the third
  VIEW(bool, red){false};
  VIEW(bool, pulsing){false};
  VIEW(bool, out){false};     // it is leaving
  VIEW(bool, unused){false};  // it was never played
};

// The row of values that a player has rolled in this turn and not yet played.
class CacheDiceManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("one for each place, made by the dice presenter")

 public:
  VIEW_ROWS(CacheData, dice);  // those that are leaving too
  VIEW(int, count){0};         // without them
  VIEW(double, spacing){0};    // between two dice, in widths of a die

  double destroyTimer = 0.5;  // how long a played die takes to leave

  void AddDice(int diceNumber);
  void RemoveDice(int diceNumber);
  void RemoveAllDices();
  int GetDiceCachesCount() const { return int(diceCaches.size()); }
  std::optional<int> LastValue() const {
    return diceCaches.isEmpty() ? std::nullopt : std::optional(int(diceCaches.last()->diceValue));
  }

  // Marks the sixes among the last three dice: one more six and the turn is lost.
  void HighlightLastThreeSixes();
  void ResetDiceColor();
  bool areDicesRed = false;

 private:
  void Remove(int index);

  QList<CacheData*> diceCaches;
};
