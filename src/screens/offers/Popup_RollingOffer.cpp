#include "screens/offers/Popup_RollingOffer.h"

#include "frame/ClientCoordinator.h"
#include "frame/purchases/Gifts.h"
#include "platform/Guarded.h"
#include "realtime/AccountStorage.h"
#include "screens/home/buttons/OfferChainButton.h"
#include "services/audio/AudioManager.h"
#include "services/files/OfferPictures.h"
#include "services/texts/UtilityService.h"

// The steps of a pack that is taken, in seconds.
static constexpr double rewardTime = 0.6;    // for each reward that flies out
static constexpr double rewardHeard = 0.35;  // after it began
static constexpr double leavingStart = 1.8;
static constexpr double leavingTime = 0.6;
static constexpr double moveTime = 0.35;  // of each pack that moves up
static constexpr double moveAfterMove = 0.1;
static constexpr double unlockTime = 1.5;  // after the last one began to move

static void Play(const char* sound) {
  AudioManager::Instance().Play(sound);
}

static void TellWhyNot(const Settled& end) {
  if (end.ending == Ending::Unknown)
    Coordinator().ShowNotice(Texts()->GetGeneralLocalizedString("make_sure_connected"));
  else
    Gifts::TellWhyNot(end);
}

void Popup_RollingOffer::Setup(int progress, HomeButton* callingButton) {
  Appear();
  taken = progress;
  button = qobject_cast<OfferChainButton*>(callingButton);
  if (!button) return;
  chain = &button->chain;
  isRollingOffer = chain == &rollingChain;
  if (chain->Offer()) ShowOffer();
  Launch("an offer's countdown", CountDown());
}

void Popup_RollingOffer::ShowOffer() {
  offerData = *chain->Offer();
  if (isRollingOffer) {
    OfferPictures::RollingOfferBanner(this, [this](const QUrl& file) { banerSprite = file; });
    OfferPictures::RollingOfferPacksBackground(this, [this](const QUrl& file) { packsBackGround = file; });
    description = LudoExtension::ToFixFarsi(offerData.description);
  }
  const int packs = std::min(OfferChain::longest, int(offerData.packs.size()));
  for (int i = taken; i < packs; ++i) {
    auto* pack = new RollingOfferPack;
    pack->Setup(offerData.packs.at(i), offerData);
    pack->slot = i - taken;
    pack->lockObject = i > taken;
    activePackTemplates.Append(pack);
  }
  arrows = std::max(0, activePackTemplates.size() - 1);
  LetTake(true);
}

QCoro::Task<> Popup_RollingOffer::CountDown() {
  const QPointer self(this);
  const QDateTime now = co_await ServiceLocator::Find<AccountStorage>()->GetServerTime();
  if (self) countdown.Last(double(now.secsTo(chain->End())), [this] { Leave(); });
}

// The first pack alone can be taken.
void Popup_RollingOffer::LetTake(bool canTake) {
  IsEscapeButtonEnabled = canTake;
  if (activePackTemplates.size() == 0) return;
  RollingOfferPack* first = activePackTemplates.at(0);
  first->takeable = canTake;
  first->busy = !canTake;
  first->lockObject = false;
}

void Popup_RollingOffer::Tap(RollingOfferPack* pack) {
  if (pack->takeable) {
    Launch("a pack", TakePack());
    return;
  }
  if (pack->busy || pack->accepted) return;
  Play("ROLLINGOFFER-LOCK-OPEN");
  emit pack->refused();
  Coordinator().ShowNotice(Texts()->GetSmoothMessageLocalizedString("not_acceptable"));
}

// What the player got is shown though the popup has closed meanwhile.
QCoro::Task<> Popup_RollingOffer::TakePack() {
  const QPointer self(this);
  const QPointer caller(button);
  const RollingOfferPackData pack = offerData.packs.at(taken);
  const bool isFree = !activePackTemplates.at(0)->purchasable;
  LetTake(false);
  Settled got;
  if (isFree) {
    got = co_await chain->ClaimPack(offerData.name, taken);
  } else {
    const bool isPaid = co_await chain->BuyPack(offerData, taken);
    if (isPaid) got.ending = Ending::Done;
  }
  if (got && self && IsOpen()) {
    PackAccepted();
  } else if (got) {
    Gifts::Open(RewardsOf(pack));
    if (caller) caller->CheckPersistentData();
  } else if (self) {
    LetTake(true);
    if (isFree) TellWhyNot(got);
  }
}

void Popup_RollingOffer::PackAccepted() {
  ++taken;
  IsEscapeButtonEnabled = true;
  RollingOfferPack* pack = activePackTemplates.at(0);
  pack->busy = false;
  pack->accepted = true;
  Play("ROLLINGOFFER-PACK-ACCEPTED");
  for (int i = 0; i < pack->instantiatedRewards.size(); ++i)
    Clock().Delay(this, i * rewardTime + rewardHeard, [] { Play("ROLLINGOFFER-ITEM-RECEIVED"); });
  Clock().Delay(this, leavingStart, [pack] { pack->leaving = true; });
  Clock().Delay(this, leavingStart + leavingTime, [this] { MovePacksUp(); });
  Clock().Delay(&Coordinator(), leavingStart + leavingTime, [] { Coordinator().UpdateProfileData(); });
}

void Popup_RollingOffer::MovePacksUp() {
  const int moves = activePackTemplates.size() - 1;
  arrows = std::max(0, moves - 1);
  for (int i = 0; i < moves; ++i) {
    RollingOfferPack* pack = activePackTemplates.at(i + 1);
    Clock().Delay(this, i * moveAfterMove, [=] { pack->slot = i; });
    Clock().Delay(this, i * moveAfterMove + moveTime, [=] {
      Play("MOVING-SOUND");
      if (i > 0) return;
      Play("ROLLINGOFFER-LOCK-OPEN");
      pack->lockObject = false;
    });
  }
  Clock().Delay(this, moves * moveAfterMove + unlockTime, [this] { MovingAnimationsEnded(); });
}

void Popup_RollingOffer::MovingAnimationsEnded() {
  activePackTemplates.Remove(activePackTemplates.at(0));
  if (activePackTemplates.size() > 0) return LetTake(true);
  if (auto& offer = chain->Offer(); offer && offer->name == offerData.name) offer->enable = false;
  if (button) button->CheckPersistentData();
  Leave();
}

// It shrinks away first.
void Popup_RollingOffer::Leave() {
  opened = false;
  Clock().Delay(this, 0.5, [this] { TakeAway(); });
}

void Popup_RollingOffer::Close() {
  if (!IsOpen() || !IsEscapeButtonEnabled) return;
  if (button) button->CheckPersistentData();
  AloudPopup::Close();
}
