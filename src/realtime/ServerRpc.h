#pragma once

#include "realtime/NakamaConnection.h"

// A procedure of the realtime server, by the record that its answer's message holds. A record that isn't
// made of plain members reads itself with `static T FromMessage(const JsonNode&)`.
template <class Record>
struct ServerRpc {
  const char* RpcId;
};

struct NoRecord {};  // the message isn't read

template <class Record>
struct RpcAnswer {
  int Code = 0;  // as an HTTP status; 0 when no answer came that can be read
  std::optional<Record> Message;

  explicit operator bool() const { return Message.has_value(); }
};
template <class Record>
int StatusOf(const RpcAnswer<Record>& answer) {
  return answer.Code;
}

struct RpcReply {
  int Code = 0;
  JsonNode Message;  // a JSON text
};
QCoro::Task<RpcReply> CallRpc(std::shared_ptr<NakamaConnection> connection, QString id,
                              std::optional<JsonNode> payload);
void LogRpcError(const QString& id, const std::exception& error);

// For the log: what the server refused. An answer that never came is told there already.
void LogRefusal(const char* what, int code);

// Calls a procedure: `const auto answer = co_await Call(connection, CreateGroupRpc, payload);`. It never
// fails: every error is logged and gives an answer of code 0.
template <class Record>
QCoro::Task<RpcAnswer<Record>> Call(NakamaConnection& connection, ServerRpc<Record> rpc,
                                    std::optional<JsonNode> payload = {}) {
  const RpcReply reply = co_await CallRpc(connection.shared_from_this(), rpc.RpcId, std::move(payload));
  if (reply.Code < 200 || reply.Code > 299) co_return RpcAnswer<Record>{reply.Code, {}};
  if constexpr (std::is_same_v<Record, NoRecord>) {
    co_return RpcAnswer<Record>{reply.Code, NoRecord()};
  } else {
    try {
      const auto message = FromJsonText<JsonNode>(reply.Message.ToText());
      if constexpr (requires { Record::FromMessage(message); })
        co_return RpcAnswer<Record>{reply.Code, Record::FromMessage(message)};
      else
        co_return RpcAnswer<Record>{reply.Code, FromJson<Record>(message)};
    } catch (const std::exception& error) {
      LogRpcError(rpc.RpcId, error);
    }
    co_return RpcAnswer<Record>();
  }
}
