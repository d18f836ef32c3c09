/*
 * Checks that cosmetic items load with their names and pictures up to the configured limits, and
 * what is handed out when an index or its asset is not available. The catalogue's asked list shows
 * which records were tried, its failures count makes loading fail on purpose, and the analytics
 * list shows whether that was reported. Limits and filtered indexes sit in
 * configuration->CosmeticData, which some tests change before they ask.
 */
#include "services/texts/Localization.h"
#include "tests/services/assets/CosmeticFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

class Cosmetics : public CosmeticFixture {
 protected:
  // Goes straight to the asset loader, past the replacements that CosmeticLoader makes. An index
  // without an asset makes value() throw, which fails the test there.
  template <class Asset>
  Asset Get(int index) const {
    return assets->GetCosmeticAsset<Asset>(index).value();
  }
};

TEST_F(Cosmetics, AllHaveTheirNamesAndPictures) {
  // Brings the different kinds of asset into one shape, so that a single loop can check them all.
  struct Shown {
    QString nameKey;
    QList<QUrl> pictures;
  };
  const CosmeticDataAsset& limits = configuration->CosmeticData;
  const auto onePicture = [](const auto& asset) { return Shown{asset.nameKey, {asset.GetSprite()}}; };
  const struct {
    // Names the localization table for the name key; an empty one skips that check, as for the
    // group avatars.
    QString table;
    // Both ends are included, and some kinds start at 1 instead of 0.
    int first, limit;
    std::function<Shown(int)> load;
  } kinds[] = {
      {"Avatars", 0, limits.avatarCosmeticIndexLimit,
       [&](int i) { return onePicture(Get<AvatarCosmeticAsset>(i)); }},
      {"Banner", 1, limits.bannerCosmeticIndexLimit,
       [&](int i) { return onePicture(Get<BannerCosmeticAsset>(i)); }},
      {"Frame", 1, limits.frameCosmeticIndexLimit,
       [&](int i) { return onePicture(Get<FrameCosmeticAsset>(i)); }},
      {"", 0, limits.groupAvatarCosmeticIndexLimit,
       [&](int i) { return onePicture(Get<GroupAvatarAsset>(i)); }},
      {"GroupLocation", 0, limits.groupLocationCosmeticIndexLimit,
       [&](int i) {
         return Shown{Get<GroupLocationTagAsset>(i).nameKey, {}};
       }},
      {"Pieces", 0, limits.pieceCosmeticIndexLimit,
       [&](int i) {
         const auto pieces = Get<PieceCosmeticAsset>(i);
         return Shown{pieces.nameKey, pieces.GetSpriteList()};
       }},
      {"Boards", 1, limits.boardCosmeticIndexLimit,
       [&](int i) {
         const auto board = Get<BoardCosmeticAsset>(i);
         return Shown{
             board.nameKey,
             {board.GetGameBackgroundSprite(), board.GetBoardSprite(SideColorType::Red),
              board.GetBoardSprite(SideColorType::Green), board.GetBoardSprite(SideColorType::Yellow),
              board.GetBoardSprite(SideColorType::Blue)}};
       }},
      {"Dices", 0, limits.diceCosmeticIndexLimit,
       [&](int i) {
         const auto dice = Get<DiceCosmeticAsset>(i);
         return Shown{dice.nameKey, {dice.GetRender(), dice.GetTemplate()}};
       }},
      {"Sticker", 1, limits.stickerCosmeticIndexLimit,
       [&](int i) {
         const auto pack = Get<StickerCosmeticAsset>(i);
         // The icon and the stickers 1 and 10 stand for the whole pack.
         return Shown{
             pack.nameKey,
             {pack.stickerAssetIcon.GetSprite(), pack.GetStickerAsset(StickerNumber::Sticker_01)->GetSprite(),
              pack.GetStickerAsset(StickerNumber::Sticker_10)->GetSprite()}};
       }},
      {"ChatPack", 1, limits.chatCosmeticIndexLimit,
       [&](int i) {
         const auto pack = Get<ChatCosmeticAsset>(i);
         // Checked on the spot, because Shown has no room for texts.
         EXPECT_FALSE(pack.GetChatText(ChatNumber::Chat_14).isEmpty());
         return Shown{pack.nameKey, {}};
       }},
  };
  for (const auto& [table, first, limit, load] : kinds)
    for (int index = first; index <= limit; ++index) {
      // For a list that is still empty this asks for position -1, where value() gives an empty
      // text instead of failing.
      SCOPED_TRACE(catalogue->asked.value(catalogue->asked.size() - 1).toStdString());
      const Shown shown = load(index);
      EXPECT_TRUE(table.isEmpty() || !Localization::Instance().Find(table, shown.nameKey).isEmpty());
      // A URL such as qrc:/x becomes the resource path :/x, so the file itself must exist, not
      // just a URL for it.
      for (const QUrl& picture : shown.pictures) EXPECT_TRUE(QFile::exists(":" + picture.path()));
    }
}

