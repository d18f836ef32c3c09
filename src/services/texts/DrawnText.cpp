#include "services/texts/DrawnText.h"

#include <QRegularExpression>

namespace {

constexpr char16_t leftToRightMark = u'\u200E';
constexpr char16_t rightToLeftMark = u'\u200F';
constexpr char16_t isolate = u'\u2068', endOfIsolate = u'\u2069';

const QRegularExpression tag(R"(</?(?:color|size)(?:=#?\w+)?>)", QRegularExpression::CaseInsensitiveOption);
const QRegularExpression separator(R"((?<=\d)([.,:/])(?=\d))",
                                   QRegularExpression::UseUnicodePropertiesOption);

bool IsLatin(QChar c) {
  return c.isLetter() && c.direction() == QChar::DirL;
}

bool IsFromRight(QChar c) {
  return c.direction() == QChar::DirR || c.direction() == QChar::DirAL;
}

template <class Kind>
bool HasAny(const QString& text, Kind kind) {
  return std::any_of(text.begin(), text.end(), kind);
}

bool HasDigits(const QString& text) {
  return HasAny(text, [](QChar c) { return c.isDigit(); });
}

// Changes the words without Latin letters, and neither tags nor the places of a format.
template <class Change>
QString WithWords(const QString& text, Change change) {
  static const QRegularExpression parts(R"(</?(?:color|size)[^<>]*>|\{\d+\}|\s+|[^\s<{]+|.)",
                                        QRegularExpression::CaseInsensitiveOption);
  QString result;
  for (auto matches = parts.globalMatch(text); matches.hasNext();) {
    QString part = matches.next().captured();
    if (part[0] != u'{' && !HasAny(part, IsLatin)) change(part);
    result += part;
  }
  return result;
}

QString ChangeDigits(QString text, char16_t from, char16_t to) {
  for (QChar& c : text) {
    const int digit = c.unicode() - from;
    if (digit >= 0 && digit <= 9) c = QChar(char16_t(to + digit));
  }
  return text;
}

}  // namespace

QString DrawnText::WithPersianDigits(const QString& text) {
  if (!HasDigits(text)) return text;
  return WithWords(text, [](QString& word) { word = ChangeDigits(word, u'0', u'۰'); });
}

QString DrawnText::WithLatinDigits(const QString& text) {
  return ChangeDigits(ChangeDigits(text, u'۰', u'0'), u'٠', u'0');
}

QString DrawnText::Plain(const QString& text, const QString& language) {
  const QString words = WithoutTags(text);
  const bool latin = HasAny(words, IsLatin), arabic = HasAny(words, IsFromRight);
  const bool isSigned = !latin && !arabic && words.startsWith(u'+');  // left of its number, as an X stands
  const bool fromRight = latin == arabic ? language != "en" && !isSigned : arabic;

  QString drawn = text;
  if (HasDigits(text)) {
    if (language != "en" && (arabic || !latin)) drawn = WithPersianDigits(drawn);
    if (language == "ar") drawn = ChangeDigits(drawn, u'۰', u'٠');
    if (fromRight)
      drawn = WithWords(drawn, [](QString& word) {
        if (word.count(u'.') < 2) word.replace(separator, "\u200F\\1\u200F");  // 1.0.2 is a version
      });
  }
  if (!drawn.isEmpty() && WithoutTags(drawn).isRightToLeft() != fromRight)
    drawn.prepend(QChar(fromRight ? rightToLeftMark : leftToRightMark));
  return drawn;
}

bool DrawnText::HasTags(const QString& text) {
  return text.contains(u'<') && text.contains(tag);
}

QString DrawnText::WithoutTags(QString text) {
  return text.contains(u'<') ? text.remove(tag) : text;
}

QString DrawnText::Styled(const QString& text) {
  static const QRegularExpression color("&lt;color=(#?\\w+)&gt;", QRegularExpression::CaseInsensitiveOption);
  static const QRegularExpression colorEnd("&lt;/color&gt;", QRegularExpression::CaseInsensitiveOption);
  static const QRegularExpression size("&lt;/?size.*?&gt;", QRegularExpression::CaseInsensitiveOption);
  return text.toHtmlEscaped()
      .replace(color, QStringLiteral("<font color=\"\\1\">"))
      .replace(colorEnd, QStringLiteral("</font>"))
      .remove(size)
      .replace(u'\n', QLatin1StringView("<br>"));
}

// Where both kinds of letters stand, the first one decides, whatever stands around the text.
QString DrawnText::AsWritten(QString text) {
  static const QRegularExpression marked(
      R"((?<=<)(?=/?(?:color|size))|(?<=\d)(?=[.,:/]\d))",
      QRegularExpression::CaseInsensitiveOption | QRegularExpression::UseUnicodePropertiesOption);
  // Joiners and other signs without a place of their own don't end a row of marks.
  static const QRegularExpression tower(R"((\p{M}\p{Cf}*\p{M})[\p{M}\p{Cf}]*\p{M})");
  text.replace(marked, QStringLiteral("\u200C")).replace(tower, QStringLiteral("\\1"));
  return HasAny(text, IsLatin) && HasAny(text, IsFromRight) ? isolate + text + endOfIsolate : text;
}
