/*
 * Describes the ways to spend or to claim something as data, so that one test body can run any of
 * them. In each flow, open brings about the state it needs and shows the popup if there is one,
 * press taps the button, and has looks whether the goods arrived. The fixture gives the player
 * ample balances at the server and waits until the client knows the offers. Where a flow changes
 * the server's account directly, the client has to look again before it can show the change.
 */
#pragma once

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

// Declared ahead because Flow's functions take the fixture, while the fixture has Flow as its
// parameter.
struct SpendingFlows;

// A way to spend or to claim something.
struct Flow {
  const char* name;
  const char* path;  // of the call that does it; {id}: the player's
  // Answers null where the flow has no popup; the press of such a flow ignores its second
  // argument.
  std::function<Popup*(SpendingFlows&)> open;
  std::function<void(SpendingFlows&, Popup*)> press;
  // Some flows look at the client's model, as Die and Name do, others at the server's account, as
  // FreePack and GiftCode do.
  std::function<bool(SpendingFlows&)> has;  // what was paid for is there
};

struct SpendingFlows : OnlineFixture, testing::WithParamInterface<Flow> {
  StickerPacksManager stickers;

  SpendingFlows() {
    // Static, so it outlasts the fixture; the destructor takes it back for the tests that follow.
    NoStore::grants = true;
    // Opened before the client asks, because KnowOffers() waits for the rolling offer among
    // others.
    server.backend().offers.areOpen = true;
    KnowOffers();
    PlayerAccount& player = Player();
    player.profileName = "Sara";
    player.wallet = {{"Coin", 5000}, {"Gem", 1000}, {"SupportPlanPackage", 100}};
    // Plan 77 is the one that SupportersCard uses. It is also why SupportersPackage expects two
    // plans after buying one.
    player.supportPlans[77] = {};
    player.claimed["was away"] = 5;
  }
  ~SpendingFlows() override { NoStore::grants = false; }

