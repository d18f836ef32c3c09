/*
 * Shows one item at a time through picture layers and texts: what the last item left is cleared,
 * then only what the new one needs is filled. Cosmetics arrive through loader callbacks, possibly
 * late, and the counter shown ties each callback to the item that asked for it. Rewards that are
 * no cosmetic get their picture and name directly in ShowValue.
 */
#include "frame/look/ItemLook.h"

#include "frame/look/CosmeticKinds.h"
#include "services/assets/CosmeticLoader.h"
#include "services/texts/LudoExtension.h"
#include "services/texts/UtilityService.h"

// Needed before each item, since a kind sets only some layers: a board's ground would otherwise
// stay behind a die.
void ItemLook::Clear() {
  for (QProperty<QUrl>* layer : {&picture, &avatar, &frame, &ground, &banner}) *layer = QUrl();
  pieces = QList<QUrl>();
  for (QProperty<QString>* text : {&words, &itemName}) *text = QString();
  nameEn = QString();
}

void ItemLook::ShowCosmetic(PackageType type, int index, int sticker) {
  ShowCosmetic(type, index, sticker, false);
}

void ItemLook::ShowCosmetic(PackageType type, int index, int sticker, bool withKind) {
  Clear();
  const CosmeticKindOf* kind = KindOf(type);
  if (!kind) return;
  // Wraps the step that fills the layers. The number is taken once, when show is made: if it is 5
  // and a later item has raised the counter to 6, the callback for 5 returns without touching
  // anything. The QPointer covers a look that was destroyed in the meantime.
  const auto show = [=, self = QPointer(this), number = ++shown](auto fill) {
    return [=](const auto& asset) {
      if (!self || self->shown != number) return;
      self->nameEn = asset.nameEn;
      self->itemName = (withKind ? kind->Word() + " " : QString()) + kind->NameOf(asset.nameKey);
      fill(asset);
    };
  };
  const auto cosmetics = Cosmetics();
  switch (type) {
    case PackageType::Avatar:
      // The fill steps use this directly, which relies on the wrapper having checked self before
      // it calls them.
      return cosmetics->GetAvatarData(index, show([this](const auto& asset) {
                                        avatar = asset.GetSprite();
                                        // An avatar is shown in a fixed frame, not in the one the
                                        // player has equipped.
                                        frame = QUrl("qrc:/assets/pictures/look/frame-tile.svg");
                                      }));
    case PackageType::Banner:
      return cosmetics->GetBannerData(index, show([this](const auto& asset) { banner = asset.GetSprite(); }));
    case PackageType::Board:
      return cosmetics->GetBoardData(index, show([this](const auto& asset) {
                                       // The board lies on its own game background, and the red
                                       // side's picture stands for all colours.
                                       ground = asset.GetGameBackgroundSprite();
                                       picture = asset.GetBoardSprite(SideColorType::Red);
                                     }));
    case PackageType::Chatpack:
      // A chat pack has no picture here; its name fills the words layer as well as itemName.
      return cosmetics->GetChatData(
          index, show([=, this](const auto& asset) { words = kind->NameOf(asset.nameKey); }));
    case PackageType::Dice:
      return cosmetics->GetDiceData(index, show([this](const auto& asset) { picture = asset.GetRender(); }));
    case PackageType::Frame:  // round the player's own face
      return cosmetics->GetFrameData(index, show([this](const auto& asset) {
                                       frame = asset.GetSprite();
                                       // The face is asked for without a callback; if none is
                                       // returned, the frame is shown empty.
                                       const auto own =
                                           Cosmetics()->GetAvatarData(Account()->userModel->currentAvatar);
                                       if (own) avatar = own->GetSprite();
                                     }));
    case PackageType::Piece:
      return cosmetics->GetPieceData(index,
                                     show([this](const auto& asset) { pieces = asset.GetSpriteList(); }));
    case PackageType::Sticker:
      return cosmetics->GetStickerData(index, show([=, this](const auto& asset) {
                                         // Only one sticker of the set is shown, chosen by the
                                         // number the caller passed, 0 by default.
                                         if (const auto one = asset.GetStickerAsset(StickerNumber(sticker)))
                                           picture = one->GetSprite();
                                       }));
    default:
      return;
  }
}

void ItemLook::ShowReward(const BasicReward& reward) {
  // For a cosmetic, rewardIndex picks the item and rewardInstanceIndex the sticker within its set.
  if (const CosmeticKindOf* kind = KindOf(reward.bundleReward.bundleRewardType))
    return ShowCosmetic(kind->type, reward.rewardIndex, reward.rewardInstanceIndex, true);
  Clear();
  // No callback is started here, but a cosmetic asked for earlier may still be on its way; the new
  // number makes it drop its result.
  ++shown;
  ShowValue(reward);
}

void ItemLook::ShowValue(const BasicReward& reward) {
  const auto pictures = ServiceLocator::Find<AssetLoader>();
  const auto [type, amount] = reward.bundleReward;
  // A first name for every type, which fits the noun to the amount; some cases below replace or
  // clear it.
  itemName = NounBeside(amount, LudoExtension::BundleRewardTypeToFarsiName(type));
  switch (type) {
    case CurrencyType::Coin:
      picture = pictures->GetShopIconSprite(ShopIconType::Coin_03);
      break;
    case CurrencyType::Gem:
      picture = pictures->GetShopIconSprite(ShopIconType::Gem_03);
      break;
    case CurrencyType::CRC:
      picture = pictures->GetCRC();
      itemName = Texts()->GetCommenLocalizedString("cash_reward_points");
      break;
    case CurrencyType::SPP:
      picture = pictures->GetSPP();
      itemName = Texts()->GetCommenLocalizedString("get_free_banner");
      break;
    case CurrencyType::PurchaseableBooster:
      picture = pictures->GetBoosterSprite(BoosterType::Purchasable, reward.rewardIndex);
      break;
    default:
      // Relies on the token types standing together in the enum from TokenLuckywheel to TokenBomb:
      // any value between them is drawn as a token.
      if (type >= CurrencyType::TokenLuckywheel && type <= CurrencyType::TokenBomb)
        picture = pictures->GetRewardTypeSprite(type);
      else
        itemName = QString();  // experience isn't shown
  }
}
