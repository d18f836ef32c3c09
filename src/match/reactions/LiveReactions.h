#pragma once

#include "match/reactions/SocialInteraction.h"

class LudoPresenter;

// Ties the players round the board to what they throw at each other and say: seats to places, both ways.
class LiveReactions : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the online match panel")

 public:
  explicit LiveReactions(LudoPresenter& presenter) : presenter(presenter) {}

  VIEW_OBJECT(SocialInteraction, socialInteraction);

  void Setup(PlayerGameID playerID);
  void Close();  // with the match

  Q_INVOKABLE void OnClick_RealtimeGiftBtn(int place);
  void ReceivedLiveReaction(const LiveReactionsData& reaction);

 private:
  bool IsFlooded() const;
  void ShowGift(BoardPlayerPlaceId sender, BoardPlayerPlaceId receiver, RealtimeGiftType type);
  void Log(const char* form, const LiveReactionsData& reaction, const QStringList& details) const;

  LudoPresenter& presenter;
  PlayerGameID selfID = PlayerGameID::Player_Zero;
};
