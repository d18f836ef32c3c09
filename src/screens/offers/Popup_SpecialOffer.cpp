#include "screens/offers/Popup_SpecialOffer.h"

#include "backend/data/DependencyHandler.h"
#include "frame/purchases/Gifts.h"
#include "frame/purchases/Purchases.h"
#include "model/GameConfigurationManager.h"
#include "model/Owed.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"
#include "realtime/AccountStorage.h"
#include "screens/home/OwedThings.h"
#include "screens/home/buttons/SpecialOfferButton.h"
#include "services/audio/AudioManager.h"
#include "services/texts/Amounts.h"
#include "services/texts/UtilityService.h"

void Popup_SpecialOffer::Setup(SpecialOfferButton* specialOfferButton) {
  button = specialOfferButton;
  Appear();
  mSpecialOfferData = Configuration()->SpecialOfferTimeBased.value_or(SpecialOfferData());
  InitPopupUI();
  InitOfferContent();
}

static QUrl Scene(const char* name, int number) {
  return QUrl(QStringLiteral("qrc:/assets/pictures/scenes/%1_%2.svg").arg(name).arg(number + 1));
}

void Popup_SpecialOffer::InitPopupUI() {
  const SpecialOfferData& offer = mSpecialOfferData;
  titleText = LudoExtension::ToFixFarsi(offer.title);
  descriptionText = offer.description;
  backgroundImage = Scene("offer_background", int(offer.backgroundType));
  if (offer.badgeType != SpecialOfferBadgeType::None) {
    badgeImage = Scene("offer_badge", int(offer.badgeType));
    discountText = AmountText(offer.discountPercent) + " % " + Texts()->GetGeneralLocalizedString("discount");
  }
  buyPriceText = Purchases::TomanText(offer.realMoneyPrice);
  Launch("an offer's countdown", CountDown());
}

// The server's clock decides, here as for the button.
QCoro::Task<> Popup_SpecialOffer::CountDown() {
  const QPointer self(this);
  const QDateTime now = co_await ServiceLocator::Find<AccountStorage>()->GetServerTime();
  if (self) countdown.Last(double(now.secsTo(mSpecialOfferData.expireDateTime)), [this] { Close(); });
}

// Points of the tournament stand apart, where they are worth telling of.
void Popup_SpecialOffer::InitOfferContent() {
  constexpr int leastPoints = 2;
  for (const auto& [name, package] : mSpecialOfferData.packageDatas) {
    const BundleReward& reward = package.basicReward->bundleReward;
    if (reward.bundleRewardType != CurrencyType::CRC) {
      auto* item = new SpecialOfferItemPresenter;
      item->Setup(package);
      items.Append(item);
    } else if (Configuration()->TournamentRuns() && reward.amount >= leastPoints) {
      crcAmountText = QString::number(reward.amount);
    }
  }
  SetGridLayoutGroupProperties(items.size());
}

void Popup_SpecialOffer::SetGridLayoutGroupProperties(int itemCount) {
  struct Grid {
    int columns;
    double scale;
  };
  static constexpr Grid grids[] = {{1, 1},    {1, 1.4},  {2, 1.2}, {3, 0.85}, {2, 0.85},
                                   {3, 0.85}, {3, 0.85}, {4, 0.7}, {4, 0.7},  {4, 0.55}};
  const Grid& grid = grids[std::min(itemCount, int(std::size(grids)) - 1)];
  columns = grid.columns;
  itemScale = grid.scale;
}

void Popup_SpecialOffer::BuyButton() {
  if (loading) return;
  AudioManager::Instance().Play("BUTTON");
  Launch("buying the special offer", Buy());
}

static QList<BasicReward> RewardsOf(const SpecialOfferData& offer) {
  QList<BasicReward> rewards;
  for (const auto& [name, package] : offer.packageDatas) {
    const CurrencyType type = package.basicReward->bundleReward.bundleRewardType;
    if (type != CurrencyType::CRC) rewards += *package.basicReward;
  }
  return rewards;
}

// Whoever has paid gets all of it, though the offer may end and its popup close meanwhile.
QCoro::Task<> Popup_SpecialOffer::Buy() {
  const QPointer self(this);
  const QPointer caller(button);
  const SpecialOfferData offer = mSpecialOfferData;
  if (IsBought(offer)) co_return Close();  // from a popup before this one
  const Load load = purchase.Begin();
  const auto purchases = ServiceLocator::Find<Purchases>();
  const QList<BasicReward> rewards = RewardsOf(offer);
  const bool isGranted = co_await purchases->Buy(offer.bundleData.sku, rewards);
  if (!isGranted) co_return;
  Owed::Remember(Settings::SpecialOfferPaidBy(offer.shopPackageName));
  Launch("the special offer's claim", SettleOwed());
  if (caller) caller->ReSetupButton();
  if (self) Close();
  co_await DependencyHandler::NotifyBoosterClaimed(rewards);
  Gifts::Open(rewards);
}
