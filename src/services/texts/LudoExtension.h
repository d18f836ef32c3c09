#pragma once

#include <QElapsedTimer>
#include <QStringList>

#include "model/CurrencyType.h"
#include "model/GroupMemberStatus.h"
#include "model/Rarity.h"
#include "services/texts/Amounts.h"

// Display forms of numbers and names, in the selected language. GameText draws them.
namespace LudoExtension {

bool CheckPerserveNumber();  // English keeps Latin digits
QString ToFixFarsi(const QString& text);

// Joins the parts of a number in drawing order: first to last in English, last to first in languages that run
// from the right.
QString InDrawingOrder(QStringList parts, const QString& separator);

// The remaining time as two-digit fields: 4 shows days, hours, minutes and seconds, 2 only the last two.
QString Countdown(qint64 seconds, int fields);

QString ShortAmount(const QString& digits);  // 56789 -> 56.7 thousand
QString TomanPrice(qint64 price);

Noun BundleRewardTypeToFarsiName(CurrencyType type);
QString ToStringFarsi(GroupMemberStatus status);
QString GetRarityName(Rarity rarity);

qint64 TrimmedElapsedMilliseconds(const QElapsedTimer& watch);  // in steps of 100

}  // namespace LudoExtension
