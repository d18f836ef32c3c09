#pragma once

#include "frame/look/ItemLook.h"
#include "screens/rewards/hub/PoorPeopleReward.h"

// A free reward that is given once, or a way to others. Its look is that of what it brings.
class PoorPeopleOneTimeItemPresenter : public ItemLook {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the free rewards")

 public:
  using Action = std::function<void()>;

  VIEW(QUrl, icon);
  VIEW(QString, title);
  VIEW(QString, descteption);
  VIEW(QString, rewardAmount);  // empty: it doesn't say what it brings
  VIEW(bool, claimed){false};

  const PoorPeopleRewardType kind;

  explicit PoorPeopleOneTimeItemPresenter(PoorPeopleRewardType kind);

  // Without an action it counts as claimed. What it is good for afterwards is the secondary one.
  void Setup(const BasicReward* reward, Action newAction, Action newSecondaryAction);
  void Setup(Action newAction) { Setup(nullptr, std::move(newAction), {}); }

  Q_INVOKABLE void Click();

 private:
  Action action, secondaryAction;
};
