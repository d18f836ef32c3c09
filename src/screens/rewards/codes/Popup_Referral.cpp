#include "screens/rewards/codes/Popup_Referral.h"

#include <QClipboard>
#include <QGuiApplication>

#include "backend/requests/Codes.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "platform/ISharing.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void Popup_Referral::Setup() {
  InitCanvas();
  PlayPopupAnimation();
  if (!Coordinator().IsInMatch()) Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  yourInviteCodeText = LudoExtension::ToFixFarsi(Account()->Id());
  Launch("the rewards of invitations", LoadRewards());
}

QCoro::Task<> Popup_Referral::LoadRewards() {
  const Load load = loads.Begin();
  const auto answer = co_await Ask(std::make_shared<GetReferralListRequest>());
  if (!answer) co_return GlobalLogger::Log(QString::number(answer.status));
  if (load) SetupScrollView(answer->inviteRewards);
}

// Those to come stand first. The list is by priority, so that its first entry tells whether any is earned.
void Popup_Referral::SetupScrollView(const QList<InviteReward>& inviteRewardList) {
  const auto append = [&](InviteRewardState state) {
    for (const InviteReward& reward : inviteRewardList) {
      if (reward.rewardState != state) continue;
      auto* row = new ReferralUiItem;
      row->Setup(reward);
      rows.Append(row);
    }
  };
  append(InviteRewardState::NotClaimed);
  if (!inviteRewardList.isEmpty() && inviteRewardList.first().rewardState == InviteRewardState::Claimed)
    rows.Append(new ReferralUiItem);
  append(InviteRewardState::Claimed);

  const auto next =
      std::ranges::find(inviteRewardList, InviteRewardState::NotClaimed, &InviteReward::rewardState);
  if (next == inviteRewardList.end()) return;
  nextRewardTitleText = next->rewardTitle;
  nextReward.Setup(*next);
}

void Popup_Referral::CopyToClipboard() {
  if (tick) return;
  AudioManager::Instance().Play("BUTTON");
  QGuiApplication::clipboard()->setText(Account()->Id());
  Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("referral_code_copied"));
  tick = true;
}

QString Popup_Referral::GetReferralLink() {
  const auto configuration = Configuration();
  return configuration->RedirectionLinks.referal.GetLink(configuration->market);
}

void Popup_Referral::ShareIntent() {
  AudioManager::Instance().Play("BUTTON");
  ServiceLocator::Find<ISharing>()->Share(Texts()
                                              ->GetLocalizedString("Screens", "invitation")
                                              .replace("{0}", GetReferralLink())
                                              .replace("{1}", Account()->Id()));
}

// It leads home, unless a match goes on beneath.
void Popup_Referral::Close() {
  if (!IsOpen()) return;
  AudioManager::Instance().Play("BUTTON");
  if (Coordinator().IsInMatch()) return TakeAway();
  Coordinator().CloseAllPopup();
  Coordinator().OpenHome();
}
