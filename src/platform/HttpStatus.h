#pragma once

#include "platform/EnumName.h"

// The names under which the log tells of an HTTP status.
enum class HttpStatusCode {
  OK = 200,
  Created = 201,
  Accepted = 202,
  NoContent = 204,
  BadRequest = 400,
  Unauthorized = 401,
  PaymentRequired = 402,
  Forbidden = 403,
  NotFound = 404,
  MethodNotAllowed = 405,
  NotAcceptable = 406,
  RequestTimeout = 408,
  Conflict = 409,
  Gone = 410,
  PreconditionFailed = 412,
  TooManyRequests = 429,
  InternalServerError = 500,
  NotImplemented = 501,
  BadGateway = 502,
  ServiceUnavailable = 503,
  GatewayTimeout = 504,
};

template <>
inline constexpr int lastNamedValue<HttpStatusCode> = 504;

// The number itself where it has no name.
inline QString HttpStatusName(int code) {
  const QString name = EnumName(HttpStatusCode(code));
  return name.isEmpty() ? QString::number(code) : name;
}
