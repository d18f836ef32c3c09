#include "backend/ServerRequest.h"

#include <QCoreApplication>
#include <QUrl>

#include "backend/RequestHandler.h"
#include "backend/ServerConfigFile.h"
#include "backend/session/AuthenticationManager.h"
#include "backend/session/AuthorizationManager.h"
#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "services/texts/UtilityService.h"

static constexpr int unreadable = 501;

// Public networks answer any address with a page of their own.
static bool IsWebPage(const QString& body) {
  return body.trimmed().startsWith(u'<');
}

// Our server refuses in JSON, or without a word: a page is no refusal, whatever its status. But too many
// requests may be turned away before they reach it.
static int ReadStatus(const RequestResult& result) {
  const int status = result.StatusCode;
  const bool isRefusal = result.Error && status / 100 == 4 && status != 429;
  return isRefusal && IsWebPage(result.Error->ErrorMessage) ? unreadable : status;
}

// A text that was cut off reads like a shorter one.
static JsonNode ReadAnswer(const QString& body) {
  if (IsWebPage(body)) throw JsonError("a web page");
  if (!JsonNode::IsWhole(body)) throw JsonError("half an answer");
  return JsonNode::ParseJsonString(body);
}

void ServerRequest::Request(Success onSuccess, Fail onFail) {
  success = std::move(onSuccess);
  fail = std::move(onFail);
  if (IsOfAccount) accountId = Account()->Id();
  Begin();
}

void ServerRequest::Begin() {
  if (Link.isNull()) return Refuse();  // it was made of something that belongs into no path
  if (AnswerFromCache()) return;
  GlobalLogger::Log("-------- REQUEST " + Link);
  const auto authorization = NeedToken ? ServiceLocator::Find<AuthorizationManager>() : nullptr;
  if (authorization && !authorization->HasValidToken())
    return authorization->RegisterAuthorizationBoundRequest(shared_from_this());
  TryStartRequest();
}

void ServerRequest::TryStartRequest() {
  isWaiting = false;
  Launch("request", StartRequest());
}

void ServerRequest::Refuse() {
  Clock().NextFrame(qApp, [self = shared_from_this()] { self->EndWith(0); });
}

void ServerRequest::Wait() {
  isWaiting = true;
  Clock().Delay(
      qApp, Patience, [self = shared_from_this()] { self->StopWaiting(); }, GameClock::Pace::Real);
}

void ServerRequest::StopWaiting() {
  if (std::exchange(isWaiting, false)) EndWith(0);
}

QString ServerRequest::Encoded(const QString& value) {
  return QString::fromLatin1(QUrl::toPercentEncoding(value));
}

QCoro::Task<> ServerRequest::StartRequest() {
  const auto self = shared_from_this();
  if (HasAccountChanged()) co_return EndWith(0);
  QString token;
  if (NeedToken) {
    const auto authorization = ServiceLocator::Find<AuthorizationManager>();
    authorization->LogValidateTokenChecker(Link);
    token = authorization->AccessToken();
  }
  const QString base = OverrideUrl.isEmpty() ? Configuration()->ServerURL : OverrideUrl;
  const bool post = Method == RequestMethod::POST;
  if (post) GlobalLogger::Log([this] { return Payload.ToJsonPrettyPrintString(); });
  const RequestHandler::GetOptions options{Spends, GoesFirst,
                                           GoesFirst ? std::min(Patience, 20.0) : Patience};
  turn = NextTurn();
  RequestResult result;
  if (post)
    result = co_await RequestHandler::PostRest(base + Link, Payload.ToJsonString(), token, okHttpStatusCodes,
                                               Patience);
  else
    result = co_await RequestHandler::GetRest(base + Link, token, okHttpStatusCodes, options);

  // The server may have moved. Its address is fetched once in a run, so this repeats at most once.
  if (result.Error && result.Error->NoConnection() &&
      co_await ServerConfigFile::Instance().GetServerConfigAsync())
    co_return Begin();

  ResultedCode = ReadStatus(result);
  if (HasAccountChanged()) co_return EndWith(0);
  if (ResultedCode == 401 && NeedToken && Means401BadToken && !isRenewed) co_return RenewToken(token);
  if (!result.Error) co_return Answer(result.Result);
  GlobalLogger::Log("<color=magenta>" + QString::number(ResultedCode) + " " + base + Link + "</color>");
  EndWith(ResultedCode);
}

// Of many requests that are refused together, the first has the token renewed.
void ServerRequest::RenewToken(const QString& refused) {
  isRenewed = true;
  const auto authorization = ServiceLocator::Find<AuthorizationManager>();
  authorization->DropAccessToken(refused);
  if (authorization->HasValidToken()) return TryStartRequest();
  authorization->Hold(shared_from_this());
  ServiceLocator::Find<AuthenticationManager>()->AuthenticateUserBasedOnAccountData(false, {});
}

bool ServerRequest::HasAccountChanged() const {
  return IsOfAccount && Account()->Id() != accountId;
}

bool ServerRequest::AnswerFromCache() {
  const auto utility = Texts();
  const auto body = utility->TryLoadResponseFromCache(CacheDataKey);
  if (!body) return false;
  std::shared_ptr<IData> record;
  const bool read = Guarded("cached answer", [&] { record = ExtractData(ReadAnswer(*body)); });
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
    const JsonNode node = ReadAnswer(body);
    GlobalLogger::Log([&] { return node.ToJsonString(); });
    record = ExtractData(node);
    if (record) record->Turn = turn;
    if (!CacheDataKey.isEmpty()) Texts()->SaveResponseToCache(CacheDataKey, body);
  });
  if (!read || !record) return EndWith(unreadable);
  End([&] { success(record); });
}

void ServerRequest::EndWith(int status) {
  End([&] { fail(status); });
}

// What a caller does with its answer can't reach back into the request.
void ServerRequest::End(const std::function<void()>& callback) {
  Guarded(qPrintable(Link), callback);
}
