/*
 * Reads the prices of creating and renaming a clan and offers the POST request that charges for
 * one of them. GroupCost only picks the path of that request; the amount is not sent along.
 */
#pragma once

#include "backend/ServerRequest.h"
#include "backend/requests/Reading.h"
#include "model/Configuration.h"

// What it costs to create a clan and to rename it.
struct GetSocialConfigurationResponse : IData {
  explicit GetSocialConfigurationResponse(const JsonNode& node)
      : createCost(CostIn(node["clan_creation_cost"])),
        changeNameCost(CostIn(node["clan_change_name_cost"])) {}

  BundleCost createCost, changeNameCost;

 private:
  // A name containing "Coin" means coins and every other name means gems, so "GoldCoin" with an
  // amount of 500 gives {Coin, 500}.
  static BundleCost CostIn(const JsonNode& cost) {
    const bool coins = cost["currency"]["name"].ToText().contains("Coin");
    return {coins ? CurrencyType::Coin : CurrencyType::Gem, cost["amount"].ToInt()};
  }
};

struct GetSocialConfigurationRequest : RequestFor<GetSocialConfigurationResponse> {
  GetSocialConfigurationRequest() : RequestFor(RequestMethod::GET, "api/social/configuration/", true) {
    // ReadChangeDates in Configuration.cpp stores a date under this same text, so change both
    // together.
    CacheDataKey = "social_config_timestamp";
  }
};

// Charges one of them.
struct GroupCostRequest : RequestFor<EmptyResponse> {
  explicit GroupCostRequest(GroupCost cost)
      : RequestFor(RequestMethod::POST,
                   cost == GroupCost::Create ? "api/player/create_clan/" : "api/player/change_clan_name/",
                   true) {}
};
