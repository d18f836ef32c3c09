#include "frame/popups/Popup_SmoothMessage.h"
#include "model/GameConfigurationManager.h"
#include "screens/clan/settings/Popup_ChangeGroupName.h"
#include "screens/clan/settings/Popup_ChooseGroupAvatar.h"
#include "screens/clan/settings/Popup_ChooseGroupLocation.h"
#include "screens/clan/settings/Popup_ClanProgression.h"
#include "screens/clan/settings/Popup_CreateGroup.h"
#include "screens/clan/settings/Popup_EditGroup.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "screens/clan/settings/Popup_LeaveGroup.h"
#include "screens/clan/settings/Popup_SearchGroup.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static Screen* OpenFilledSearch() {
  auto* popup = Coordinator().OpenPopup<Popup_SearchGroup>(false);
  popup->Setup();
  auto* clan = new GroupSearchItem;
  clan->Setup(RealtimeGroup(), {});
  popup->search.groupSearchItems.Append(clan);
  return popup;
}

static Screen* OpenFilledCard() {
  auto* popup = Coordinator().OpenPopup<Popup_InspectGroup>(false);
  popup->Setup(RealtimeGroup(), false, 0);
  auto* member = new GroupMemberItemPresenter;
  member->Setup({}, 1, 5);
  popup->members.Append(member);
  for (auto* offered : {&popup->joinGroupButton, &popup->leaveGroupButton, &popup->pendingMark})
    *offered = true;
  return popup;
}

INSTANTIATE_TEST_SUITE_P(
    Clans, ScreensTest,
    testing::Values(Opening{"Search", OpenFilledSearch}, Opening{"Card", OpenFilledCard},
                    Popped<Popup_CreateGroup>("Create", nullptr), Popped<Popup_EditGroup>("Edit", nullptr),
                    Popped<Popup_ChangeGroupName>("Rename", nullptr),
                    Popped<Popup_ChooseGroupAvatar>("Emblems", nullptr),
                    Popped<Popup_ChooseGroupLocation>("Places", nullptr),
                    Popped<Popup_LeaveGroup>("Leave", RealtimeGroup(), GroupMemberStatus::SuperAdmin),
                    Popped<Popup_ClanProgression>("LevelPath", 4)),
    OpeningName);

struct ClanScreensTest : OnlineFixture {
  ClanScreensTest() { coordinator.CloseAllPopup(); }

  static QString Text(const char* key) { return Texts()->GetGeneralLocalizedString(key); }
  server::Groups& Groups() { return server.realtime().groups; }
  server::MatchSeat Other(int number) { return server.realtime().matches.bots.At(number); }
  QString Own() { return Realtime()->GetNakamaUserId(); }
  void LookUpOwnClan() {
    bool isDone = false;
    Launch("the clan", [](auto realtime, bool& done) -> QCoro::Task<> {
      co_await realtime->HasGroup();
      done = true;
    }(Realtime(), isDone));
    ASSERT_TRUE(Until([&] { return isDone; }));
  }
  QString Lead(const QString& name) {
    const QString id = server.realtime()
                           .clans
                           .Found(Own(), JsonObject{{"name", name},
                                                    {"open", true},
                                                    {"max_count", 30},
                                                    {"avatar_url", "3"},
                                                    {"location", "4"}})
                           .record.Id;
    LookUpOwnClan();
    return id;
  }
  template <class T>
  T* Open() {
    return coordinator.OpenPopup<T>(true);
  }
};

TEST_F(ClanScreensTest, ASearchTakesFifteenLettersAndElseSuggests) {
  Groups().Create(Other(1).player.UserID, JsonObject{{"name", QString(15, 'x')}, {"max_count", 30}});
  const struct {
    int length;
    const char* refusal;
  } cases[] = {{15, nullptr}, {0, "clan_name_empty"}, {16, "clan_name_length"}};
  auto* popup = Open<Popup_SearchGroup>();
  popup->Setup();
  for (const auto& [length, refusal] : cases) {
    popup->search.searchText = QString(length, 'x');
    popup->search.SearchButton();
    EXPECT_EQ(bool(Shown<Popup_SmoothMessage>()), refusal != nullptr) << length;
    if (refusal) {
      EXPECT_EQ(Shown<Popup_SmoothMessage>()->text.value(), LudoExtension::ToFixFarsi(Text(refusal)));
    }
    ASSERT_TRUE(Until([&] { return !popup->search.loading; }));
    EXPECT_EQ(popup->search.groupSearchItems.size(), refusal ? 0 : 1) << "a closed clan isn't suggested";
  }
}

