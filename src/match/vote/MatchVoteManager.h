#pragma once

#include <QtQml/qqmlregistration.h>

#include "engine/MatchState.h"
#include "match/avatar/VoiceChatMsgBox.h"
#include "platform/ViewValue.h"

// The vote of four players on a quick match: who asks for it, who is for it, and what came of it. The server
// runs it; here the choices are made and its state is shown.
class MatchVoteManager : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the online match panel")

 public:
  enum Card { NoCard, StartCard, OwnVoteCard, VotesCard };  // which one is open
  Q_ENUM(Card)
  enum Badge { NoBadge, Classic, QuickMatch };
  Q_ENUM(Badge)
  enum Vote {
    NoVote = int(VoteType::Neutral),
    InFavor = int(VoteType::Favor),
    Against = int(VoteType::Oppose)
  };
  Q_ENUM(Vote)

  VIEW(int, card){NoCard};
  VIEW(int, badge){NoBadge};
  VIEW(bool, buttonShown){false};
  VIEW(QString, timerText);                       // minutes and seconds until the phase ends
  VIEW(QString, secondsText);                     // the same in seconds
  VIEW(QList<int>, votes);                        // by seat: a Vote
  VIEW_OBJECT(VoiceChatMsgBox, voiceChatMsgBox);  // quick matches are not unlocked yet

  void Setup(PlayerGameID selfPlayerID, const VoteData& matchVoteData);
  void OnMatchVoteDataChanged(const VoteData& matchVoteData);
  void Close();  // with the match

  Q_INVOKABLE void VoteButton();
  Q_INVOKABLE void InfoButton();
  Q_INVOKABLE void StartVote();
  Q_INVOKABLE void CastVote(bool inFavor);
  Q_INVOKABLE void QuitButton();
  Q_INVOKABLE void CloseCard();  // a tap beside it

 private:
  bool HasVoted() const;
  void ShowVotes();
  void StartCountdown();
  void CountDown(qint64 seconds);

  PlayerGameID selfPlayerID = PlayerGameID::Player_Zero;
  VoteData matchVoteData;
  std::unique_ptr<QObject> countdown;
};
