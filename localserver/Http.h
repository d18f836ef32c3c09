#pragma once

#include <QString>
#include <QUrl>

namespace server {

// What arrives at the server, and what goes back.
struct HttpCall {
  QString method;
  QUrl url;
  QString body;
  QString authorization;
  QString language{};  // the player's
};

struct HttpAnswer {
  int status = 200;
  QString body;
  QByteArray picture{};  // in place of a body
};

}  // namespace server
