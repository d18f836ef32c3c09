#pragma once

#include <QCoro/QCoroTask>

#include "engine/MatchState.h"
#include "frame/Panel.h"
#include "match/MatchMakingItem.h"
#include "model/ArenaItemData.h"
#include "model/EventBroker.h"
#include "model/MMRData.h"
#include "platform/GameClock.h"
#include "platform/Rows.h"
#include "realtime/client/Records.h"
#include "screens/matchmaking/PartysMatch.h"

// The search for a match, until the table opens: alone, or with the party whose leader searches for all.
class Panel_MatchMaking : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  // Where the fake finds come when nothing else does, in seconds; each search varies them.
  static constexpr std::array fakeFoundTime{12, 35};
  static constexpr double ItemsOutgoingTime = 0.25;
  static constexpr double ItemsIngoingTime = 0.1;
  static constexpr double AfterCurtainStartTime = 1.8;

  VIEW(QString, timePassedText);
  VIEW(QString, tipText);
  VIEW(bool, isWaiting){false};  // the elapsed time and the tips show
  VIEW(bool, findImage){false};
  VIEW(bool, vsImage){false};
  VIEW(double, vsScale){1};
  VIEW(bool, closeButton){false};
  VIEW(QUrl, arenaIcon);
  VIEW(bool, hasReward){false};
  VIEW(QUrl, winnerRewardImage);
  VIEW(QString, winnerRewardText);
  VIEW(QUrl, sponsorBanner);
  VIEW_ROWS(MatchMakingItem, items);  // the first is the own place

  using Cards = PartysMatch::Cards;  // by realtime user name

  void Setup(const MatchmakerData& request);
  // The leader's search with those members, in place of the top panel. Theirs follow him.
  static void SearchTogether(MatchmakerData request, const Cards& members);
  static void FollowLeader(MatchmakerData request);
  Q_INVOKABLE void Close() override;
  void OnEscapeButton() override { Close(); }
  void OnReleased() override;
  void OnPause() override;

 private:
  enum class MathmakerState { None, Finding, Found };

  bool HasFourPlaces() const { return matchMakerData.isParty || matchMakerData.playerNumber == 4; }

  void ListenToServer();
  void ShowArena();
  void ShowSponsor();
  void ShowTip();
  void MoveItemsIn();

  void NormalSetup();
  void PartySetup();
  void ShowSelf();
  void Tick();

  void FindMatch(std::optional<MatchDifficulty> difficulty);
  void AdvancedMatchMake(const MMRData& rule);
  void FallBackToPlainSearch();
  void Search(std::function<QCoro::Task<>()> request);
  static QCoro::Task<> Cancel(MatchmakerData request);

  void MatchFound(const EventBroker::Difficulties* difficulties, const EventBroker::PlayersByUserId& cards);
  void SetFoundPlayerAvatars(const EventBroker::PlayersByUserId& cards);
  void RunCoinParticles();
  void CurtainAnimation();
  void FoundMatchLost();
  void MatchStarted(const GameState& state);
  void HandleReceivedPartyData(PartyOpCodes opCode, const QByteArray& data);
  void TellNewcomers() const;
  void SearchForParty();
  QList<UserPresence> Newcomers() const;  // who isn't searched for yet
  void PutOutUndecided() const;
  bool AwaitsNewcomers() const;
  QCoro::Task<> MakePartysMatch();
  void SearchAnew();
  QCoro::Task<> TakeAlongWhoIsReady();
  void PlayersLeft(const QList<PartyPlayer>& players);
  void GoOnWithout(const QStringList& usernames);
  void PartyClosed(bool wasLeader);
  static QCoro::Task<> ShowWhoGaveUp(QString nakamaUsername);

  QString ElapsedBucket() const;
  void Report(const QString& step, const QString& detail = {}) const;
  void ReportOutcome(const QString& step) const;

  int firstOpponent = 1;  // the places before it belong to the party
  MatchmakerData matchMakerData;
  ArenaItemData arenaItemData;
  MathmakerState matchmakerState = MathmakerState::None;
  std::optional<MatchDifficulty> matchDifficulty;  // of a search by skill
  PlayerTier playerTier = PlayerTier::Newbie;
  QDateTime startTime;
  int timer = 0;  // seconds on screen
  int fakeCounter = 0;
  std::array<int, 2> fakeFoundRandomTime{};
  QList<int> itemIndexs;  // the places of the fake finds
  GameClock::Id delayedRequest = 0;
  bool isAwaiting = false;  // the word of who came late
  PartysMatch partysMatch;
  std::unique_ptr<QObject> listener = std::make_unique<QObject>();  // to the server's events
};
