/*
 * Keeps the last code sent to each address, in memory only, until it is taken or replaced.
 */
#include "localserver/backend/SentCodes.h"

#include <QRandomGenerator>

#include "localserver/Refusals.h"
#include "localserver/Time.h"

namespace server {

static constexpr qint64 pause = 30, validity = 600;  // seconds

void SentCodes::Send(const QString& address, const QString& wanted) {
  Sent& sent = codes[address];
  // A new entry has time 0, so the first request passes.
  if (sent.time + pause > UnixTime()) throw Refused(429, "A code was sent just now.");
  // The upper bound is excluded, so a drawn code runs from 1000 to 9999.
  sent = {wanted.isEmpty() ? QString::number(QRandomGenerator::global()->bounded(1000, 10000)) : wanted,
          UnixTime()};
  if (onSent) onSent(address, sent.code);
}

void SentCodes::Take(const QString& address, const QString& code, int ifWrong) {
  const auto found = codes.find(address);
  if (found == codes.end() || found->second.code != code) throw Refused(ifWrong, "Wrong code.");
  const qint64 age = UnixTime() - found->second.time;
  // Erased before the age check, so a right code is gone even if it is too old. A wrong one leaves
  // the entry.
  codes.erase(found);
  if (age > validity) throw Refused(422, "The code has expired.");
}

QString SentCodes::Of(const QString& address) const {
  const auto found = codes.find(address);
  return found == codes.end() ? QString() : found->second.code;
}

}  // namespace server
