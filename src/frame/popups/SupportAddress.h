#pragma once

#include <QString>

// Where a tap on a support button leads: in the home region a chat page, which may take a report, elsewhere a
// mail.
QString SupportAddress(const QString& supportMail, bool homeRegion, const QString& builtInChat,
                       const QString& report = {});
