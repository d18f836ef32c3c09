#pragma once
// TEMPORARY stand-in
#include <QUrl>
#include <functional>
#include <map>

#include "platform/ServiceLocator.h"
struct CosmeticAssetX {
  QUrl url, background;
  QUrl GetSprite() const { return url; }
  QUrl GetGameBackgroundSprite() const { return background; }
};
class CosmeticLoader : public IService {
  using F = std::function<void(const CosmeticAssetX&)>;
  static const CosmeticAssetX* Make(const char* kind, int i) {
    static std::map<QString, CosmeticAssetX> all;
    const QString k = QString("qrc:/assets/pictures/cosmetics/%1_%2").arg(kind).arg(std::max(1, i));
    all[k] = {QUrl(k + ".svg"), QUrl(k + "_background.svg")};
    return &all[k];
  }

 public:
  const CosmeticAssetX* GetAvatarData(int i) { return Make("avatar", i); }
  const CosmeticAssetX* GetFrameData(int i) { return Make("frame", i); }
  const CosmeticAssetX* GetBannerData(int i) { return Make("banner", i); }
  void GetAvatarData(int i, F f) { f(*Make("avatar", i)); }
  void GetFrameData(int i, F f) { f(*Make("frame", i)); }
  void GetBannerData(int i, F f) { f(*Make("banner", i)); }
  void GetBoardData(int i, F f) { f(*Make("board", i)); }
};
