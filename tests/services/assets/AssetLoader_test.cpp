/*
 * Checks which catalogue keys the sprite loader asks for, and when it asks again. The catalogue of
 * the shared fixture notes each key, so the length of its asked list tells a remembered sprite
 * from a fresh lookup. Besides that memory, the tests cover how build, language and region choose
 * the key, and sweep through the named values of several enums to find one without a picture.
 */
#include "frame/ClientCoordinator.h"
#include "model/Boosters.h"
#include "platform/EnumName.h"
#include "tests/services/assets/CosmeticFixture.h"

using testing::ElementsAre;

class Sprites : public CosmeticFixture {};

TEST_F(Sprites, AreLookedUpOnceUntilAMatchEnds) {
  const QUrl coin = assets->GetCoin();
  EXPECT_FALSE(coin.isEmpty());
  EXPECT_EQ(assets->GetSprite("Coin"), coin);
  EXPECT_EQ(catalogue->asked.size(), 1);
  // Closing the match panel empties the loader's memory, so the same coin costs a second lookup.
  assets->OnPanelLudoGame_Close();
  EXPECT_EQ(assets->GetCoin(), coin);
  EXPECT_EQ(catalogue->asked.size(), 2);

  EXPECT_TRUE(assets->GetSprite("Doubloon").isEmpty());
  EXPECT_TRUE(assets->GetSprite("Doubloon").isEmpty());
  // A sprite that was not found is not remembered: both requests for it reach the catalogue and
  // raise the count from 2 to 4.
  EXPECT_EQ(catalogue->asked.size(), 4);
}

TEST_F(Sprites, FollowBuildLanguageAndRegion) {
  // The two keys are chosen separately. A Stage build with language 0 in the home region asks for
  // icon_quenda but for Arena_3_domestic; with language 1 abroad, arena 3 goes by a name of its
  // own, Arena_London_UI_Icon.
  const struct {
    ProductionEnvironment environment;
    int language;
    bool homeRegion;
    QStringList keys;
  } cases[] = {
      {ProductionEnvironment::ForeignProduction, 0, false, {"icon_foreign", "Arena_3_foreign"}},
      {ProductionEnvironment::Stage, 0, true, {"icon_quenda", "Arena_3_domestic"}},
      {ProductionEnvironment::Stage, 1, false, {"icon_foreign", "Arena_London_UI_Icon"}},
      {ProductionEnvironment::DomesticProduction, 2, true, {"icon_domestic", "Arena_3_domestic"}},
  };
  for (const auto& [environment, language, homeRegion, keys] : cases) {
    Build(environment);
    configuration->SetSelectedLanguage(language);
    ClientState::isVarezoduNabar = homeRegion;
    // Build registers the same loader again, with all it remembers; a sprite from an earlier case
    // would be answered without a lookup and be missing from the list.
    assets->UnLoadSprites();
    catalogue->asked.clear();
    assets->GetLocalizedSprite("icon");
    assets->GetArenaSprite_UiIcon(3);
    EXPECT_EQ(catalogue->asked, keys);
  }
}

TEST_F(Sprites, AreThereForAllThatTheGameNames) {
  QList<QUrl> sprites{assets->GetCRC(),
                      assets->GetSPP(),
                      assets->GetClanNullIcon(),
                      assets->GetClanXpBadgeBlue(),
                      assets->GetAssistIncreaseIcon(),
                      assets->GetMembersIncreaseIcon(),
                      assets->GetDonationIncreaseIcon(),
                      assets->GetNormalDonationRequestButton(),
                      assets->GetOrangeDonationRequestButton(),
                      assets->GetGrayDonationRequestButton(),
                      assets->GetArenaSprite_UiIcon(7),
                      assets->GetBoosterSprite(BoosterType::None, 3),
                      assets->GetBoosterSprite(BoosterType::GroupMatch, 3),
                      assets->GetBoosterSprite(BoosterType::Purchasable, 3)};
  // Tries the numbers from -1 to 63 and skips those for which EnumName has no name, so gaps do no
  // harm and a value added within that range is tested without a change here.
  const auto add = [&]<class Enum>(QUrl (AssetLoader::*get)(Enum)) {
    for (int value = -1; value < 64; ++value)
      if (!EnumName(Enum(value)).isEmpty()) sprites.append((*assets.*get)(Enum(value)));
  };
  add(&AssetLoader::GetRewardTypeSprite);
  add(&AssetLoader::GetShopIconSprite);
  add(&AssetLoader::GetStarBadgeSprite);
  add(&AssetLoader::GetFriendStatusSprite_UiIcon);
  add(&AssetLoader::GetBoosterBackSprite);
  add(&AssetLoader::GetBoosterCardSprite);
  // The message is put together only if the check fails, so indexOf does find a position then.
  // That position names the right key as long as each getter asks the catalogue exactly once.
  EXPECT_FALSE(sprites.contains(QUrl())) << catalogue->asked[sprites.indexOf(QUrl())].toStdString();
}
