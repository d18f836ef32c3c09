#include "services/texts/Amounts.h"

#include <QLocale>
#include <cmath>

#include "services/texts/Localization.h"
#include "services/texts/LudoExtension.h"

static QString Word(const Noun& noun, const char* form = "") {
  return Localization::Instance().Find(noun.table, QLatin1StringView(noun.key) + QLatin1StringView(form));
}

QString AmountText(double amount, const QString& sign) {
  const double shown = double(qRound64(amount * 100)) / 100;
  QString digits = QString::number(shown, 'f', QLocale::FloatingPointShortest);
  if (!LudoExtension::CheckPerserveNumber())
    digits.replace(u'.', u'٫');  // which keeps the order, whatever stands around it
  return sign + LudoExtension::ToFixFarsi(digits);
}

QString AmountText(double amount, CurrencyType currency) {
  return AmountText(amount, LudoExtension::BundleRewardTypeToFarsiName(currency));
}

// Arabic counts one and two without a digit: its word for "two coins" says both.
QString AmountText(double amount, const Noun& noun) {
  const QString whole = amount == 1 ? Word(noun, "_single") : amount == 2 ? Word(noun, "_pair") : QString();
  return whole.isNull() ? AmountText(amount) + " " + NounBeside(amount, noun) : whole;
}

// English has a form for 1. Arabic has one for 3 to 10, also after hundreds: for 103, but not for 113.
QString NounBeside(double amount, const Noun& noun) {
  const double last = std::fmod(amount, 100);
  const bool isFew = last >= 3 && last <= 10 && last == std::floor(last);
  const QString own = Word(noun, amount == 1 ? "_one" : isFew ? "_few" : "");
  return own.isNull() ? Word(noun) : own;
}

QString BoosterLength(double hours) {
  const Noun hourly{"Commen", "hourly"}, booster{"Commen", "booster"};
  return LudoExtension::CheckPerserveNumber() ? AmountText(hours, hourly) + " " + Word(booster)
                                              : Word(hourly) + " " + AmountText(hours, booster);
}

QString HoursText(double hours) {
  return AmountText(hours, {"Commen", "hours"});
}

QString OutOf(qint64 part, qint64 whole, const QString& separator) {
  return LudoExtension::ToFixFarsi(
      LudoExtension::InDrawingOrder({QString::number(part), QString::number(whole)}, separator));
}
