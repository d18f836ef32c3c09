/*
 * Drives the vote on a quick match from the data that the match server sends. Each change passes
 * through OnMatchVoteDataChanged, which sets the countdown, the open card, the button and the
 * final badge to fit the voting state. The buttons send requests to the match channel and leave
 * the stored data as it is; a vote counts here once it comes back in the next change. Setup
 * subscribes to the changes and Close ends that, so the two belong together.
 */
#include "match/vote/MatchVoteManager.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "model/ProgressionManager.h"
#include "platform/GameClock.h"
#include "platform/GlobalLogger.h"
#include "realtime/MatchChannel.h"
#include "services/audio/AudioManager.h"
#include "services/texts/LudoExtension.h"

void MatchVoteManager::Setup(PlayerGameID self, const VoteData& data) {
  GlobalLogger::Log([&] { return "MatchVoteManager : " + ToJsonText(data); });
  selfPlayerID = self;
  votes = QList<int>(4, int(VoteType::Neutral));
  buttonShown = data.VotingState != MatchVoteState::VotingFinished;
  // Applies the present state by hand, so that a player who rejoins in the middle of a vote sees
  // it without waiting for the next change.
  OnMatchVoteDataChanged(data);
  Events()->VotingDataChanged.Set(this, [this](const VoteData& changed) { OnMatchVoteDataChanged(changed); });
}

void MatchVoteManager::Close() {
  // The countdown's ticks belong to this object, so destroying it ends them.
  countdown.reset();
  // The broker may already be gone when the program shuts down.
  if (ServiceLocator::Exists<EventBroker>()) Events()->VotingDataChanged.Remove(this);
}

void MatchVoteManager::OnMatchVoteDataChanged(const VoteData& data) {
  GlobalLogger::Log([&] { return "OnMatchVoteDataChanged Received : " + ToJsonText(data); });
  matchVoteData = data;
  switch (data.VotingState) {
    case MatchVoteState::VotingNotStarted:
      return StartCountdown();
    case MatchVoteState::VotingStarted:
      // Runs again for each vote that comes in, and takes the remaining time afresh from the
      // server's expiry.
      StartCountdown();
      if (HasVoted())
        ShowVotes();
      else
        card = OwnVoteCard;
      return;
    case MatchVoteState::VotingFinished:
      GlobalLogger::Log("OnMatchVoteDataChanged  is in state VotingState.VotingFinished");
      countdown.reset();
      CloseCard();
      buttonShown = false;
      // Anything but Favor, a Neutral result included, leaves the match classic.
      badge = data.Result == VoteType::Favor ? QuickMatch : Classic;
      if (badge == QuickMatch) AudioManager::Instance().Play("QUICK-MATCH");
      return;
  }
  GlobalLogger::LogError("VotingState is not valid");
}

bool MatchVoteManager::HasVoted() const {
  // A seat missing from the voters counts as Neutral, that is, as not having voted.
  return matchVoteData.Voters.Get(selfPlayerID, VoteType::Neutral) != VoteType::Neutral;
}

// Each player's first mark is heard.
void MatchVoteManager::ShowVotes() {
  // Works on a copy and assigns it once, so the view changes in one go and the old marks stay at
  // hand for comparison. Votes that others cast before this player's own are first marked here,
  // and so heard together.
  QList<int> marks = votes;
  for (const auto& [seat, type] : matchVoteData.Voters) {
    // There are four marks, so a seat outside 0 to 3 is ignored.
    if (int(seat) < 0 || int(seat) >= marks.size()) continue;
    if (marks[int(seat)] == int(VoteType::Neutral) && type != VoteType::Neutral)
      AudioManager::Instance().Play(type == VoteType::Favor ? "POSITIVE-VOTE" : "TOAST");
    marks[int(seat)] = int(type);
  }
  votes = marks;
  card = VotesCard;
}

void MatchVoteManager::StartCountdown() {
  // A new object takes the place of the old one, so a countdown that is still running stops and
  // two never tick side by side.
  countdown = std::make_unique<QObject>();
  const qint64 now = Configuration()->GetCurrentServerTimeUtc().toSecsSinceEpoch();
  // With an expiry of 1000 and a server time of 985, the countdown starts at 15. Taking the
  // server's time keeps a wrong device clock from shifting it.
  CountDown(matchVoteData.CurrentPhaseExpiration - now);
}

void MatchVoteManager::CountDown(qint64 seconds) {
  // At zero it just stops, and the texts keep their last value. The next phase begins when the
  // changed data arrives.
  if (seconds <= 0) return GlobalLogger::Log("OnTimerFinished called");
  timerText = LudoExtension::Countdown(seconds, 2);
  // Padded to two digits: 7 becomes "07".
  secondsText = QStringLiteral("%1").arg(seconds, 2, 10, QChar(u'0'));
  Clock().Delay(
      countdown.get(), 1, [this, seconds] { CountDown(seconds - 1); }, GameClock::Pace::Real);
}

void MatchVoteManager::VoteButton() {
  AudioManager::Instance().Play("BUTTON");
  if (matchVoteData.VotingState == MatchVoteState::VotingStarted) {
    if (HasVoted())
      ShowVotes();
    else
      card = OwnVoteCard;
  } else if (matchVoteData.VotingState == MatchVoteState::VotingNotStarted) {
    // While the feature is locked, the message box opens in place of the card. Once the vote is
    // finished, neither branch applies.
    if (ServiceLocator::Find<ProgressionManager>()->IsUnlocked(UnlockableSectionName::QuickMatch))
      card = StartCard;
    else
      voiceChatMsgBox.EnableMsgBox();
  }
}

void MatchVoteManager::InfoButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::QuickMacth);
}

void MatchVoteManager::QuitButton() {
  AudioManager::Instance().Play("BUTTON");
  CloseCard();
}

void MatchVoteManager::StartVote() {
  AudioManager::Instance().Play("BUTTON");
  CloseCard();
  GlobalLogger::Log("BOUT TO STTART VOTING");
  // Checked again because another player may have started the vote while the card was open.
  if (matchVoteData.VotingState != MatchVoteState::VotingNotStarted) return;
  GlobalLogger::Log("BOUT TO SEND VOTING");
  ServiceLocator::Find<MatchChannel>()->SendVotingStart(selfPlayerID);
}

void MatchVoteManager::CastVote(bool inFavor) {
  AudioManager::Instance().Play("BUTTON");
  CloseCard();
  // The own vote may have arrived while the card was open; a second one isn't sent then.
  if (!HasVoted())
    ServiceLocator::Find<MatchChannel>()->SendVote(selfPlayerID,
                                                   inFavor ? VoteType::Favor : VoteType::Oppose);
}

void MatchVoteManager::CloseCard() {
  card = NoCard;
  // Hides the locked message too, so nothing of the vote stays open when it finishes.
  voiceChatMsgBox.DisableMsgBox();
}
