#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/Rows.h"
#include "platform/ViewValue.h"
#include "screens/party/PartyMemberState.h"

// What the coming match pays more for.
class BoosterItems : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the party lobby")

 public:
  VIEW_ROWS(QObject, items);

  void SetupBooster(PartyMemberState /*role*/) {}
  void MembersChanged(int /*members*/) {}
};
