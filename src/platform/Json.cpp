/*
 * Turns JSON text into a tree of shared nodes, converts nodes to plain values and writes them back
 * as text. Parsing first strips the blanks outside strings, then cuts the text level by level at
 * its commas, and each piece becomes a node. Numbers pass through an exact decimal, which is kept
 * only where a 64-bit integer can't hold the value. Writing appends the whole tree to one string,
 * and the pretty form is made from that finished string. The reader is lenient, so a strict check
 * has to be asked for separately; what can't be converted throws JsonError.
 */
#include "platform/Json.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <limits>

using Members = OrderedMap<QString, JsonNode>;
using Items = QList<JsonNode>;

namespace {

// Reading recurses once per level, so this bounds the call stack. The outermost value has depth 0;
// one at depth 513 fails.
constexpr int deepest = 512;

[[noreturn]] void Fail(const char* what) {
  throw JsonError(QString::fromLatin1(what));
}

// A quote is part of its string when an odd number of backslashes stands before it.
bool IsQuote(QStringView text, qsizetype at) {
  if (text[at] != u'"') return false;
  qsizetype start = at;
  while (start > 0 && text[start - 1] == u'\\') --start;
  // Two backslashes before the quote are an escaped backslash, so the quote ends the string; a
  // single one escapes the quote.
  return (at - start) % 2 == 0;
}

// The reader relies on this: it judges a piece by its first character and expects a value directly
// behind the colon of its key.
QString WithoutBlanks(const QString& text) {
  QString kept;
  kept.reserve(text.size());
  bool inString = false;
  for (qsizetype i = 0; i < text.size(); ++i) {
    const QChar c = text[i];
    if (IsQuote(text, i)) inString = !inString;
    if (!inString && (c == u' ' || (c >= u'\b' && c <= u'\r' && c != u'\v'))) continue;
    kept += c;
  }
  return kept;
}

QString Unescaped(QStringView text) {
  if (!text.contains(u'\\')) return text.toString();
  QString plain;
  plain.reserve(text.size());
  for (qsizetype i = 0; i < text.size(); ++i) {
    if (text[i] != u'\\') {
      plain += text[i];
      continue;
    }
    // Steps onto the character behind the backslash, which the switch then reads.
    if (++i == text.size()) Fail("an escape at the end of a text");
    switch (text[i].unicode()) {
      case u'b':
        plain += u'\b';
        break;
      case u'f':
        plain += u'\f';
        break;
      case u'n':
        plain += u'\n';
        break;
      case u'r':
        plain += u'\r';
        break;
      case u't':
        plain += u'\t';
        break;
      case u'u': {
        bool isNumber = false;
        const QStringView code = text.mid(i + 1, 4);
        const ushort unit = code.toString().toUShort(&isNumber, 16);
        // toUShort alone would also take fewer than four digits, or a sign in front.
        if (code.size() < 4 || !isNumber || !code[0].isLetterOrNumber()) Fail("a broken \\u escape");
        // Each escape gives one UTF-16 unit, so a character beyond 16 bits comes together from two
        // escapes in a row.
        plain += QChar(unit);
        i += 4;
        break;
      }
      default:
        // Covers the quote, the backslash and the slash, which stand for themselves; an unknown
        // escape just loses its backslash.
        plain += text[i];
    }
  }
  return plain;
}

void WriteEscaped(const QString& text, QString& out) {
  out += u'"';
  for (const QChar c : text) {
    switch (c.unicode()) {
      case u'"':
        out += QLatin1StringView("\\\"");
        break;
      case u'\\':
        out += QLatin1StringView("\\\\");
        break;
      case u'\b':
        out += QLatin1StringView("\\b");
        break;
      case u'\t':
        out += QLatin1StringView("\\t");
        break;
      case u'\n':
        out += QLatin1StringView("\\n");
        break;
      case u'\f':
        out += QLatin1StringView("\\f");
        break;
      case u'\r':
        out += QLatin1StringView("\\r");
        break;
      default:
        if (c >= u' ')
          out += c;
        else
          out += "\\u00" + QString::number(c.unicode(), 16).toUpper().rightJustified(2, u'0');
    }
  }
  out += u'"';
}

}  // namespace

