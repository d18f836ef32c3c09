#include "services/texts/Amounts.h"

#include <QLocale>

#include "services/texts/LudoExtension.h"
#include "services/texts/UtilityService.h"

QString AmountText(double amount, const QString& sign) {
  const double shown = double(qRound64(amount * 100)) / 100;
  QString digits = QString::number(shown, 'f', QLocale::FloatingPointShortest);
  if (!LudoExtension::CheckPerserveNumber())
    digits.replace(u'.', u'٫');  // which keeps the order, whatever stands around it
  return sign + LudoExtension::ToFixFarsi(digits);
}

QString AmountText(double amount, CurrencyType currency) {
  return AmountText(amount) + " " + LudoExtension::BundleRewardTypeToFarsiName(currency);
}

QString BoosterLength(double hours) {
  const auto word = [](const char* key) { return Texts()->GetCommenLocalizedString(key); };
  QStringList words{AmountText(hours), word("hourly"), word("booster")};
  if (!LudoExtension::CheckPerserveNumber()) words.swapItemsAt(0, 1);
  return words.join(u' ');
}

QString HoursText(double hours) {
  return AmountText(hours) + " " + Texts()->GetCommenLocalizedString(hours == 1 ? "hour" : "hours");
}

QString OutOf(qint64 part, qint64 whole, const QString& separator) {
  return LudoExtension::ToFixFarsi(
      LudoExtension::InDrawingOrder({QString::number(part), QString::number(whole)}, separator));
}
