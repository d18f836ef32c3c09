#include "realtime/client/NakamaSession.h"

#include "platform/Guarded.h"
#include "platform/Json.h"
#include "platform/SecretMask.h"

NakamaSession::NakamaSession(const QString& token, bool created) : AuthToken(token), Created(created) {
  SecretMask::Hide(token);
  Guarded("session token", [&] {
    const QByteArray payload =
        QByteArray::fromBase64(token.section(u'.', 1, 1).toLatin1(), QByteArray::Base64UrlEncoding);
    const JsonNode claims = JsonNode::ParseJsonString(QString::fromUtf8(payload));
    if (!claims.IsObject()) return;
    Username = claims["usn"].ToText();
    ExpireTime = QDateTime::fromSecsSinceEpoch(claims["exp"].ToLong(), Qt::UTC);
    UserId = claims["uid"].ToText();
  });
}
