#include "frame/popups/Popup_SmoothMessage.h"
#include "model/GameConfigurationManager.h"
#include "realtime/notifications/CashoutResult.h"
#include "screens/clan/GroupPage.h"
#include "screens/clan/donations/Popup_DonationRequestResult.h"
#include "screens/home/Panel_Main.h"
#include "services/texts/UtilityService.h"
#include "tests/app/OnlineFixture.h"
#include "tests/screens/ScreensTest.h"

using testing::ElementsAre;
using Kind = GroupChatMessageTypeEnum;

// The player leads a clan of two, and looks at its chat.
struct ClanChatTest : OnlineFixture {
  server::Realtime& realtime = server.realtime();
  const QString own = Realtime()->GetNakamaUserId();
  const QString mate = realtime.users.Add("mate", "Tarnwick_7001").Id;
  const QString stranger = realtime.users.Add("stranger", "Tarnwick_7002").Id;
  const QString clan = Found();
  const QString channel = server::Chat::OfGroup(clan);
  GroupPage page;
  GroupChatPresenter& chat = page.groupChatSection.groupChatPresenter;
  GroupChatHistory& history = chat.history;

  QString Found() {
    const JsonObject wishes{{"name", "Owls"}, {"description", ""}, {"location", "1"},
                            {"open", true},   {"avatar_url", "2"}, {"max_count", 30}};
    const QString id = realtime.clans.Found(own, wishes).record.Id;
    realtime.groups.Enlist(mate, id, GroupMemberStatus::Member);
    return id;
  }
  template <class T>
  QString Write(const QString& sender, const T& data, int code = 0) {
    return realtime.chat.Write(channel, sender, ChatContent::Of(data).ToJson(), code).MessageId;
  }
  bool Open() {
    page.OnShown();
    return Until([this] { return page.section == GroupPage::GroupChat && !chat.loading; });
  }
  QList<Kind> Kinds() {
    QList<Kind> kinds;
    for (int i = 0; i < history.messages.size(); ++i) kinds += Kind(history.messages.at(i)->kind.value());
    return kinds;
  }
};

TEST_F(ClanChatTest, ShowsWhatItCanOfTheNewestPage) {
  ClientState::isVarezoduNabar = false;
  Write(mate, QString("first"));
  Write(stranger, QString(), 6);
  Write(mate, GroupDonationRequestData());
  Write(own, QString("mine"));
  Write(mate, QString(), 2);
  Write(mate, StickerChatDataType());
  Write(mate, QString(), 8);
  const QString newest =
      realtime.chat.Write(channel, mate, JsonObject{{"TYPE", "Poll"}, {"DATA", "{}"}}).MessageId;
  ASSERT_TRUE(Open());
  ASSERT_THAT(Kinds(),
              ElementsAre(Kind::UnsupportedMessage, Kind::String, Kind::GroupKickAlert, Kind::String));
  EXPECT_TRUE(history.messages.at(1)->mine);
  EXPECT_FALSE(history.messages.at(3)->mine);
  EXPECT_EQ(history.messages.at(2)->personInfo.name,
            Texts()->GetGeneralLocalizedString("quenda_player_placeholder"));
  EXPECT_FALSE(history.loadMoreButton);
  EXPECT_EQ(ClanBoards::LastSeenGroupChatChannelMessageId(), newest);
}

TEST_F(ClanChatTest, FollowsWhatHappensInTheChannel) {
  ASSERT_TRUE(Open());
  const QString id = Write(mate, QString("hello"));
  ASSERT_TRUE(Until([&] { return history.messages.size() == 1; }));
  chat.pins.pinnedTab = true;
  chat.line.text = "hi";
  chat.line.OnChatButton();
  ASSERT_TRUE(Until([&] { return history.messages.size() == 2; }));
  EXPECT_EQ(history.messages.at(0)->messageText.value(), "hi");
  EXPECT_FALSE(chat.pins.pinnedTab) << "he sees what he wrote";
  realtime.chat.Remove(channel, id);
  EXPECT_TRUE(Until([&] { return history.messages.size() == 1; }));
}

TEST_F(ClanChatTest, OlderPagesComeOnDemandAndEachMessageOnce) {
  for (int i = 0; i < 60; ++i) Write(mate, QString::number(i));
  ASSERT_TRUE(Open());
  EXPECT_EQ(history.messages.size(), 50);
  for (int press = 0; press < 3; ++press) {
    history.OnLoadMoreButton();
    ASSERT_TRUE(Until([&] { return !history.loading; }));
  }
  ASSERT_EQ(history.messages.size(), 60);
  EXPECT_EQ(history.messages.at(59)->messageText.value(), "0");
}

