/*
 * Checks how players, friends' presence, clans, cosmetics and rewards turn into texts and picture
 * addresses. The fixture fills a fresh service registry for each test, and the looks read the
 * player's account and the game configuration through it. A test therefore steers them by writing
 * to the shared account and configuration objects or to the static client flag. Pictures are
 * compared by bare file name, so folders and extensions may change without breaking a test.
 */
#include <gtest/gtest.h>

#include "frame/look/ClanLook.h"
#include "frame/look/CosmeticKinds.h"
#include "frame/look/ItemLook.h"
#include "frame/look/PlayerView.h"
#include "frame/look/PresenceLook.h"
#include "model/ClientState.h"
#include "model/FriendStatus.h"
#include "realtime/client/Records.h"
#include "services/assets/CosmeticLoader.h"
#include "services/texts/UtilityService.h"

class Look : public testing::Test {
 protected:
  Look() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    // Members are initialised before the constructor's body runs, so configuration and account
    // already exist here although they are declared further down. The tests keep these same
    // pointers, which is how a later write reaches the registered services.
    const std::shared_ptr<IService> services[] = {
        configuration, account, std::make_shared<UtilityService>(QStringList()),
        std::make_shared<AssetLoader>(), std::make_shared<CosmeticLoader>()};
    for (const auto& service : services) ServiceLocator::Register(service);
    // The player's own face. The frame test expects it back as avatar_7.
    account->userModel->currentAvatar = 7;
    Localization::Instance().language = "en";
  }
  // The language and the flag are global to the process, and tests below switch the flag off
  // without putting it back. Without this reset the next test would start from their leftovers.
  ~Look() override {
    ServiceLocator::Clear();
    ClientState::isVarezoduNabar = true;
    Localization::Instance().language = "fa";
  }

  const std::shared_ptr<GameConfigurationManager> configuration =
      std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>());
  const std::shared_ptr<AccountManager> account = std::make_shared<AccountManager>();
};

// Cuts the name at its first dot, so "avatar_3.png" gives "avatar_3" and an empty address gives an
// empty string.
static QString File(const QUrl& picture) {
  return picture.fileName().section('.', 0, 0);
}

TEST_F(Look, APlayerShowsHisFaceHisFrameAndTheStarOfHisLevel) {
  PlayerView view;
  view.ShowPlayer(
      {.velmoraNumericId = "42", .profileName = "Sara", .level = 16, .currentAvatar = 3, .currentFrame = 2});
  EXPECT_EQ(view.nameText.value(), "Sara");
  EXPECT_EQ(File(view.avatarImage), "avatar_3");
  EXPECT_EQ(File(view.frameImage), "frame_2");
  EXPECT_EQ(File(view.levelStar), "Star_2");
  EXPECT_EQ(view.velmoraNumericId, "42");
}

TEST_F(Look, FriendsWhoDontPlayOnlineAreFree) {
  const std::pair<FriendStatus, const char*> cases[] = {{FriendStatus::Menu, "Menu_UI_Icon"},
                                                        {FriendStatus::Matchmaking, "Menu_UI_Icon"},
                                                        {FriendStatus::OfflineMatch, "Menu_UI_Icon"},
                                                        {FriendStatus::OnlineMatch, "OnlineMatch_UI_Icon"},
                                                        {FriendStatus::Offline, "Offline_UI_Icon"}};
  // Three of the statuses share an icon, so the text is what tells them apart. A set drops
  // duplicates: five entries left from five cases means that no two texts are equal.
  QSet<QString> texts;
  for (const auto& [status, icon] : cases) {
    const PresenceLook look(status);
    EXPECT_EQ(File(look.icon), icon);
    texts += look.text;
  }
  EXPECT_EQ(texts.size(), 5);
  EXPECT_FALSE(texts.contains(""));
}

