#pragma once

#include "frame/Page.h"

// The player's things: dice, pieces, boards, stickers and phrases, each kind on its own shelf.
class InventoryPage : public Page {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  enum Shelf { DiceShelf, PieceShelf, BoardShelf, StickerShelf, ChatShelf };

  void InnerTabSwitch(int /*shelf*/) {}
};
