#include "platform/SecretMask.h"

#include <QRegularExpression>
#include <QSet>

static QSet<QString>& Secrets() {
  static QSet<QString> secrets;
  return secrets;
}

static QRegularExpression Pattern(const QString& text) {
  return QRegularExpression(text, QRegularExpression::CaseInsensitiveOption);
}

static const QString& SecretKey() {
  static const QString key = QStringLiteral(
      "(?:[a-z_-]*password|[a-z_-]*token|access|refresh|[a-z_-]*otp|[a-z_-]*otp_code|verification_code|"
      "authorization|[a-z_-]*secret|server_?key|api_?key)");
  return key;
}

// In JSON, and in JSON that is itself a text in JSON, where each quote bears the same backslashes.
static const QRegularExpression& InJson() {
  static const QRegularExpression pattern =
      Pattern(R"-(((\\*)")-" + SecretKey() + R"-(\2"\s*:\s*)(?:\2"(.*?)(?<!\\)\2"|\d+))-");
  return pattern;
}

void SecretMask::Hide(const QString& secret) {
  if (secret.size() < 4) return;  // would blank ordinary words
  Secrets().insert(secret);
  for (auto matches = InJson().globalMatch(secret); matches.hasNext();) Hide(matches.next().captured(3));
}

QString SecretMask::Apply(const QString& text) {
  static const QRegularExpression inQuery = Pattern("([?&]" + SecretKey() + "=)[^&\\s]*");
  static const QRegularExpression inHeader("((?:Bearer|Basic)\\s+)[A-Za-z0-9._~+/=-]+");
  static const QRegularExpression webToken("eyJ[\\w-]+\\.[\\w-]+\\.[\\w-]*");

  QString masked = text;
  for (const QString& secret : std::as_const(Secrets())) masked.replace(secret, QStringLiteral("***"));
  masked.replace(InJson(), QStringLiteral("\\1***"));
  masked.replace(inQuery, QStringLiteral("\\1***"));
  masked.replace(inHeader, QStringLiteral("\\1***"));
  return masked.replace(webToken, QStringLiteral("***"));
}
