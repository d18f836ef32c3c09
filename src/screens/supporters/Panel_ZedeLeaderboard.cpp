/*
 * Fills the supporters' board from the page in the configuration and, on demand, from further
 * pages asked of the server. A page passes through `listed`, which drops known entries, into
 * `waiting`; AddNextItem then turns that queue into cards, and ShowButtons ends the run. The
 * player's own place is noted on the way in `selfItem`, which decides whether he is offered a jump
 * to his card or an invitation to the shop.
 */
#include "screens/supporters/Panel_ZedeLeaderboard.h"

#include "backend/requests/Supporters.h"
#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Tutorial.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "screens/home/HomeTabs.h"
#include "services/audio/AudioManager.h"

static constexpr int cardsPerPage = 30;

static bool IsOwn(const SupporterInfoData& supporter) {
  return supporter.userSmallData.velmoraNumericId == Account()->userModel->velmoraNumericId;
}

void Panel_ZedeLeaderboard::Setup() {
  const auto configuration = Configuration();
  if (configuration->BestSupporterInfoData)
    SetupBestItem(*configuration->BestSupporterInfoData);
  else
    bestZedeItemPresenter.SetupDravelin();
  GenerateContentItems(configuration->SupporterInfoDataDictionary, loads.Begin());
}

void Panel_ZedeLeaderboard::SetupBestItem(const SupporterInfoData& supporter) {
  bestZedeItemPresenter.Setup(supporter, false);
  bestZedeItemPresenter.SetBackground(false, true);
  // Entered before the first page is read, so that the best supporter doesn't get an ordinary card
  // as well.
  listed.insert(supporter.id);
  if (IsOwn(supporter)) selfItem = onTop;
}

// Pages overlap when the board has changed in between: each entry is shown once.
void Panel_ZedeLeaderboard::GenerateContentItems(const Page& page, const Load& shown) {
  for (const auto& [id, supporter] : page) {
    if (listed.contains(id)) continue;
    listed.insert(id);
    waiting.append(supporter);
  }
  AddNextItem(shown);
}

// One card a frame: thirty at once would hold the game up.
void Panel_ZedeLeaderboard::AddNextItem(const Load& shown) {
  // A page whose entries were all listed already ends here at once, and the buttons are still set.
  if (waiting.isEmpty()) return ShowButtons();
  const SupporterInfoData supporter = waiting.takeFirst();
  const bool isOwn = IsOwn(supporter);
  // The row is the count before the card is appended: with 12 cards there, the new one is row 12.
  // An earlier own card, or `onTop`, keeps its place.
  if (isOwn && !selfItem) selfItem = cards.size();
  auto* card = new ZedeItemPresenter;
  card->Setup(supporter, false);
  card->SetBackground(isOwn, false);
  cards.Append(card);
  Clock().NextFrame(this, [this, shown] { AddNextItem(shown); });
}

void Panel_ZedeLeaderboard::ShowButtons() {
  loadMoreButton = true;
  selectSelfItemButton = selfItem.has_value();
  wantToBeSupporterButton = !selfItem;
}

void Panel_ZedeLeaderboard::OnLoadMoreButton() {
  AudioManager::Instance().Play("BUTTON");
  if (!loading) Launch("more supporters", LoadMore());
}

// A page that is empty or can't be had is the last one.
QCoro::Task<> Panel_ZedeLeaderboard::LoadMore() {
  const QPointer self(this);
  const Load shown = loads.Begin();
  // Raised before it is sent: the first press asks for page 2.
  const auto answer = co_await Ask(std::make_shared<GetListTopSupportersRequest>(++counter, cardsPerPage));
  if (!answer) GlobalLogger::Log(QString::number(answer.status));
  if (!self) co_return;
  if (answer && !answer->supporterInfoDataDictionary.IsEmpty())
    GenerateContentItems(answer->supporterInfoDataDictionary, shown);
  else
    loadMoreButton = false;
}

void Panel_ZedeLeaderboard::OnSelectSelfItemButton() {
  AudioManager::Instance().Play("BUTTON");
  // `onTop` is -1 and no row of the list, so there is nothing to scroll to.
  if (selfItem && selfItem != onTop) emit scrollToItem(*selfItem);
}

void Panel_ZedeLeaderboard::OnWantToBeSupporterButton() {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().Close(this);  // without a new home: the old one lies beneath
  OpenShopTab();
}

static void Explain(CascadeTutorial tutorial) {
  AudioManager::Instance().Play("BUTTON");
  Coordinator().OpenPopup<Popup_Tutorial>(true)->Setup(tutorial);
}

void Panel_ZedeLeaderboard::OnZedeTutorialButton() {
  Explain(CascadeTutorial::Supporter);
}

void Panel_ZedeLeaderboard::OnBestZedeTutorialButton() {
  Explain(CascadeTutorial::BestSupporter);
}
