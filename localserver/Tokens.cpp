/*
 * Makes and checks signed tokens in the JWT form: header, payload and signature, joined by dots.
 * SignToken adds an end time to the claims, and ReadToken gives them back while that time lies
 * ahead. Both sign the same text with the same key, so no list of tokens is kept.
 */
#include "localserver/Tokens.h"

#include <QCryptographicHash>
#include <QMessageAuthenticationCode>
#include <QRandomGenerator>

#include "platform/GameClock.h"

// The tokens of an earlier run still hold, so that players who come back needn't sign up again.
static const QByteArray signingKey = qEnvironmentVariable("LUDO_SERVER_KEY", "local").toUtf8();

// Base64url has no dot in its alphabet, so the dots between the parts stay unambiguous.
static QString Part(const QByteArray& bytes) {
  return QString::fromLatin1(bytes.toBase64(QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals));
}

static QString Signature(const QString& content) {
  return Part(QMessageAuthenticationCode::hash(content.toLatin1(), signingKey, QCryptographicHash::Sha256));
}

static qint64 Now() {
  return Clock().UtcNow().toSecsSinceEpoch();
}

QString SignToken(const JsonObject& claims, int seconds) {
  JsonObject all;
  for (const auto& [key, value] : claims.Members()) all[key] = value;
  // Written after the caller's claims, so an "exp" or "jti" among those is replaced.
  all["exp"] = Now() + seconds;
  all["jti"] = QString::number(QRandomGenerator::global()->generate());
  const QString content = Part(R"({"alg":"HS256","typ":"JWT"})") + u'.' + Part(all.ToJsonString().toUtf8());
  return content + u'.' + Signature(content);
}

JsonNode ReadToken(const QString& token) {
  // Checked before the payload is parsed, so only signed text gets that far.
  if (Signature(token.section(u'.', 0, 1)) != token.section(u'.', 2)) return {};
  const QByteArray payload =
      QByteArray::fromBase64(token.section(u'.', 1, 1).toLatin1(), QByteArray::Base64UrlEncoding);
  const JsonNode claims = JsonNode::ParseJsonString(QString::fromUtf8(payload));
  return claims["exp"].ToLong() > Now() ? claims : JsonNode();
}
