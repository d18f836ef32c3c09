/*
 * Drives the home screen: its header, tabs, buttons and first popups, and the work done in the
 * background on entering it. Setup launches that work as coroutines, and those that touch the
 * panel after a wait check a QPointer first, because the player may have left home. Events for
 * profile, wallet and notifications keep the header and the bell up to date. Tabs are switched by
 * tabManager, whose event leads to ShowPage, which hides one page and shows the next. SetupOffline
 * shows the same screen with made-up data.
 */
#include "screens/home/Panel_Main.h"

#include "backend/requests/Configuration.h"
#include "backend/session/AuthenticationManager.h"
#include "frame/ClientCoordinator.h"
#include "frame/MaintenancePoll.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "frame/campaigns/Popup_DeveloperAnnouncement.h"
#include "frame/popups/Popup_LeaveApplication.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "realtime/AccountStorage.h"
#include "realtime/notifications/NotificationReplay.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/party/Parties.h"
#include "realtime/social/ClanBoards.h"
#include "realtime/social/DirectChats.h"
#include "screens/account/Popup_LinkAccount.h"
#include "screens/account/Popup_TOS.h"
#include "screens/clan/GroupPage.h"
#include "screens/cosmetics/InventoryPage.h"
#include "screens/friends/FriendsPage.h"
#include "screens/home/OwedThings.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "screens/notifications/Popup_Notifications.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/profile/Popup_SetFreeProfileName.h"
#include "screens/rankings/Panel_Leaderboard.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "screens/settings/Popup_Setting.h"
#include "screens/shop/ShopPage.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static bool IsConnected() {
  return ServiceLocator::Find<NakamaConnection>()->IsConnected();
}

Panel_Main::Panel_Main() {
  // The order matters: PageOf turns a tab's number into an index into this list, and OpenInventory
  // casts what it finds for InventoryTab to InventoryPage.
  for (Page* page :
       std::initializer_list<Page*>{new GroupPage, new FriendsPage, new InventoryPage, new ShopPage})
    pages.Append(page);
}

void Panel_Main::Setup() {
  AudioManager::Instance().Play("MUSIC");
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  // Noted before anything waits, so that HearWhatWaits can tell a party left over from earlier
  // from one that begins meanwhile.
  const QString earlierParty = ServiceLocator::Find<Parties>()->GetPartyID();
  Launch("session data", RenewSessionData());
  Launch("what was taken", LearnWhatWasTaken());
  Launch("what is owed", SettleOwed());
  if (ClientState::Current() == LudoClientState::Online)
    if (const auto check =
            ServiceLocator::Find<EnvResolverFactory>()->CreateSupportPackageResolver(false, true))
      check->Resolve();
  OpenOnboardingPopups();
  Events()->ReceivedNotification.Add(this, [this] { RingSoon(); });
  Events()->ProfileChanged.Add(this, [this] { ShowName(); });
  Events()->WalletUpdated.Add(this, [this](const Wallet& wallet) {
    onUpdateWallet(wallet);
    ShowLevel();
  });
  // After the subscriptions above, so that a change which this sets off isn't missed. Until then
  // the header shows what the account holds now.
  Coordinator().UpdateProfileData();
  ShowHeader();
  ShowLook();
  Launch("the bell", CheckForAnyNotSeenNotification());
  welcomeOffer.rollingOfferButton = &rollingOffer;
  tabManager.OnTabSwitched.Add(this, [this](int earlier, int tab) {
    group.OnTabSwitched(tab == ClanTab);
    ShowPage(earlier, tab);
  });
  for (HomeButton* button : std::initializer_list<HomeButton*>{
           &adGem, &luckyWheel, &poorPeople, &referral, &rollingOffer, &welcomeOffer, &specialOffer,
           &productPlacement, &cashReward, &booster, &group}) {
    // The buttons share one unasked with CheckDeveloperAnnouncement. They get it before Setup,
    // which may already need it.
    button->unasked = &unasked;
    button->Setup();
  }
  announcements.DependencyCheck();
  Launch("what waits for the player", HearWhatWaits(earlierParty));
}

