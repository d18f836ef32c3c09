#pragma once

#include "backend/data/DependencyHandler.h"
#include "backend/session/OwnProfile.h"
#include "platform/IStore.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"

struct SpendingFlows;

// A way to spend or to claim something.
struct Flow {
  const char* name;
  const char* path;                              // of the call that does it; {id}: the player's
  std::function<QObject*(SpendingFlows&)> open;  // what he could close; none: it stays, or isn't seen
  std::function<void(SpendingFlows&, QObject*)> press;
  std::function<bool(SpendingFlows&)> has;  // what was paid for is there

  // What can't happen to it, and why.
  struct Exceptions {
    const char* neverPressedAgain = nullptr;  // while it is under way
    const char* neverLeftUndone = nullptr;    // but where it is refused
    const char* neverExplained = nullptr;     // that the connection failed
  } but{};
};

// A player at home who has all that these flows need. Each is proved against every trouble.
struct SpendingFlows : OnlineFixture, testing::WithParamInterface<Flow> {
  SpendingFlows() {
    NoStore::grants = true;
    server.backend().offers.areOpen = true;
    KnowOffers();
    PlayerAccount& player = Player();
    player.profileName = "Sara";
    player.wallet = {{"Coin", 5000}, {"Gem", 1000}, {"SupportPlanPackage", 100}};
    player.supportPlans[77] = {};
    player.claimed["was away"] = 5;
  }
  ~SpendingFlows() override { NoStore::grants = false; }

  void KnowOffers() {
    DependencyHandler::GetPackages(PackageType::Dice);
    DependencyHandler::GetSpecialOfferPackages();
    const auto configuration = Configuration();
    EXPECT_TRUE(Until([=] {
      return configuration->DiceInventoryDatas.Size() > 2 && configuration->RollingOfferData &&
             configuration->SupportPlanPackage && !configuration->groupCosts.IsEmpty() &&
             configuration->StickerDatas.Size() > 1 && configuration->Bundles.size() > 6 &&
             !configuration->purchaseableBoosters.isEmpty() && !configuration->realtimeGiftCosts.IsEmpty();
    }));
  }
  PlayerAccount& Player() { return *server.backend().accounts.Numbered(Account()->Id().toInt()); }
  Panel_Main* Home() { return coordinator.PanelAtDepth<Panel_Main>(2); }
  static qint64 Balance(CurrencyType currency) { return Account()->wallet->GetCurrency(currency); }
  // Time passes meanwhile: what failed may be asked for again.
  template <class T>
  static void Await(QCoro::Task<T> task) {
    const auto isDone = std::make_shared<bool>(false);
    [](QCoro::Task<T> awaited, std::shared_ptr<bool> done) -> QCoro::Task<> {
      const auto end = qScopeGuard([=] { *done = true; });
      co_await awaited;
    }(std::move(task), isDone);
    EXPECT_TRUE(Until([=] { return *isDone; }));
  }
  // A clan, or none.
  void BeIn(const QString& clan) {
    if (Realtime()->group) Await(Realtime()->DeleteGroup(Realtime()->GroupId()));
    const JsonObject wishes{{"name", clan}, {"description", ""}, {"location", "1"},
                            {"open", true}, {"avatar_url", "2"}, {"max_count", 30}};
    const QString own = Realtime()->GetNakamaUserId();
    if (!clan.isEmpty() && !server.realtime().groups.Of(own)) server.realtime().clans.Found(own, wishes);
    Await(Realtime()->HasGroup());
  }
  // As after the game was killed.
  void BeginAnew() {
    coordinator.ResetServicesAndReloadGame();
    server.Calm();
    ASSERT_TRUE(Until([this] {
      if (auto* error = Shown<Popup_TarnwickError>()) error->ButtonOne();  // the first answers were lost
      return AtHome() && Realtime()->IsConnected();
    }));
    KnowOffers();
    coordinator.CloseAllPopup();
  }
  void KnowClaims() {
    Account()->NakamaPersistentData.reset();
    Await(Realtime()->GetPersistentData());
  }
  bool ReadsOfConnection() const;  // that it failed, wherever it is written

  bool hasScreen = false;  // the last flow opened one
  QObject parts;           // what these flows use of other screens
};

// All of them, for who tries everything. Each file lists its own.
inline std::vector<const Flow*>& AllFlows() {
  static std::vector<const Flow*> flows;
  return flows;
}
template <size_t count>
auto Listed(const Flow (&flows)[count]) {
  for (const Flow& flow : flows) AllFlows().push_back(&flow);
  return testing::ValuesIn(flows);
}

template <class T>
T* Opened(SpendingFlows& game, auto... arguments) {
  T* popup = game.coordinator.OpenPopup<T>(true);
  game.hasScreen = true;
  popup->Setup(arguments...);
  return popup;
}

inline std::string NameOf(const testing::TestParamInfo<Flow>& flow) {
  return flow.param.name;
}
