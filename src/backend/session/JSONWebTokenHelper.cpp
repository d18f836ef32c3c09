#include "backend/session/JSONWebTokenHelper.h"

#include "platform/GlobalLogger.h"
#include "platform/Json.h"

static QString Payload(const QString& token) {
  const auto bytes = QByteArray::fromBase64Encoding(
      token.section(u'.', 1, 1).toLatin1(), QByteArray::Base64UrlEncoding | QByteArray::OmitTrailingEquals |
                                                QByteArray::AbortOnBase64DecodingErrors);
  if (!bytes) GlobalLogger::LogWarning("JwtTokenHelper: invalid JWT payload — not Base64");
  return QString::fromUtf8(bytes.decoded);
}

std::optional<QDateTime> JSONWebTokenHelper::TryGetExpirationUtc(const QString& token) {
  const QString payload = Payload(token);
  if (payload.isEmpty()) return std::nullopt;
  try {
    if (!JsonNode::IsJson(payload)) throw JsonError("no JSON");
    const JsonNode expiry = JsonNode::ParseJsonString(payload).Get("exp");
    if (!expiry || expiry.IsObject() || expiry.IsArray() || expiry.IsBool()) return std::nullopt;
    const double seconds = std::trunc(expiry.ToDouble());
    const bool isDate = seconds > 0 && seconds <= 253402300799;  // the end of the year 9999
    if (!isDate) return std::nullopt;
    return QDateTime::fromSecsSinceEpoch(qint64(seconds), Qt::UTC);
  } catch (const JsonError& error) {
    GlobalLogger::LogWarning("JwtTokenHelper: failed to parse exp — " + QString::fromUtf8(error.what()));
    return std::nullopt;
  }
}

bool JSONWebTokenHelper::IsExpired(const QString& token, const QDateTime& nowUtc, int expiryBufferSeconds) {
  const auto expiry = TryGetExpirationUtc(token);
  return !expiry || nowUtc >= expiry->addSecs(-expiryBufferSeconds);
}
