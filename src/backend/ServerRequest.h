#pragma once

#include <QCoro/QCoroTask>
#include <functional>
#include <memory>

#include "platform/Json.h"

// The marker of every record that an answer becomes.
struct IData {
  virtual ~IData() = default;

  quint64 Turn = 0;  // of the request that it answers: a later one has a higher
};

// The record of an answer whose body carries nothing that is needed.
struct EmptyResponse : IData {
  EmptyResponse() = default;
  explicit EmptyResponse(const JsonNode&) {}
};

// One call of the backend. A derived class says where it goes, what it sends and what record its answer
// becomes; all else is decided here:
// - What may spend is sent once. A refused token is renewed once, and the request sent again.
// - While there is no valid token it waits for one, until the sign-in fails or its time is over.
// - What was asked for one account never reaches another that has signed in meanwhile.
// - Exactly one of the callbacks runs: `fail` gets the HTTP status, 0 when no answer came, or 501 when an
//   answer could not be read.
class ServerRequest : public std::enable_shared_from_this<ServerRequest> {
 public:
  enum class RequestMethod { None = 0, POST = 1, GET = 2, PUT = 3 };
  using Success = std::function<void(std::shared_ptr<IData>)>;
  using Fail = std::function<void(int status)>;

  static constexpr double longestWait = 100;  // seconds
  static quint64 NextTurn() { return ++lastTurn; }

  virtual ~ServerRequest() = default;

  void Request(Success success, Fail fail);
  void TryStartRequest();
  void Refuse();  // it is not sent: fail(0) on the next turn of the loop

  // For a token that is valid
  void Wait();
  bool IsWaiting() const { return isWaiting; }
  void StopWaiting();  // fail(0)

  const QString& Path() const { return Link; }
  int ResultedCode = 0;  // of the last exchange that was completed

 protected:
  ServerRequest(RequestMethod method, QString link, bool needToken)
      : Method(method), Link(std::move(link)), NeedToken(needToken) {}

  virtual std::shared_ptr<IData> ExtractData(const JsonNode& node) = 0;

  // A value from outside as one segment of a path or one value of a query.
  static QString Encoded(const QString& value);

  RequestMethod Method;
  QString Link;  // relative to the base URL
  bool NeedToken;
  JsonObject Payload;
  QString OverrideUrl;
  QString CacheDataKey;
  QList<int> okHttpStatusCodes{200, 201};
  bool Spends = false;     // a GET that does; a POST is always taken for one
  bool GoesFirst = false;  // before other GETs: the player waits for it, and shan't do so for long
  double Patience = longestWait;
  bool Means401BadToken = true;  // else it is an answer like others
  bool IsOfAccount = NeedToken;

 private:
  void Begin();
  QCoro::Task<> StartRequest();
  void RenewToken(const QString& refused);
  bool HasAccountChanged() const;
  bool AnswerFromCache();
  void Answer(const QString& body);
  void EndWith(int status);
  void End(const std::function<void()>& callback);

  Success success;
  Fail fail;
  static inline quint64 lastTurn = 0;

  QString accountId;  // who was signed in when it was made
  quint64 turn = 0;
  bool isWaiting = false;
  bool isRenewed = false;
};

// A request whose answer always becomes the same record, which reads it.
template <class Record>
class RequestFor : public ServerRequest {
 public:
  using Response = Record;

 protected:
  using ServerRequest::ServerRequest;
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override { return std::make_shared<Record>(node); }
};

// What came of a request that a flow waited for: its record, or the status with which it failed.
template <class Record>
struct RequestAnswer {
  std::shared_ptr<Record> record;
  int status = 0;

  explicit operator bool() const { return record != nullptr; }
  Record* operator->() const { return record.get(); }
};
template <class Record>
int StatusOf(const RequestAnswer<Record>& answer) {
  return answer ? 200 : answer.status;
}

// `const auto profile = co_await Ask(std::make_shared<GetPlayerProfileRequest>());`
template <class R>
class Ask {
 public:
  explicit Ask(std::shared_ptr<R> request) : request(std::move(request)) {}

  bool await_ready() const { return false; }
  void await_suspend(std::coroutine_handle<> flow) {
    const auto sent = request;  // the flow may go on, and this end, before the call returns
    sent->Request(
        [this, flow](const std::shared_ptr<IData>& data) {
          answer.record = std::dynamic_pointer_cast<typename R::Response>(data);
          flow.resume();
        },
        [this, flow](int status) {
          answer.status = status;
          flow.resume();
        });
  }
  RequestAnswer<typename R::Response> await_resume() { return std::move(answer); }

 private:
  std::shared_ptr<R> request;
  RequestAnswer<typename R::Response> answer;
};

// The same with callbacks, for a request whose answer is always of one kind:
// `Send(std::make_shared<GetMatchListRequest>(), onSuccess, onFail)`.
template <class R>
std::shared_ptr<R> Send(std::shared_ptr<R> request, std::function<void(typename R::Response&)> success,
                        ServerRequest::Fail fail) {
  request->Request(
      [success = std::move(success)](const std::shared_ptr<IData>& data) {
        if (success) success(dynamic_cast<typename R::Response&>(*data));
      },
      std::move(fail));
  return request;
}
