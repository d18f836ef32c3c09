#pragma once

#include <QString>

class IOnlineMatch;

// Turns a message of the running match into a command or an event. One that doesn't fit the match is
// logged and dropped whole. The sender is the user whose message the server passed on; none when it
// speaks for itself.
void ReadMatchMessage(qint64 opCode, const QString& payload, const QString& senderUserId,
                      IOnlineMatch& match);
