#include "services/texts/LudoExtension.h"

#include "platform/OrderedMap.h"
#include "services/texts/DrawnText.h"
#include "services/texts/Localization.h"

namespace {

struct Place {
  const char* table;
  const char* key;
};

template <class Value>
QString NameOf(const OrderedMap<Value, Place>& places, Value value) {
  const Place* place = places.Find(value);
  return place ? Localization::Instance().Find(place->table, place->key) : QStringLiteral("");
}

}  // namespace

bool LudoExtension::CheckPerserveNumber() {
  return Localization::Instance().IsEnglish();
}

QString LudoExtension::ToFixFarsi(const QString& text) {
  return CheckPerserveNumber() ? text : DrawnText::WithPersianDigits(text);
}

QString LudoExtension::InDrawingOrder(QStringList parts, const QString& separator) {
  if (!Localization::Instance().IsEnglish()) std::reverse(parts.begin(), parts.end());
  return parts.join(separator);
}

QString LudoExtension::Countdown(qint64 seconds, int fields) {
  const qint64 parts[] = {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
  QStringList texts;
  for (int i = 4 - fields; i < 4; ++i) texts.append(QString::number(parts[i]).rightJustified(2, u'0'));
  return ToFixFarsi(InDrawingOrder(texts, ":"));
}

// The places behind the first are cut, not rounded.
QString LudoExtension::ShortAmount(const QString& digits) {
  static constexpr const char* units[] = {"thousand", "million", "billion", "trillion"};
  if (digits.size() < 5) return ToFixFarsi(digits);
  const qsizetype groups = (digits.size() - 1) / 3;  // that are cut off
  const double lead = digits.chopped(3 * groups - 1).toDouble() / 10;
  const QString unit = groups <= 4 ? NounBeside(lead, {"Commen", units[groups - 1]}) : QString();
  return AmountText(lead) + " " + unit;
}

// Prices are always written from the right, whatever the language.
QString LudoExtension::TomanPrice(qint64 price) {
  QString digits = price == 0 ? QString() : QString::number(price);
  QStringList groups;
  for (; !digits.isEmpty(); digits.chop(3)) groups.append(digits.right(3));
  return groups.join(u',') + " " + "تومان";
}

Noun LudoExtension::BundleRewardTypeToFarsiName(CurrencyType type) {
  static const OrderedMap<CurrencyType, Noun> nouns{
      {CurrencyType::Coin, {"Currency", "coin"}},
      {CurrencyType::Gem, {"Currency", "gem"}},
      {CurrencyType::CRC, {"Currency", "cash_prize_points"}},
      {CurrencyType::XP, {"Currency", "xp"}},
      {CurrencyType::SPP, {"General", "free_banner"}},
      {CurrencyType::TokenLuckywheel, {"Currency", "lucky_wheel_token"}},
      {CurrencyType::TokenReroll, {"Currency", "dice_token_again"}},
      {CurrencyType::TokenTomato, {"Currency", "tomato_token"}},
      {CurrencyType::TokenBoxerHit, {"Currency", "punch_token"}},
      {CurrencyType::TokenHeart, {"Currency", "heart_token"}},
      {CurrencyType::TokenFlower, {"Currency", "flower_token"}},
      {CurrencyType::TokenEgg, {"Currency", "egg_token"}},
      {CurrencyType::TokenBomb, {"Currency", "bomb_token"}},
      {CurrencyType::PurchaseableBooster, {"General", "time_booster"}},
  };
  return nouns.Get(type);
}

QString LudoExtension::ToStringFarsi(GroupMemberStatus status) {
  static const OrderedMap<GroupMemberStatus, Place> places{
      {GroupMemberStatus::SuperAdmin, {"General", "leader"}},
      {GroupMemberStatus::Admin, {"General", "assistant"}},
      {GroupMemberStatus::Member, {"General", "member"}},
      {GroupMemberStatus::JoinRequest, {"General", "request"}},
  };
  return NameOf(places, status);
}

QString LudoExtension::GetRarityName(Rarity rarity) {
  static const OrderedMap<Rarity, Place> places{
      {Rarity::Standard, {"Commen", "normal"}},
      {Rarity::Rare, {"Commen", "rare"}},
      {Rarity::Epic, {"Commen", "epic"}},
      {Rarity::Legendary, {"Commen", "legendary"}},
  };
  return NameOf(places, rarity);
}

qint64 LudoExtension::TrimmedElapsedMilliseconds(const QElapsedTimer& watch) {
  return watch.elapsed() / 100 * 100;
}