// The newest message at the server counts: an edit brings nothing to read, what was taken back is gone, and
// within one second there is no order.
TEST_F(ClanChatTest, WhatWasReadStaysRead) {
  const QString invitation = Write(mate, GroupPartyInviteData()), last = Write(mate, QString("last"));
  ASSERT_TRUE(Open());
  const auto isRead = [] {
    Pass(0.5);
    return !QCoro::waitFor(Realtime()->CheckForNotSeenGroupChatChannelMessage());
  };
  EXPECT_TRUE(isRead());
  realtime.chat.Update(channel, invitation, ChatContent::Of(GroupPartyInviteData{.arenaId = 1}).ToJson());
  EXPECT_TRUE(isRead()) << "edited";
  realtime.chat.Remove(channel, last);
  EXPECT_TRUE(isRead()) << "removed";
  realtime.chat.mixesSeconds = true;
  for (int i = 0; i < 20; ++i) Write(mate, QString::number(i));
  EXPECT_TRUE(isRead()) << "mixed";
}

// While the player is elsewhere.
TEST_F(ClanChatTest, TakingBackWhatWasReadBringsNothingToRead) {
  Write(mate, QString("first"));
  const QString last = Write(mate, QString("last"));
  ASSERT_TRUE(Open());
  page.ClearGroupData();
  const auto hasNew = [] { return QCoro::waitFor(Realtime()->CheckForNotSeenGroupChatChannelMessage()); };
  const QString unread = Write(mate, QString("unread"));
  EXPECT_TRUE(hasNew());
  realtime.chat.Remove(channel, unread);
  realtime.chat.Remove(channel, last);
  EXPECT_FALSE(hasNew());
}

// After a start, home is there before the clan is known.
TEST_F(ClanChatTest, HomeTellsOfNewWordsOnceTheClanIsKnown) {
  const auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  Write(mate, QString("hello"));
  QCoro::waitFor(Realtime()->HasGroup());
  EXPECT_TRUE(Until([&] { return home->groupTabButtonAlert.value(); }));
  ASSERT_TRUE(Open());
  EXPECT_TRUE(Until([&] { return !home->groupTabButtonAlert; }));
}

// Nobody has to leave the tab and come back.
TEST_F(ClanChatTest, WhatTheServerDidNotTellComesByItself) {
  Write(mate, QString("hello"));
  for (const char* path : {"v2/user/", "v2/group/", "v2/channel/", "v2/rpc/group_get_pin_messages"})
    server.Disturb(path, {.status = 503, .times = 2});
  page.OnShown();
  EXPECT_TRUE(Until([&] { return chat.isLoaded && !chat.pins.loading; }, 60));
  EXPECT_EQ(page.section, GroupPage::GroupChat);
  EXPECT_EQ(history.messages.size(), 1);
  EXPECT_NE(page.groupChatSection.groupChatInformationPresenter.onlineText.value(), "");
}

// More than a page comes while the server doesn't tell of the chat.
TEST_F(ClanChatTest, WhatCameBeforeTheFirstPageStandsInItsOrder) {
  server.Disturb("v2/channel/", {.status = 503, .times = 1000});
  page.OnShown();
  ASSERT_TRUE(Until([&] { return server.CountSeen("v2/channel/") > 0; }));
  QStringList written, shown;
  for (int i = 0; i < 60; ++i) {
    written.prepend(QString::number(i));
    Write(mate, written.first());
  }
  Pass(1);
  server.Calm();
  ASSERT_TRUE(Until([&] { return chat.isLoaded.value(); }, 60));
  EXPECT_EQ(history.messages.size(), 50);
  history.OnLoadMoreButton();
  ASSERT_TRUE(Until([&] { return !history.loading; }));
  for (int i = 0; i < history.messages.size(); ++i) shown += history.messages.at(i)->messageText;
  EXPECT_EQ(shown, written);
  EXPECT_FALSE(QCoro::waitFor(Realtime()->CheckForNotSeenGroupChatChannelMessage())) << "he has seen them";
}

