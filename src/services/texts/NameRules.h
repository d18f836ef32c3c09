#pragma once

#include <QStringList>

// What players may enter, and how what they wrote is shown.
namespace NameRules {

bool IsMailValid(const QString& address);
bool IsProfileNameFormatValid(const QString& name);

QString Sanitized(const QString& text);  // without diacritics and size tags
QString WithoutSizeTags(QString text);

// Ready to be shown: sanitised, banned words starred, and free of anything that GameText would take as its
// own.
QString Censored(const QString& text, const QStringList& bannedWords);

}  // namespace NameRules