// Cuts the text at the commas of its own level and reads each piece by its first character.
class JsonReader {
 public:
  static JsonNode Read(QStringView part, int depth) {
    if (part.isEmpty()) return {};
    if (depth > deepest) Fail("nested too deeply");
    switch (part[0].unicode()) {
      case u'"':
        return JsonNode(Unescaped(Inner(part)));
      case u'{':
        return ReadObject(Inner(part), depth);
      case u'[':
        return ReadArray(Inner(part), depth);
      case u't':
        return JsonNode(true);
      case u'f':
        return JsonNode(false);
      case u'n':
        return {};
      default:
        return ReadNumber(part);
    }
  }

 private:
  static QStringView Inner(QStringView part) {
    // Without this, a lone opening bracket would pass for an empty object or array.
    if (part.size() < 2) Fail("an opening with nothing behind it");
    return part.mid(1, part.size() - 2);
  }

  static JsonNode ReadObject(QStringView inner, int depth) {
    JsonObject object;
    for (const QStringView piece : Split(inner)) {
      qsizetype open = 0;
      while (open < piece.size() && !IsQuote(piece, open)) ++open;
      qsizetype close = open + 1;
      while (close < piece.size() && !IsQuote(piece, close)) ++close;
      if (close >= piece.size()) continue;  // no key
      // In "a":1 the quotes are at 0 and 2, so the key is a and the value starts at 4, behind the
      // colon. A piece that ends with its key gets an empty value, which reads as null.
      object[Unescaped(piece.mid(1, close - 1))] =
          Read(piece.mid(std::min(close + 2, piece.size())), depth + 1);
    }
    return object;
  }

  // Empty pieces are skipped, so [] has no items and a trailing comma adds none.
  static JsonNode ReadArray(QStringView inner, int depth) {
    JsonArray array;
    for (const QStringView piece : Split(inner))
      if (!piece.isEmpty()) array.Add(Read(piece, depth + 1));
    return array;
  }

  // Commas inside strings or nested brackets don't cut: 1,[2,3],"a,b" gives three pieces. An empty
  // text gives one empty piece.
  static QList<QStringView> Split(QStringView text) {
    QList<QStringView> pieces;
    int depth = 0;
    bool inString = false;
    qsizetype start = 0;
    for (qsizetype i = 0; i < text.size(); ++i) {
      const QChar c = text[i];
      if (IsQuote(text, i)) inString = !inString;
      if (inString) continue;
      if (c == u'[' || c == u'{') ++depth;
      if (c == u']' || c == u'}') --depth;
      if (c != u',' || depth != 0) continue;
      pieces.append(text.mid(start, i - start));
      start = i + 1;
    }
    pieces.append(text.mid(start));
    return pieces;
  }

  static JsonNode ReadNumber(QStringView part) {
    const std::optional<JsonDecimal> decimal = JsonDecimal::FromText(part);
    if (!decimal) return {};
    const std::optional<qint64> whole = decimal->ToWhole();
    unsigned __int128 unit = 1;
    for (int i = 0; i < decimal->scale; ++i) unit *= 10;
    // ToWhole rounds, so the remainder must show that nothing was lost: 1.0 has digits 10 and unit
    // 10 and becomes the integer 1, while 1.5 stays a decimal. So does a whole number beyond 64
    // bits.
    if (whole && decimal->digits % unit == 0) return JsonNode(*whole);
    return JsonNode(JsonNode::Content(*decimal));
  }
};

