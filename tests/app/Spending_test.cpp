#include "backend/data/DependencyHandler.h"
#include "backend/session/OwnProfile.h"
#include "frame/adverts/AdvertRewards.h"
#include "match/reactions/StickerPacksManager.h"
#include "platform/IStore.h"
#include "screens/clan/settings/Popup_ChangeGroupName.h"
#include "screens/clan/settings/Popup_CreateGroup.h"
#include "screens/offers/Popup_RollingOffer.h"
#include "screens/offers/Popup_SpecialOffer.h"
#include "screens/offers/Popup_WelcomeBack.h"
#include "screens/profile/Popup_ChangeProfileName.h"
#include "screens/rewards/codes/Popup_GiftCode.h"
#include "screens/rewards/daily/Popup_DailyLoginReward.h"
#include "screens/rewards/hub/Popup_PoorPeopleReward.h"
#include "screens/rewards/path/Popup_Progression.h"
#include "screens/shopitem/Popup_ShopDiceItem.h"
#include "screens/supporters/Popup_PreviewSupporter.h"
#include "screens/supporters/SupportPackageResolver.h"
#include "tests/app/OnlineFixture.h"

namespace {

struct SpendingFlows;

// A way to spend or to claim something.
struct Flow {
  const char* name;
  const char* path;  // of the call that does it; {id}: the player's
  std::function<Popup*(SpendingFlows&)> open;
  std::function<void(SpendingFlows&, Popup*)> press;
  std::function<bool(SpendingFlows&)> has;  // what was paid for is there
};

struct SpendingFlows : OnlineFixture, testing::WithParamInterface<Flow> {
  StickerPacksManager stickers;

  SpendingFlows() {
    NoStore::grants = true;
    server.backend().offers.areOpen = true;
    DependencyHandler::GetPackages(PackageType::Dice);
    DependencyHandler::GetSpecialOfferPackages();
    const auto configuration = Configuration();
    EXPECT_TRUE(Until([=] {
      return configuration->DiceInventoryDatas.Size() > 2 && configuration->RollingOfferData &&
             configuration->SupportPlanPackage && !configuration->groupCosts.IsEmpty() &&
             configuration->StickerDatas.Size() > 1;
    }));
    PlayerAccount& player = Player();
    player.profileName = "Sara";
    player.wallet = {{"Coin", 5000}, {"Gem", 1000}, {"SupportPlanPackage", 100}};
    player.supportPlans[77] = {};
    player.claimed["was away"] = 5;
  }
  ~SpendingFlows() override { NoStore::grants = false; }

