#pragma once

#include <QString>

// Amounts that are more than a whole number, their parts in the order in which the language draws them.
QString DecimalText(double amount);   // with two places at most
QString BoosterLength(double hours);  // "2 hr booster"