// In this order, each above the last, of which the player sees one at a time. What each asks for is read
// before the first one opens, since they change it.
void Panel_Main::OpenOnboardingPopups() {
  const auto account = Account();
  const bool isNameless = Popup_SetFreeProfileName::HasGuestName() && !account->HasSeenEnterName();
  // A guest is asked to link his account from his second win on: with gamesWon at 1 the test
  // fails, with 2 it passes. The flag set before the popup opens keeps the question from coming
  // back.
  const bool mayLink = account->AuthenticateState() == UserAuthenticateState::Guest &&
                       account->statisticsData.gamesWon > 1 && !account->HasSeenEnterEmail() &&
                       ClientState::isVarezoduNabar;
  if (isNameless) {
    Texts()->OnboardingActionHappened(OnboardingState::InputProfileNameShown);
    const bool mayWait = account->AuthenticateState() != UserAuthenticateState::Email;
    Coordinator().OpenPopup<Popup_SetFreeProfileName>(true)->Setup(mayWait);
  }
  if (mayLink) {
    account->SetHasSeenEnterEmail(true);
    Coordinator().OpenPopup<Popup_LinkAccount>(true)->Setup(true);
  }
  if (!account->IsTOSAgreed()) Coordinator().OpenPopup<Popup_TOS>(true)->Setup(Popup_TOS::NotOptional);
  Popup_DailyLoginReward::OpenIfDue();
  Coordinator().ShowOneByOne();
}

void Panel_Main::ShowHeader() {
  const auto account = Account();
  ShowName();
  ShowCosmetics();
  onUpdateWallet(*account->wallet);
  ShowLevel();
}

void Panel_Main::ShowLevel() {
  level = Account()->userModel->level;
  starLevelImage =
      ServiceLocator::Find<AssetLoader>()->GetStarBadgeSprite(UtilityService::ReturnLevleStarType(level));
}

// The home region has its own logo, but in English; the news run along the courtyard's step.
void Panel_Main::ShowLook() {
  const auto assets = ServiceLocator::Find<AssetLoader>();
  const auto configuration = Configuration();
  const bool isEnglish = !configuration->IsForeign() && configuration->SelectedLanguage() == 0;
  gameLogo = isPublishers || isEnglish ? assets->GetSprite("GameLogo_Quenda")
                                       : assets->GetLocalizedSprite("GameLogo");
  QStringList news;
  for (const QString& message : configuration->developerMessage) news += LudoExtension::ToFixFarsi(message);
  // The news become a single line, with 49 blanks between one message and the next. A single
  // message gets none, and no message leaves the line empty.
  sliderText = news.join(QString(49, ' '));
}

// The server writes them in the language that it was asked in.
QCoro::Task<> Panel_Main::RenewNews() {
  if (ClientState::Current() != LudoClientState::Online) co_return;
  const QPointer self(this);
  const auto news =
      co_await Ask(std::make_shared<GetGameConfigurationRequest>(Configuration()->market == Market::PGB));
  // Ahead of the check below, so that it also runs when home is gone or the request has failed.
  MaintenancePoll::CheckGameState();
  if (!self || !news) co_return;
  ShowLook();
  // Setup has been through both of these already; they go again because the configuration may have
  // changed with the answer.
  productPlacement.Setup();
  announcements.DependencyCheck();
}

// What the server remembers and what friends and clan have said. A failure ends its own step only.

QCoro::Task<> Panel_Main::RenewSessionData() {
  if (didWork) co_return;
  const QPointer self(this);
  const auto storage = ServiceLocator::Find<AccountStorage>();
  co_await storage->GetSessionData();
  co_await storage->SetSessionData(false);
  // Set once both requests are through: if one of them throws, the flag stays down and a later
  // call tries again.
  if (self) didWork = true;
}

// Screens that show a gift or an offer as taken read the copy that this leaves with the account.
QCoro::Task<> Panel_Main::LearnWhatWasTaken() {
  const auto storage = ServiceLocator::Find<AccountStorage>();
  co_await storage->GetPersistentData();
}

