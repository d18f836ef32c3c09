#include "frame/Panel.h"

#include "frame/ClientCoordinator.h"

void Panel::Close() {
  ClientCoordinator::Instance().Back(nullptr);
}

void Panel::OnEscapeButton() {
  if (IsEscapeButtonEnabled) ClientCoordinator::Instance().Back(nullptr);
}
