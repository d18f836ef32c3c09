#include "platform/SecretMask.h"

#include <QRegularExpression>
#include <QSet>

static QSet<QString>& Secrets() {
  static QSet<QString> secrets;
  return secrets;
}

void SecretMask::Hide(const QString& secret) {
  if (secret.size() >= 4) Secrets().insert(secret);  // shorter ones would blank ordinary words
}

QString SecretMask::Apply(const QString& text) {
  static const QString key = QStringLiteral(
      "(?:[a-z_-]*password|[a-z_-]*token|otp|[a-z_-]*otp_code|verification_code|authorization|[a-z_-]*secret|"
      "server_?key|api_?key)");
  static const QRegularExpression inJson("(\"" + key + "\\\\?\"\\s*:\\s*\\\\?\")((?:[^\"\\\\]|\\\\[^\"])*)",
                                         QRegularExpression::CaseInsensitiveOption);
  static const QRegularExpression inQuery("([?&]" + key + "=)[^&\\s]*",
                                          QRegularExpression::CaseInsensitiveOption);
  static const QRegularExpression inHeader("((?:Bearer|Basic)\\s+)[A-Za-z0-9._~+/=-]+");

  QString masked = text;
  for (const QString& secret : std::as_const(Secrets())) masked.replace(secret, QStringLiteral("***"));
  masked.replace(inJson, QStringLiteral("\\1***"));
  masked.replace(inQuery, QStringLiteral("\\1***"));
  return masked.replace(inHeader, QStringLiteral("\\1***"));
}