TEST_F(Look, ABrokenFieldOfAClanIsNotItsNumberZero) {
  RealtimeGroup clan;
  // An address and a language code are not numbers. The avatar then falls back to 1 and the place
  // to 0, while a real "0" below must still give avatar 0.
  clan.AvatarUrl = "https://example.com/0";
  clan.LangTag = "en";
  EXPECT_EQ(ClanLook::AvatarIndex(clan), 1);
  EXPECT_EQ(ClanLook::LocationIndex(clan), 0);
  clan.AvatarUrl = "0";
  clan.LangTag = "4";
  clan.Metadata = R"({"max_elders":2,"current_level_threshold":0,"next_level_threshold":1,)"
                  R"("group_level_info":{"level":6,"xp":0}})";
  EXPECT_EQ(ClanLook::AvatarIndex(clan), 0);
  const ClanLook look(clan);
  EXPECT_EQ(look.level, "6");
  EXPECT_EQ(look.place, "Isfahan");
  // The same clan, with its valid place number 4, loses its place name once the flag is off.
  ClientState::isVarezoduNabar = false;
  EXPECT_EQ(ClanLook(clan).place, "");
  EXPECT_EQ(File(ClanLook().emblem), "Clan_Null_Icon");
}

TEST_F(Look, EachKindOfCosmeticKnowsItsOwn) {
  User& user = *account->userModel;
  // Dice 0 is owned but not worn, dice 5 is both, so the checks keep owning and wearing apart.
  user.dices = {0, 5};
  user.currentDice = 5;
  user.stickers = {2};
  const CosmeticKindOf* dice = KindOf(PackageType::Dice);
  EXPECT_TRUE(dice->IsOwned(5) && dice->IsEquipped(5));
  EXPECT_FALSE(dice->IsEquipped(0));
  EXPECT_FALSE(KindOf(CurrencyType::Sticker)->IsEquipped(2));  // nobody wears them
  // A dice on this list is shown while the flag is on and hidden when it is off, although the
  // player owns and wears it.
  configuration->CosmeticData.quendaFilteredDiceIndexes = {5};
  EXPECT_TRUE(dice->IsShown(5));
  ClientState::isVarezoduNabar = false;
  EXPECT_FALSE(dice->IsShown(5));
  EXPECT_EQ(KindOf(CurrencyType::None), nullptr);  // though banners are no reward
  EXPECT_EQ(KindOf(PackageType::SpecialOffer), nullptr);
}

TEST_F(Look, ThingsShowOnlyWhatTheyAreMadeOf) {
  // One item is reused for all the cases, so each call must also clear what the call before it
  // filled in. The expectations of emptiness check exactly that.
  ItemLook item;
  item.ShowCosmetic(PackageType::Piece, 3);
  EXPECT_EQ(item.pieces.value().size(), 4);
  EXPECT_TRUE(item.picture.value().isEmpty());

  item.ShowCosmetic(PackageType::Frame, 2);  // round the player's own face
  EXPECT_EQ(File(item.frame), "frame_2");
  // Only the frame's index was given. The face inside it comes from the account, where the fixture
  // set 7.
  EXPECT_EQ(File(item.avatar), "avatar_7");
  EXPECT_TRUE(item.pieces.value().isEmpty());

  // The sticker's index 2 goes into the file name as it is, and the 4 comes out as 05, counted
  // from one and padded to two digits.
  item.ShowReward({{CurrencyType::Sticker, 1}, 2, 4});
  EXPECT_EQ(File(item.picture), "sticker_2_05");
  EXPECT_TRUE(item.itemName.value().startsWith(KindOf(PackageType::Sticker)->Word() + " "));

  item.ShowReward({{CurrencyType::TokenReroll, 3}});
  EXPECT_EQ(File(item.picture), "TokenReroll");
  item.ShowReward({{CurrencyType::XP, 3}});
  // XP has no picture and no name, so the picture of the token shown just before must be gone.
  EXPECT_TRUE(item.picture.value().isEmpty());
  EXPECT_EQ(item.itemName.value(), "");
}
