#pragma once

#include <QCoro/QCoroTask>

#include "frame/AloudPopup.h"
#include "frame/Countdown.h"
#include "screens/offers/RollingOfferPack.h"

class HomeButton;
class OfferChainButton;
struct OfferChain;

// Packs in a chain: the first is taken, the rest move up, the next lock opens.
class Popup_RollingOffer : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(bool, isRollingOffer){true};  // else the one for new players, whose picture and words are fixed
  VIEW(QUrl, banerSprite);
  VIEW(QUrl, packsBackGround);
  VIEW(QString, description);
  VIEW(QString, timerText);
  VIEW_ROWS(RollingOfferPack, activePackTemplates);
  VIEW(int, arrows){0};  // each stands between two packs

  void Setup(int progress, HomeButton* callingButton);
  void Close() override;  // rests while a pack is on its way
  Q_INVOKABLE void Tap(RollingOfferPack* pack);

 private:
  void ShowOffer();
  QCoro::Task<> CountDown();
  void LetTake(bool canTake);
  QCoro::Task<> TakePack();
  void PackAccepted();
  void MovePacksUp();
  void MovingAnimationsEnded();
  void Leave();

  const OfferChain* chain = nullptr;
  RollingOfferData offerData;
  QPointer<OfferChainButton> button;
  int taken = 0;
  Countdown countdown{timerText};
};