// Blanks, a sign on either side, parentheses for a negative value, thousands separators, an exponent.
std::optional<JsonDecimal> JsonDecimal::FromText(QStringView text) {
  // The largest 96-bit number. The 32 bits to spare let a value be multiplied by ten before it is
  // compared with this limit.
  constexpr unsigned __int128 limit = ~(unsigned __int128)0 >> 32;
  JsonDecimal value;
  text = text.trimmed();
  if (text.startsWith(u'(') && text.endsWith(u')')) {
    value.negative = true;
    text = text.mid(1, text.size() - 2);
  }
  qsizetype exponentAt = 0;
  while (exponentAt < text.size() && text[exponentAt].toLower() != u'e') ++exponentAt;
  int exponent = 0;
  if (exponentAt < text.size()) {
    bool isNumber = false;
    exponent = text.mid(exponentAt + 1).toInt(&isNumber);
    if (!isNumber) return std::nullopt;
  }

  // Parentheses count as the sign, so another one inside them is refused.
  bool signSeen = value.negative, digitSeen = false, pointSeen = false, full = false;
  for (const QChar c : text.left(exponentAt)) {
    if (c >= u'0' && c <= u'9') {
      digitSeen = true;
      const int digit = c.unicode() - u'0';
      const unsigned __int128 longer = value.digits * 10 + digit;
      // Stays set once a digit didn't fit. Otherwise a smaller digit after it could still slip in
      // at the wrong place.
      full = full || longer > limit || value.scale == 28;
      if (!full) {
        value.digits = longer;
        // Counts the digits behind the point: 1.50 ends with digits 150 and scale 2.
        value.scale += pointSeen;
      } else if (!pointSeen) {
        return std::nullopt;  // further digits behind the point are dropped
      }
    } else if (c == u'.' && !pointSeen) {
      pointSeen = true;
    } else if ((c == u'-' || c == u'+') && !signSeen) {
      signSeen = true;
      value.negative = c == u'-';
    } else if (c != u',' || pointSeen || !digitSeen) {
      if (c != u'\u00a4') return std::nullopt;
    }
  }
  if (!digitSeen) return std::nullopt;

  // A positive exponent first uses up the scale, then appends zeros: 1.5e3 goes from 15 with scale
  // 1 to 15 with scale 0, then to 1500. A zero needs no zeros appended, so a huge exponent ends
  // the loop at once.
  for (; exponent > 0 && value.scale > 0; --exponent) --value.scale;
  for (; exponent > 0 && value.digits > 0; --exponent) {
    if (value.digits > limit / 10) return std::nullopt;
    value.digits *= 10;
  }
  // At scale 28 there is no more room behind the point, so the last digits fall away until nothing
  // is left.
  for (; exponent < 0; ++exponent) {
    if (value.scale == 28) {
      value.digits /= 10;
      if (value.digits == 0) break;
    } else {
      ++value.scale;
    }
  }
  return value;
}

std::optional<qint64> JsonDecimal::ToWhole() const {
  unsigned __int128 unit = 1;
  for (int i = 0; i < scale; ++i) unit *= 10;
  unsigned __int128 whole = digits / unit;
  const unsigned __int128 rest = digits % unit * 2;
  // The rest is doubled to compare it with a half: 2.5 leaves 5, doubled 10, equal to the unit,
  // and stays 2 because 2 is even; 3.5 becomes 4.
  if (rest > unit || (rest == unit && whole % 2 == 1)) ++whole;
  // The negative range reaches one further. The sign is therefore applied in 128 bits below, where
  // that magnitude still fits.
  const unsigned __int128 largest = (unsigned __int128)std::numeric_limits<qint64>::max() + negative;
  if (whole > largest) return std::nullopt;
  return negative ? qint64(-(__int128)whole) : qint64(whole);
}

QString JsonDecimal::ToText() const {
  QString text;
  for (unsigned __int128 rest = digits; rest > 0; rest /= 10) text.prepend(QChar(u'0' + int(rest % 10)));
  // Leaves at least one digit before the point: digits 5 with scale 2 become 005, then 0.05.
  text = text.rightJustified(scale + 1, u'0');
  if (scale > 0) text.insert(text.size() - scale, u'.');
  return negative && digits > 0 ? u'-' + text : text;
}

