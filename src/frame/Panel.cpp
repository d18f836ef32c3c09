#include "frame/Panel.h"

#include "frame/ClientCoordinator.h"

void Panel::Close() {
  Coordinator().Back(nullptr);
}

void Panel::OnEscapeButton() {
  if (IsEscapeButtonEnabled) Coordinator().Back(nullptr);
}
