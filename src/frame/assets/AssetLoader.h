#pragma once
// TEMPORARY stand-in
#include <QUrl>

#include "platform/ServiceLocator.h"
class AssetLoader : public IService {
 public:
  QUrl GetSprite(const QString& n) { return QUrl("qrc:/assets/pictures/sprites/" + n + ".svg"); }
  void OnPanelLudoGame_Close() {}
};
