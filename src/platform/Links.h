#pragma once

#include <QString>

namespace Links {

// Opens a page, a mail to the support, an app's page in its store or a supporter's page in his network's app.
// Addresses come from servers and from other players: one that leads to anything else, a file or a program,
// stays closed. Answers whether it opened.
bool Open(const QString& address);

}  // namespace Links