TEST_F(ClanScreensTest, MembersAreRankedByTheirCoinsAndWhoAsksIsNoMember) {
  using enum GroupMemberStatus;
  const QString clan = Lead("Lanterns");
  const std::pair<GroupMemberStatus, int> others[] = {
      {Member, 500}, {Admin, 900}, {JoinRequest, 9999}, {Admin, 0}};
  for (int number = 0; number < 4; ++number) {
    const QString id = Other(number).player.UserID;
    const JsonObject statistics{{"totalEarnedCoins", others[number].second}};
    server.realtime().users.At(id).Metadata = JsonObject{{"user_statistics_data", statistics}}.ToJsonString();
    Groups().Enlist(id, clan, others[number].first);
  }
  auto* card = Open<Popup_InspectGroup>();
  card->Setup(*Realtime()->group, false, 0);
  ASSERT_TRUE(Until([&] { return !card->loading; }));
  ASSERT_EQ(card->members.size(), 4);
  EXPECT_EQ(card->members.at(0)->velmoraNumericId, QString::number(Other(1).account));
  EXPECT_EQ(card->members.at(1)->velmoraNumericId, QString::number(Other(0).account));
  EXPECT_TRUE(card->settingGroupButton && card->leaveGroupButton && card->groupXpBtn);
  EXPECT_FALSE(card->joinGroupButton || card->reportSection);
}

TEST_F(ClanScreensTest, AFullClanIsNotAskedAndAnOpenOneEntered) {
  Account()->userModel->level = 8;
  RealtimeGroup clan =
      Groups()
          .Create(Other(1).player.UserID, JsonObject{{"name", "Lanterns"}, {"open", true}, {"max_count", 30}})
          .record;
  clan.MaxCount = clan.EdgeCount = 1;
  const QPointer card = Open<Popup_InspectGroup>();
  card->Setup(clan, false, 0);
  ASSERT_TRUE(Until([&] { return card->joinGroupButton.value(); }));
  card->OnJoinGroupButton();
  EXPECT_EQ(Shown<Popup_SmoothMessage>()->text.value(), Text("clan_full_error"));
  clan.MaxCount = 30;
  card->Setup(clan, false, 0);
  card->OnJoinGroupButton();
  EXPECT_TRUE(card->isJoining);
  ASSERT_TRUE(Until([&] { return Groups().RoleOf(clan.Id, Own()) == GroupMemberStatus::Member; }));
  EXPECT_TRUE(Until([&] { return coordinator.PanelAtDepth<Panel_Main>(1)->IsChatPanelUp(); }));
  EXPECT_FALSE(card && card->IsOpen());
}

TEST_F(ClanScreensTest, ANewClanIsPaidOnceThoughItsFoundingFailsAtFirst) {
  Groups().Create(Other(1).player.UserID, JsonObject{{"name", "Taken"}});
  int created = 0;
  auto* popup = Open<Popup_CreateGroup>();
  popup->Setup([&] { ++created; });
  const std::pair<QString, const char*> wrong[] = {{"", "clan_name_empty"},
                                                   {"ab", "clan_name_length"},
                                                   {QString(16, 'x'), "clan_name_length"},
                                                   {"Taken", "clan_name_exists"}};
  for (const auto& [name, error] : wrong) {
    popup->OnNameInputValueChanged(name);
    popup->CreateGroupButton();
    ASSERT_TRUE(Until([&] { return !popup->busy; }));
    EXPECT_EQ(popup->nameError.value(), Text(error)) << name.toStdString();
  }
  EXPECT_EQ(server.CountSeen("api/player/create_clan/"), 0);

  popup->OnNameInputValueChanged("Lanterns");
  server.Disturb("v2/rpc/create_group", {.status = 500});
  popup->CreateGroupButton();
  popup->CreateGroupButton();
  ASSERT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>(); }));
  EXPECT_EQ(Shown<Popup_SmoothMessage>()->text.value(), Text("failed_create_clan"));
  ASSERT_TRUE(Until([&] { return !popup->busy; }));
  popup->CreateGroupButton();
  ASSERT_TRUE(Until([&] { return created > 0; }));
  EXPECT_EQ(server.CountSeen("api/player/create_clan/"), 1);
  EXPECT_EQ(Realtime()->group->Name, "Lanterns");
}