QCoro::Task<> Panel_Main::HearWhatWaits(QString earlierParty) {
  const QPointer self(this);
  // The services are held in locals because the panel may be gone after the first wait. The steps
  // run one after another, and the last, which needs the panel, asks self first.
  const auto parties = ServiceLocator::Find<Parties>();
  const auto chats = ServiceLocator::Find<DirectChats>();
  // After a start, home is there before the clan is known.
  ServiceLocator::Find<OwnClan>()->ClanRead.Add(
      this, [this] { Launch("unread words of the clan", CheckGroupChatLastSeenMessageID()); });
  // Without a connection the rest is left out, but the subscription above stays: once the clan is
  // read, its unread words are still asked for.
  if (!IsConnected()) co_return;
  co_await Launch("unread words of the clan", CheckGroupChatLastSeenMessageID());
  // A party that began meanwhile stays.
  if (parties->GetPartyID() == earlierParty) co_await Launch("leaving the party", parties->CloseParty());
  co_await Launch("unread messages", chats->NotifyNotReadDirectMessage());
  if (self) CheckDeveloperAnnouncement();
}

// However many notices come: once a second is enough.
void Panel_Main::RingSoon() {
  // The exchange returns the earlier value: the first notice finds false and starts the delay, and
  // those that come within the second find true and leave. The flag falls before the bell is
  // checked, so a notice that arrives during the check starts a new delay instead of being
  // swallowed.
  if (std::exchange(ringsSoon, true)) return;
  Clock().Delay(this, 1, [this] {
    ringsSoon = false;
    Launch("the bell", CheckForAnyNotSeenNotification());
  });
}

QCoro::Task<> Panel_Main::CheckForAnyNotSeenNotification() {
  if (!Coordinator().PanelIsUp<Panel_Main>()) co_return;
  // The mark goes out before anything is asked, so it stays out when the player is offline or a
  // request breaks off.
  notificationAlertMark = false;
  if (ClientState::Current() == LudoClientState::Offline || !IsConnected()) co_return;
  const QPointer self(this);
  const auto replay = ServiceLocator::Find<NotificationReplay>();
  const auto stored = ServiceLocator::Find<StoredNotifications>();
  const auto friendList = ServiceLocator::Find<Friends>();
  co_await replay->RevalidateNotifications();
  const QList<RealtimeNotification> notifications = co_await stored->GetListOfNotifications(100, 1000);
  const Friends::List requests = co_await friendList->GetFriendRequestList();
  if (!self) co_return;

  // The loop leaves the last invitation of the list here, and that one alone is compared with the
  // last one seen. With invitations A and B and B seen, the bell is silent; once C follows B, it
  // rings. No invitation leaves the id empty, which doesn't ring.
  QString lastInvitation;
  bool hasReward = false;  // rings until it is taken
  for (const RealtimeNotification& notification : notifications) {
    const auto code = NotificationCode(notification.Code);
    if (code == NotificationCode::PartyInvite) lastInvitation = notification.Id;
    hasReward |= code == NotificationCode::GroupMonthlyLeaderboardReward;
  }
  const bool isInvited =
      !lastInvitation.isEmpty() && lastInvitation != StoredNotifications::LastSeenInviteNotificationId();
  // Friend requests go by the last one as well, told by its username. The test for an empty list
  // must come first, since last() needs an element.
  const bool isAsked = !requests.isEmpty() && requests.last().User.Username !=
                                                  StoredNotifications::LastSeenFriendRequestNotificationId();
  if (hasReward || isInvited || isAsked) notificationAlertMark = true;
}

QCoro::Task<> Panel_Main::CheckGroupChatLastSeenMessageID() {
  const QPointer self(this);
  const bool hasUnread =
      co_await ServiceLocator::Find<ClanBoards>()->CheckForNotSeenGroupChatChannelMessage();
  if (self) groupTabButtonAlert = hasUnread;
}

