#pragma once

#include <QString>

// Where a tap on the support button leads: in the home region a chat page, elsewhere a mail.
QString SupportAddress(const QString& supportMail, bool homeRegion, const QString& builtInChat);
