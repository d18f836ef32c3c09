/*
 * Checks what players enter and cleans texts for comparing and showing. Censoring works on two
 * copies: one stripped of marks, in which banned words are looked for, and the shown one, which
 * keeps its marks elsewhere. A word found in the first is starred in both.
 */
#include "services/texts/NameRules.h"

#include <QRegularExpression>
#include <QUrl>

#include "services/texts/DrawnText.h"

bool NameRules::IsMailValid(const QString& address) {
  static const QRegularExpression form(QRegularExpression::anchoredPattern(R"([^@\s]+@[^@\s]+\.[^@\s]+)"));
  const qsizetype at = address.indexOf(u'@');
  // Without an @ the index is -1: the whole text becomes the domain and the part before it is
  // empty, so the form fails for want of an @.
  const QString domain = QString::fromLatin1(QUrl::toAce(address.mid(at + 1)));  // empty for an invalid one
  return form.match(address.left(at + 1) + domain).hasMatch();
}

bool NameRules::IsProfileNameFormatValid(const QString& name) {
  return !name.trimmed().isEmpty();
}

QString NameRules::Sanitized(const QString& text) {
  // Decomposing splits an accented letter into its base and its marks, so that the marks can be
  // dropped alone.
  QString kept = text.normalized(QString::NormalizationForm_D);
  kept.removeIf([](QChar c) { return c.isMark(); });
  return WithoutSizeTags(kept.normalized(QString::NormalizationForm_C));
}

// Finds the word also where its letters carry marks.
static QRegularExpression Marked(const QString& word) {
  QString pattern;
  // Goes by code points, since a letter outside the basic plane takes two QChars and must not be
  // split by the mark pattern.
  for (const char32_t letter : word.normalized(QString::NormalizationForm_D).toUcs4())
    pattern += QRegularExpression::escape(QString::fromUcs4(&letter, 1)) + "\\p{M}*";
  return QRegularExpression(pattern);
}

// What stays may form a tag anew.
QString NameRules::WithoutSizeTags(QString text) {
  static const QRegularExpression tag(R"(</?\s*size(?:\s*=\s*[^>]*)?\s*>)",
                                      QRegularExpression::CaseInsensitiveOption);
  while (text.contains(tag)) text.remove(tag);
  return text;
}

QString NameRules::Censored(const QString& text, const QStringList& bannedWords) {
  const QLatin1StringView stars("***");
  QString shown = WithoutSizeTags(text), letters = Sanitized(shown);
  for (const QString& word : bannedWords) {
    const QString banned = Sanitized(word);
    // An empty word would match at every position; one that consists of marks alone becomes empty
    // here.
    if (banned.isEmpty() || !letters.contains(banned)) continue;
    letters.replace(banned, stars);
    shown = shown.normalized(QString::NormalizationForm_D)
                .replace(Marked(banned), stars)
                .normalized(QString::NormalizationForm_C);
  }
  return DrawnText::AsWritten(shown);
}
