#pragma once

#include "frame/Screen.h"

// A popup lies above the panels. The coordinator keeps its index, and so its place, up to date.
class Popup : public Screen {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(int, Index){0};
  VIEW(int, sortingOrder){0};
  VIEW(bool, opened){false};   // the template plays its opening movement when this turns true
  VIEW(bool, covered){false};  // out of sight until those above it have closed

  // An embedded popup isn't in the coordinator's list: the one that holds it closes in its place.
  Popup* host = nullptr;

  bool IsOpen() const;    // not yet closed, replaced or taken away by a reload
  void Close() override;  // by the player: most are heard then, and some do more
  void TakeAway();        // without a sound; whoever is gone already stays so
  void OnEscapeButton() override;

  void InitCanvas() { sortingOrder = Index + 6; }
  void PlayPopupAnimation() { opened = true; }

 protected:
  void Appear();  // with its sound and its opening movement
};
