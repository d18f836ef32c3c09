#pragma once

#include "engine/LiveReactionsData.h"
#include "match/reactions/PackPanel.h"

enum class StickerPacksManagerType { Panel_LudoGame = 0, Panel_DirectChat = 1, GroupChat = 2 };

// The stickers: chosen here, in a match or in a chat. In a match they are shown beside whoever sends them.
class StickerPacksManager : public PackPanel {
  Q_OBJECT
  QML_ANONYMOUS

 public:
  using SelectedInGame = std::function<void(const LiveReactionsData&)>;
  using Selected = std::function<void(int stickerPackIndex, StickerNumber stickerNumber)>;

  void Setup(SelectedInGame onStickerSelectedInGame, PlayerGameID playerID,
             StickerPacksManagerType stickerPacksManagerType);
  void Setup(Selected onStickerSelect, StickerPacksManagerType stickerPacksManagerType);
  void OnSticker(BoardPlayerPlaceId senderID, int stickerPackIndex, StickerNumber stickerNumber);

 private:
  PackPage* MakePage(const PackageData& pack) override;
  void OnStickerSelect(int stickerPackIndex, StickerNumber stickerNumber);

  StickerPacksManagerType stickerPacksManagerType = StickerPacksManagerType::Panel_LudoGame;
  SelectedInGame onStickerSelectedInGame;
  Selected onStickerSelected;
  PlayerGameID selfID = PlayerGameID::Player_Zero;
};
