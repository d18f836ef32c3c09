#include "frame/Panel.h"

#include "frame/ClientCoordinator.h"

void Panel::Close() {
  Coordinator().Close(this);
}

void Panel::OnEscapeButton() {
  if (IsEscapeButtonEnabled) Panel::Close();
}
