#pragma once

// Coins, gems, cosmetic kinds, experience, tokens and boosters, as they travel in rewards and costs.
enum class CurrencyType {
  None = -1,
  Coin = 0,
  Gem = 1,
  Avatar = 2,
  Sticker = 3,
  ChatPack = 4,
  Dice = 5,
  Board = 6,
  Piece = 7,
  CRC = 8,
  XP = 9,
  ClanXP = 10,
  SPP = 11,
  TokenLuckywheel = 12,
  TokenReroll = 13,
  TokenTomato = 14,
  TokenBoxerHit = 15,
  TokenHeart = 16,
  TokenFlower = 17,
  TokenEgg = 18,
  TokenBomb = 19,
  PurchaseableBooster = 20,
  AlgorithmicBooster = 21,
  GroupMatchbooster = 22,
};
