#include "model/Configuration.h"

#include <gtest/gtest.h>

#include "model/ClientState.h"
#include "model/MMRData.h"

TEST(Configuration, NamesTheStoresInItsOwnWay) {
  const std::pair<Market, const char*> keys[] = {
      {Market::Bazaar, "bazzar"},     {Market::Myket, "myket"},     {Market::Hillapay, "pgb"},
      {Market::PGB, "pgb"},           {Market::Website, "website"}, {Market::Googleplay, "googleplay"},
      {Market::ZarinPal, "zarinpal"}, {Market::iOS, "ios"},
  };
  for (const auto& [market, key] : keys) EXPECT_EQ(MarketToKey(market), key);
}

TEST(MarketRedirectionLinks, EveryStoreHasALink) {
  auto links = FromJsonText<RedirectionLinksConfig>(
                   R"({"referal":{"bazaar":"b","myket":"m","website":"w","pgb":"p"},"others":{}})")
                   .referal;
  const std::pair<Market, const char*> expected[] = {
      {Market::Bazaar, "b"}, {Market::Myket, "m"},      {Market::Hillapay, "p"}, {Market::ZarinPal, "p"},
      {Market::PGB, "p"},    {Market::Googleplay, "w"}, {Market::Website, "w"},  {Market::iOS, "w"},
  };
  for (const auto& [market, link] : expected)
    EXPECT_EQ(links.GetLink(market), link) << EnumName(market).toStdString();
  links.googleplay = "g";
  EXPECT_EQ(links.GetLink(Market::Googleplay), "g");
}

class UpdateNotice : public testing::Test {
 protected:
  UpdateData Decide(Market market, const char* rules) {
    return FromJsonText<UpdateConfig>(QStringLiteral(R"({"bazaar_url":"b","zarinpal_url":"z",)"
                                                     R"("general_url":"g","updates":[%1]})")
                                          .arg(rules))
        .Decide(market, 50);
  }
};

TEST_F(UpdateNotice, TheStrictestRuleWinsAndTheLastOneSpeaks) {
  const UpdateData update = Decide(Market::Bazaar, R"(
      {"version":100,"type":"FORCE","description":"d1","changes":"c1","markets":["bazzar"]},
      {"version":50,"type":"notice","description":"d2","changes":"c2","markets":["myket"," BAZZAR "]},
      {"version":49,"type":"force","description":"old","markets":["bazzar"]},
      {"version":99,"type":"force","description":"other store","markets":["bazaar"]})");
  EXPECT_EQ(update.action, UpdateAction::Force);
  EXPECT_EQ(update.url, "b");
  EXPECT_EQ(update.descriptionText, "d2");
  EXPECT_EQ(update.changesText, "c2");
}

TEST_F(UpdateNotice, IsNoneWithoutARuleForTheStore) {
  const UpdateData update = Decide(Market::PGB, R"({"version":100,"type":"notice","markets":["myket"]})");
  EXPECT_EQ(update.action, UpdateAction::None);
  EXPECT_EQ(update.url, "z");
  EXPECT_EQ(update.descriptionText, "");
  EXPECT_EQ(Decide(Market::iOS, R"({"version":60,"type":"notice","markets":["ios"]})").url, "g");
}

TEST(RemoteAssetLocalizationData, ComesInTwoSpellings) {
  for (const char* text : {R"({"table_name":"General","key":"hi","en":"Hi","fa":"f","ar":"a"})",
                           R"({"TableName":"General","Key":"hi","En":"Hi","Fa":"f","Ar":"a"})"}) {
    const auto entry = FromJsonText<RemoteAssetLocalizationData>(text);
    EXPECT_EQ(entry.TableName + entry.Key + entry.En + entry.Fa + entry.Ar, "GeneralhiHifa") << text;
  }
}

TEST(MMRData, TiersThatTheServerLeavesOutKeepTheirShares) {
  const auto rules = FromJsonText<MMRData>(R"({"State":"ActiveWithAbTest","beginner_matches":3,)"
                                           R"("mmr_pool":{"Pro":[0.5,1]},"TierWinRates":{"1":0.2}})");
  EXPECT_EQ(rules.State, MMRState::ActiveWithAbTest);
  EXPECT_EQ(rules.BeginnerMatches, 3);
  EXPECT_EQ(rules.CancellationDelay, 10);
  EXPECT_EQ(rules.MMRPool.At(PlayerTier::Pro), QList<float>({0.5f, 1}));
  EXPECT_EQ(rules.MMRPool.At(PlayerTier::Newbie), QList<float>({1, -1, -1, -1}));
  EXPECT_FLOAT_EQ(rules.TierWinRates.At(PlayerTier::Weak), 0.2f);
  EXPECT_FLOAT_EQ(rules.TierWinRates.At(PlayerTier::Intermediate), 0.4f);
  EXPECT_EQ(EnumName(MatchDifficulty::NOTHING), "NOTHING");
}

TEST(ClientState, TellsTheHomeRegionByAnyNameOfTheTimeZone) {
  const QStringList words{"abcd", "efghij"};
  for (const QStringList& names :
       {QStringList{"Asia/Efghij", "", ""}, QStringList{"", "ABCD Standard Time", ""},
        QStringList{"Other", "Other", "(UTC+03:30) Somewhere"}, QStringList{"+0330", "", ""}})
    EXPECT_TRUE(ClientState::IsEsmeshoNabar(names, words)) << qPrintable(names.join(' '));
  EXPECT_FALSE(ClientState::IsEsmeshoNabar({"Europe/Paris", "CET", "(UTC+01:00) Paris"}, words));
}