JsonNode::JsonNode(const QString& text) {
  // A null string makes a null node; an empty one stays a text.
  if (!text.isNull()) content = std::make_shared<Content>(text);
}

JsonNode::JsonNode(qint64 number) : JsonNode(Content(number)) {}

JsonNode::JsonNode(double number) {
  // The shortest text that reads back as the same double keeps 0.1 from turning into a long row of
  // digits. Infinity, NaN and values beyond 96 bits fail.
  const auto decimal = JsonDecimal::FromText(QString::number(number, 'g', QLocale::FloatingPointShortest));
  if (!decimal) Fail("no decimal number");
  content = std::make_shared<Content>(*decimal);
}

JsonNode JsonNode::ParseJsonString(const QString& text) {
  // Unwrapped() on a null node fails here too, since its text is null. An empty text gives an
  // empty node.
  if (text.isNull()) Fail("no text");
  return JsonReader::Read(WithoutBlanks(text), 0);
}

bool JsonNode::IsJson(const QString& text) {
  const QJsonDocument document = QJsonDocument::fromJson('[' + text.toUtf8() + ']');  // a lone value counts
  // Exactly one item: an empty text has none, and 1,2 has two.
  return document.isArray() && document.array().size() == 1;
}

bool JsonNode::IsWhole(const QString& text) {
  int depth = 0;
  bool inString = false;
  for (qsizetype i = 0; i < text.size(); ++i) {
    const QChar c = text[i];
    if (IsQuote(text, i)) inString = !inString;
    if (inString) continue;
    if (c == u'[' || c == u'{') ++depth;
    if (c == u']' || c == u'}') --depth;
  }
  return depth == 0;
}

bool JsonNode::IsObject() const {
  // The leading :: picks the alias from the top of the file; inside the class the bare name is the
  // method.
  return As<::Members>();
}

bool JsonNode::IsArray() const {
  return As<::Items>();
}

bool JsonNode::ContainsKey(const QString& key) const {
  const auto* members = As<::Members>();
  return members && members->Contains(key);
}

// A null node fails, any other node that is no object answers null, and an object without the key
// throws. Get() avoids the last two failures by asking ContainsKey first.
JsonNode JsonNode::operator[](const QString& key) const {
  if (!content) Fail("a key of nothing");
  const auto* members = As<::Members>();
  if (!members) return {};
  if (const JsonNode* found = members->Find(key)) return *found;
  throw JsonError(QStringLiteral("The given key '%1' was not present.").arg(key));
}

QString JsonNode::ToText() const {
  if (!content) return {};
  if (const auto* text = As<QString>()) return *text;
  if (const auto* truth = As<bool>()) return *truth ? QStringLiteral("True") : QStringLiteral("False");
  if (IsObject() || IsArray()) Fail("an object or array is no text");
  // Only numbers are left here, and their JSON form is plain digits.
  return ToJsonString();
}

// A decimal is rounded, so the number 1.5 gives 2, but the text "1.5" fails.
qint64 JsonNode::ToLong() const {
  if (const auto* number = As<qint64>()) return *number;
  if (const auto* truth = As<bool>()) return *truth;
  if (const auto* decimal = As<JsonDecimal>()) {
    if (const auto whole = decimal->ToWhole()) return *whole;
    Fail("a number beyond 64 bits");
  }
  if (const auto* text = As<QString>()) {
    bool isNumber = false;
    const qint64 number = QLocale::c().toLongLong(text->trimmed(), &isNumber);
    if (isNumber && !text->contains(u',')) return number;
    Fail("a text that is no number");
  }
  Fail("no number");
}

int JsonNode::ToInt() const {
  const qint64 number = ToLong();
  // The cast drops the upper bits: 4294967296 would turn into 0, which the comparison notices.
  if (number != int(number)) Fail("a number beyond 32 bits");
  return int(number);
}

