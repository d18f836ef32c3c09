#pragma once

#include <QCoro/QCoroTask>

#include "frame/Page.h"
#include "frame/Panel.h"
#include "frame/ui/TabManager.h"
#include "model/Edition.h"
#include "screens/arena/ArenaSection.h"
#include "screens/home/buttons/AdGemButton.h"
#include "screens/home/buttons/BoosterPurcheasableButton.h"
#include "screens/home/buttons/CashRewardButton.h"
#include "screens/home/buttons/GroupButton.h"
#include "screens/home/buttons/LuckyWheelButton.h"
#include "screens/home/buttons/PoorPeopleButton.h"
#include "screens/home/buttons/ProductPlacementButton.h"
#include "screens/home/buttons/ReferralButton.h"
#include "screens/home/buttons/RollingOfferButton.h"
#include "screens/home/buttons/SpecialDevAnnouncementButtonsController.h"
#include "screens/home/buttons/SpecialOfferButton.h"
#include "screens/home/buttons/WelcomeOfferButton.h"

class Wallet;

// The home screen: the player's header, the ways into a game, the buttons that tell what waits, and the tabs
// of the other pages.
class Panel_Main : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum Tab { ClanTab = 0, FriendsTab = 1, HomeTab = 2, InventoryTab = 3, ShopTab = 4 };
  Q_ENUM(Tab)

  VIEW(QString, profileName);
  VIEW(QString, coinAmountText);
  VIEW(QString, gemAmountText);
  VIEW(int, level){0};
  VIEW(QUrl, starLevelImage);
  VIEW(QUrl, avatarImage);
  VIEW(QUrl, frameImage);
  VIEW(QUrl, bannerImage);
  VIEW(QUrl, gameLogo);
  VIEW(bool, isPublishers){CurrentEdition() == Edition::Publisher};  // with a logo and a sky of its own
  VIEW(QString, sliderText);                                         // news; empty: none
  VIEW(bool, notificationAlertMark){false};
  VIEW(bool, groupTabButtonAlert){false};
  VIEW(bool, ludoPassButtonSoon){false};
  VIEW_OBJECT(TabManager, tabManager);
  VIEW_ROWS(Page, pages);  // behind the other tabs
  VIEW_OBJECT(ArenaSection, arenas);

  VIEW_OBJECT(AdGemButton, adGem);
  VIEW_OBJECT(LuckyWheelButton, luckyWheel);
  VIEW_OBJECT(PoorPeopleButton, poorPeople);
  VIEW_OBJECT(ReferralButton, referral);
  VIEW_OBJECT(RollingOfferButton, rollingOffer);
  VIEW_OBJECT(WelcomeOfferButton, welcomeOffer);
  VIEW_OBJECT(SpecialOfferButton, specialOffer);
  VIEW_OBJECT(ProductPlacementButton, productPlacement);
  VIEW_OBJECT(CashRewardButton, cashReward);
  VIEW_OBJECT(BoosterPurcheasableButton, booster);
  VIEW_OBJECT(GroupButton, group);
  VIEW_OBJECT(SpecialDevAnnouncementButtonsController, announcements);

  Panel_Main();

  // Every button works as soon as these return: some callers press one at once.
  void Setup();
  void SetupOffline();

  void onUpdateWallet(const Wallet& wallet);
  QCoro::Task<> RenewNews();  // theirs and a sponsor's, after a change of language
  QCoro::Task<> CheckForAnyNotSeenNotification();
  QCoro::Task<> CheckGroupChatLastSeenMessageID();
  bool IsChatPanelUp() const { return tabManager.currentIndex == ClanTab; }

  Q_INVOKABLE void SwitchTabs(int index);
  Q_INVOKABLE void OpenShopButtonClick();
  void OpenShopButtonClick_WithoutBack();
  void OpenGroupPageButtonClick_WithoutBack();
  void OpenInventory(PackageType kind);

  Q_INVOKABLE void OnClickSettingButton();
  Q_INVOKABLE void OnNotificationButtonClick();
  Q_INVOKABLE void OnProfileButtonClick();
  Q_INVOKABLE void OnLudoPassButtonClick();
  Q_INVOKABLE void OnLeaderboardButtonClick();
  Q_INVOKABLE void OnOnlineButtonClick(int players);
  Q_INVOKABLE void OnOfflineButtonClick();
  void OnEscapeButton() override;

 private:
  void OpenOnboardingPopups();
  void ShowHeader();
  void ShowName();
  void ShowLevel();
  void ShowLook();
  void FakeOfflineData();
  void ShowCosmetics();
  QCoro::Task<> RenewSessionData();
  static QCoro::Task<> LearnWhatWasTaken();
  QCoro::Task<> HearWhatWaits(QString earlierParty);
  void CheckDeveloperAnnouncement();
  void RingSoon();
  void ShowPage(int earlierTab, int tab);
  Page* PageOf(int tab);  // home has none
  bool RequireOnline();   // else says that only the online game has it

  Unasked unasked;
  bool didWork = false;  // the session data was renewed
  bool ringsSoon = false;
};
