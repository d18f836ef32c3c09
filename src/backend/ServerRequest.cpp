#include "backend/ServerRequest.h"

#include <QCoreApplication>
#include <QUrl>

#include "backend/RequestHandler.h"
#include "backend/ServerConfigFile.h"
#include "backend/session/AuthorizationManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "services/texts/UtilityService.h"

static constexpr int unreadable = 501;

void ServerRequest::Request(Success onSuccess, Fail onFail) {
  success = std::move(onSuccess);
  fail = std::move(onFail);
  if (Link.isNull()) return Refuse();  // it was made of something that belongs into no path
  if (AnswerFromCache()) return;
  GlobalLogger::Log("-------- REQUEST " + Link);
  const auto authorization = NeedToken ? ServiceLocator::Find<AuthorizationManager>() : nullptr;
  if (authorization && !authorization->HasValidToken())
    return authorization->RegisterAuthorizationBoundRequest(shared_from_this());
  TryStartRequest();
}

void ServerRequest::TryStartRequest() {
  Launch("request", StartRequest());
}

void ServerRequest::Refuse() {
  Clock().NextFrame(qApp, [self = shared_from_this()] { self->End([&] { self->fail(0); }); });
}

QString ServerRequest::Encoded(const QString& value) {
  return QString::fromLatin1(QUrl::toPercentEncoding(value));
}

QCoro::Task<> ServerRequest::StartRequest() {
  const auto self = shared_from_this();
  QString token;
  if (NeedToken) {
    const auto authorization = ServiceLocator::Find<AuthorizationManager>();
    authorization->LogValidateTokenChecker(Link);
    token = authorization->AccessToken();
  }
  const QString base = OverrideUrl.isEmpty() ? Configuration()->ServerURL : OverrideUrl;
  const bool post = Method == RequestMethod::POST;
  if (post) GlobalLogger::Log([this] { return Payload.ToJsonPrettyPrintString(); });
  RequestResult result;
  if (post)
    result = co_await RequestHandler::PostRest(base + Link, Payload.ToJsonString(), token, okHttpStatusCodes);
  else
    result = co_await RequestHandler::GetRest(base + Link, token, okHttpStatusCodes);

  // The server may have moved. Its address is fetched once in a run, so this repeats at most once.
  if (result.Error && result.Error->NoConnection() &&
      co_await ServerConfigFile::Instance().GetServerConfigAsync())
    co_return Request(success, fail);

  ResultedCode = result.StatusCode;
  if (!result.Error) co_return Answer(result.Result);
  GlobalLogger::Log("<color=magenta>" + QString::number(ResultedCode) + " " + base + Link + "</color>");
  End([this] { fail(ResultedCode); });
}

bool ServerRequest::AnswerFromCache() {
  const auto utility = Texts();
  const auto body = utility->TryLoadResponseFromCache(CacheDataKey);
  if (!body) return false;
  std::shared_ptr<IData> record;
  const bool read = Guarded("cached answer", [&] { record = ExtractData(JsonNode::ParseJsonString(*body)); });
  if (!read || !record) {
    utility->ForgetResponse(CacheDataKey);
    return false;
  }
  GlobalLogger::Log("-------- CACHE " + Link);
  End([&] { success(record); });
  return true;
}

void ServerRequest::Answer(const QString& body) {
  std::shared_ptr<IData> record;
  const bool read = Guarded(qPrintable(Link), [&] {
    const JsonNode node = JsonNode::ParseJsonString(body);
    GlobalLogger::Log([&] { return node.ToJsonString(); });
    record = ExtractData(node);
    if (!CacheDataKey.isEmpty()) Texts()->SaveResponseToCache(CacheDataKey, body);
  });
  End([&] {
    if (read && record)
      success(record);
    else
      fail(unreadable);
  });
}

// What a caller does with its answer can't reach back into the request.
void ServerRequest::End(const std::function<void()>& callback) {
  Guarded(qPrintable(Link), callback);
}
