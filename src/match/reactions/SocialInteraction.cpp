#include "match/reactions/SocialInteraction.h"

#include "backend/requests/Matches.h"
#include "backend/session/OwnProfile.h"
#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/MatchChannel.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

static void SendLiveReactions(const LiveReactionsData& reaction) {
  ServiceLocator::Find<MatchChannel>()->SendLiveReactions(reaction);
}

void SocialInteraction::Setup(PlayerGameID playerID) {
  const auto configuration = Configuration();
  Events()->WalletUpdated.Add(this, [this](const Wallet& wallet) { onUpdateWallet(wallet); });
  realtimeGifts.Setup();
  buttonSticker = configuration->StickerEnabled;
  if (buttonSticker)
    stickerPacksManager.Setup(SendLiveReactions, playerID, StickerPacksManagerType::Panel_LudoGame);
  buttonChatpack = configuration->ChatpackEnabled;
  if (buttonChatpack) chatPacks.Setup(SendLiveReactions, playerID);
}

void SocialInteraction::OpenPanel(PackPanel& panel) {
  AudioManager::Instance().Play("BUTTON");
  panel.Open();
}

// Gifts

void SocialInteraction::OpenRealtimeGifts(BoardPlayerPlaceId realTimeGiftPlace, GiftAction onChosen) {
  realtimeGifts.UpdateCurrency();
  realtimeGifts.place = int(realTimeGiftPlace);
  realtimeGifts.giftsGO = true;
  OnLiveReactionEnum = std::move(onChosen);
}

void SocialInteraction::CloseRealtimeGifts() {
  realtimeGifts.giftsGO = false;
  OnLiveReactionEnum = {};
}

bool SocialInteraction::ClosePickers() {
  const bool wasOpen = realtimeGifts.giftsGO || stickerPacksManager.IsOpen() || chatPacks.IsOpen();
  CloseRealtimeGifts();
  stickerPacksManager.Close();
  chatPacks.Close();
  return wasOpen;
}

// The gift is thrown at once; the wallet follows when the backend has charged it.
void SocialInteraction::SelectGifts(int enumValue) {
  AudioManager::Instance().Play("BUTTON");
  const auto type = RealtimeGiftType(enumValue);
  const Cost* cost = Configuration()->realtimeGiftCosts.Find(type);
  if (!cost || cost->bundleCosts.isEmpty()) return;  // nothing is free for want of a price
  const BundleCost price = UtilityService::GetCostToUse(*cost);
  const auto account = Account();
  if (account->wallet->GetCurrency(price.bundleCostType) < price.amount) return OfferCurrency(price);

  Charge(cost->id, price);
  Analytics()->GameAnalyticsDesign("Social_Interaction", "Realtime_Gift", EnumName(type),
                                   QString::number(account->userModel->level));
  Clock().NextFrame(this, [this] { CloseRealtimeGifts(); });
  if (OnLiveReactionEnum) OnLiveReactionEnum(type, toAll);
}

// The gift has been thrown by then, and whoever throws another pays for another. So nothing hangs on the
// answer but the wallet, of which the profile tells where it is lost.
void SocialInteraction::Charge(const QString& costId, const BundleCost& price) {
  const auto charged = [price, before = Profile()->Version()](const EmptyResponse&) {
    Analytics()->GameAnalyticsResource(false, price.bundleCostType, price.amount, "Realtime_Gift", true);
    if (Profile()->Version() != before)  // what was read meanwhile may hold the price already
      Profile()->Renew();
    else
      Profile()->Book(price.bundleCostType, -price.amount);
  };
  const auto unanswered = [](int) { Profile()->Renew(); };
  Send(std::make_shared<LiveReactionRequest>(costId), charged, unanswered);
}

void SocialInteraction::OfferCurrency(const BundleCost& price) {
  const bool isGem = price.bundleCostType == CurrencyType::Gem;
  if (!isGem && price.bundleCostType != CurrencyType::Coin) return;
  const ShopItemType type = isGem ? ShopItemType::Gem : ShopItemType::Coin;
  Coordinator().Flows().OpenDynamicShopOffer(
      type, UtilityService::GetBundleToPurchaseThisAmount(price.amount, type), [] {}, [] {});
}
