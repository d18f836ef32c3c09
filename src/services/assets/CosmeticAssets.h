#pragma once

#include <QUrl>

#include "model/ChatNumber.h"
#include "model/MatchNames.h"
#include "model/StickerNumber.h"
#include "platform/JsonRecord.h"

// What the game holds of each cosmetic item. A record names its pictures as they lie below pictures/; its
// functions give what a template shows, and an empty address where there is none.

struct BaseCosmeticAsset {
  QString nameEn;
  QString fullNameEn;
  QString nameKey;  // in the string table of its kind

  JSON_FIELDS(BaseCosmeticAsset, nameEn, fullNameEn, nameKey)
};

// The keys of a kind: its prefix, what stands in when an item can't be had, and how reports name it.
struct CosmeticKind {
  const char* prefix;
  const char* defaultKey = "";
  const char* name = "";
};

// An item that is one picture.
struct PictureCosmeticAsset : BaseCosmeticAsset {
  QString sprite;

  QUrl GetSprite() const;

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("sprite", &PictureCosmeticAsset::sprite);
  }
};
struct AvatarCosmeticAsset : PictureCosmeticAsset {
  static constexpr CosmeticKind kind{"avatar_", "avatar_1", "Avatar"};
};
struct BannerCosmeticAsset : PictureCosmeticAsset {
  static constexpr CosmeticKind kind{"banner_", "banner_1", "Banner"};
};
struct FrameCosmeticAsset : PictureCosmeticAsset {
  static constexpr CosmeticKind kind{"frame_", "frame_1", "Frame"};
};

struct BoardCosmeticAsset : BaseCosmeticAsset {
  static constexpr CosmeticKind kind{"board_", "board_1", "Board"};
  QStringList backGroundSpriteList;  // by the colour of the side that sits below
  QString gameBackgroundSprite;

  QUrl GetBoardSprite(SideColorType color) const;
  QUrl GetGameBackgroundSprite() const;

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("backGroundSpriteList", &BoardCosmeticAsset::backGroundSpriteList);
    field("gameBackgroundSprite", &BoardCosmeticAsset::gameBackgroundSprite);
  }
};

struct PieceCosmeticAsset : BaseCosmeticAsset {
  static constexpr CosmeticKind kind{"piece_", "piece_0", "Piece"};
  QStringList spriteList;  // by colour

  QUrl GetSprite(SideColorType color) const;
  QList<QUrl> GetSpriteList() const;  // four, if empty ones

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("spriteList", &PieceCosmeticAsset::spriteList);
  }
};

struct DiceCosmeticAsset : BaseCosmeticAsset {
  static constexpr CosmeticKind kind{"dice_", "dice_0", "Dice"};
  QString renderSprite;
  QString diceTemplate;  // the six faces, for the die that is thrown

  QUrl GetRender() const;
  QUrl GetTemplate() const;

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("renderSprite", &DiceCosmeticAsset::renderSprite);
    field("diceTemplate", &DiceCosmeticAsset::diceTemplate);
  }
};

struct ChatAsset {
  ChatNumber chatNumber = ChatNumber::None;
  OrderedMap<QString, QString> chatText;  // by language

  QString Text() const;  // in the selected one

  JSON_FIELDS(ChatAsset, chatNumber, chatText)
};

struct ChatCosmeticAsset : BaseCosmeticAsset {
  static constexpr CosmeticKind kind{"chat_", "chat_1", "Chat"};
  QList<ChatAsset> chatItemList;

  QString GetChatText(ChatNumber chatNumber) const;  // null: not in this pack

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("chatItemList", &ChatCosmeticAsset::chatItemList);
  }
};

struct StickerAsset {
  ::StickerNumber StickerNumber = ::StickerNumber::None;
  QString StickerSprite;

  QUrl GetSprite() const;

  JSON_FIELDS(StickerAsset, StickerNumber, StickerSprite)
};

struct StickerCosmeticAsset : BaseCosmeticAsset {
  static constexpr CosmeticKind kind{"sticker_", "sticker_1", "Sticker"};
  bool isAnimated = false;  // they move while they are shown
  StickerAsset stickerAssetIcon;
  QList<StickerAsset> stickerAssetList;

  std::optional<StickerAsset> GetStickerAsset(StickerNumber stickerNumber) const;

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("isAnimated", &StickerCosmeticAsset::isAnimated);
    field("stickerAssetIcon", &StickerCosmeticAsset::stickerAssetIcon);
    field("stickerAssetList", &StickerCosmeticAsset::stickerAssetList);
  }
};

struct GroupAvatarAsset : PictureCosmeticAsset {
  static constexpr CosmeticKind kind{"group_avatar_"};
  int index = 0;

  static void Fields(auto&& field) {
    PictureCosmeticAsset::Fields(field);
    field("index", &GroupAvatarAsset::index);
  }
};

struct GroupLocationTagAsset : BaseCosmeticAsset {
  static constexpr CosmeticKind kind{"location_"};
  int index = 0;

  static void Fields(auto&& field) {
    BaseCosmeticAsset::Fields(field);
    field("index", &GroupLocationTagAsset::index);
  }
};
