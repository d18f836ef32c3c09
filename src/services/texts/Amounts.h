#pragma once

#include <QString>

#include "model/CurrencyType.h"

// A noun of the texts. Where it changes with its number, more entries stand beside it there, each in the
// languages that need it: "coin_one" and "coin_few", and in place of digit and noun "coin_single" and
// "coin_pair".
struct Noun {
  const char* table = "";
  const char* key = "";
};

// With two places at most: "1.5", "۱٫۵". A sign stands before it in every language: "X1.5".
QString AmountText(double amount, const QString& sign = {});
QString AmountText(double amount, const Noun& noun);       // "5 players"
QString AmountText(double amount, CurrencyType currency);  // "500 Coins", "1 Coin"
QString NounBeside(double amount, const Noun& noun);       // "players": for an amount that is written apart

QString BoosterLength(double hours);  // "2 hr booster"
QString HoursText(double hours);      // "2 hours", beside a booster

// "12/30", in the order in which the language draws it.
QString OutOf(qint64 part, qint64 whole, const QString& separator = "/");
