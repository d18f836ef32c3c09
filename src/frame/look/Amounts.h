#pragma once

#include <QString>

// Amounts that are more than one whole number, their parts in the order in which the language draws them.
QString DecimalText(double amount);                                        // with two places at most
QString BoosterLength(double hours);                                       // "2 hr booster"
QString OutOf(qint64 part, qint64 whole, const QString& separator = "/");  // "12/30"