// Only the player's own words lead him to the newest message.
TEST_F(ClanChatTest, AGiftLeavesAReaderWhereHeReads) {
  Configuration()->FeaturesScopeList = {{Feature::Donation, true}};
  GroupDonationRequestData request;
  request.ID = Account()->userModel->velmoraNumericId;
  const QString id = Write(own, request);
  ASSERT_TRUE(Open());
  int jumps = 0;
  QObject::connect(&chat, &GroupChatPresenter::playerWrote, [&] { ++jumps; });
  request.RerollCurrentCount = 1;
  realtime.chat.Update(channel, id, ChatContent::Of(request).ToJson());
  ASSERT_TRUE(Until([&] { return history.messages.at(0)->donation->current == 1; }));
  EXPECT_EQ(jumps, 0);
  Write(own, QString("thanks"));
  EXPECT_TRUE(Until([&] { return jumps == 1; }));
}

// Another elder was faster, or somebody wrote the request in the name of a member.
TEST_F(ClanChatTest, ARefusalThrowsNoMemberOut) {
  realtime.groups.At(clan).record.Open = false;
  ASSERT_TRUE(Open());
  realtime.groups.Join(stranger, clan);
  for (const QString& asking : {mate, stranger}) {
    Write(mate, GroupJoinRequestData{{}, asking});
    ASSERT_TRUE(Until([&] { return history.messages.size() == 1; }));
    history.messages.at(0)->RejectJoinRequest();
    ASSERT_TRUE(Until([&] { return history.messages.size() == 0; }));
  }
  EXPECT_EQ(realtime.groups.RoleOf(clan, mate), GroupMemberStatus::Member);
  EXPECT_EQ(realtime.groups.RoleOf(clan, stranger), GroupMemberStatus::None);
}

// A member who is made an elder may answer those who ask at once, and the head shows the clan's new level.
TEST_F(ClanChatTest, TheClansLevelAndThePlayersRoleAreFollowed) {
  auto& members = realtime.groups.At(clan).members;
  members[mate] = GroupMemberStatus::SuperAdmin;
  members[own] = GroupMemberStatus::Member;
  ASSERT_TRUE(Open());
  Write(stranger, GroupJoinRequestData());
  ASSERT_TRUE(Until([&] { return history.messages.size() == 1; }));
  const GroupChatMessageItemPresenter& request = *history.messages.at(0);
  EXPECT_FALSE(request.adminsView);
  realtime.groups.Act("promote", mate, realtime.groups.At(clan), own);
  EXPECT_TRUE(Until([&] { return request.adminsView.value(); }));

  const auto& head = page.groupChatSection.groupChatInformationPresenter;
  EXPECT_EQ(head.groupLevel.value(), LudoExtension::ToFixFarsi("1"));
  realtime.clans.AddExperience(clan, mate, 9000);
  EXPECT_TRUE(Until([&] { return head.groupLevel.value() == LudoExtension::ToFixFarsi("2"); }));
}

// Another elder may have let him in, and any member can forge a request.
TEST_F(ClanChatTest, RefusingARequestPutsNoMemberOut) {
  realtime.groups.At(clan).record.Open = false;
  realtime.groups.Join(stranger, clan);
  ASSERT_TRUE(Open());
  for (const auto& [userId, role] :
       {std::pair(mate, GroupMemberStatus::Member), {stranger, GroupMemberStatus::None}}) {
    Write(mate, GroupJoinRequestData{{}, userId});
    ASSERT_TRUE(Until([&] { return history.messages.size() == 1; }));
    history.messages.at(0)->RejectJoinRequest();
    EXPECT_TRUE(Until([&] { return history.messages.size() == 0; }));
    EXPECT_EQ(realtime.groups.RoleOf(clan, userId), role);
  }
}