double JsonNode::ToDouble() const {
  const auto* decimal = As<JsonDecimal>();
  const auto* text = As<QString>();
  if (!decimal && !text) return double(ToLong());
  bool isNumber = false;
  // Reading the decimal's text gives the double nearest to it, without the extra rounding of a
  // division.
  const double number = (decimal ? decimal->ToText() : text->trimmed()).toDouble(&isNumber);
  if (!isNumber) Fail("a text that is no number");
  return number;
}

bool JsonNode::ToBool() const {
  const auto* text = As<QString>();
  if (!text) {
    const auto* decimal = As<JsonDecimal>();
    // Looks at the digits, because ToLong would round 0.4 to 0 and make it false.
    return decimal ? decimal->digits != 0 : ToLong() != 0;
  }
  const QString word = text->trimmed().toLower();
  if (word != "true" && word != "false") Fail("a text that is neither true nor false");
  return word == "true";
}

QString JsonNode::ToJsonString() const {
  QString out;
  Write(out);
  return out;
}

void JsonNode::Write(QString& out) const {
  if (!content) {
    out += QLatin1StringView("null");
  } else if (const auto* text = As<QString>()) {
    WriteEscaped(*text, out);
  } else if (const auto* number = As<qint64>()) {
    out += QString::number(*number);
  } else if (const auto* truth = As<bool>()) {
    out += QLatin1StringView(*truth ? "true" : "false");
  } else if (const auto* decimal = As<JsonDecimal>()) {
    out += decimal->ToText();
  } else if (const auto* members = As<::Members>()) {
    out += u'{';
    for (const auto& [key, value] : *members) {
      // The address tells the first member, so key must stay a reference into the map; with a
      // copy, a comma would precede the first member too.
      if (&key != &members->begin()->first) out += u',';
      WriteEscaped(key, out);
      out += u':';
      value.Write(out);
    }
    out += u'}';
  } else {
    out += u'[';
    const ::Items& items = *As<::Items>();
    for (qsizetype i = 0; i < items.size(); ++i) {
      if (i > 0) out += u',';
      items[i].Write(out);
    }
    out += u']';
  }
}

QString JsonNode::ToJsonPrettyPrintString() const {
  const QString text = ToJsonString();
  QString out;
  // The line break with the tabs of the current level. An opening bracket adds a tab before the
  // break is written, a closing one removes a tab first.
  QString line = QStringLiteral("\n");
  bool inString = false;
  for (qsizetype i = 0; i < text.size(); ++i) {
    const QChar c = text[i];
    if (IsQuote(text, i)) inString = !inString;
    if (!inString && (c == u'}' || c == u']')) {
      line.chop(1);
      out += line;
    }
    out += c;
    if (inString) continue;
    if (c == u':') out += u' ';
    if (c == u'{' || c == u'[') line += u'\t';
    if (c == u',' || c == u'{' || c == u'[') out += line;
  }
  return out;
}

const Members& JsonNode::Members() const& {
  // Static, because the caller gets a reference that must outlive the call.
  static const ::Members none;
  const auto* members = As<::Members>();
  return members ? *members : none;
}

const Items& JsonNode::Items() const& {
  static const ::Items none;
  const auto* items = As<::Items>();
  return items ? *items : none;
}

// The delegated constructor creates the map that operator[] writes to. A key given twice doesn't
// fail here, as it would in Add.
JsonObject::JsonObject(std::initializer_list<std::pair<QString, JsonNode>> members) : JsonObject() {
  for (const auto& [key, value] : members) (*this)[key] = value;
}

// Copies of a node share their content, so an added member shows in all of them.
void JsonObject::Add(const QString& key, const JsonNode& value) {
  if (ContainsKey(key)) throw JsonError(QStringLiteral("The key '%1' is there already.").arg(key));
  (*this)[key] = value;
}

JsonArray::JsonArray(std::initializer_list<JsonNode> items) : JsonArray() {
  for (const JsonNode& item : items) Add(item);
}
