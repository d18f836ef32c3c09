#include "frame/popups/Popup_SmoothMessage.h"
#include "model/GameConfigurationManager.h"
#include "screens/account/Popup_LinkAccount.h"
#include "screens/clan/settings/Popup_InspectGroup.h"
#include "screens/players/Popup_KickGroupMember.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/players/Popup_RemoveFriend.h"
#include "screens/players/Popup_RemoveMessage.h"
#include "screens/players/Popup_Report.h"
#include "screens/profile/Panel_Profile.h"
#include "screens/profile/Popup_SetFreeProfileName.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

static Screen* OpenProfile() {
  auto* panel = Coordinator().OpenPanel<Panel_Profile>(false);
  panel->Setup(false);
  return panel;
}

static Screen* OpenNaming() {
  Account()->userModel->profileName = "GUEST-7";
  auto* popup = Coordinator().OpenPopup<Popup_SetFreeProfileName>(false);
  popup->Setup(true);
  return popup;
}

// As it looks once everything has come.
static Screen* OpenCard() {
  auto* popup = Coordinator().OpenPopup<Popup_ProfileInspector>(false);
  const PlayerProfileInspectData player = PlayerProfileInspectData::Own();
  popup->profileUI.SetupProfileInspect(player);
  popup->informationUI.SetupProfileInspect(player);
  popup->clan.Show(UserGroup{});
  for (auto* offered : {&popup->promoteActionButton, &popup->kickActionButton}) *offered = true;
  popup->ready = true;
  return popup;
}

INSTANTIATE_TEST_SUITE_P(Profile, ScreensTest,
                         testing::Values(Opening{"Profile", OpenProfile}, Opening{"FirstName", OpenNaming},
                                         Opening{"Card", OpenCard},
                                         Popped<Popup_KickGroupMember>("Kick", nullptr, QString("n")),
                                         Popped<Popup_RemoveFriend>("RemoveFriend", QString("7")),
                                         Popped<Popup_RemoveMessage>("RemoveMessage", nullptr),
                                         Popped<Popup_Report>("Report", QString("7"))),
                         OpeningName);

struct ProfileTest : OnlineFixture {
  ProfileTest() { coordinator.CloseAllPopup(); }
  Panel_Profile* Open() {
    auto* panel = coordinator.OpenPanel<Panel_Profile>(false);
    panel->Setup(false);
    return panel;
  }
  static QString Text(const char* key) { return Texts()->GetGeneralLocalizedString(key); }
};

// The first popup changes what the second one asks for.
TEST_F(ProfileTest, TheFirstNameComesBeforeTheLinkAndDoesNotPreventIt) {
  Account()->SetHasSeenEnterName(false);
  Account()->SetHasSeenEnterEmail(false);
  coordinator.OpenHome();
  Shown<Popup_SetFreeProfileName>()->Close();
  Account()->SetHasSeenEnterName(false);
  Account()->statisticsData.gamesWon = 2;
  coordinator.OpenHome();
  ASSERT_TRUE(Shown<Popup_LinkAccount>());
  const auto* popups = coordinator.property("popups").value<RowsModel*>();
  const auto* naming = popups->data(popups->index(0), 0).value<Popup*>();
  EXPECT_TRUE(naming->covered) << "one at a time";
  Shown<Popup_LinkAccount>()->Close();
  ASSERT_TRUE(Shown<Popup_SetFreeProfileName>());
  EXPECT_FALSE(naming->covered);
  EXPECT_TRUE(Shown<Popup_SetFreeProfileName>()->closeButton);
  coordinator.CloseAllPopup();
  coordinator.OpenHome();
  ASSERT_TRUE(Shown<Popup_SetFreeProfileName>()) << "a reload took it away";
  Shown<Popup_SetFreeProfileName>()->Close();
  coordinator.OpenHome();
  EXPECT_FALSE(Shown<Popup>()) << "once is enough";
}

TEST_F(ProfileTest, TheFirstNameIsAskedForUntilOneIsTaken) {
  auto* popup = coordinator.OpenPopup<Popup_SetFreeProfileName>(true);
  popup->Setup(true);
  const struct {
    QString name;
    int refusal;
    const char* text;
  } wrong[] = {{"", 0, "name_not_acceptable"},
               {"   ", 0, "name_not_acceptable"},
               {QString(17, 'x'), 0, "name_too_long"},
               {"Taken", 409, "The entered name is not acceptable. Try again"}};
  for (const auto& [name, refusal, text] : wrong) {
    if (refusal) server.Disturb("api/player/", {.status = refusal});
    popup->profileNameInput = name;
    popup->SetProfileName();
    EXPECT_EQ(popup->submitNameButton, refusal == 0);
    EXPECT_TRUE(Until([&] { return popup->submitNameButton.value(); }));
    EXPECT_EQ(popup->profileNameInputErrorText.value(), Text(text)) << name.toStdString();
  }
  const QString longest(16, 'x');
  popup->profileNameInput = longest;
  popup->SetProfileName();
  EXPECT_TRUE(Until([&] { return !Shown<Popup_SetFreeProfileName>(); }));
  EXPECT_EQ(Account()->userModel->profileName, longest);
  EXPECT_EQ(coordinator.PanelAtDepth<Panel_Main>(1)->profileName.value(), longest);
}

TEST_F(ProfileTest, TheLevelPathCallsWhileAChestWaitsOnIt) {
  const struct {
    int unclaimed, level;
    bool calls;
  } cases[] = {{75, 80, true}, {76, 80, false}, {5, 5, true}, {6, 5, false}};
  for (const auto& [unclaimed, level, calls] : cases) {
    Account()->NakamaPersistentData.emplace().levelProgressionAndReward = {{unclaimed, false}};
    Account()->userModel->level = level;
    EXPECT_EQ(Open()->progressionReady, calls) << unclaimed << " at " << level;
  }
}

TEST_F(ProfileTest, AChangeOfDiceLeadsToTheirShelf) {
  Panel_Profile* panel = Open();
  panel->profileUI.OpenLinkAccountPopup();
  panel->ChangeDice();
  ASSERT_TRUE(AtHome());
  EXPECT_EQ(coordinator.PanelAtDepth<Panel_Main>(1)->tabManager.currentIndex, Panel_Main::InventoryTab);
  EXPECT_FALSE(Shown<Popup>());
}

TEST_F(ProfileTest, ShowsTheOwnClanOrThatThereIsNone) {
  Panel_Profile* panel = Open();
  EXPECT_EQ(panel->clan.groupNameText.value(), Text("not_clan_member"));
  panel->OpenGroupInspect();
  EXPECT_TRUE(Shown<Popup_SmoothMessage>());

  const JsonObject wishes{{"name", "Lanterns"}, {"avatar_url", "none"}};
  server.realtime().groups.Create(Realtime()->GetNakamaUserId(), wishes);
  Launch("the clan", [](auto realtime) -> QCoro::Task<> { co_await realtime->HasGroup(); }(Realtime()));
  ASSERT_TRUE(Until([] { return Realtime()->selfGroupState == GroupMemberStatus::SuperAdmin; }));
  panel = Open();
  EXPECT_EQ(panel->clan.groupNameText.value(), "Lanterns");
  EXPECT_EQ(panel->clan.groupRoleText.value(), Text("leader"));
  EXPECT_FALSE(panel->clan.groupAvatar.value().isEmpty());
  panel->OpenGroupInspect();
  EXPECT_TRUE(Shown<Popup_InspectGroup>());
}