  PlayerAccount& Player() { return *server.backend().accounts.Numbered(Account()->Id().toInt()); }
  Panel_Main* Home() { return coordinator.PanelAtDepth<Panel_Main>(1); }
  static qint64 Balance(CurrencyType currency) { return Account()->wallet->GetCurrency(currency); }
  PackPage* Stickers() {
    for (int i = 0; i < stickers.pages.size(); ++i)
      if (stickers.pages.at(i)->Package().index == 2) return stickers.pages.at(i);
    return nullptr;
  }
  // A clan, or none.
  void BeIn(const QString& clan) {
    if (Realtime()->group) QCoro::waitFor(Realtime()->DeleteGroup(Realtime()->GroupId()));
    const JsonObject wishes{{"name", clan}, {"description", ""}, {"location", "1"},
                            {"open", true}, {"avatar_url", "2"}, {"max_count", 30}};
    if (!clan.isEmpty()) server.realtime().clans.Found(Realtime()->GetNakamaUserId(), wishes);
    QCoro::waitFor(Realtime()->HasGroup());
  }
  void KnowClaims() {
    Account()->NakamaPersistentData.reset();
    QCoro::waitFor(Realtime()->GetPersistentData());
  }
  Popup* OpenChain(int taken) {
    KnowClaims();
    auto* popup = coordinator.OpenPopup<Popup_RollingOffer>(true);
    popup->Setup(taken, &Home()->rollingOffer);
    return popup;
  }
};

template <class T>
T* Opened(SpendingFlows& game, auto... arguments) {
  T* popup = game.coordinator.OpenPopup<T>(true);
  popup->Setup(arguments...);
  return popup;
}

void TakePack(SpendingFlows&, Popup* popup) {
  auto* chain = static_cast<Popup_RollingOffer*>(popup);
  chain->Tap(chain->activePackTemplates.at(0));
}

const Flow flows[]{
    {"Die", "api/player/purchase_with_out_cash/",
     [](auto& game) {
       const PackageData die = Configuration()->DiceInventoryDatas.At(2);
       return Opened<Popup_ShopDiceItem>(game, die, nullptr, nullptr, nullptr);
     },
     [](auto&, Popup* popup) { static_cast<Popup_ShopDiceItem*>(popup)->BuyAction(); },
     [](auto&) { return Account()->userModel->dices.contains(2); }},
    {"Stickers", "api/player/purchase_with_out_cash/",
     [](auto& game) -> Popup* {
       game.stickers.Setup([](int, StickerNumber) {}, StickerPacksManagerType::Panel_DirectChat);
       return nullptr;
     },
     [](auto& game, Popup*) { game.Stickers()->BuyButton(); },
     [](auto& game) { return !game.Stickers()->lockGo; }},
    {"Name", "api/player/{id}/change/profile_name/",
     [](auto& game) { return Opened<Popup_ChangeProfileName>(game, nullptr, false); },
     [](auto&, Popup* popup) {
       auto* editor = static_cast<Popup_ChangeProfileName*>(popup);
       editor->OnValueChanged("Nika");
       editor->SubmitButton();
     },
     [](auto&) { return Account()->userModel->profileName == "Nika"; }},
    {"NewClan", "api/player/create_clan/",
     [](auto& game) { return Opened<Popup_CreateGroup>(game, nullptr); },
     [](auto&, Popup* popup) {
       auto* clan = static_cast<Popup_CreateGroup*>(popup);
       clan->OnNameInputValueChanged("Wolves");
       clan->CreateGroupButton();
     },
     [](auto& game) { return game.Realtime()->group.has_value(); }},
    {"NewNameOfAClan", "api/player/change_clan_name/",
     [](auto& game) {
       if (!game.Realtime()->group) game.BeIn("Owls");
       return Opened<Popup_ChangeGroupName>(game, nullptr);
     },
     [](auto&, Popup* popup) {
       auto* clan = static_cast<Popup_ChangeGroupName*>(popup);
       clan->OnNameInputValueChanged("Foxes");
       clan->ChangeGroupName();
     },
     [](auto& game) { return game.Realtime()->group && game.Realtime()->group->Name == "Foxes"; }},
    {"FreePack", "v2/rpc/claim_nakama_reward", [](auto& game) { return game.OpenChain(0); }, TakePack,
     [](auto& game) { return game.Player().packsTaken[server::Offers::rolling] == 1; }},
    {"PaidPack", "api/stand_in/purchase/",
     [](auto& game) {
       game.Player().packsTaken.try_emplace(server::Offers::rolling, 1);
       return game.OpenChain(1);
     },
     TakePack, [](auto& game) { return game.Player().packsTaken[server::Offers::rolling] == 2; }},
    {"SpecialOffer", "api/stand_in/purchase/",
     [](auto& game) {
       game.KnowClaims();
       return Opened<Popup_SpecialOffer>(game, nullptr);
     },
     [](auto&, Popup* popup) { static_cast<Popup_SpecialOffer*>(popup)->BuyButton(); },
     [](auto& game) { return game.Player().lastSpecialOffer == server::Offers::special; }},
    {"WelcomeBack", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       Account()->NakamaRewardRecords.emplace().EligibleWelcomeBackReward = true;
       return Opened<Popup_WelcomeBack>(game);
     },
     [](auto&, Popup* popup) { static_cast<Popup_WelcomeBack*>(popup)->OnClaimButton(); },
     [](auto& game) { return game.Player().claimed["welcome back"] > 0; }},
    {"SupportersPackage", "api/support-package/", [](auto&) -> Popup* { return nullptr; },
     [](auto&, Popup*) { SupportPackageResolver(true, false).Resolve(); },
     [](auto& game) { return game.Player().supportPlans.size() == 2; }},
    {"SupportersCard", "api/support-plan/77/use/",
     [](auto& game) {
       SupportPlan plan;
       plan.Id = 77;
       return Opened<Popup_PreviewSupporter>(game, SupporterMessageData{"Hello", "all"},
                                             SocialLink{"", "", ""}, plan);
     },
     [](auto&, Popup* popup) { static_cast<Popup_PreviewSupporter*>(popup)->OnConfirmButton(); },
     [](auto& game) { return game.Player().supportPlans[77].used; }},
    {"GemForAnAdvert", "v2/rpc/claim_nakama_reward",
     [](auto&) -> Popup* {
       Account()->NakamaRewardRecords.emplace().NextGemTime = 1;
       return nullptr;
     },
     [](auto&, Popup*) { ServiceLocator::Find<AdvertRewards>()->ClaimGem(); },
     [](auto& game) { return game.Player().claimed["advert"] > 0; }},
    {"DaysCoins", "api/player/periodic_reward_obtain/", [](auto&) -> Popup* { return nullptr; },
     [](auto&, Popup*) { ServiceLocator::Find<AdvertRewards>()->ClaimDaily(); },
     [](auto& game) { return game.Player().claimed["daily"] > 0; }},
    {"GiftCode", "api/player/gift-code/", [](auto& game) { return Opened<Popup_GiftCode>(game, nullptr); },
     [](auto&, Popup* popup) {
       auto* code = static_cast<Popup_GiftCode*>(popup);
       code->giftCodeInputText = "LUDO";
       code->OkButtonClick();
     },
     [](auto& game) { return game.Player().claimed["gift LUDO"] > 0; }},
    {"Follower", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       game.KnowClaims();
       auto* hub = Opened<Popup_PoorPeopleReward>(game);
       Pass(0.3);
       return hub;
     },
     [](auto&, Popup* popup) { static_cast<Popup_PoorPeopleReward*>(popup)->oneTime.at(0)->Click(); },
     [](auto& game) { return game.Player().claimed["Instagram"] > 0; }},
    {"DailyReward", "v2/rpc/authoritative_claim_login_reward",
     [](auto& game) {
       Account()->NakamaRewardRecords = NakamaRewardRecords{1, 1, true, false};
       auto* popup = Opened<Popup_DailyLoginReward>(game, *Account()->NakamaRewardRecords, false);
       EXPECT_TRUE(Until([=] { return popup->claimButtonInteractable.value(); }));
       return popup;
     },
     [](auto&, Popup* popup) { static_cast<Popup_DailyLoginReward*>(popup)->ClaimReward(); },
     [](auto& game) { return game.Player().claimed["login day"] > 0; }},
    {"LevelsChest", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       game.Player().xp = PlayerAccount::levelSpan;
       QCoro::waitFor(Profile()->Refresh());
       game.KnowClaims();
       auto* path = Opened<Popup_Progression>(game);
       Pass(0.3);
       return path;
     },
     [](auto&, Popup* popup) { static_cast<Popup_Progression*>(popup)->ClaimButton(); },
     [](auto& game) { return game.Player().chests.contains(2); }},
};

