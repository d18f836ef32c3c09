#pragma once

#include <QVariantList>

#include "frame/ClickPopup.h"

struct ClanProgression;

// The own clan's way up: emblem after emblem, and beside each what that level brings to everybody.
class Popup_ClanProgression : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QUrl, groupAvatar);
  VIEW(QString, groupLevel);
  VIEW(QString, groupNameText);
  VIEW(double, slider){0};  // 0 to 1
  VIEW(QString, progressText);
  VIEW(QVariantList, levels);  // { level, unlocked, current, rewards: { titleReward, rewardIcon, count } }
  VIEW(int, scrollTo){-1};     // an index of the levels; -1: it stays at the top

  void Setup(int level);  // -1: the clan's own, as long as that is near the beginning
  void Close() override;  // and with it every popup below

 private:
  void SetupGroupInfo();
  void CreateRewardPath(int clanLevel);
};
