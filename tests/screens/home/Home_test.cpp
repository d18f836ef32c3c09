#include <gmock/gmock.h>

#include "frame/popups/Popup_LeaveApplication.h"
#include "frame/popups/Popup_Message.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "realtime/notifications/ShownNotification.h"
#include "realtime/social/DirectChats.h"
#include "screens/clan/donations/Popup_DonationRequestResult.h"
#include "screens/home/Panel_Main.h"
#include "screens/notifications/Popup_Notifications.h"
#include "screens/settings/Popup_Setting.h"
#include "tests/app/GameFixture.h"
#include "tests/app/OnlineFixture.h"

struct OfflineHomeTest : GameFixture {
  Panel_Main* Open() {
    Coordinator().OpenHome();
    return Coordinator().PanelAtDepth<Panel_Main>(1);
  }
};

// What needs the servers says so, and changes nothing else.
TEST_F(OfflineHomeTest, OnlyTheHomeTabOpens) {
  Panel_Main* home = Open();
  for (const int tab :
       {Panel_Main::ClanTab, Panel_Main::FriendsTab, Panel_Main::InventoryTab, Panel_Main::ShopTab}) {
    home->SwitchTabs(tab);
    EXPECT_EQ(home->tabManager.currentIndex, Panel_Main::HomeTab);
    EXPECT_TRUE(Coordinator().PopupIsUp<Popup_TarnwickError>()) << tab;
    Coordinator().CloseAllPopup();
  }
  home->OnOnlineButtonClick(4);
  EXPECT_FALSE(home->arenas.shown);
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_TarnwickError>());
}

// From another tab home, from the arenas to the modes, and only then out of the game.
TEST_F(OfflineHomeTest, TheBackKeyGoesOneStepAtATime) {
  Panel_Main* home = Open();
  home->tabManager.currentIndex = Panel_Main::ShopTab;
  home->arenas.shown = true;
  Coordinator().BackKey();
  EXPECT_EQ(home->tabManager.currentIndex, Panel_Main::HomeTab);
  EXPECT_TRUE(home->arenas.shown);
  Coordinator().BackKey();
  EXPECT_FALSE(home->arenas.shown);
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup>());
  Coordinator().BackKey();
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup_LeaveApplication>());
}

// Gifts before what is for sale, and nothing over what the player is busy with.
TEST_F(OfflineHomeTest, WhatComesUnaskedWaitsForItsTurn) {
  Panel_Main* home = Open();
  QStringList opened;
  Unasked unasked;
  const auto add = [&](Unasked::Rank rank, const char* name) {
    unasked.Open(rank, name, [&opened, name] {
      opened += name;
      Coordinator().OpenPopup<Popup_Message>(true);
    });
  };
  add(Unasked::Offer, "offer");
  add(Unasked::Offer, "offer");
  add(Unasked::Offer, "second offer");
  add(Unasked::Gift, "gift");
  Run(3);
  EXPECT_THAT(opened, testing::ElementsAre("gift"));
  Coordinator().CloseAllPopup();
  home->arenas.shown = true;
  Run(3);
  EXPECT_EQ(opened.size(), 1);
  home->arenas.shown = false;
  Run(1);
  Coordinator().CloseAllPopup();
  Run(3);
  EXPECT_THAT(opened, testing::ElementsAre("gift", "offer")) << "one a visit is enough";
}

// Neither covers the other: a popup's title and its way out stay in sight.
TEST_F(OfflineHomeTest, UnreadMessagesAndPopupsWaitForEachOther) {
  Open();
  const auto* toasts = Coordinator().property("toasts").value<RowsModel*>();
  Coordinator().OpenPopup<Popup_Message>(true);
  ServiceLocator::Find<DirectChats>()->mutedNotificationNakamaUsernameList += UserSmallData().RealtimeName();
  for (int i = 0; i < 3; ++i) Events()->CallUnreadMessage(UserSmallData());
  Run(2);
  EXPECT_EQ(toasts->rowCount(), 0);
  Unasked unasked;
  unasked.Open(Unasked::Gift, "gift", [] { Coordinator().OpenPopup<Popup_Message>(true); });
  Coordinator().CloseAllPopup();
  Run(3);
  EXPECT_EQ(toasts->rowCount(), 3);
  EXPECT_FALSE(Coordinator().PopupIsUp<Popup>());
  Run(3);
  EXPECT_EQ(toasts->rowCount(), 0);
  EXPECT_TRUE(Coordinator().PopupIsUp<Popup>());
}

