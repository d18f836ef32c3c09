/*
 * Answers a call with the first added route whose method and path fit. The token, the body's form
 * and the handler follow in this order, and an exception from one of them becomes an answer with a
 * detail text.
 */
#include "localserver/backend/Routes.h"

namespace server {

QRegularExpression Routes::Pattern(const char* path) {
  return QRegularExpression("^/" + QString::fromLatin1(path).replace("*", "([^/]+)") + "$");
}

PlayerAccount* Routes::PlayerOf(const HttpCall& call) const {
  // The token is the second word of the header, after the scheme.
  PlayerAccount* player = accounts.OfToken(call.authorization.section(u' ', 1), "access");
  if (!player) throw Refused(401, "Given token not valid for any token type");
  return player;
}

HttpAnswer Routes::Handle(const HttpCall& call) const {
  const auto refuse = [](int status, const QString& why) {
    return HttpAnswer{status, JsonObject{{"detail", why}}.ToJsonString()};
  };
  try {
    for (const Route& route : routes) {
      const QRegularExpressionMatch match = route.path.match(call.url.path());
      if (route.method != call.method || !match.hasMatch()) continue;
      PlayerAccount* player = route.needsToken ? PlayerOf(call) : nullptr;
      const JsonNode body = JsonNode::IsJson(call.body) ? JsonNode::ParseJsonString(call.body) : JsonNode();
      CheckForm(body, route.example);
      // The first captured text is the whole path, so the stars' parts begin after it.
      const Answer answer =
          route.handler(player, {match.capturedTexts().mid(1), QUrlQuery(call.url), body, call.language});
      return {answer.status, answer.body.ToJsonString()};
    }
    return refuse(404, "Not found.");
  } catch (const RealtimeError& refusal) {
    return refuse(refusal.httpStatus, refusal.Message());
  } catch (const std::exception&) {
    return refuse(400, "The request can't be read.");
  }
}

}  // namespace server
