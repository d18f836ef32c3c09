/*
 * Sets an honest client against players who send it false notifications, chat messages, party data
 * and an invented player card. The fixture casts three further players as stranger, friend and
 * clan mate, and founds the clan and the friendship directly at the server. Standing() writes what
 * a lie might alter into one JSON string; three of the tests take it before the lies and compare
 * it afterwards. The last test goes to a table instead and looks at the numbers seated there.
 */
#include "model/GameConfigurationManager.h"
#include "realtime/SecondPlayer.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "screens/party/Panel_Party.h"
#include "tests/app/OnlineFixture.h"

namespace {

// Reads each row's object through Qt's meta-object, so panels, popups and toasts can share it.
// With a null property the class name is taken instead.
QStringList Names(RowsModel& rows, const char* property) {
  QStringList names;
  for (int i = 0; i < rows.rowCount(); ++i) {
    const auto* row = rows.data(rows.index(i), 0).value<QObject*>();
    names += property ? row->property(property).toString() : row->metaObject()->className();
  }
  return names;
}

// An honest player with a friend and a clan, and others whose clients say what they like.
struct LiarsTest : OnlineFixture {
  server::Realtime& realtime = server.realtime();
  const QString own = Realtime()->GetNakamaUserId();
  SecondPlayer stranger{server.Port(), "Tarnwick_9001"}, friendly{server.Port(), "Tarnwick_9002"},
      mate{server.Port(), "Tarnwick_9003"};

  LiarsTest() {
    // The leader exists at the server only. The player and the mate are enlisted as plain members,
    // so neither of them speaks for the clan.
    const QString leader = realtime.users.Add("leader", "Tarnwick_9004").Id;
    const JsonObject clan{{"name", "Owls"}, {"description", ""}, {"location", "1"},
                          {"open", true},   {"avatar_url", "2"}, {"max_count", 30}};
    const QString id = realtime.clans.Found(leader, clan).record.Id;
    for (const QString& member : {own, mate.session.UserId})
      realtime.groups.Enlist(member, id, GroupMemberStatus::Member);
    realtime.friends.Unite(own, friendly.session.UserId);
    // Clan and friendship were made in the server's own data, so the client has to look them up
    // before anyone lies to it.
    QCoro::waitFor(Realtime()->HasGroup());
    QCoro::waitFor(Realtime()->FollowAllFriends());
    Pass(5);  // the toasts of earlier tests go
  }

  // All that a lie might change.
  QString Standing() {
    const auto account = Account();
    const auto configuration = Configuration();
    const auto rows = [this](const char* name) { return coordinator.property(name).value<RowsModel*>(); };
    // The records may be unset. They are then written as a null node, so a lie that brought them
    // into being would show as a difference too.
    const auto& rewards = account->NakamaRewardRecords;
    // Null when another panel lies at that depth; the tab then reads -1, so being led away from
    // home alters the string as well.
    const auto* home = coordinator.PanelAtDepth<Panel_Main>(1);
    return JsonObject{{"coins", account->wallet->GetCurrency(CurrencyType::Coin)},
                      {"gems", account->wallet->GetCurrency(CurrencyType::Gem)},
                      {"rewards", rewards ? ToJson(*rewards) : JsonNode()},
                      {"donations", configuration->FeaturesScopeList.size()},
                      {"announcements", configuration->PersonalDeveloperAnnouncements.Size()},
                      {"clan", Realtime()->GroupId()},
                      {"alerts", Realtime()->receivedAlertsDictionary.Size()},
                      {"friends", ToJson(Realtime()->mutualFriendsDictionary.Keys())},
                      {"chats", ToJson(account->GetDirectChatChannelPersistentData().Keys())},
                      {"invitations", Realtime()->receivedPartyInviteDictionary.Size()},
                      {"tab", home ? int(home->tabManager.currentIndex) : -1},
                      {"panels", ToJson(Names(*rows("panels"), nullptr))},
                      {"popups", ToJson(Names(*rows("popups"), nullptr))},
                      {"toasts", ToJson(Names(*rows("toasts"), "text"))}}
        .ToJsonString();
  }
  // Answers once the player's client has dealt with it.
  void Notify(SecondPlayer& liar, int code, const QString& content) {
    // Counted before sending, so that a quick settlement is not missed. Any newly settled
    // notification ends the wait, accepted or not, so send one at a time.
    const qsizetype settled = Realtime()->settledNotifications.size();
    const JsonObject notice{{"sender", liar.session.UserId},
                            {"target_username", OwnName()},
                            {"subject", "Ali wants to chat"},
                            {"code", code},
                            {"persistent", true},
                            {"content", JsonNode::ParseJsonString(content)}};
    liar.Rpc("send_custom_notification", notice);
    EXPECT_TRUE(Until([&] { return Realtime()->settledNotifications.size() > settled; })) << code;
  }
};

}  // namespace

