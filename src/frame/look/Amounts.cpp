/*
 * Builds number texts, whose parts are put into drawing order before ToFixFarsi gets the joined
 * text.
 */
#include "frame/look/Amounts.h"

#include <QLocale>

#include "services/texts/LudoExtension.h"
#include "services/texts/UtilityService.h"

QString DecimalText(double amount) {
  // Rounds to hundredths: 1.256 becomes 126, then 1.26. The shortest format adds no zeros, so 2.0
  // is "2" and has no second part to order.
  const double shown = double(qRound64(amount * 100)) / 100;
  const QString digits = QString::number(shown, 'f', QLocale::FloatingPointShortest);
  return LudoExtension::ToFixFarsi(LudoExtension::InDrawingOrder(digits.split(u'.'), "."));
}

QString BoosterLength(double hours) {
  const auto word = [](const char* key) { return Texts()->GetCommenLocalizedString(key); };
  QStringList words{DecimalText(hours), word("hourly"), word("booster")};
  // Where numbers aren't preserved, the unit comes first: "hourly", "2", "booster".
  if (!LudoExtension::CheckPerserveNumber()) words.swapItemsAt(0, 1);
  return words.join(u' ');
}

QString OutOf(qint64 part, qint64 whole, const QString& separator) {
  return LudoExtension::ToFixFarsi(
      LudoExtension::InDrawingOrder({QString::number(part), QString::number(whole)}, separator));
}
