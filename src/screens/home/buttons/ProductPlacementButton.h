#pragma once

#include <QUrl>

#include "screens/home/buttons/HomeButton.h"

// A sponsor's page.
class ProductPlacementButton : public HomeButton {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the home screen")

 public:
  VIEW(QUrl, productPlacementIcon);
  VIEW(QString, productPlacementLabel);

  void Setup() override;
  void Click() override;
};
