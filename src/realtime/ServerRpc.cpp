/*
 * Sends one procedure call through the connection's client and takes the JSON answer apart into a
 * code and a message. CallRpc awaits the text and ReadReply reads it. An exception on the way is
 * logged and becomes a reply of code 0.
 */
#include "realtime/ServerRpc.h"

#include "platform/GlobalLogger.h"
#include "platform/HttpStatus.h"

void LogRpcError(const QString& id, const std::exception& error) {
  GlobalLogger::LogError(id + ": " + QString::fromUtf8(error.what()), Qt::red);
}

void LogRefusal(const char* what, int code) {
  // 204 / 100 is 2 and stays silent, 404 / 100 is 4 and is logged.
  if (code != 0 && code / 100 != 2)
    GlobalLogger::LogError(QStringLiteral("%1 failed - Code: %2").arg(what, HttpStatusName(code)));
}

static RpcReply ReadReply(const QString& id, const QString& answer) {
  if (!JsonNode::IsJson(answer)) throw JsonError("the answer is no JSON");
  const JsonNode reply = JsonNode::ParseJsonString(answer);
  GlobalLogger::Log("Retrieved " + id + " info: " + answer);
  if (!answer.contains("success") || !answer.contains("code") || !answer.contains("message")) {
    GlobalLogger::LogError("Response of " + id + " rpc is incorrect!!");
    return {};
  }
  return {reply["code"].ToInt(), reply.Get("message")};
}

QCoro::Task<RpcReply> CallRpc(std::shared_ptr<NakamaConnection> connection, QString id,
                              std::optional<JsonNode> payload) {
  try {
    // Without a payload this is a null text, which RpcAsync sends as an empty one.
    const QString text = payload ? payload->ToJsonString() : QString();
    co_return ReadReply(id, co_await connection->Client()->RpcAsync(connection->Session(), id, text));
  } catch (const std::exception& error) {
    LogRpcError(id, error);
  }
  co_return RpcReply();
}
