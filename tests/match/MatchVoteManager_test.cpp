/*
 * Drives a vote through its buttons and through voting data sent as match events, and checks the
 * card, message, votes and badge that follow. The fixture connects and joins a match before Setup,
 * and the own player is Player_One. Tell changes the shared state and announces it, so later steps
 * build on earlier ones.
 */
#include "match/vote/MatchVoteManager.h"

#include "model/ProgressionManager.h"
#include "tests/realtime/RealtimeTest.h"
#include "tests/services/audio/AskedSounds.h"

using enum PlayerGameID;
using testing::ElementsAre;

namespace {

struct MatchVoteTest : RealtimeTest {
  MatchVoteManager vote;
  VoteData state;

  MatchVoteTest() {
    ServiceLocator::Register(std::make_shared<ProgressionManager>(ProgressionManager::LoadProgressions()));
    Connect();
    const JsonObject match{{"match_id", "m1.nakama1"}};
    QCoro::waitFor(nakama->JoinMatch(match));
    configuration->SetServerTime(1'000'000);
    state.CurrentPhaseExpiration = 1'000'065;
    vote.Setup(Player_One, state);
  }
  void Tell(const OrderedMap<PlayerGameID, VoteType>& voters) {
    state.VotingState = MatchVoteState::VotingStarted;
    state.Voters = voters;
    events->CallVotingDataChanged(state);
  }
};

TEST_F(MatchVoteTest, WhoHasNoQuickMatchesYetIsToldSoForAMoment) {
  vote.VoteButton();
  GameClock::Instance().Advance(1);
  EXPECT_EQ(vote.voiceChatMsgBox.scale, 1);
  EXPECT_EQ(vote.card, MatchVoteManager::NoCard);
  GameClock::Instance().Advance(2);
  EXPECT_EQ(vote.voiceChatMsgBox.scale, 0);
}

TEST_F(MatchVoteTest, EachButtonIsHeardButNotATouchBesideTheCard) {
  const std::pair<const char*, std::function<void()>> touches[] = {
      {"BUTTON", [&] { vote.VoteButton(); }},   {"BUTTON", [&] { vote.StartVote(); }},
      {"BUTTON", [&] { vote.CastVote(true); }}, {"BUTTON", [&] { vote.QuitButton(); }},
      {"", [&] { vote.CloseCard(); }},
  };
  for (const auto& [sound, touch] : touches) {
    // A new recorder for each touch keeps the sounds of earlier touches out of the comparison.
    AskedSounds sounds;
    touch();
    EXPECT_EQ(sounds.join(' '), sound);
  }
}

TEST_F(MatchVoteTest, AsksUntilThePlayerHasVotedThenShowsTheVotes) {
  // Level 9 is enough for the start card; the first test leaves the level alone and gets the
  // message instead.
  account->userModel->level = 9;
  vote.VoteButton();
  EXPECT_EQ(vote.card, MatchVoteManager::StartCard);
  vote.StartVote();
  Tell({{Player_Zero, VoteType::Favor}});
  vote.CloseCard();
  // Closing the card is no vote: Player_One is still not among the voters, so the next data brings
  // the question back.
  Tell({{Player_Zero, VoteType::Favor}, {Player_Two, VoteType::Oppose}});
  EXPECT_EQ(vote.card, MatchVoteManager::OwnVoteCard);
  vote.CastVote(false);
  EXPECT_EQ(vote.card, MatchVoteManager::NoCard);
  Tell({{Player_Zero, VoteType::Favor}, {Player_One, VoteType::Oppose}});
  vote.CastVote(true);  // too late
  vote.VoteButton();
  EXPECT_EQ(vote.card, MatchVoteManager::VotesCard);
  // One entry for each seat: 1 for Favor, 2 for Oppose, 0 for no vote. Tell replaces the voters,
  // so the vote of Player_Two is gone again.
  EXPECT_THAT(QList<int>(vote.votes), ElementsAre(1, 2, 0, 0));
  Settle();
  // StartVote and the first CastVote were sent; the late one was not.
  EXPECT_EQ(server.MatchStates().size(), 2);

  state.VotingState = MatchVoteState::VotingFinished;  // without a result
  events->CallVotingDataChanged(state);
  EXPECT_EQ(vote.card, MatchVoteManager::NoCard);
  EXPECT_EQ(vote.badge, MatchVoteManager::Classic);
}

}  // namespace