TEST_F(LiarsTest, TellNothingThatIsNotTheirsToTell) {
  // Each entry pairs a code with a content that fits it well enough to tempt the client. mayFriend
  // marks what a friend is entitled to send, which would be no lie from him.
  const struct {
    int code;
    const char* content;
    bool mayFriend = false;
  } lies[] = {
      {-8, "{}"},
      {-7, "{}"},
      {-6, "{}"},
      {-5, "{}"},
      {-4, "{}"},
      {-3, R"({"username":"Tarnwick_9002"})", true},
      {-2, R"({"username":"Tarnwick_9004"})"},
      {-1, "{}", true},
      {0, "{}"},
      {1,
       R"({"calculation_unix_date":4102444800,"eligible_login_streak":true,"eligible_welcome_back_reward":true})"},
      {2, R"({"max":5,"fill":5,"donators":[{"small_data":{},"count":5}]})"},
      {3, R"({"donation":{"scope":2}})"},
      {4, R"({"next_gem_time":4102444800})"},
      {66, "{}"},
      {67, R"({"group_level":9})"},
      {68, "{}"},
      {70, "{}"},
      {80, R"({"Title":"The makers","Link":"file:///bin/sh","AnnouncementScope":1})"},
      {100,
       R"({"party_id":"p","sender_small_data":{"velmoraNumericId":"9002"},"arena_type":0,"bet_amount":1,"arena_id":40})",
       true},
      {200, R"({"sender_small_data":{"velmoraNumericId":"9002"}})", true},
      {300, R"({"rank":1})"},
  };
  const QString before = Standing();
  for (SecondPlayer* liar : {&stranger, &mate, &friendly})
    for (const auto& [code, content, mayFriend] : lies) {
      // Codes -3, -1, 100 and 200 are left out for the friend, as they may rightly change
      // something. So 21 entries make 59 notices: 21 from the stranger, 21 from the mate and 17
      // from the friend.
      if (mayFriend && liar == &friendly) continue;
      Notify(*liar, code, content);
      // Stops at the first difference, because after it the string taken at the start would no
      // longer fit any later lie.
      ASSERT_EQ(Standing(), before) << code << " of " << liar->session.Username.toStdString();
    }
  Pass(3);  // the bell looks at what is stored
  EXPECT_EQ(Standing(), before);
}

TEST_F(LiarsTest, SayInChatsWhatTheyLike) {
  const QString before = Standing();
  // The mate belongs to this clan, so he speaks in a channel he may join and only what he says is
  // false.
  const RealtimeChannel clan = mate.JoinChat(ChannelType::Group, Realtime()->GroupId());
  // Seven types with three data texts make 21 messages. DATA is a string that holds JSON itself,
  // so the outer message stays readable while the inner text is a full object, a broken array or a
  // bare number.
  for (const char* type : {"GroupDonationRequestData", "GroupJoinRequestData", "GroupLevelUpData",
                           "GroupPartyInviteData", "StickerChatDataType", "String", "Other"})
    for (const char* data :
         {R"({"id":"1","level":"99","userSmallData":{"velmoraNumericId":"1"}})", "[", "7"}) {
      const QString content = JsonObject{{"TYPE", type}, {"DATA", data}}.ToJsonString();
      mate.socket.Tell("channel_message_send", {{"channel_id", clan.Id}, {"content", content}});
    }
  // The messages were sent without waiting for an answer, so they get a second to arrive before
  // the comparison.
  Pass(1);
  EXPECT_EQ(Standing(), before);
}

// He is ready to play for 100 coins, with the stranger as host and the clan mate as another guest.
TEST_F(LiarsTest, LeadNobodyWhereHeDidNotAgreeToGo) {
  const JsonNode made =
      QCoro::waitFor(stranger.socket.Ask("party_create", {{"open", true}, {"max_size", 4}}));
  const QString party = made["party"]["party_id"].ToText();
  QCoro::waitFor(mate.socket.Ask("party_join", {{"party_id", party}}));
  QCoro::waitFor(Realtime()->JoinParty(party));
  const MatchmakerData agreed(4, 100, Arena_Type::Arena_Tehran, 40);
  // Same size and arena type as agreed, but a stake of 10'000 in place of 100 and another arena
  // number.
  const MatchmakerData dearer(4, 10'000, Arena_Type::Arena_Tehran, 43);
  auto* lobby = coordinator.OpenPanel<Panel_Party>(false);
  lobby->Setup(agreed, PartyMemberState::Member);
  // The lobby learns of the party some time after the join, and readiness makes sense only once
  // the party is known.
  ASSERT_TRUE(Until([] { return Realtime()->GetParty().has_value(); }));
  Pass(1);
  lobby->OnReadyButton();
  Pass(5);
  // Taken only now, because getting ready may itself bring up toasts; the five seconds before let
  // them go.
  const QString before = Standing();
  // The stranger is the host, so his lies are in the content, such as the dearer stake. The mate
  // is a guest, and his messages must do nothing even where they carry the very terms that were
  // agreed.
  const std::tuple<SecondPlayer*, PartyOpCodes, QString> lies[] = {
      {&stranger, PartyOpCodes::StartMatchMaker, dearer.ToString()},
      {&stranger, PartyOpCodes::FullPartyMatchCreated, ToJsonText(FullPartyMatchData{dearer, "m", {}, {}})},
      {&stranger, PartyOpCodes::FullPartyMatchJoined, "501"},
      {&mate, PartyOpCodes::StartMatchMaker, agreed.ToString()},
      {&mate, PartyOpCodes::FullPartyMatchCreated, ToJsonText(FullPartyMatchData{agreed, "m", {}, {}})},
      {&mate, PartyOpCodes::FullPartyMatchJoined, "501"},
      {&mate, PartyOpCodes::ReadyStatusAlert, "7"},
      {&mate, PartyOpCodes::LeaderKickedMember, '"' + OwnName() + '"'},
  };
  for (const auto& [liar, opCode, payload] : lies) {
    liar->socket.SendPartyData(party, qint64(opCode), payload.toUtf8());
    Pass(0.5);
    ASSERT_EQ(Standing(), before) << int(opCode) << " of " << liar->session.Username.toStdString();
  }
}

// Against one whose card is his own invention.
TEST_F(LiarsTest, KeepTheirNumberAtTheTable) {
  QObject ear;
  // The stranger joins by himself as soon as a match is named, so that the table gets its second
  // player.
  stranger.socket.ReceivedMatchmakerMatched.Add(&ear, [this](const MatchmakerMatched& matched) {
    stranger.socket.Tell("match_join", {{"match_id", matched.MatchId}});
  });
  realtime.matchmaker.patience = 60;
  // The first card is readable but claims 9002, the friend's number; the second is not JSON at
  // all. In both rounds the seat must show 9001, the number in the stranger's username.
  for (const char* card : {R"({"velmoraNumericId":"9002","profileName":"Ali"})", "broken"}) {
    coordinator.OpenPanel<Panel_MatchMaking>(false)->Setup({2, 100, Arena_Type::Arena_Tehran, 1});
    // The player has to be in the queue, and alone in it, before the stranger is added, so that
    // these two are paired.
    ASSERT_TRUE(Until([&] { return realtime.matchmaker.Waiting() == 1; }));
    const auto configuration = Configuration();
    // Engine and version come from the player's own configuration, so that the stranger looks like
    // a fitting opponent. His card travels beside them under his username.
    const JsonObject properties{{"engine", configuration->gameConfig->engineTag},
                                {"arenaID", "1"},
                                {"gameplayVersion", QString::number(configuration->GameplayVersionCode)},
                                {"difficulty", "Novice"},
                                {"Tarnwick_9001", card}};
    stranger.socket.Tell("matchmaker_add", {{"query", "+properties.arenaID:1"},
                                            {"min_count", 2},
                                            {"max_count", 2},
                                            {"string_properties", properties}});
    ASSERT_TRUE(Until([&] { return coordinator.PanelIsUp<Panel_OnlineLudoGame>(); }, 90));
    QStringList numbers;
    for (const auto& [seat, player] : configuration->AllPlayerUserSmallData) {
      numbers += player.velmoraNumericId;
      // Holds for the broken card too, which has no name to read.
      EXPECT_FALSE(player.profileName.isEmpty());
    }
    // Who gets which seat is left open, so the numbers are compared without regard to order.
    EXPECT_THAT(numbers, testing::UnorderedElementsAre(Account()->Id(), "9001")) << card;
    // Ends the match and goes home, so that the second card starts from the queue again.
    Realtime()->SendMatchState(OpCodes::Surrender);
    coordinator.OpenHome();
  }
}
