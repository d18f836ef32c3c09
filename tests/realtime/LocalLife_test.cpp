#include <gmock/gmock.h>

#include "realtime/LifeTest.h"

using testing::ElementsAre;

// The bots of the server that the game is played against at home, as company for a single player.
class LocalLifeTest : public LifeTest {
 protected:
  using enum PartyOpCodes;

  LocalLifeTest() {
    events->ReceivedPartyData.Add(&owner, [this](PartyOpCodes opCode, const QByteArray& payload) {
      heard[opCode] = QString::fromUtf8(payload);
    });
    events->StartMatch.Add(&owner, [this](const GameState& state) { match = state; });
  }

  server::Resident& Bot(int number) { return local.life().residents.At(number); }
  UserSmallData OwnCard() const {
    UserSmallData card;
    card.uuid = "uuid42";
    card.velmoraNumericId = "42";
    return card;
  }
  void Invite(const server::Resident& bot) {
    QCoro::waitFor(nakama->SendPartyIdInvite(
        {bot.username, nakama->GetPartyID(), OwnCard(), Arena_Type::Arena_Tehran, 100, 1}));
  }

  std::map<PartyOpCodes, QString> heard;
  std::optional<GameState> match;
};

TEST_F(LocalLifeTest, ABotBecomesAFriendIsSeenOnlineAndWritesBack) {
  const server::Resident& bot = Bot(1);
  QCoro::waitFor(nakama->SendFriendRequest(bot.userId));
  const auto& friends = local.realtime().friends;
  ASSERT_TRUE(StepUntil(
      [&] { return friends.StateOf(bot.userId, nakama->GetNakamaUserId()) == FriendState::Mutual; }));
  QCoro::waitFor(nakama->FollowAllFriends());
  EXPECT_EQ(nakama->mutualFriendsDictionary.Get(bot.username).status, FriendStatus::Menu);

  QStringList senders;
  events->ReceivedChatMessage.Add(&owner,
                                  [&](const ChannelMessage& message) { senders += message.Username; });
  const auto chat = QCoro::waitFor(nakama->JoinDirectChatByUsername(bot.username));
  QCoro::waitFor(nakama->SendChatMessage(chat->Id, QString("hi")));
  EXPECT_TRUE(StepUntil([&] { return senders.size() == 2; }));
  EXPECT_THAT(senders, ElementsAre("Tarnwick_42", bot.username));
}

TEST_F(LocalLifeTest, AnInvitedBotComesGetsReadyAndPlays) {
  QCoro::waitFor(nakama->CreateParty(2));
  const server::Resident& bot = Bot(1);
  Invite(bot);
  ASSERT_TRUE(StepUntil([&] { return heard.contains(ReadyStatus); }));
  EXPECT_EQ(heard[ReadyStatus], '"' + bot.NumericId() + '"');
  EXPECT_TRUE(heard.contains(SharedBlockedList));
  EXPECT_TRUE(nakama->IsPartyFull());

  const OrderedMap<QString, UserSmallData> cards{{"Tarnwick_42", OwnCard()},
                                                 {bot.username, local.life().residents.CardOf(bot)}};
  FullPartyMatchData made;
  made.matchID = QCoro::waitFor(nakama->LeaderCreateMatch(2, 1, cards));
  made.partyLeaderUserId = nakama->GetNakamaUserId();
  made.partyMembers = {{made.partyLeaderUserId, OwnCard()}, {bot.userId, cards.At(bot.username)}};
  nakama->SendPartyOpCode(FullPartyMatchCreated, made);
  ASSERT_TRUE(StepUntil([&] { return heard.contains(FullPartyMatchJoined); }));
  QCoro::waitFor(nakama->PartyLeaderJoinFullPartyMatch(made));
  ASSERT_TRUE(StepUntil([&] { return match.has_value(); }));
  EXPECT_EQ(match->PlayerByUserID.At(bot.userId).PlayerType, MatchPlayerType::Bot);
}

TEST_F(LocalLifeTest, ABotGoesWhenItsLeaderSaysSo) {
  QCoro::waitFor(nakama->CreateParty(2));
  Invite(Bot(1));
  ASSERT_TRUE(StepUntil([&] { return nakama->IsPartyFull(); }));
  nakama->KickPartyPlayer(Bot(1).username);
  EXPECT_TRUE(StepUntil([&] { return !nakama->IsPartyFull(); }));
}

// Two fill a small arena, and the leader makes their match. In a large one a friend of his comes too, and
// they search together.
TEST_F(LocalLifeTest, ABotInvitesAndLeadsIntoAMatch) {
  for (int i = 0; i < 2; ++i) local.realtime().matches.bots.Next();  // it would be the one to fill the table
  for (const int arena : {1, 40}) {
    SCOPED_TRACE(arena);
    heard.clear();
    match.reset();
    local.life().hosts.Invite(Bot(2), nakama->GetNakamaUserId(), arena);
    QCoro::waitFor(nakama->FetchPartyInviteNotifications(100));
    ASSERT_FALSE(nakama->receivedPartyInviteDictionary.IsEmpty());
    const PartyInviteData invitation = nakama->receivedPartyInviteDictionary.Values().last();
    QCoro::waitFor(nakama->DeleteNotificationId(invitation.notificationId));
    EXPECT_EQ(invitation.arenaId, arena);
    ASSERT_EQ(QCoro::waitFor(nakama->JoinParty(invitation.partyId)), JoinPartyStatus::Ok);
    ASSERT_TRUE(StepUntil([&] { return heard.contains(ReadyStatusAlert); }));
    nakama->agreed = MatchmakerData(arena == 1 ? 2 : 4, 100, Arena_Type::Arena_Tehran, arena);
    nakama->SendPartyOpCode(ReadyStatus, QString("42"));
    ASSERT_TRUE(
        StepUntil([&] { return heard.contains(arena == 1 ? FullPartyMatchCreated : StartMatchMaker); }));
    if (arena == 1)
      QCoro::waitFor(nakama->PartyMemberJoinFullPartyMatch(
          FromJsonText<FullPartyMatchData>(heard[FullPartyMatchCreated])));
    ASSERT_TRUE(StepUntil([&] { return match.has_value(); }));
    EXPECT_EQ(match->PlayerByUserID.Size(), arena == 1 ? 2 : 4);
    QCoro::waitFor(nakama->CloseParty());
  }
}
