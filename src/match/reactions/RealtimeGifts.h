#pragma once

#include "match/BoardPlayerPlaceId.h"
#include "match/reactions/Gift.h"
#include "match/reactions/GiftFlight.h"

// The gifts that players throw at each other: the chooser with the player's balance, and their flights.
class RealtimeGifts : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the match")
  Q_PROPERTY(RowsModel* gifts READ Gifts CONSTANT)
  Q_PROPERTY(RowsModel* flights READ Flights CONSTANT)

 public:
  VIEW(bool, giftsGO){false};  // the chooser is open,
  VIEW(int, place){0};         // at this avatar
  VIEW(bool, header){false};
  VIEW(QString, coinOrGemText);
  VIEW(QUrl, coinOrGemImage);

  Rows<Gift> gifts;
  Rows<GiftFlight> flights;

  void Setup();
  void UpdateCurrency();
  void OnRealTimeGift(BoardPlayerPlaceId sender, BoardPlayerPlaceId receiver,
                      RealtimeGiftType realtimeGiftType, std::function<void(RealtimeGiftType)> doneAction);

 private:
  RowsModel* Gifts() { return &gifts; }
  RowsModel* Flights() { return &flights; }
};