// By itself once a run.
void Panel_Main::CheckDeveloperAnnouncement() {
  const auto configuration = Configuration();
  if (configuration->PublicDeveloperAnnouncements.IsEmpty() &&
      configuration->PersonalDeveloperAnnouncements.IsEmpty() &&
      configuration->SpecialDeveloperAnnouncements.IsEmpty())
    return;
  // Static, so that the callback below can use it without capturing it, even long after this
  // method has returned.
  static const QString name = "Popup_DeveloperAnnouncement";
  if (Coordinator().ShownPopups.contains(name)) return;
  GlobalLogger::Log(
      QStringLiteral("personal announcements: %1").arg(configuration->PersonalDeveloperAnnouncements.Size()));
  // The name is added to ShownPopups inside the callback: an announcement that never gets its turn
  // doesn't count as shown.
  unasked.Open(Unasked::Gift, name, [] {
    Coordinator().ShownPopups += name;
    Coordinator().OpenPopup<Popup_DeveloperAnnouncement>(true)->Setup(
        {AnnouncementScope::Special, AnnouncementScope::Personal, AnnouncementScope::Public},
        AnnouncementMode::Auto);
  });
}

void Panel_Main::SetupOffline() {
  AudioManager::Instance().Play("MUSIC");
  // Must come first, since ShowHeader reads the name, level and cosmetics that it sets.
  FakeOfflineData();
  ShowHeader();
  ShowLook();
  // ShowLook has just filled in the news and ShowHeader the name, so the offline values have to
  // follow both calls or they would be overwritten.
  sliderText = "";
  profileName = Texts()->GetGeneralLocalizedString("dravelin_user");
  const auto account = Account();
  account->wallet = std::make_shared<Wallet>();
  onUpdateWallet(*account->wallet);
  booster.Setup();
  productPlacement.Setup();
}

// Whoever plays offline gets a name, the first level and the first of every cosmetic.
void Panel_Main::FakeOfflineData() {
  const QString name = Texts()->GetLocalizedString("Screens", "offline_user");
  User& user = *Account()->userModel;
  // A user who is known keeps his ids, and one who isn't gets placeholders. Name, level and
  // cosmetics are replaced for both, and in the account's own model, not in a copy.
  if (!user.IsKnown()) {
    user.uuid = "uuid";
    user.velmoraNumericId = "id";
    user.username = "username";
  }
  user.profileName = name;
  user.level = 1;
  user.currentAvatar = user.currentBoard = user.currentDice = user.currentPiece = 1;
  user.currentBanner = user.currentFrame = 1;
  level = user.level;
}

void Panel_Main::ShowCosmetics() {
  const auto cosmetics = Cosmetics();
  const auto user = Account()->userModel;
  // An asset may arrive after home is gone, so the callbacks hold a QPointer and not the bare
  // panel.
  const QPointer self(this);
  cosmetics->GetAvatarData(user->currentAvatar, [self](const auto& asset) {
    if (self) self->avatarImage = asset.GetSprite();
  });
  cosmetics->GetFrameData(user->currentFrame, [self](const auto& asset) {
    if (self) self->frameImage = asset.GetSprite();
  });
  cosmetics->GetBannerData(user->currentBanner, [self](const auto& asset) {
    if (self) self->bannerImage = asset.GetSprite();
  });
}

void Panel_Main::ShowName() {
  profileName = Texts()->GetCensorizedString(Account()->userModel->profileName);
}

void Panel_Main::onUpdateWallet(const Wallet& wallet) {
  const auto shown = [&](CurrencyType currency) {
    const QString amount = QString::number(wallet.GetCurrency(currency));
    return Texts()->GetNumericDisplayAmountFromRaw(amount);
  };
  gemAmountText = shown(CurrencyType::Gem);
  coinAmountText = shown(CurrencyType::Coin);
  // The pages keep their own texts for the balance, so the hidden ones are renewed too and are
  // right when they are shown.
  for (int i = 0; i < pages.size(); ++i) {
    pages.at(i)->gemAmountText = gemAmountText.value();
    pages.at(i)->coinAmountText = coinAmountText.value();
  }
}

// Tabs

void Panel_Main::SwitchTabs(int index) {
  // In state None nothing switches, not even to home. Otherwise home can be reached without a
  // connection, while the other tabs need one.
  if (ClientState::Current() == LudoClientState::None) return;
  if (index == HomeTab || RequireOnline()) tabManager.SwitchTabs(index);
}