// Whoever couldn't be let in, the elder reads why.
TEST_F(ClanChatTest, OnlyWhoAsksIsLetIn) {
  realtime.groups.At(clan).record.Open = false;
  realtime.groups.Join(stranger, clan);
  const QString taken = realtime.users.Add("taken", "Tarnwick_7003").Id;
  const QString nobody = realtime.users.Add("nobody", "Tarnwick_7004").Id;
  realtime.clans.Found(taken, JsonObject{{"name", "Wolves"}, {"open", true}, {"max_count", 30}});
  ASSERT_TRUE(Open());
  const std::tuple<QString, GroupMemberStatus, QString> cases[] = {
      {stranger, GroupMemberStatus::Member, ""},
      {mate, GroupMemberStatus::Member, "Sara " + Texts()->GetGeneralLocalizedString("joined_clan")},
      {taken, GroupMemberStatus::None, Texts()->GetGeneralLocalizedString("anoher_clan_member_error")},
      {nobody, GroupMemberStatus::None, "Sara " + Texts()->GetGeneralLocalizedString("left_clan")},
  };
  UserSmallData card;
  card.profileName = "Sara";
  for (const auto& [asking, role, read] : cases) {
    const QString id = Write(mate, GroupJoinRequestData{card, asking});
    ASSERT_TRUE(Until([&] {
      return history.messages.size() && history.messages.at(0)->kind == int(Kind::GroupJoinRequest);
    }));
    history.messages.at(0)->AcceptJoinRequest();
    EXPECT_TRUE(Until([&] { return !realtime.chat.Find(channel, id); }));
    EXPECT_TRUE(read.isEmpty() || Until([&] { return Shown<Popup_SmoothMessage>(); }));
    EXPECT_EQ(Shown<Popup_SmoothMessage>() ? Shown<Popup_SmoothMessage>()->text.value() : "", read);
    EXPECT_EQ(realtime.groups.RoleOf(clan, asking), role);
    coordinator.CloseAllPopup();
  }
}

TEST_F(ClanChatTest, WhoIsPutOutStandsBeforeTheClansAgain) {
  auto& members = realtime.groups.At(clan).members;
  members[mate] = GroupMemberStatus::SuperAdmin;
  members[own] = GroupMemberStatus::Member;
  ASSERT_TRUE(Open());
  const auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
  EXPECT_FALSE(home->IsChatPanelUp());
  realtime.groups.Act("kick", mate, realtime.groups.At(clan), own);
  EXPECT_TRUE(Until([&] { return home->IsChatPanelUp(); }));
  EXPECT_FALSE(Realtime()->group);
}

TEST_F(ClanChatTest, AWayIntoAPartyRestsOnceItWouldLeadNowhere) {
  ASSERT_TRUE(Open());
  const GroupPartyInviteData invitation{.name = "Sara", .arenaId = 1, .partyID = "p"};
  const QString id = Write(mate, invitation);
  ASSERT_TRUE(Until([&] { return history.messages.size() == 1; }));
  GroupChatMessageItemPresenter& row = *history.messages.at(0);
  Account()->userModel->level = 1;
  row.OnAcceptPartyInvite();
  EXPECT_EQ(Shown<Popup_SmoothMessage>()->text.value(),
            LudoExtension::ToFixFarsi(Texts()->GetGeneralLocalizedString("reach_5_to_play")));
  EXPECT_TRUE(row.answering);
  realtime.chat.Update(channel, id, ChatContent::Of(invitation).ToJson());
  EXPECT_TRUE(Until([&] { return !row.answering; }));
}

// The price is paid once, experience flies, and the server's update shows what was given.
TEST_F(ClanChatTest, HelpingAClanMate) {
  Configuration()->FeaturesScopeList = {{Feature::Donation, true}};
  const JsonObject request{{"channel_id", channel}, {"display_name", "Sara"}, {"id", "7001"}};
  realtime.donations.Ask(mate, request);
  ASSERT_TRUE(Open());
  ASSERT_EQ(chat.pins.messages.size(), 1);
  const DonationRequestItem& shown = *history.messages.at(0)->donation.value();
  server.backend().accounts.Numbered(Account()->userModel->velmoraNumericId.toInt())->xp = 95;
  const qint64 gems = Account()->wallet->GetCurrency(CurrencyType::Gem);
  history.messages.at(0)->donation->DonateRequest();
  history.messages.at(0)->donation->DonateRequest();
  const DonationExperience& joy = chat.donations.experience;
  ASSERT_TRUE(Until([&] { return shown.current == 1 && joy.progressionbar; }));
  const QString before = joy.progressionbarText;
  EXPECT_EQ(chat.pins.messages.at(0)->donation->current, 1);
  EXPECT_TRUE(Until([&] { return joy.progressionbarText.value() != before; }));
  EXPECT_TRUE(joy.progressionbar) << "the clan's own experience still flies";
  EXPECT_TRUE(joy.levelUpSection) << "with what the player has learned elsewhere";
  EXPECT_EQ(joy.levelNumber, 2);
  EXPECT_EQ(coordinator.PanelAtDepth<Panel_Main>(1)->level, 2);
  EXPECT_TRUE(Until([&] { return !joy.progressionbar; }));
  EXPECT_EQ(Account()->wallet->GetCurrency(CurrencyType::Gem), gems - server::Donations::cost);
}

