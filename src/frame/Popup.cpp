#include "frame/Popup.h"

#include "frame/ClientCoordinator.h"

void Popup::Close() {
  ClientCoordinator::Instance().Back(this);
}

void Popup::OnEscapeButton() {
  if (IsEscapeButtonEnabled) ClientCoordinator::Instance().Back(this);
}
