#pragma once

#include <functional>

#include "frame/ui/RewardItem.h"
#include "model/Boosters.h"

// A booster that was active during the match: it strikes the rewards that it raises, breaks, and is gone.
class BoosterEffect : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a match's result")

 public:
  enum Stage { Hidden, Scaled, Boosted, Broken };
  Q_ENUM(Stage)

  VIEW(QUrl, icon);
  VIEW(QUrl, iconbg);
  VIEW(Stage, stage){Hidden};

  explicit BoosterEffect(const Booster& booster);

  void Scale() { stage = Scaled; }
  void Effect(const QList<RewardItem*>& rewards, std::function<void()> onGone);

 private:
  const Booster booster;
};
