/*
 * Reads the server's lucky wheel answers. The list of wheels brings ids, prizes and prices, while
 * the state answer brings only times, which are written into the wheels already stored in the
 * configuration. So the state has an effect only once those wheels are there. A spin yields just
 * the id of the package that was won.
 */
#include "backend/requests/LuckyWheels.h"

#include "backend/requests/Reading.h"
#include "model/GameConfigurationManager.h"
#include "platform/GlobalLogger.h"

static OrderedMap<int, BundleReward> ReadPrizes(const JsonNode& packages) {
  OrderedMap<int, BundleReward> prizes;
  for (const JsonNode& package : Reading::List(packages)) {
    const int id = package["id"].ToInt();
    // A second package with this id would replace the first unnoticed, so the whole answer is
    // refused.
    if (prizes.Contains(id)) throw JsonError("a prize twice");
    const auto items = Reading::List(package["items"]);
    // The last item alone is the prize. A package without items keeps its place in the map, as
    // type None with amount -1.
    prizes[id] = items.isEmpty() ? BundleReward{CurrencyType::None, -1} : Reading::Reward(items.last());
  }
  return prizes;
}

GetAllLuckyWheelsRequest::GetAllLuckyWheelsRequest()
    : RequestFor(RequestMethod::GET, "api/lucky_wheel/", true) {
  CacheDataKey = "lucky_wheel_timestamp";
}

GetAllLuckyWheelsResponse::GetAllLuckyWheelsResponse(const JsonNode& node) {
  for (const JsonNode& entry : Reading::List(node)) {
    const QString name = entry["name"].ToText();
    LuckyWheelData wheel;
    wheel.luckyWheelID = entry["id"].ToText();
    wheel.bundleRewardDictionary = ReadPrizes(entry["reward_packages"]);
    // An unknown name costs only this wheel; the others are still read.
    if (name != "PLW" && name != "FLW") {
      GlobalLogger::LogError("lucky wheel name is not valid");
      continue;
    }
    const auto type = name == "PLW" ? LuckyWheelType::Paid : LuckyWheelType::Free;
    if (type == LuckyWheelType::Paid) {
      // The cost must exist before prices are added to it. For a free wheel it stays unset.
      wheel.cost.emplace();
      Reading::AddPrice(*wheel.cost, entry["cost"]);
      Reading::AddPrice(*wheel.cost, entry["secondary_cost"]);
    }
    if (luckyWheelDataDictionary.Contains(type)) throw JsonError("two wheels of a kind");
    luckyWheelDataDictionary[type] = wheel;
  }
}

GetLuckyWheelStateResponse::GetLuckyWheelStateResponse(const JsonNode& node) {
  GlobalLogger::Log([&] { return "GetLuckyWheelStateResponse " + node.ToJsonPrettyPrintString(); });
  auto& wheels = Configuration()->luckyWheelDataDictionary;
  for (const JsonNode& entry : Reading::List(node)) {
    const QString id = entry["lucky_wheel"].ToText();
    const QDateTime next = Reading::Time(entry["next_spin_time"]);
    // The stored wheels are keyed by type, so the id has to be searched for. An id that fits none
    // changes nothing.
    for (auto& [type, wheel] : wheels)
      if (wheel.luckyWheelID == id) wheel.nextSpinTime = next;
  }
}

SpinLuckyWheelResponse::SpinLuckyWheelResponse(const JsonNode& node) {
  GlobalLogger::Log([&] { return "SpinLuckyWheelResponse" + node.ToJsonPrettyPrintString(); });
  const JsonNode reward = node["reward"];
  if (!Reading::IsEmpty(reward)) rewardPkgIndex = reward["id"].ToInt();
}
