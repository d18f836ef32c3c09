#pragma once

#include <QCoro/QCoroTask>
#include <QtTest/QTest>

#include "backend/session/AuthorizationManager.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/AnalyticsFile.h"
#include "platform/Settings.h"
#include "realtime/FakeRealtimeServer.h"
#include "realtime/NakamaManager.h"
#include "realtime/notifications/CashoutResult.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

// What the client asked the screens for.
struct RecordedFlows : AppFlows {
  int signIns = 0;
  QStringList lobbies;
  QString directChat;  // with whom it is open
  bool clanChat = false;
  bool isHomeUp = true;
  QStringList opened;  // by notifications

  void OpenSignIn() override { ++signIns; }
  QStringList offers;
  Callback granted;  // the offer's purchase

  void OpenDynamicShopOffer(ShopItemType type, const std::optional<BundleData>&, Callback succeeded,
                            Callback) override {
    offers += EnumName(type);
    granted = std::move(succeeded);
  }
  void OpenShopChatItem(const PackageData&, Callback, Callback failed) override { failed(); }
  void JoinPartyLobby(const MatchmakerData& data) override { lobbies += data.ToString(); }
  bool IsDirectChatUp(const QString& name) const override { return name == directChat; }
  bool IsClanChatUp() const override { return clanChat; }
  bool IsHomeUp() const override { return isHomeUp; }
  void OpenDailyLoginReward(const NakamaRewardRecords& rewards) override {
    opened += QStringLiteral("daily %1").arg(rewards.LoginStreakRewardTrack);
  }
  void OpenDonationResult(const CashoutResult& result) override {
    opened +=
        QStringLiteral("donations %1/%2 of %3").arg(result.Fill).arg(result.Max).arg(result.Donators.size());
  }
};

// Player 42, whose realtime server runs in the test.
class RealtimeTest : public testing::Test {
 protected:
  RealtimeTest() {
    KeyValueStore::Instance().Reload();
    ClientState::SwitchClientState(LudoClientState::Offline);  // a closed socket loads nothing anew
    auto appFlows = std::make_unique<RecordedFlows>();
    flows = appFlows.get();
    ClientCoordinator::Instance().Start(std::move(appFlows));
    ServiceLocator::Register(events);
    ServiceLocator::Register(account);
    ServiceLocator::Register(configuration);
    ServiceLocator::Register(nakama);
    ServiceLocator::Register(authorization);
    ServiceLocator::Register(std::make_shared<UtilityService>(QStringList()));
    ServiceLocator::Register(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
    const QDateTime now = QDateTime::currentDateTimeUtc();
    configuration->SetServerTime(now.toSecsSinceEpoch());
    configuration->ServerURL = QStringLiteral("http://127.0.0.1:%1/v2/").arg(server.port);
    authorization->SetAccessToken(server.Token());
    authorization->SetRefreshToken(server.Token());
    configuration->NakamaConnection = {"http", "127.0.0.1", server.port, "key", 30000};
    account->userModel = std::make_shared<User>();
    account->userModel->uuid = "uuid42";
    account->userModel->id = "42";
  }
  ~RealtimeTest() override { nakama->GiveUp(); }

  ConnectCompleteStatus Connect() { return QCoro::waitFor(nakama->Connect("custom-id", "Tarnwick_42")); }
  static std::shared_ptr<GameConfig> Build() {
    const auto build = std::make_shared<GameConfig>();
    build->engineTag = "E1";
    build->gameplayVersionCode = 57;
    return build;
  }
  static bool Fails(QCoro::Task<> task) {
    std::optional<bool> failed;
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
  // Waits until all that was on its way has arrived, and what followed from it.
  void Settle() {
    const auto ping = [](std::shared_ptr<NakamaSocket> socket) -> QCoro::Task<> {
      try {
        co_await socket->Ask("ping", JsonObject());
      } catch (const RealtimeError&) {  // it closed
      }
    };
    for (int i = 0; i < 3; ++i) {
      if (nakama->IsConnected()) QCoro::waitFor(ping(nakama->Socket()));
      QCoreApplication::processEvents();
    }
  }
  static bool Until(const std::function<bool()>& holds) { return QTest::qWaitFor(holds, 5000); }

  RecordedFlows* flows = nullptr;
  FakeRealtimeServer server;
  const std::shared_ptr<EventBroker> events = std::make_shared<EventBroker>();
  const std::shared_ptr<AccountManager> account = std::make_shared<AccountManager>();
  const std::shared_ptr<AuthorizationManager> authorization = std::make_shared<AuthorizationManager>();
  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();
  const std::shared_ptr<GameConfigurationManager> configuration =
      std::make_shared<GameConfigurationManager>(Build());
  const std::shared_ptr<NakamaManager> nakama = std::make_shared<NakamaManager>();
};
