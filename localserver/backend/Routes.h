#pragma once

#include <QRegularExpression>
#include <QUrlQuery>

#include "localserver/Accounts.h"
#include "localserver/Http.h"
#include "localserver/Refusals.h"

namespace server {

// What reaches the game's backend. Each subject adds what it answers, under the paths that the game knows:
//
//   routes.Get("api/level/", [](auto&...) { return Levels(); });
//   routes.Post("api/player/set_cosmetic/", R"({"cosmetic_id": 0})",
//               [](PlayerAccount& player, const Routes::Request& request) { return ...; });
//
// The example shows the members that a body must have. A handler refuses by throwing `Refused(402, "...")`.
class Routes {
 public:
  struct Request {
    QStringList parts;  // what stands for the path's stars
    QUrlQuery query;
    JsonNode body;
    QString language{};  // the player's
  };
  struct Answer {
    Answer(const JsonNode& body, int status = 200) : body(body), status(status) {}

    JsonNode body;
    int status;
  };
  using Handler = std::function<Answer(PlayerAccount& player, const Request& request)>;
  using OpenHandler = std::function<Answer(const Request& request)>;  // for who isn't signed in yet

  explicit Routes(Accounts& accounts) : accounts(accounts) {}

  void Get(const char* path, const Handler& handler) { Add("GET", path, nullptr, handler); }
  void Post(const char* path, const char* example, const Handler& handler) {
    Add("POST", path, example, handler);
  }
  void Open(const char* method, const char* path, const char* example, const OpenHandler& handler) {
    routes.append({method, Pattern(path), Example(example), false,
                   [handler](PlayerAccount*, const Request& request) { return handler(request); }});
  }

  HttpAnswer Handle(const HttpCall& call) const;

 private:
  struct Route {
    QString method;
    QRegularExpression path;
    JsonNode example;
    bool needsToken;
    std::function<Answer(PlayerAccount* player, const Request& request)> handler;
  };

  void Add(const char* method, const char* path, const char* example, const Handler& handler) {
    routes.append(
        {method, Pattern(path), Example(example), true,
         [handler](PlayerAccount* player, const Request& request) { return handler(*player, request); }});
  }
  static QRegularExpression Pattern(const char* path);
  static JsonNode Example(const char* text) { return text ? JsonNode::ParseJsonString(text) : JsonNode(); }
  PlayerAccount* PlayerOf(const HttpCall& call) const;

  Accounts& accounts;
  QList<Route> routes;
};

}  // namespace server