  void KnowOffers() {
    DependencyHandler::GetPackages(PackageType::Dice);
    DependencyHandler::GetSpecialOfferPackages();
    const auto configuration = Configuration();
    EXPECT_TRUE(Until([=] {
      // The catalogues arrive separately, so all of them are awaited together. More than two dice
      // are needed because the Die flow takes entry 2.
      return configuration->DiceInventoryDatas.Size() > 2 && configuration->RollingOfferData &&
             configuration->SupportPlanPackage && !configuration->groupCosts.IsEmpty() &&
             configuration->StickerDatas.Size() > 1;
    }));
  }
  PlayerAccount& Player() { return *server.backend().accounts.Numbered(Account()->Id().toInt()); }
  Panel_Main* Home() { return coordinator.PanelAtDepth<Panel_Main>(1); }
  static qint64 Balance(CurrencyType currency) { return Account()->wallet->GetCurrency(currency); }
  // Looks for the pack by its package index, as its place in the list may differ. Answers null
  // until the manager has been set up with pages.
  PackPage* Stickers() {
    for (int i = 0; i < stickers.pages.size(); ++i)
      if (stickers.pages.at(i)->Package().index == 2) return stickers.pages.at(i);
    return nullptr;
  }
  // Time passes meanwhile: what failed may be asked for again.
  template <class T>
  static void Await(QCoro::Task<T> task) {
    // Shared, because the coroutine can outlast this call: if the wait runs out, it still sets the
    // flag later.
    const auto isDone = std::make_shared<bool>(false);
    // Task and flag are passed as arguments, not captured. A coroutine keeps its parameters in its
    // own frame, while captures would vanish with the lambda at the end of this statement.
    [](QCoro::Task<T> awaited, std::shared_ptr<bool> done) -> QCoro::Task<> {
      // Sets the flag when the task throws as well, so it means ended and not succeeded.
      const auto end = qScopeGuard([=] { *done = true; });
      co_await awaited;
    }(std::move(task), isDone);
    EXPECT_TRUE(Until([=] { return *isDone; }));
  }
  // A clan, or none.
  void BeIn(const QString& clan) {
    // A clan he is already in is deleted first, so the one that follows carries the name asked
    // for.
    if (Realtime()->group) Await(Realtime()->DeleteGroup(Realtime()->GroupId()));
    const JsonObject wishes{{"name", clan}, {"description", ""}, {"location", "1"},
                            {"open", true}, {"avatar_url", "2"}, {"max_count", 30}};
    const QString own = Realtime()->GetNakamaUserId();
    // An empty name founds nothing and leaves him without a clan. Otherwise the clan is made at
    // the server, past the client's own way of buying one, and the lookup below lets the client
    // find it.
    if (!clan.isEmpty() && !server.realtime().groups.Of(own)) server.realtime().clans.Found(own, wishes);
    Await(Realtime()->HasGroup());
  }
  void KnowClaims() {
    // The kept copy is dropped first, so that old claims are not taken for the present ones.
    Account()->NakamaPersistentData.reset();
    Await(Realtime()->GetPersistentData());
  }
  Popup* OpenChain(int taken) {
    KnowClaims();
    auto* popup = coordinator.OpenPopup<Popup_RollingOffer>(true);
    // The popup is given the home screen's own offer, so the home panel must be up when this is
    // called.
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

inline void TakePack(SpendingFlows&, Popup* popup) {
  auto* chain = static_cast<Popup_RollingOffer*>(popup);
  // Takes the first of the active packs; which one that is follows from the count given to
  // OpenChain(), 0 for the free pack and 1 for the paid one.
  chain->Tap(chain->activePackTemplates.at(0));
}

// Several flows share a path, claim_nakama_reward above all, so the call alone does not tell them
// apart; has does.
inline const Flow flows[]{
    {"Die", "api/player/purchase_with_out_cash/",
     [](auto& game) {
       const PackageData die = Configuration()->DiceInventoryDatas.At(2);
       return Opened<Popup_ShopDiceItem>(game, die, nullptr, nullptr, nullptr);
     },
     [](auto&, Popup* popup) { static_cast<Popup_ShopDiceItem*>(popup)->BuyAction(); },
     [](auto&) { return Account()->userModel->dices.contains(2); }},
    {"Stickers", "api/player/purchase_with_out_cash/",
     [](auto& game) -> Popup* {
       // The packs are pages of the fixture's own manager and not a popup, so press finds its page
       // through the game.
       game.stickers.Setup([](int, StickerNumber) {}, StickerPacksManagerType::Panel_DirectChat);
       return nullptr;
     },
     [](auto& game, Popup*) { game.Stickers()->BuyButton(); },
     [](auto& game) { return !game.Stickers()->lockGo; }},
    {"Name", "api/player/{id}/change/profile_name/",
     [](auto& game) { return Opened<Popup_ChangeProfileName>(game, nullptr, false); },
     [](auto&, Popup* popup) {
       auto* editor = static_cast<Popup_ChangeProfileName*>(popup);
       // The name goes in through the handler for typing, so that the editor has taken it up
       // before it is submitted.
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
       // A clan that is there already is kept, so opening once more does not found another.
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
       // Leaves an existing count alone: opening again after the purchase does not turn 2 back
       // into 1.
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
       // The same number as in the path and in the account that the fixture prepared, so the
       // server finds the plan.
       plan.Id = 77;
       return Opened<Popup_PreviewSupporter>(game, SupporterMessageData{"Hello", "all"},
                                             SocialLink{"", "", ""}, plan);
     },
     [](auto&, Popup* popup) { static_cast<Popup_PreviewSupporter*>(popup)->OnConfirmButton(); },
     [](auto& game) { return game.Player().supportPlans[77].used; }},
    {"GemForAnAdvert", "v2/rpc/claim_nakama_reward",
     [](auto&) -> Popup* {
       // One second after the start of Unix time, so the next gem has long been due.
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
       // press clicks the first entry of oneTime, so the hub gets a moment to fill its list.
       Pass(0.3);
       return hub;
     },
     [](auto&, Popup* popup) { static_cast<Popup_PoorPeopleReward*>(popup)->oneTime.at(0)->Click(); },
     [](auto& game) { return game.Player().claimed["Instagram"] > 0; }},
    {"DailyReward", "v2/rpc/authoritative_claim_login_reward",
     [](auto& game) {
       Account()->NakamaRewardRecords = NakamaRewardRecords{1, 1, true, false};
       auto* popup = Opened<Popup_DailyLoginReward>(game, *Account()->NakamaRewardRecords, false);
       // The button cannot be pressed at once, so opening counts as finished only when it can.
       EXPECT_TRUE(Until([=] { return popup->claimButtonInteractable.value(); }));
       return popup;
     },
     [](auto&, Popup* popup) { static_cast<Popup_DailyLoginReward*>(popup)->ClaimReward(); },
     [](auto& game) { return game.Player().claimed["login day"] > 0; }},
    {"LevelsChest", "v2/rpc/claim_nakama_reward",
     [](auto& game) {
       // One level's span of xp is meant to lift the player to level 2, whose chest is looked for
       // at the end. As it is written at the server, the profile and the claims are fetched before
       // the path opens.
       game.Player().xp = PlayerAccount::levelSpan;
       game.Await(Profile()->Refresh());
       game.KnowClaims();
       auto* path = Opened<Popup_Progression>(game);
       Pass(0.3);
       return path;
     },
     [](auto&, Popup* popup) { static_cast<Popup_Progression*>(popup)->ClaimButton(); },
     [](auto& game) { return game.Player().chests.contains(2); }},
};
