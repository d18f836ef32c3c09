#pragma once

#include <QString>

// Keeps secrets out of every text that leaves the program as a log line: values that were named as
// secret, and whatever stands behind the key of a password, token, code or key in JSON or a query. Of a very
// long text it leaves the start.
class SecretMask {
 public:
  static void Hide(const QString& secret);
  static QString Apply(const QString& text);
};
