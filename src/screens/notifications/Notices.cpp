#include "screens/notifications/Notices.h"

#include "engine/GlobalVariables.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_AuthorizationAlert.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "platform/Guarded.h"
#include "realtime/notifications/CashoutResult.h"
#include "realtime/notifications/NotificationContent.h"
#include "realtime/notifications/ShownNotification.h"
#include "screens/clan/donations/Popup_DonationRequestResult.h"
#include "screens/home/HomeTabs.h"
#include "screens/notifications/CardToast.h"
#include "screens/notifications/GroupMonthlyLeaderboardReaward.h"
#include "screens/offers/Popup_WelcomeBack.h"
#include "screens/party/PartyEntry.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

using Code = NotificationCode;

namespace {

// Nobody is disturbed there.
bool IsInOnlineMatch() {
  return Coordinator().IsInMatch() && GlobalVariables::gamePlatform == GamePlatform::Online;
}

void ShowText(const char* key) {
  Coordinator().CreateToastMsg(Texts()->GetGeneralLocalizedString(key));
}

// Friends

void ShowFriend(const ShownNotification& shown, const char* text) {
  if (!IsInOnlineMatch()) ShowCardToast(shown.sender, text);
}

void ShowInvitation(ShownNotification& shown) {
  if (IsInOnlineMatch()) return;
  const PartyInviteData invitation = ReadPartyInvite(shown.notification);
  const auto texts = Texts();
  const QString text = texts->GetCensorizedString(invitation.senderUserSmallData.profileName) + ' ' +
                       texts->GetGeneralLocalizedString("invitation_to_game");
  const auto accept = [invitation] {
    AudioManager::Instance().Play("BUTTON");
    Events()->CallPartyInviteAccepted(invitation);
  };
  LoadCard(invitation.senderUserSmallData, [=](const QUrl& avatar, const QUrl& frame) {
    if (Coordinator().IsInMatch())  // it waits until the match is over
      Coordinator().CreateToastMsg(text, avatar, frame);
    else
      Coordinator().CreateAcceptToastMsg(text, avatar, frame, 3, accept);
    Events()->CallReceivedNewPartyInviteNotification();
  });
}

// The clan

void ShowNewClan(ShownNotification& shown) {
  if (IsInOnlineMatch()) return;
  ShowText("clan_req_accepted");
  ShowClanTab();
  if (!shown.isReplayed) Coordinator().CloseAllPopup();
}

// The clan page isn't opened before the player has read why.
void ShowEndOfClan(ShownNotification&) {
  ShowText("clan_deleted_leader");
  if (IsAtHome()) Clock().Delay(Coordinator().PanelAtDepth<Panel>(1), 1, [] { ShowClanTab(); });
}

void ShowClanRank(ShownNotification& shown) {
  Coordinator().CreateToastMsg(GroupMonthlyLeaderboardReaward::TipOf(ReadAlert(shown.notification).number));
}

// Only at home; elsewhere it waits. Whoever comes home learns also that nobody gave. What is open stays below
// it: a level-up is shown but once.
void ShowDonations(ShownNotification& shown) {
  if (!IsAtHome()) return;
  const auto result = FromJsonText<CashoutResult>(shown.notification.Content);
  if (shown.isReplayed || !result.Donators.isEmpty()) {
    Coordinator().OpenPopup<Popup_DonationRequestResult>(true)->Setup(result, shown.isReplayed);
    Coordinator().ShowOneByOne();
  }
  shown.wasShown = true;
}

// The rest

void ShowRewards(ShownNotification&) {
  if (IsInOnlineMatch()) return;  // a new day has begun: home tells of it
  Popup_DailyLoginReward::OpenIfDue();
  Popup_WelcomeBack::OpenIfDue();
  Coordinator().ShowOneByOne();
}

void ShowWarning(ShownNotification&) {
  Coordinator().OpenPopup<Popup_AuthorizationAlert>(false)->Setup({});
}

// The others have nothing to show.
const OrderedMap<Code, void (*)(ShownNotification&)> views{
    {Code::FriendRequest, [](auto& shown) { ShowFriend(shown, "received_friend_req"); }},
    {Code::FriendRequestAccepted, [](auto& shown) { ShowFriend(shown, "friend_req_accepted"); }},
    {Code::FriendRemoved, [](auto& shown) { ShowFriend(shown, "friend_removed_you"); }},
    {Code::PartyInvite, ShowInvitation},
    {Code::GroupJoinRequestAccepted, ShowNewClan},
    {Code::GroupDeletedByLeader, ShowEndOfClan},
    {Code::GroupMonthlyLeaderboardReward, ShowClanRank},
    {Code::CashoutResult, ShowDonations},
    {Code::DailyLoginRewards, ShowRewards},
    {Code::DeveloperWarning, ShowWarning},
};

QCoro::Task<> AcceptInvitation(PartyInviteData invitation) {
  co_await PartyEntry::Accept(invitation, PartyEntry::Caller::Toast);
}

}  // namespace

void Notices::Attach() {
  const auto events = Events();
  QObject* owner = &Coordinator();
  events->NotificationToShow.Add(owner, [](ShownNotification& shown) {
    if (const auto* show = views.Find(shown.Code())) (**show)(shown);
  });
  events->PartyInviteAccepted.Add(owner, [](const PartyInviteData& invitation) {
    Launch("accepting an invitation", AcceptInvitation(invitation));
  });
  events->UnreadMessage.Add(owner, ShowUnreadToast);
  events->MessageToPlayer.Add(owner, [](const QString& text) { Coordinator().ShowNotice(text); });
}
