#include "model/Wallet.h"

// Everything but the cosmetic kinds is there from the start.
Wallet::Wallet() {
  for (int type = int(CurrencyType::None); type <= int(CurrencyType::AlgorithmicBooster); ++type)
    if (type < int(CurrencyType::Avatar) || type > int(CurrencyType::Piece)) amounts[CurrencyType(type)] = 0;
}
