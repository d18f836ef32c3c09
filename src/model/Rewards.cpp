#include "model/Rewards.h"

#include "platform/GlobalLogger.h"

static CurrencyType CurrencyNamed(const QString& name) {
  if (const auto named = EnumFromName<CurrencyType>(name, Qt::CaseInsensitive)) return *named;
  bool isNumber = false;
  const auto numbered = CurrencyType(name.toInt(&isNumber));
  if (isNumber && !EnumName(numbered).isEmpty()) return numbered;
  GlobalLogger::Log("rewardType was not correct it is set to None!!");
  return CurrencyType::None;
}

RollingOfferPackData::RollingOfferPackData(const JsonNode& node)
    : purchasable(node["purchasable"].ToBool()), packId(node["packId"].ToText()) {
  for (const JsonNode& reward : FromJson<QList<JsonNode>>(node["rewardsList"].Unwrapped()))
    rewards.append({CurrencyNamed(reward["rewardType"].ToText()), reward["amount"].ToInt()});
}
