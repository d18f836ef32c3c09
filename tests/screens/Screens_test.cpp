#include <gmock/gmock.h>

#include <QQmlComponent>

#include "frame/adverts/Popup_Advert.h"
#include "frame/popups/Popup_AuthorizationAlert.h"
#include "frame/popups/Popup_ConnectionFailed.h"
#include "frame/popups/Popup_LeaveApplication.h"
#include "frame/popups/Popup_Message.h"
#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "frame/popups/Popup_Tutorial.h"
#include "match/Panel_OfflineLudoGame.h"
#include "match/Panel_OnlineLudoGame.h"
#include "match/Popup_LeaveMatch.h"
#include "match/result/Popup_MatchResult.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "screens/account/Panel_Authenticate.h"
#include "screens/account/Popup_MopselTOS.h"
#include "screens/account/Popup_MoreTOS.h"
#include "screens/account/Popup_TOS.h"
#include "screens/account/Popup_UpdateNotice.h"
#include "screens/home/Panel_Main.h"
#include "screens/home/Popup_OfflineOptions.h"
#include "screens/home/Popup_RateUs.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/settings/Popup_Setting.h"
#include "services/texts/Localization.h"
#include "tests/TemplateEngine.h"
#include "tests/screens/ScreensTest.h"

static Screen* OpenError() {
  auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_TarnwickError>(false);
  popup->Setup(TarnwickError(TarnwickErrorType::UnCaught));
  return popup;
}

static Screen* OpenHome() {
  ClientCoordinator::Instance().OpenHome();
  return ClientCoordinator::Instance().PanelAtDepth<Panel_Main>(1);
}

static Screen* OpenLoading() {
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_Authenticate>(false);
  panel->SetUp();
  return panel;
}

static Screen* OpenMatch() {
  ClientCoordinator::Instance().OpenPopup<Popup_OfflineOptions>(false)->OnClickPlayBtn();
  return ClientCoordinator::Instance().PanelAtDepth<Panel_OfflineLudoGame>(1);
}

// With a locked pack in each picker, and everything that players say and throw.
static Screen* OpenOnlineMatch() {
  using enum PlayerGameID;
  const auto configuration = ServiceLocator::Find<GameConfigurationManager>();
  configuration->StickerEnabled = configuration->ChatpackEnabled = true;
  PackageData& pack = configuration->StickerDatas[1];
  pack.index = 1;
  pack.currency = PackageCurrency::Gem;
  configuration->ChatpacksDatas[1] = pack;
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_OnlineLudoGame>(false);
  panel->Setup(Player_Zero, {{Player_Zero, {}}, {Player_Two, {}}}, {}, true);
  const auto events = ServiceLocator::Find<EventBroker>();
  events->Call_ReceivedLiveReactions(LiveReactionsData(Player_Two, 1, ChatNumber::Chat_01));
  events->Call_ReceivedLiveReactions(LiveReactionsData(Player_Two, 1, StickerNumber::Sticker_01));
  events->Call_ReceivedLiveReactions(LiveReactionsData(Player_Two, {Player_Zero}, RealtimeGiftType::Egg));
  return panel;
}

static Screen* OpenSearch() {
  auto* panel = ClientCoordinator::Instance().OpenPanel<Panel_MatchMaking>(false);
  panel->Setup(MatchmakerData(4, 100, Arena_Type::Arena_Tehran, 1));
  return panel;
}

// Each template finds what it shows, in each language.
TEST_P(ScreensTest, LoadsWithoutAWarning) {
  TemplateEngine engine;
  for (int language = 0; language < 3; ++language) {
    Localization::Instance().Select(language);
    Screen* screen = GetParam().open();
    QQmlComponent component(&engine, Coordinator().TemplateOf(screen));
    ASSERT_TRUE(component.isReady()) << component.errorString().toStdString();
    const std::unique_ptr<QObject> view(
        component.createWithInitialProperties({{"screen", QVariant::fromValue(screen)}}));
    Run(0.5);
  }
  EXPECT_THAT(engine.complaints, testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(
    Frame, ScreensTest,
    testing::Values(
        Popped<Popup_Message>("Message", QString("t"), QString("m")),
        Popped<Popup_SmoothMessage>("SmoothMessage", QString("m")), Opening{"Home", OpenHome},
        Opening{"Loading", OpenLoading}, Opening{"Match", OpenMatch}, Opening{"OnlineMatch", OpenOnlineMatch},
        Opening{"Search", OpenSearch}, Opening{"Error", OpenError},
        Popped<Popup_AuthorizationAlert>("Warning", std::nullopt),
        Popped<Popup_ConnectionFailed>("ConnectionFailed"),
        Popped<Popup_LeaveApplication>("LeaveApplication"), Popped<Popup_MopselTOS>("PublishersTerms"),
        Popped<Popup_MoreTOS>("FullTerms"), Popped<Popup_TOS>("Terms", Popup_TOS::NotOptional),
        Popped<Popup_UpdateNotice>("UpdateNotice", UpdateData{UpdateAction::Notice, "u", "d", "c"}, nullptr),
        Popped<Popup_OfflineOptions>("OfflineOptions"), Popped<Popup_RateUs>("RateUs"),
        Popped<Popup_Setting>("Settings", Popup_Setting::SettingType::MainPanel, nullptr),
        Popped<Popup_MatchResult>("MatchWon", true), Popped<Popup_MatchResult>("MatchLost", false),
        Popped<Popup_MatchResult>("MatchCanceled", OnlineMatchResult{.canceled = true}),
        Popped<Popup_LeaveMatch>("LeaveMatch", GamePlatform::Online, Arena_Type::Arena_Tehran, nullptr),
        Popped<Popup_Tutorial>("Tutorial", CascadeTutorial::VoiceChat),
        Popped<Popup_Advert>("Advert", [](bool) {})),
    OpeningName);
