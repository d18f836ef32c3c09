#pragma once

#include <QString>

#include "model/CurrencyType.h"

// With two places at most: "1.5", "۱٫۵". A sign stands before it in every language: "X1.5".
QString AmountText(double amount, const QString& sign = {});
QString AmountText(double amount, CurrencyType currency);  // "500 Coins"

QString BoosterLength(double hours);  // "2 hr booster"
QString HoursText(double hours);      // "2 hours", beside a booster

// "12/30", in the order in which the language draws it.
QString OutOf(qint64 part, qint64 whole, const QString& separator = "/");
