#pragma once

#include "engine/LiveReactionsData.h"
#include "match/reactions/PackPanel.h"

// The quick phrases of a match: chosen here, and shown beside whoever says them.
class ChatPacks : public PackPanel {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  using Selected = std::function<void(const LiveReactionsData&)>;

  void Setup(Selected onChatSelectedInGame, PlayerGameID playerID);
  void TabButton(int index) override;
  void OnChat(BoardPlayerPlaceId senderID, int chatPackIndex, ChatNumber chatNumber);

 private:
  PackPage* MakePage(const PackageData& pack) override;
  void OnChatSelect(int chatPackIndex, ChatNumber chatNumber);

  Selected onChatSelectedInGame;
  PlayerGameID selfID = PlayerGameID::Player_Zero;
};
