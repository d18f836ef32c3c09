/*
 * Sets up the services for the sprite and cosmetics tests, with a catalogue that records lookups
 * and can be told to fail. Build fills an emptied ServiceLocator with a new configuration and
 * BIManager but registers the same two loaders again, so what they remember survives it.
 */
#pragma once

#include <gmock/gmock.h>

#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/AnalyticsFile.h"
#include "services/analytics/BIManager.h"
#include "services/assets/CosmeticLoader.h"

// Notes what is asked for, and fails as often as a test wants.
class FaultyCatalogue : public AssetCatalogue {
 public:
  QUrl Sprite(const QString& key) const override {
    asked.append(key);
    return AssetCatalogue::Sprite(key);
  }
  JsonNode Record(const QString& key) const override {
    asked.append(key);
    // The key was noted first, so with failures at 2 the first two records are empty and the third
    // is real. Sprite keys count too, and clearing the list starts the count anew.
    return asked.size() > failures ? AssetCatalogue::Record(key) : JsonNode();
  }

  mutable QStringList asked;
  int failures = 0;
};

class CosmeticFixture : public testing::Test {
 protected:
  CosmeticFixture() { Build(ProductionEnvironment::DomesticProduction); }
  // The region flag is static, so a test that changed it would otherwise affect the next one.
  ~CosmeticFixture() override { ClientState::isVarezoduNabar = true; }

  void Build(ProductionEnvironment environment) {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    const auto build = std::make_shared<GameConfig>();
    build->productionEnvironment = environment;
    configuration = std::make_shared<GameConfigurationManager>(build);
    ServiceLocator::Register(configuration);
    ServiceLocator::Register(std::make_shared<BIManager>(Market::Bazaar, false, analytics));
    ServiceLocator::Register(assets);
    ServiceLocator::Register(cosmetics);
    // Comes last, so that nothing sent during the setup is counted as a report.
    analytics->sent.clear();
  }

  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();
  const std::shared_ptr<FaultyCatalogue> catalogue = std::make_shared<FaultyCatalogue>();
  // Must stay below the catalogue, which it receives here: members are built in the order of their
  // declaration.
  const std::shared_ptr<AssetLoader> assets = std::make_shared<AssetLoader>(catalogue);
  const std::shared_ptr<CosmeticLoader> cosmetics = std::make_shared<CosmeticLoader>();
  std::shared_ptr<GameConfigurationManager> configuration;
};
