#pragma once

#include <QRegularExpression>
#include <QUrlQuery>

#include "localserver/Accounts.h"

// The game's backend as the client knows it: the same paths, answers and refusals.
class Backend {
 public:
  struct Call {
    bool post = false;
    QUrl url;
    QString body;
    QString authorization;
  };
  struct Answer {
    int status = 200;
    QString body;
  };

  Backend();

  Answer Handle(const Call& call);

  Accounts accounts;
  QString address;    // under which the server is reached
  JsonArray updates;  // the rules that tell players to update

 private:
  struct Request {
    PlayerAccount* account = nullptr;  // who asks; none where no token is needed
    QStringList parts;                 // what the path's pattern caught
    QUrlQuery query;
    JsonNode body;
  };
  using Handler = std::function<Answer(const Request&)>;
  struct Route {
    bool post;
    QRegularExpression path;
    bool needsToken;
    Handler handler;
  };

  void Get(const char* path, Handler handler) {
    routes.append({false, Pattern(path), true, std::move(handler)});
  }
  void Post(const char* path, Handler handler) {
    routes.append({true, Pattern(path), true, std::move(handler)});
  }
  void Open(bool post, const char* path, Handler handler) {
    routes.append({post, Pattern(path), false, std::move(handler)});
  }
  static QRegularExpression Pattern(const char* path);

  void AddSignIn();
  void AddProfile();
  void AddShop();
  void AddMatches();
  void AddRewards();
  void AddBoards();

  Answer SignedIn(PlayerAccount* account, int status = 200);
  Answer ProfileOf(const PlayerAccount& account);
  static bool Pay(PlayerAccount& account, const QString& currency, qint64 amount);

  QList<Route> routes;
};