using Disturbance = LocalServer::Disturbance;

// What may become of a call, and of its screen meanwhile.
struct Trouble {
  const char* what;
  Disturbance answer{};
  int refusal = 0;
  bool isDone = true;
  bool closes = false, comesBack = false, oldProfile = false;
};
const Trouble troubles[]{
    {.what = "answered"},
    {.what = "lost after the work", .answer = {.cut = true, .carriedOut = true}},
    {.what = "a proxy's error after the work", .answer = {.status = 502, .carriedOut = true}},
    {.what = "lost before the work", .answer = {.cut = true}, .isDone = false},
    {.what = "the server failed", .answer = {.status = 500}, .isDone = false},
    {.what = "taken already", .refusal = 409, .isDone = false},
    {.what = "too early", .refusal = 429, .isDone = false},
    {.what = "closed meanwhile", .answer = {.delay = 30}, .closes = true},
    {.what = "closed, opened and pressed again", .answer = {.delay = 30}, .closes = true, .comesBack = true},
    {.what = "an old profile comes last", .oldProfile = true},
};

// The realtime server refuses within its answer.
Disturbance Refusal(int status, const QString& path) {
  if (!path.startsWith("v2/")) return {.status = status};
  const JsonObject refusal{{"success", false}, {"code", status}, {"message", "No."}};
  return {.status = 200, .body = JsonObject{{"payload", refusal.ToJsonString()}}.ToJsonString()};
}

}  // namespace

TEST_P(SpendingFlows, IsPaidOnceAndThereWhateverBecomesOfTheAnswer) {
  const Flow& flow = GetParam();
  const QString path = QString(flow.path).replace("{id}", Account()->Id());
  const PlayerAccount rich = Player();
  std::optional<std::map<QString, qint64>> left;
  for (const Trouble& trouble : troubles) {
    SCOPED_TRACE(trouble.what);
    coordinator.CloseAllPopup();
    Player() = rich;
    BeIn("");
    ASSERT_TRUE(QCoro::waitFor(Profile()->Refresh()));
    QPointer popup = flow.open(*this);
    if (trouble.oldProfile) {
      server.Disturb("api/player/" + Account()->Id(), {.delay = 100});
      Profile()->Refresh();
      Pass(0.1);
    }
    server.Disturb(path, trouble.refusal ? Refusal(trouble.refusal, path) : trouble.answer);
    flow.press(*this, popup);
    if (trouble.closes && popup) popup->TakeAway();
    if (trouble.comesBack) flow.press(*this, popup = flow.open(*this));
    Pass(10);
    const bool maySayNo = trouble.closes && !trouble.comesBack;  // whoever leaves before anything is paid
    EXPECT_TRUE(flow.has(*this) == trouble.isDone || maySayNo);
    EXPECT_EQ(Home()->tabManager.currentIndex, Panel_Main::HomeTab) << "he can pay";

    server.Calm();
    if (!flow.has(*this)) {
      if (!popup || !popup->IsOpen()) popup = flow.open(*this);
      flow.press(*this, popup);
      EXPECT_TRUE(Until([&] { return flow.has(*this); })) << "once the line is good";
      Pass(3);
    }
    if (!left) left = Player().wallet;
    EXPECT_EQ(Player().wallet, *left);
    EXPECT_EQ(Balance(CurrencyType::Coin), Player().wallet["Coin"]);
    EXPECT_EQ(Balance(CurrencyType::Gem), Player().wallet["Gem"]);
  }
}

INSTANTIATE_TEST_SUITE_P(Money, SpendingFlows, testing::ValuesIn(flows),
                         [](const auto& flow) { return std::string(flow.param.name); });