TEST_F(ClanChatTest, ARefusedDonationIsExplainedAndCostsNothing) {
  Configuration()->FeaturesScopeList = {{Feature::Donation, true}};
  realtime.donations.Ask(mate, JsonObject{{"channel_id", channel}, {"display_name", "Sara"}, {"id", "7001"}});
  ASSERT_TRUE(Open());
  const qint64 gems = Account()->wallet->GetCurrency(CurrencyType::Gem);
  const auto texts = Texts();
  const std::pair<int, QString> refusals[] = {
      {406, texts->GetGroupLocalizedString("donation_request_filled")},
      {429, texts->GetGroupLocalizedString("donation_limit_reached")},
      {500, texts->GetGeneralLocalizedString("internet_connection_error")},
      {402, texts->GetSmoothMessageLocalizedString("not_enough_gem")},
      {404, texts->GetGroupLocalizedString("cashed_out_request")}};
  for (const auto& [status, text] : refusals) {
    coordinator.CloseAllPopup();
    const JsonObject refusal{{"success", false}, {"code", status}, {"message", ""}};
    server.Disturb("v2/rpc/group_donate",
                   {.status = 200, .body = JsonObject{{"payload", refusal.ToJsonString()}}.ToJsonString()});
    history.messages.at(0)->donation->DonateRequest();
    ASSERT_TRUE(Until([&] { return Shown<Popup_SmoothMessage>(); })) << status;
    EXPECT_EQ(Shown<Popup_SmoothMessage>()->text.value(), LudoExtension::ToFixFarsi(text)) << status;
    EXPECT_EQ(chat.pins.messages.size(), status == 404 ? 0 : 1) << status;
  }
  EXPECT_EQ(Account()->wallet->GetCurrency(CurrencyType::Gem), gems);
}

TEST_F(ClanChatTest, WhatTheClanHasGivenIsCollectedOnceThePlayerLooks) {
  Configuration()->FeaturesScopeList = {{Feature::Donation, true}};
  const QString donors[] = {realtime.matches.bots.At(1).player.UserID,
                            realtime.matches.bots.At(2).player.UserID};
  for (const QString& donor : donors) realtime.groups.Enlist(donor, clan, GroupMemberStatus::Member);
  const QString account = Account()->userModel->velmoraNumericId;
  realtime.donations.Ask(own, JsonObject{{"channel_id", channel}, {"display_name", "I"}, {"id", account}});
  const auto pinned = QCoro::waitFor(Realtime()->FetchPinedMessages()).value();
  ASSERT_EQ(pinned.size(), 1);
  const JsonObject request{{"group_id", clan}, {"message_id", pinned.first().messageID}};
  for (int given = 0; given < pinned.first().content.RerollMaxCount; ++given)
    realtime.donations.Donate(donors[given % 2], request);
  ASSERT_TRUE(Open());
  EXPECT_TRUE(Until([&] { return Shown<Popup_DonationRequestResult>(); }));
  EXPECT_TRUE(Until([&] { return history.messages.size() == 0 && chat.pins.messages.size() == 0; }));
  EXPECT_EQ(server.CountSeen("v2/rpc/user_cash_out"), 1);
}

// One row of each kind, and what lies over the chat.
static Screen* OpenClanChat() {
  auto* home = ClientCoordinator::Instance().PanelAtDepth<Panel_Main>(1);
  auto* page = qobject_cast<GroupPage*>(home->pages.at(0));
  GroupChatPresenter& chat = page->groupChatSection.groupChatPresenter;
  GroupChatMessageItemData item;
  for (int kind = 0; kind <= int(Kind::UnsupportedMessage); ++kind) {
    item.messageID = QString::number(kind);
    item.groupChatMessageType = Kind(kind);
    chat.history.AddItem(item);
  }
  chat.pins.PinedMessage({"GroupDonationRequestData", "", "", "1", {}});
  chat.donations.experience.DonationXpAnimation(1, 2);
  chat.donations.experience.levelUpSection = true;
  home->tabManager.currentIndex = Panel_Main::ClanTab;
  page->section = GroupPage::GroupChat;
  page->shown = true;
  return home;
}

INSTANTIATE_TEST_SUITE_P(
    ClanChat, ScreensTest,
    testing::Values(Opening{"ClanChat", OpenClanChat},
                    Popped<Popup_DonationRequestResult>("DonationResult", CashoutResult{5, 1, {Donator()}})),
    OpeningName);