// In the home region the game speaks Persian, but nobody's choice changes by a look at the settings.
TEST_F(OfflineHomeTest, TheSettingsLeaveTheLanguageAsItIs) {
  ClientState::isVarezoduNabar = true;
  for (const int language : {0, 2}) {
    Configuration()->SetSelectedLanguage(language);
    auto* settings = Coordinator().OpenPopup<Popup_Setting>(false);
    settings->Setup(Popup_Setting::SettingType::MainPanel, nullptr);
    EXPECT_EQ(Configuration()->SelectedLanguage(), language);
    EXPECT_EQ(settings->showLanguage, language == 0) << "there is a way back into Persian";
  }
}

using HomeTest = OnlineFixture;

// The gifts of the hub read it, whether there is an offer that asks for it or not.
TEST_F(HomeTest, WhatThePlayerHasTakenIsKnown) {
  server.Disturb("api/shop/package/occasional/", {.status = 500, .body = "{}", .times = 100});
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return AtHome() && Account()->NakamaPersistentData; }));
}

// What is shown but once, as a level-up, isn't lost.
TEST_F(HomeTest, WhatWasOpenComesBackAfterTheDonations) {
  const QPointer below = coordinator.OpenPopup<Popup_Message>(true);
  below->Setup("", "");
  RealtimeNotification told;
  told.Code = int(NotificationCode::CashoutResult);
  told.Content = R"({"max": 5, "fill": 1, "donators": []})";
  ShownNotification shown{told, true};
  Events()->CallNotificationToShow(shown);
  ASSERT_TRUE(Shown<Popup_DonationRequestResult>());
  ASSERT_TRUE(below && below->covered);
  Shown<Popup_DonationRequestResult>()->TakeAway();
  EXPECT_FALSE(below->covered);
}

TEST_F(HomeTest, NewsFollowOneAnother) {
  ServiceLocator::Find<GameConfigurationManager>()->developerMessage = {"One", "Two"};
  coordinator.OpenHome();
  EXPECT_EQ(coordinator.PanelAtDepth<Panel_Main>(1)->sliderText.value(), "One" + QString(49, ' ') + "Two");
}

TEST_F(HomeTest, NewsAndSponsorFollowTheLanguageAtOnce) {
  server.backend().configuration.hasNews = true;
  auto* settings = coordinator.OpenPopup<Popup_Setting>(true);
  settings->Setup(Popup_Setting::SettingType::MainPanel, nullptr);
  for (const auto& [language, news, sponsor] :
       {std::tuple(0, "LUDO brings", "Garden carpets"), {2, "با کد LUDO", "فرش باغ"}}) {
    settings->LanguageChange(language);
    const auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
    EXPECT_TRUE(Until([&, text = QString(news)] { return home->sliderText.value().contains(text); }));
    EXPECT_EQ(home->productPlacement.productPlacementLabel.value(), sponsor);
  }
}

// A lobby that was opened meanwhile isn't closed by what home had to tidy up.
TEST_F(HomeTest, APartyThatBeganMeanwhileStays) {
  coordinator.OpenHome();
  Launch("a party", Realtime()->CreateParty(4));
  ASSERT_TRUE(Until([] { return !Realtime()->GetPartyID().isEmpty(); }));
  Pass(5);
  EXPECT_FALSE(Realtime()->GetPartyID().isEmpty());
}

TEST_F(HomeTest, TheBellRestsOnceTheClansRewardIsTaken) {
  const auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  server.realtime().notifications.Send(Realtime()->GetNakamaUserId(), 300, "Rank", JsonObject{{"rank", 2}},
                                       {});
  ASSERT_TRUE(Until([&] { return home->notificationAlertMark.value(); }));
  auto* popup = coordinator.OpenPopup<Popup_Notifications>(true);
  popup->Setup({});
  ASSERT_TRUE(Until([&] { return popup->alerts.size() == 1; }));
  popup->alerts.at(0)->OnReceived();
  EXPECT_TRUE(Until([&] { return !home->notificationAlertMark; }));
}