void Panel_Main::OpenShopButtonClick() {
  if (ClientState::Current() == LudoClientState::None) return AudioManager::Instance().Play("BUTTON");
  if (!RequireOnline()) return;
  arenas.BackButtonClick();
  tabManager.SwitchTabs(ShopTab);
}

// Unlike OpenShopButtonClick, this looks neither at the client's state nor at the connection.
// Whoever calls it decides beforehand whether the shop may open, as OpenShopTab does.
void Panel_Main::OpenShopButtonClick_WithoutBack() {
  AudioManager::Instance().Play("BUTTON");
  arenas.Close();
  tabManager.SwitchTabs(ShopTab);
}

void Panel_Main::OpenGroupPageButtonClick_WithoutBack() {
  arenas.Close();
  tabManager.SwitchTabs(ClanTab);
}

void Panel_Main::OpenInventory(PackageType kind) {
  arenas.Close();
  tabManager.SwitchTabs(InventoryTab);
  qobject_cast<InventoryPage*>(PageOf(InventoryTab))->OpenShelf(kind);
}

Page* Panel_Main::PageOf(int tab) {
  if (tab == HomeTab) return nullptr;
  // Home has no page, so the tabs after it sit one place lower in the list. If home were tab 2,
  // tab 1 would be page 1 and tab 3 page 2.
  return pages.at(tab < HomeTab ? tab : tab - 1);
}

void Panel_Main::ShowPage(int earlierTab, int tab) {
  // The earlier page is hidden before the next one is shown. Home gives null on either side and is
  // passed over, so going home just hides and leaving home just shows.
  if (Page* earlier = PageOf(earlierTab)) {
    earlier->shown = false;
    earlier->OnHidden();
  }
  if (Page* page = PageOf(tab)) {
    page->shown = true;
    page->OnShown();
  }
}

// Buttons

bool Panel_Main::RequireOnline() {
  if (ClientState::Current() == LudoClientState::Online) return true;
  // The sound is played here on a refusal, and callers that play it themselves do so after a yes,
  // so a press isn't heard twice. In state None the refusal comes without an error message.
  AudioManager::Instance().Play("BUTTON");
  if (ClientState::Current() == LudoClientState::Offline)
    Coordinator().ShowError(TarnwickErrorType::InternetConnectionFail, false);
  return false;
}

void Panel_Main::OnClickSettingButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Setting>(true)->Setup(Popup_Setting::SettingType::MainPanel, nullptr);
}

void Panel_Main::OnNotificationButtonClick() {
  if (!RequireOnline()) return;
  AudioManager::Instance().Play("BUTTON");
  // The popup may call back when home is gone. If home is still there, the bell is checked again,
  // as the player may have seen or taken what it rang for.
  Coordinator().OpenPopup<Popup_Notifications>(false)->Setup([self = QPointer(this)] {
    if (self) Launch("the bell", self->CheckForAnyNotSeenNotification());
  });
}

void Panel_Main::OnProfileButtonClick() {
  if (!RequireOnline()) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPanel<Panel_Profile>(false)->Setup(false);
}

void Panel_Main::OnLeaderboardButtonClick() {
  if (!RequireOnline()) return;
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPanel<Panel_Leaderboard>(false)->Setup();
}

void Panel_Main::OnLudoPassButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  ludoPassButtonSoon = true;
}

void Panel_Main::OnOnlineButtonClick(int players) {
  if (RequireOnline()) arenas.Open(players);
}

void Panel_Main::OnOfflineButtonClick() {
  AudioManager::Instance().Play("BUTTON");
  const bool offline = ClientState::Current() == LudoClientState::Offline;
  Coordinator().OpenPopup<Popup_OfflineOptions>(offline)->Setup();
}

void Panel_Main::OnEscapeButton() {
  // One step back for each press: from another tab to home, then out of the arenas, and at last
  // the question whether to leave. From the shop with the arenas closed, the second press asks.
  if (tabManager.currentIndex != HomeTab) return tabManager.SwitchTabs(HomeTab);
  if (arenas.shown) return arenas.BackButtonClick();
  Coordinator().OpenPopup<Popup_LeaveApplication>(true)->Setup();
}
