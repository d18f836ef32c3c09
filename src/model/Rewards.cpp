#include "model/Rewards.h"

#include "platform/GlobalLogger.h"

static CurrencyType CurrencyNamed(const QString& name) {
  for (int type = int(CurrencyType::None); type <= int(CurrencyType::GroupMatchbooster); ++type)
    if (EnumName(CurrencyType(type)).compare(name, Qt::CaseInsensitive) == 0) return CurrencyType(type);
  GlobalLogger::Log("rewardType was not correct it is set to None!!");
  return CurrencyType::None;
}

RollingOfferPackData::RollingOfferPackData(const JsonNode& node)
    : purchasable(node["purchasable"].ToBool()), packId(node["packId"].ToText()) {
  const JsonNode list = node["rewardsList"];  // an array, or a text that holds one
  const JsonNode rewardsList = list.IsArray() ? list : JsonNode::ParseJsonString(list.ToText());
  for (const JsonNode& reward : rewardsList.Items())
    rewards.append({CurrencyNamed(reward["rewardType"].ToText()), reward["amount"].ToInt()});
}
