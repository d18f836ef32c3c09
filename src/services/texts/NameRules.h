#pragma once

#include <QStringList>

// What players may enter, and how what they wrote is shown.
namespace NameRules {

bool IsMailValid(const QString& address);
bool IsProfileNameFormatValid(const QString& name);

QString Sanitized(const QString& text);  // to compare it: without diacritics and size tags
QString WithoutSizeTags(QString text);

// Ready to be shown as it was written, but for banned words, whatever marks their letters carry, and for all
// that GameText would take as its own.
QString Censored(const QString& text, const QStringList& bannedWords);

}  // namespace NameRules
