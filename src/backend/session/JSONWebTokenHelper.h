#pragma once

#include <QDateTime>
#include <optional>

// Reads when a token in JSON Web Token form ends. It doesn't judge whether the token is genuine: the server
// does.
namespace JSONWebTokenHelper {

std::optional<QDateTime> TryGetExpirationUtc(const QString& token);
bool IsExpired(const QString& token, const QDateTime& nowUtc, int expiryBufferSeconds);

}  // namespace JSONWebTokenHelper