TEST_F(Cosmetics, IndexesThatTheBuildLacksBecomeTheFirst) {
  // Takes dice 3 away from players outside the home region only: they get dice_1, the others still
  // dice_3.
  configuration->CosmeticData.quendaFilteredDiceIndexes = {3};
  // The replacement differs by kind. Pieces accept 8 but turn 0 and 9 into 1; avatars accept 0,
  // yet -1 leads to avatar_1; a group location of -1 becomes location_0.
  const struct {
    std::function<void()> ask;
    QString key, keyAbroad;
  } cases[] = {
      {[&] { cosmetics->GetPieceData(0); }, "piece_1", "piece_1"},
      {[&] { cosmetics->GetPieceData(9); }, "piece_1", "piece_1"},
      {[&] { cosmetics->GetPieceData(8); }, "piece_8", "piece_8"},
      {[&] { cosmetics->GetAvatarData(0); }, "avatar_0", "avatar_0"},
      {[&] { cosmetics->GetAvatarData(-1); }, "avatar_1", "avatar_1"},
      {[&] { cosmetics->GetGroupLocation(-1); }, "location_0", "location_0"},
      {[&] { cosmetics->GetGroupAvatar(99); }, "group_avatar_1", "group_avatar_1"},
      {[&] { cosmetics->GetDiceData(3); }, "dice_3", "dice_1"},
      {[&] { cosmetics->GetBoardData(3, {}); }, "board_3", "board_3"},
  };
  for (const auto& [ask, key, keyAbroad] : cases)
    for (const bool home : {true, false}) {
      ClientState::isVarezoduNabar = home;
      catalogue->asked.clear();
      ask();
      // Exactly one key may be asked for, so the index is replaced before the catalogue is tried
      // and not after a failed lookup. The suffix comes from the domestic build that the fixture
      // sets up.
      EXPECT_THAT(catalogue->asked, ElementsAre((home ? key : keyAbroad) + "_domestic"));
    }
}

TEST_F(Cosmetics, RandomClanAvatarsAreNeverTheLast) {
  // A limit of 3 leaves two different indexes to draw; limits of 1 and 0 both leave index 1 alone,
  // so a small limit still yields an avatar.
  for (const auto& [limit, most] : {std::pair(3, 2), {1, 1}, {0, 1}}) {
    configuration->CosmeticData.groupAvatarCosmeticIndexLimit = limit;
    QSet<int> drawn;
    // With two equally likely indexes, the chance that a hundred draws miss one of them is 1 in 2
    // to the power of 99.
    for (int i = 0; i < 100; ++i) drawn.insert(cosmetics->GetRandomGroupAvatar()->index);
    EXPECT_EQ(drawn.size(), most);
    EXPECT_TRUE(drawn.contains(1));
  }
}

// The first try, three more, and then the default, which is reported.
TEST_F(Cosmetics, AreAskedForAgainBeforeTheDefaultStandsIn) {
  // With 2 failures the third try delivers piece 5 and nothing is reported. With 4 the fifth
  // lookup delivers the default, with one report. With 5 the default fails as well: the callback
  // is not called, and there is still just one report.
  const struct {
    int failures;
    QStringList delivered;
    int asked, reports;
  } cases[] = {{2, {"piece_5_name"}, 3, 0}, {4, {"piece_1_name"}, 5, 1}, {5, {}, 5, 1}};
  for (const auto& [failures, delivered, asked, reports] : cases) {
    catalogue->asked.clear();
    catalogue->failures = failures;
    analytics->sent.clear();
    QStringList names;
    // Appends instead of assigning, so that a second delivery would show up too.
    cosmetics->GetPieceData(5, [&](const auto& pieces) { names.append(pieces.nameKey); });
    EXPECT_EQ(names, delivered);
    EXPECT_EQ(catalogue->asked.size(), asked);
    EXPECT_EQ(analytics->sent.size(), reports);
  }
  // Both lists still hold the last case. The default is the record under piece_0, although its
  // name key, as seen above, is piece_1_name.
  EXPECT_EQ(catalogue->asked.last(), "piece_0_domestic");
  EXPECT_TRUE(analytics->sent.last().startsWith("Design Investigate:Asset Loader:Piece:Index : 5"));
}

TEST_F(Cosmetics, WithoutTheirAssetGiveTheFirstOrNone) {
  // A single failure is enough here: sticker pack 3 is not tried again, and pack 1 takes its
  // place.
  catalogue->failures = 1;
  EXPECT_EQ(cosmetics->GetStickerData(3)->nameKey, "sticker_1_name");
  // Restarts the count, so the next record fails too; a chat pack has no replacement and comes
  // back empty.
  catalogue->asked.clear();
  EXPECT_FALSE(cosmetics->GetChatData(3));
}

TEST_F(Cosmetics, GiveNothingForWhatTheyDoNotHold) {
  EXPECT_TRUE(Get<BoardCosmeticAsset>(1).GetBoardSprite(SideColorType::None).isEmpty());
  EXPECT_TRUE(PieceCosmeticAsset().GetSprite(SideColorType::Red).isEmpty());
  // An empty set still lists four URLs, all of them empty, so the length does not depend on what
  // was loaded.
  EXPECT_EQ(PieceCosmeticAsset().GetSpriteList(), QList<QUrl>(4));
  EXPECT_TRUE(ChatCosmeticAsset().GetChatText(ChatNumber::Chat_01).isNull());
  EXPECT_FALSE(StickerCosmeticAsset().GetStickerAsset(StickerNumber::Sticker_01));
}
