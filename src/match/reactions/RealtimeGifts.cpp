#include "match/reactions/RealtimeGifts.h"

#include "match/reactions/DataContainer.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "services/assets/AssetLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double flying = 1;
constexpr double hitSound = 0.5;  // it strikes as long after its beginning: on arrival
constexpr int hitMoments = 4;     // pictures of what a gift does

struct RealtimeGiftsAnimationData {
  RealtimeGiftType liveReactionEnum;
  bool spins;
  double giftAnim;  // seconds that it takes at the receiver
};
constexpr RealtimeGiftsAnimationData realtimeGiftsAnimationDatas[] = {
    {RealtimeGiftType::Bomb, true, 1},     {RealtimeGiftType::Egg, true, 1.4},
    {RealtimeGiftType::Flower, true, 1.2}, {RealtimeGiftType::Heart, false, 1.2},
    {RealtimeGiftType::Punch, false, 1},   {RealtimeGiftType::Tomato, true, 1.4},
};

// In what the header counts: the currency of a bomb.
std::optional<CurrencyType> HeaderCurrency() {
  const Cost* cost = Configuration()->realtimeGiftCosts.Find(RealtimeGiftType::Bomb);
  if (!cost) return std::nullopt;
  return UtilityService::GetPrimaryCostToUse(*cost).bundleCostType;
}

}  // namespace

void RealtimeGifts::Setup() {
  for (const auto& data : realtimeGiftsAnimationDatas) gifts.Append(new Gift(data.liveReactionEnum));
  const auto currency = HeaderCurrency();
  if (!currency) return;
  UpdateCurrency();
  coinOrGemImage = ServiceLocator::Find<AssetLoader>()->GetRewardTypeSprite(*currency);
  header = true;
}

void RealtimeGifts::UpdateCurrency() {
  if (const auto currency = HeaderCurrency())
    coinOrGemText = UtilityService::GetNumericDisplayAmountFromRaw(
        QString::number(Account()->wallet->GetCurrency(*currency)));
}

void RealtimeGifts::OnRealTimeGift(BoardPlayerPlaceId sender, BoardPlayerPlaceId receiver,
                                   RealtimeGiftType type, std::function<void(RealtimeGiftType)> doneAction) {
  const auto* data =
      std::find_if(std::begin(realtimeGiftsAnimationDatas), std::end(realtimeGiftsAnimationDatas),
                   [type](const auto& each) { return each.liveReactionEnum == type; });
  if (data == std::end(realtimeGiftsAnimationDatas))
    return GlobalLogger::LogError("liveReactionAnimData not found!");

  auto* flight = new GiftFlight;
  flight->sender = int(sender);
  flight->receiver = int(receiver);
  flight->icon = DataContainer::GetGiftIcon(type);
  flight->spins = data->spins;
  QList<QUrl> moments;
  for (int i = 1; i <= hitMoments; ++i)
    moments.append(DataContainer::GetGiftIcon(type, QStringLiteral("_hit_%1").arg(i)));
  flight->hitPictures = moments;
  flights.Append(flight);

  GameClock& clock = Clock();
  clock.Delay(flight, hitSound, [type] { AudioManager::Instance().PlayRealtimeGiftHit(type); });
  const auto landed = [this, flight, type, doneAction = std::move(doneAction)] {
    flights.Remove(flight);
    if (doneAction) doneAction(type);
  };
  clock.Tween(
      flight, flying, QEasingCurve::Linear, [flight](double progress) { flight->way = progress; },
      [flight, seconds = data->giftAnim, landed] {
        Clock().Tween(
            flight, seconds, QEasingCurve::Linear, [flight](double progress) { flight->hit = progress; },
            landed);
      });
}
