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
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"

struct ShownNotification;

// What the client asked the screens for.
struct RecordedFlows : AppFlows {
  int signIns = 0;
  struct Lobbies {
    bool isEmpty() const;
    QString operator[](int) const;  // what the lobby that stands on top was set up with
  } lobbies;
  QStringList opened;  // by notifications; each is closed again
  void Note(const ShownNotification& shown);
  struct HomeScreen {
    void operator=(bool isUp);  // in place of every panel
  } isHomeUp;
  std::function<void()> registerServices;

  void RegisterServices() override { registerServices(); }
  void OpenSignIn() override { ++signIns; }
  void OpenHome() override { isHomeUp = true; }
  QStringList offers;
  Callback granted;  // the offer's purchase

  void OpenDynamicShopOffer(ShopItemType type, const std::optional<BundleData>&, Callback succeeded,
                            Callback) override {
    offers += EnumName(type);
    granted = std::move(succeeded);
  }
  void OpenShopChatItem(const PackageData&, Callback, Callback failed) override { failed(); }
};

// Player 42, whose realtime server runs in the test.
class RealtimeTest : public testing::Test {
 protected:
  RealtimeTest();
  ~RealtimeTest() override;

  ConnectCompleteStatus Connect();
  void RegisterServices();
  static std::shared_ptr<GameConfig> Build();
  static bool Fails(QCoro::Task<> task);
  // Waits until all that was on its way has arrived, and what followed from it.
  void Settle();
  static bool Until(const std::function<bool()>& holds) { return QTest::qWaitFor(holds, 5000); }

  QObject ear;  // what an answer under way would tell ends with the test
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