TEST_F(ClanScreensTest, ANewNameOutlivesItsPopupAndTheSettingsKeepIt) {
  const QString clan = Lead("Lanterns");
  auto* settings = Open<Popup_EditGroup>();
  settings->Setup({});
  auto* popup = Open<Popup_ChangeGroupName>();
  popup->Setup({});
  for (const char* same : {"Lanterns", "Lanterns "}) {  // keyboards add a space
    popup->OnNameInputValueChanged(same);
    popup->ChangeGroupName();
    EXPECT_EQ(popup->nameError.value(), Text("clan_name_different"));
  }
  popup->OnNameInputValueChanged("Lamps");
  popup->ChangeGroupName();
  ASSERT_TRUE(Until([&] { return server.CountSeen("api/player/change_clan_name/") > 0; }));
  popup->OnEscapeButton();
  ASSERT_TRUE(Until([&] { return Realtime()->group->Name == "Lamps"; }));
  settings->description = "new words";
  settings->SaveGroupEditsButton();
  ASSERT_TRUE(Until([&] { return !Shown<Popup_EditGroup>(); }));
  const RealtimeGroup& saved = Groups().At(clan).record;
  EXPECT_EQ(saved.Name, "Lamps");
  EXPECT_EQ(saved.Description, "new words");
  EXPECT_EQ(saved.AvatarUrl, "3") << "as it was";
}

TEST_F(ClanScreensTest, AChoiceIsAnsweredOnce) {
  QList<int> answers;
  const auto note = [&](int index) { answers += index; };
  Open<Popup_ChooseGroupAvatar>()->Setup(note);
  Shown<Popup_ChooseGroupAvatar>()->Choose(2);
  Open<Popup_ChooseGroupAvatar>()->Setup(note);
  Shown<Popup_ChooseGroupAvatar>()->Close();
  Open<Popup_ChooseGroupAvatar>()->Setup(note);
  Shown<Popup_ChooseGroupAvatar>()->OnEscapeButton();
  EXPECT_EQ(answers, QList<int>({3, 0}));
}

TEST_F(ClanScreensTest, ALeaderTakesTheClanWithHimOnceTheServerAgrees) {
  const QString clan = Lead("Lanterns");
  auto* popup = Open<Popup_LeaveGroup>();
  popup->Setup(*Realtime()->group, GroupMemberStatus::SuperAdmin);
  server.Disturb("v2/group/" + clan, {.status = 500});
  popup->OnYesButton();
  ASSERT_TRUE(Until([&] { return !popup->busy; }));
  EXPECT_EQ(Shown<Popup_LeaveGroup>(), popup);
  popup->OnYesButton();
  ASSERT_TRUE(Until([&] { return !Shown<Popup_LeaveGroup>(); }));
  EXPECT_FALSE(Realtime()->group);
  EXPECT_FALSE(Groups().Of(Own()));
}

TEST_F(ClanScreensTest, TheLevelPathBeginsAtTheClansLevelWhileThatIsLow) {
  for (int level = 1; level <= 12; ++level) Configuration()->ClanProgressionPath[level].level = level;
  const struct {
    int clanLevel, asked, shown;  // the last is an index
  } cases[] = {{3, -1, 2}, {10, -1, -1}, {3, 10, 9}, {3, 99, -1}};
  for (const auto& [clanLevel, asked, shown] : cases) {
    Realtime()->GroupStorageStatistics.Level = clanLevel;
    auto* popup = Open<Popup_ClanProgression>();
    popup->Setup(asked);
    EXPECT_EQ(popup->scrollTo, shown) << clanLevel << " asked for " << asked;
    EXPECT_TRUE(popup->levels.value()[clanLevel - 1].toMap()["unlocked"].toBool());
    EXPECT_FALSE(popup->levels.value()[clanLevel].toMap()["unlocked"].toBool());
  }
  Open<Popup_SearchGroup>()->Setup();
  Open<Popup_ClanProgression>()->Setup(1);
  Shown<Popup_ClanProgression>()->Close();
  EXPECT_FALSE(Shown<Popup>()) << "those below close, too";
}
