#pragma once

// A sticker inside its pack.
enum class StickerNumber {
  None = -1,
  Sticker_01,
  Sticker_02,
  Sticker_03,
  Sticker_04,
  Sticker_05,
  Sticker_06,
  Sticker_07,
  Sticker_08,
  Sticker_09,
  Sticker_10,
};
