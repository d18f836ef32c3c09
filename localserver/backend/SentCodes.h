#pragma once

#include <QObject>
#include <map>

namespace server {

// The one-time codes that players get by e-mail or on their phones.
class SentCodes {
 public:
  std::function<void(const QString& address, const QString& code)> onSent;  // nothing else delivers them

  void Send(const QString& address, const QString& wanted = {});  // refuses who asks again at once
  void Take(const QString& address, const QString& code,
            int ifWrong);  // refuses with that status, or with 422
  QString Of(const QString& address) const;

 private:
  struct Sent {
    QString code;
    qint64 time = 0;  // Unix seconds
  };

  std::map<QString, Sent> codes;  // by e-mail address or phone number
};

}  // namespace server
