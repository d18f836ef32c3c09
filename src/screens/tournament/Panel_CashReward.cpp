/*
 * Runs the tournament's panel: its banners, countdown, top places, rows and the player's own
 * record. Setup takes a copy of the event, shows what is at hand and then launches ShowBoard,
 * which asks the server only while the tournament is active and otherwise uses the board kept in
 * the configuration. An entry goes to a top place if its rank has one, else into a new row. Prizes
 * and the player's own rank come only with a board from the server.
 */
#include "screens/tournament/Panel_CashReward.h"

#include "backend/requests/Leaderboards.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/HttpStatus.h"
#include "screens/players/Popup_ProfileInspector.h"
#include "screens/tournament/Popup_CashRewardIntroduction.h"
#include "screens/tournament/Tournament.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"
#include "services/files/OfferPictures.h"
#include "services/files/ProductPlacement.h"

Panel_CashReward::Panel_CashReward() {
  ShowNobody(topThree, LeaderBoardTop3Item::LeaderBoardTop3ItemType::Player);
}

void Panel_CashReward::Setup() {
  Coordinator().UpdateSelfStatus(FriendStatus::Menu);
  // Without a tournament a default event is used, so that the steps below needn't ask whether
  // there is one. It is set first because the timer, the board and the ticket's cost are read from
  // it.
  event = Configuration()->CashRewardData.value_or(OnlineEventData());
  ShowBanners();
  CashRewardTimer();
  // Stands there until the server's board brings the real rank and score, and stays if none comes.
  GenerateSelfLeaderboardItem("-", "0");
  Launch("the tournament's board", ShowBoard());
  if (event.State == OnlineEventState::Finished)
    Coordinator().OpenPopup<Popup_CashRewardIntroduction>(true)->Setup(true);
}

// Until the operators' pictures have come, the panel shows its own.
void Panel_CashReward::ShowBanners() {
  const auto sponsor = Configuration()->ProductPlacement;
  const bool isSponsored = sponsor && sponsor->isActive;
  if (const QUrl banner = OfferPictures::CashRewardBanner(); !banner.isEmpty()) {
    mainBanner = banner;
    if (isSponsored) Analytics()->GameAnalyticsDesign("ProductPlacement", "Panel_Cashreward", "Show", "", "");
  }
  // Here an active sponsor's banner goes before the operators', while the main banner above is the
  // operators' in either case.
  const QUrl second = isSponsored && !sponsor->cashRewardBannerUrl.isEmpty()
                          ? sponsor->CashRewardAdBanner()
                          : OfferPictures::CashRewardSecondaryBanner();
  if (!second.isEmpty()) secondaryBanner = second;
  bannerScroll.Start();
}

void Panel_CashReward::CashRewardTimer() {
  const QDateTime end = Tournament::Ending(event);
  // An end that is invalid or has passed shows no timer; otherwise the countdown hides it when the
  // end is reached.
  timerShown = end.isValid() && !Configuration()->HasPassed(end);
  if (timerShown) countdown.Until(end, [this] { timerShown = false; });
}

// Before and after the tournament, and when the board can't be had, the last one's stands there.
QCoro::Task<> Panel_CashReward::ShowBoard() {
  const QPointer self(this);
  std::shared_ptr<LeaderboardResponse> board;
  if (event.State == OnlineEventState::Active) board = co_await LoadBoard();
  // The panel may have been closed during the request, and everything below touches its members.
  if (!self) co_return;
  if (!board) co_return GenerateLeaderboardItems(Configuration()->lastCashRewardLeaderboard);
  GenerateLeaderboardItems(board->ranking);
  for (const auto& [rank, prize] : board->topThreeLeaderboardRewards)
    if (rank >= 1 && rank <= topThree.size()) topThree.at(rank - 1)->SetReward(prize);
  GenerateSelfLeaderboardItem(board->selfRank, board->selfScore);
}

QCoro::Task<std::shared_ptr<LeaderboardResponse>> Panel_CashReward::LoadBoard() {
  const Load load = loads.Begin();
  const auto answer = co_await Ask(std::make_shared<GetLeaderboardRequest>(LeaderboardType::CashReward));
  if (!answer) GlobalLogger::Log("the tournament's board: " + HttpStatusName(answer.status));
  // ShowBoard takes a null record as a sign that there is no board, and falls back.
  co_return answer.record;
}

void Panel_CashReward::GenerateLeaderboardItems(const QList<LeaderboardUserData>& entries) {
  const QString ownId = Account()->Id();
  for (const LeaderboardUserData& entry : entries) {
    // A null place means that the rank isn't among the top ones, and the entry gets a row below.
    if (LeaderBoardTop3Item* place = PlaceOf(topThree, entry.rank)) {
      place->SetupCashReward(entry, event.TicketCost, OpenProfileInspect);
      continue;
    }
    auto* row = new List_LeaderboardItem;
    // The player's own row is told by his id, so he can stand in the list as well as in
    // `selfRecord`.
    row->SetupCashReward(entry, entry.id == ownId, event.TicketCost, OpenProfileInspect);
    currentList.Append(row);
  }
}

// Called twice when a board comes: first with "-" and "0", then with the server's values. The name
// and the id are taken from the account, so the record can be shown without a board.
void Panel_CashReward::GenerateSelfLeaderboardItem(const QString& selfRank, const QString& selfScore) {
  const auto account = Account();
  LeaderboardUserData own;
  own.rank = selfRank;
  own.score = selfScore;
  own.id = account->Id();
  own.profileName = account->userModel->profileName;
  selfRecord.SetupCashReward(own, true, event.TicketCost, OpenProfileInspect);
}

void Panel_CashReward::OpenProfileInspect(const QString& velmoraNumericID) {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_ProfileInspector>(false)->Setup(velmoraNumericID, true, 0);
}

void Panel_CashReward::OpenTutorialCRC() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::CashRewardCRC);
}

void Panel_CashReward::OpenTutorialTicket() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(CascadeTutorial::CashRewardTicket);
}
