#include "platform/SecretMask.h"

#include <QRegularExpression>
#include <set>

// The longest first: one secret may begin with another.
struct LongestFirst {
  bool operator()(const QString& a, const QString& b) const {
    return std::pair(-a.size(), a) < std::pair(-b.size(), b);
  }
};

static std::set<QString, LongestFirst>& Secrets() {
  static std::set<QString, LongestFirst> secrets;
  return secrets;
}

static QRegularExpression Pattern(const QString& text) {
  return QRegularExpression(text, QRegularExpression::CaseInsensitiveOption);
}

// The keys that name a secret. Dates of tokens ("lastTimeGotAccessToken") and ways to send a code
// ("otp_mode") are none, and neither are counts: "lucky_wheel_token" is a currency.
static const char words[] = "(?!last)[a-z_-]*(?:password|token|secret)|authorization|[a-z_]*otp";
static const char keys[] =
    "access|refresh|otp_code|verification_code|test_?code|nakama_id|custom_?id|"
    "(?:server|api|http|secret)_?key(?:_nakama)?";

// In JSON, and in JSON that is itself a text in JSON, where each quote bears the same backslashes. A text
// that was cut off hides all that is left of it.
static const QRegularExpression& InJson() {
  static const QRegularExpression pattern = Pattern(R"-((?m)((?<!\\)(\\*)"(?:)-" + QString(words) + "|" +
                                                    keys + R"-()\2"\s*:\s*)\2"(.*?)(?:(?<!\\)\2"|$))-");
  return pattern;
}

void SecretMask::Hide(const QString& secret) {
  bool isRecord = false;
  for (auto matches = InJson().globalMatch(secret); matches.hasNext(); isRecord = true)
    Hide(matches.next().captured(3));
  bool isNumber = false;
  secret.toULongLong(&isNumber);
  // Short words and numbers stand in ordinary lines as well.
  if (!isRecord && secret.size() >= 6 && !isNumber) Secrets().insert(secret);
}

// Each pattern begins where a word or its quote does, or a long word would be searched once for each letter.
static QString Masked(const QString& text) {
  static const QRegularExpression codeInJson =
      Pattern(R"-(((?<!\\)\\*"[a-z_]*otp(?:_code)?\\*"\s*:\s*)\d+)-");
  static const QRegularExpression inQuery =
      Pattern(QString("([?&](?:fake|") + words + "|" + keys + ")=)[^&\\s\"]*");
  static const QRegularExpression inText = Pattern(QString("((?<![a-z_-])(?:") + words +
                                                   ")\\s*[:=]\\s*(?:(?:bearer|basic)\\s+)?)[^\\s,;\"\\\\*]+");
  static const QRegularExpression inHeader("(Bearer\\s+)[A-Za-z0-9._~+/=-]+");
  static const QRegularExpression webToken("eyJ[\\w-]+\\.[\\w-]+\\.[\\w-]*");

  QString masked = text;
  for (const QString& secret : Secrets()) masked.replace(secret, QStringLiteral("***"));
  masked.replace(InJson(), QStringLiteral("\\1***"));
  for (const QRegularExpression& place : {codeInJson, inQuery, inText, inHeader})
    masked.replace(place, QStringLiteral("\\1***"));
  return masked.replace(webToken, QStringLiteral("***"));
}

// What stands at the cut may be half a secret, which no pattern knows: it goes, too.
QString SecretMask::Apply(const QString& text) {
  static constexpr qsizetype longest = 10'000, atTheCut = 1'000;
  if (text.size() <= longest) return Masked(text);
  QString start = Masked(text.left(longest));
  start.chop(atTheCut);
  return start + QStringLiteral("... (%1 characters)").arg(text.size());
}
