/*
 * Runs a NakamaManager against a server inside the test and notes which screens the client asks
 * for. The constructor hands the RecordedFlows to the coordinator and then points configuration,
 * tokens and account at the local port; Connect() signs in after that. Notifications come back
 * through the event broker to Note(), which turns the popup they opened into a line of text.
 * Fails() and Settle() keep the event loop turning, since requests and answers move only while it
 * does.
 */
#include "realtime/RealtimeTest.h"

#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "realtime/notifications/CashoutResult.h"
#include "realtime/notifications/ShownNotification.h"
#include "screens/clan/donations/Popup_DonationRequestResult.h"
#include "screens/home/Panel_Main.h"
#include "screens/notifications/Notices.h"
#include "screens/party/Panel_Party.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "services/assets/CosmeticLoader.h"

// Assigning acts on the panels: true leaves Panel_Main alone, false leaves none open.
void RecordedFlows::HomeScreen::operator=(bool isUp) {
  Coordinator().CloseAllPanels();
  if (isUp) Coordinator().OpenPanel<Panel_Main>(false);
}

bool RecordedFlows::Lobbies::isEmpty() const {
  return !Coordinator().PanelIsUp<Panel_Party>();
}

// The index is ignored, and the panel at depth 1 is read whatever is passed. Ask isEmpty() first,
// because the panel is dereferenced at once.
QString RecordedFlows::Lobbies::operator[](int) const {
  return Coordinator().PanelAtDepth<Panel_Party>(1)->matchMakerData.ToString();
}

void RecordedFlows::Note(const ShownNotification& shown) {
  if (Coordinator().PopupIsUp<Popup_DailyLoginReward>()) {
    opened += QStringLiteral("daily %1").arg(Account()->NakamaRewardRecords->LoginStreakRewardTrack);
  } else if (Coordinator().PopupIsUp<Popup_DonationRequestResult>()) {
    // The counts come from the notification's own content, not from the popup: Fill 3, Max 5 and
    // two donators give "donations 3/5 of 2".
    const auto result = FromJsonText<CashoutResult>(shown.notification.Content);
    opened +=
        QStringLiteral("donations %1/%2 of %3").arg(result.Fill).arg(result.Max).arg(result.Donators.size());
  } else {
    // Any other notification is not recorded, and what it opened stays open.
    return;
  }
  // Closed so that the next notification isn't taken for this one by the popup checks above.
  Coordinator().CloseAllPopup();
}

RealtimeTest::RealtimeTest() {
  KeyValueStore::Instance().Reload();
  ClientState::SwitchClientState(LudoClientState::Offline);  // a closed socket loads nothing anew
  auto appFlows = std::make_unique<RecordedFlows>();
  // The pointer is taken before the move; from then on the coordinator owns the flows and the test
  // only looks at them.
  flows = appFlows.get();
  // Set before Start() gets the flows, because calling an empty std::function throws.
  flows->registerServices = [this] { RegisterServices(); };
  ClientCoordinator::Instance().Start(std::move(appFlows));
  const QDateTime now = QDateTime::currentDateTimeUtc();
  configuration->SetServerTime(now.toSecsSinceEpoch());
  configuration->ServerURL = QStringLiteral("http://127.0.0.1:%1/v2/").arg(server.port);
  authorization->SetAccessToken(server.Token());
  authorization->SetRefreshToken(server.Token());
  configuration->NakamaConnection = {"http", "127.0.0.1", server.port, "key", 30000};
  account->userModel->uuid = "uuid42";
  account->userModel->velmoraNumericId = "42";
}

RealtimeTest::~RealtimeTest() {
  // This body runs before the members are destroyed, so the server still exists while the client
  // gives up.
  nakama->GiveUp();
}

// The members are registered as shared pointers, so a test that changes account or configuration
// changes what the client sees.
void RealtimeTest::RegisterServices() {
  ServiceLocator::Register(events);
  ServiceLocator::Register(account);
  ServiceLocator::Register(configuration);
  ServiceLocator::Register(nakama);
  ServiceLocator::Register(authorization);
  ServiceLocator::Register(std::make_shared<OwnProfile>());
  ServiceLocator::Register(std::make_shared<Spending>());
  ServiceLocator::Register(std::make_shared<UtilityService>(QStringList()));
  ServiceLocator::Register(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
  ServiceLocator::Register(std::make_shared<AssetLoader>());
  ServiceLocator::Register(std::make_shared<CosmeticLoader>());
  Notices::Attach();
  events->NotificationToShow.Add(&ear, [this](const ShownNotification& shown) { flows->Note(shown); });
}

ConnectCompleteStatus RealtimeTest::Connect() {
  return QCoro::waitFor(nakama->Connect("custom-id", "Tarnwick_42"));
}

std::shared_ptr<GameConfig> RealtimeTest::Build() {
  const auto build = std::make_shared<GameConfig>();
  build->engineTag = "E1";
  build->gameplayVersionCode = 57;
  return build;
}

// Tells whether the task ended in a RealtimeError. An empty `failed` means still running; after
// five seconds of that the answer is false, and the && keeps the empty optional from being read.
bool RealtimeTest::Fails(QCoro::Task<> task) {
  std::optional<bool> failed;
  // Captures nothing and takes all it needs as parameters, since a coroutine's frame keeps its
  // parameters but not the lambda's captures.
  const auto watch = [](QCoro::Task<> watched, std::optional<bool>& result) -> QCoro::Task<> {
    try {
      co_await watched;
      result = false;
    } catch (const RealtimeError&) {
      result = true;
    }
  };
  const auto watching = watch(std::move(task), failed);
  return Until([&] { return failed.has_value(); }) && *failed;
}

void RealtimeTest::Settle() {
  // The socket is passed by value, so it stays alive while the ping is under way.
  const auto ping = [](std::shared_ptr<NakamaSocket> socket) -> QCoro::Task<> {
    try {
      co_await socket->Ask("ping", JsonObject());
    } catch (const RealtimeError&) {  // it closed
    }
  };
  // One socket keeps its order, so a ping's answer comes after what the server sent before it.
  // What arrives may cause new requests, hence three rounds, each checking anew that the
  // connection still stands.
  for (int i = 0; i < 3; ++i) {
    if (nakama->IsConnected()) QCoro::waitFor(ping(nakama->Socket()));
    QCoreApplication::processEvents();
  }
}
