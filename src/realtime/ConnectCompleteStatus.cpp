#include "realtime/ConnectCompleteStatus.h"

#include "model/TarnwickErrorType.h"

TarnwickErrorType ErrorOf(ConnectCompleteStatus status) {
  switch (status) {
    case ConnectCompleteStatus::Client_Error:
      return TarnwickErrorType::InternetConnectionFail;
    case ConnectCompleteStatus::Session_Error:
      return TarnwickErrorType::Session;
    case ConnectCompleteStatus::SocketGeneration_Error:
      return TarnwickErrorType::SocketGeneration;
    case ConnectCompleteStatus::SocketConnect_Error:
      return TarnwickErrorType::SocketConnection;
    case ConnectCompleteStatus::ConnectionDurationLimitTimeExceeded:
      return TarnwickErrorType::ConnectionDurationLimitTimeExceeded;
    case ConnectCompleteStatus::Rejoin_Error:
      return TarnwickErrorType::RejoinFail;
    default:
      return TarnwickErrorType::UnCaught;
  }
}
