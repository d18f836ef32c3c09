#include "services/texts/NameRules.h"

#include <QRegularExpression>
#include <QUrl>

#include "services/texts/DrawnText.h"

bool NameRules::IsMailValid(const QString& address) {
  static const QRegularExpression form(QRegularExpression::anchoredPattern(R"([^@\s]+@[^@\s]+\.[^@\s]+)"));
  const qsizetype at = address.indexOf(u'@');
  const QString domain = QString::fromLatin1(QUrl::toAce(address.mid(at + 1)));  // empty for an invalid one
  return form.match(address.left(at + 1) + domain).hasMatch();
}

bool NameRules::IsProfileNameFormatValid(const QString& name) {
  return !name.trimmed().isEmpty();
}

QString NameRules::Sanitized(const QString& text) {
  QString kept;
  for (const QChar c : text.normalized(QString::NormalizationForm_D))
    if (!c.isMark()) kept += c;
  return WithoutSizeTags(kept.normalized(QString::NormalizationForm_C));
}

// What stays may form a tag anew.
QString NameRules::WithoutSizeTags(QString text) {
  static const QRegularExpression tag(R"(</?\s*size(?:\s*=\s*[^>]*)?\s*>)",
                                      QRegularExpression::CaseInsensitiveOption);
  while (text.contains(tag)) text.remove(tag);
  return text;
}

QString NameRules::Censored(const QString& text, const QStringList& bannedWords) {
  QString shown = Sanitized(text);
  for (const QString& word : bannedWords)
    if (!word.isEmpty()) shown.replace(word, QLatin1StringView("***"));
  return DrawnText::AsWritten(shown);
}
