#pragma once

#include "match/BoardPlayerPlaceId.h"
#include "match/reactions/Gift.h"
#include "match/reactions/GiftFlight.h"

// The gifts that players throw at each other: the chooser with the player's balance, and their flights.
class RealtimeGifts : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the match")

 public:
  VIEW(bool, giftsGO){false};  // the chooser is open,
  VIEW(int, place){0};         // at this avatar
  VIEW(bool, header){false};
  VIEW(QString, coinOrGemText);
  VIEW(QUrl, coinOrGemImage);
  VIEW_ROWS(Gift, gifts);
  VIEW_ROWS(GiftFlight, flights);

  void Setup();
  void UpdateCurrency();
  void OnRealTimeGift(BoardPlayerPlaceId sender, BoardPlayerPlaceId receiver,
                      RealtimeGiftType realtimeGiftType, std::function<void(RealtimeGiftType)> doneAction);
};
