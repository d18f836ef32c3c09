/*
 * Checks how texts are prepared for drawing: digits in the script of the language, the order of
 * number groups, the direction of a line, and the game's own tags. Strings that mix directions are
 * hard to judge by their characters, so Seen lays them out with Qt and reads the result from the
 * screen positions. Texts written by players go through AsWritten first, which changes how Plain
 * treats them afterwards.
 */
#include "services/texts/DrawnText.h"

#include <gtest/gtest.h>

#include <QGlyphRun>
#include <QTextLayout>
#include <map>

// The digits and signs of a text as they stand on the screen, from the left.
static QString Seen(const QString& text) {
  QTextLayout layout(text);
  layout.beginLayout();
  // The line is given no width, so the text does not wrap and the x positions below can be
  // compared with each other.
  const QTextLine line = layout.createLine();
  layout.endLayout();
  // The map sorts by x, so walking through it gives the order on the screen, whatever the order in
  // the string.
  std::map<double, QChar> places;
  for (int i = 0; i < text.size(); ++i)
    if (text[i].isDigit() || QString(".,:/!٫+X").contains(text[i]))
      places[line.glyphRuns(i, 1).first().positions().first().x()] = text[i];
  QString seen;
  for (const auto& [x, character] : places) seen += character;
  return seen;
}

TEST(DrawnText, NumbersReadTheSameInEveryLanguage) {
  // Prices, countdowns and fractions arrive with their groups in reverse, to be drawn from the
  // right: "912,678,5 تومان" must be seen as 5,678,912 and "500/120" as 120/500. Bidirectional
  // layout alone would keep such digits together as one number in written order. A dotted number
  // such as "1.0.2" is not reversed.
  const struct {
    const char *language, *text, *seen;
  } cases[] = {
      {"en", "56.7 K", "56.7"},
      {"fa", "۵۶٫۷ هزار", "۵۶٫۷"},
      {"ar", "۵۶٫۷ ألف", "٥٦٫٧"},
      {"fa", "X۱٫۵", "X۱٫۵"},
      {"ar", "+ ۳۷٫۵", "+٣٧٫٥"},
      {"en", "۱٫۵ سکه", "۱٫۵"},
      {"en", "912,678,5 تومان", "5,678,912"},
      {"fa", "912,678,5 تومان", "۵,۶۷۸,۹۱۲"},
      {"ar", "912,678,5 تومان", "٥,٦٧٨,٩١٢"},
      {"en", "01:02:03", "01:02:03"},
      {"fa", "03:02:01", "۰۱:۰۲:۰۳"},
      {"ar", "03:02:01", "٠١:٠٢:٠٣"},
      {"fa", "500/120", "۱۲۰/۵۰۰"},
      {"fa", "1.0.2", "۱.۰.۲"},
  };
  for (const auto& [language, text, seen] : cases)
    EXPECT_EQ(Seen(DrawnText::Plain(text, language)), QString(seen)) << language << ": " << text;
}

TEST(DrawnText, OnlyNumbersOfTheGameChange) {
  // Digits stay Latin when they hang on a Latin word (v1.2.3), stand in a Latin sentence or belong
  // to a tag. The 5 between the colour tags is shown to the player and does change.
  const struct {
    const char *text, *drawn;
  } cases[] = {
      {"با تاس 6", "با تاس ۶"},
      {"نسخه v1.2.3", "نسخه v1.2.3"},
      {"See you at 5:30", "See you at 5:30"},
      {"<color=#123456>5</color> تا", "<color=#123456>۵</color> تا"},
      {"سلام. 3 تا", "سلام. ۳ تا"},
      {"", ""},
  };
  // Plain may insert right-to-left marks, which are invisible, so they are taken out before the
  // characters are compared.
  for (const auto& [text, drawn] : cases)
    EXPECT_EQ(DrawnText::Plain(text, "fa").remove(u'\u200F'), QString(drawn));
}

TEST(DrawnText, RunsFromTheSideOfItsLetters) {
  // The language of the game wins if the text has letters of its script, even when others come
  // first; otherwise the letters present decide, and with none the language does. Letters inside a
  // tag do not count: "<color=red>5" in Persian runs from the right. isRightToLeft goes by the
  // first strongly directed character, so "Ali برد." needs something put in front.
  const struct {
    const char *language, *text;
    bool fromRight;
  } cases[] = {
      {"fa", "Ali برد.", true},
      {"en", "علی won.", false},
      {"fa", "Well played!", false},
      {"en", "سلام!", true},
      {"fa", "-", true},
      {"en", "-", false},
      {"fa", "<color=red>5", true},
      {"en", "<color=blue>علی</color> won.", false},
  };
  for (const auto& [language, text, fromRight] : cases)
    EXPECT_EQ(DrawnText::WithoutTags(DrawnText::Plain(text, language)).isRightToLeft(), fromRight) << text;
}

TEST(DrawnText, TranslatesTheGamesOwnTagsOnly) {
  const QString text = "<color=red>A</color> <Color=#FBC71F>B</color><size=40>C</size> <b>D & E</b>\nF";
  EXPECT_TRUE(DrawnText::HasTags(text));
  // Colours become font tags, size tags vanish but keep their content, and everything else is
  // escaped, so a <b> is shown as text.
  EXPECT_EQ(DrawnText::Styled(text),
            "<font color=\"red\">A</font> <font color=\"#FBC71F\">B</font>C "
            "&lt;b&gt;D &amp; E&lt;/b&gt;<br>F");
  for (const char* plain : {"<b>D</b>", "2 < 3", "<colour>", "<img src='x'>"})
    EXPECT_FALSE(DrawnText::HasTags(plain)) << plain;
}

// A player types the digits of his keyboard.
TEST(DrawnText, AServerReadsLatinDigits) {
  // The input mixes Persian, Arabic and Latin digits, which have different code points and must
  // all end as Latin ones.
  EXPECT_EQ(DrawnText::WithLatinDigits("۱۲۳٤٥6 x"), "123456 x");
}

TEST(DrawnText, APlayersTextIsDrawnAsItWasWritten) {
  const QString text = DrawnText::AsWritten("<color=red>ساعت 21:30");
  EXPECT_FALSE(DrawnText::HasTags(text));
  // Unlike the game's own countdowns, a time typed by a player is in reading order already, so its
  // groups must not be reversed.
  EXPECT_EQ(Seen(DrawnText::Plain(text, "fa")), "۲۱:۳۰");
}

// They would stand over the lines above. What real words and pictures are made of stays.
TEST(DrawnText, APlayersMarksBuildNoTower) {
  const QString acute = QChar(0x0301), tilde = QChar(0x0303), joiner = QChar(0x200D);
  // At most two of the same mark stay on one letter: 150 acutes become 2. The count starts anew at
  // the next letter, but a joiner between marks does not restart it, so 99 pairs of mark and
  // joiner shrink to 2. Vowelled words, the non-joiner and composed emoji must come through
  // unchanged.
  const std::pair<QString, QString> cases[] = {
      {"Ali" + acute.repeated(150) + "!", "Ali" + acute + acute + '!'},
      {'o' + tilde + acute + tilde + 'o' + tilde + acute, 'o' + tilde + acute + 'o' + tilde + acute},
      {u"سلام"_qs + (QChar(0x064E) + joiner).repeated(99),
       u"سلام"_qs + QChar(0x064E) + joiner + QChar(0x064E) + joiner},
      {u"مُتَّحِدٌ"_qs, u"مُتَّحِدٌ"_qs},
      {u"می\u200Cشه"_qs, u"می\u200Cشه"_qs},
      {u"1️⃣2️⃣ ❤️‍🔥 👩🏽‍❤️‍💋‍👨"_qs,
       u"1️⃣2️⃣ ❤️‍🔥 👩🏽‍❤️‍💋‍👨"_qs},
  };
  for (const auto& [written, drawn] : cases) EXPECT_EQ(DrawnText::AsWritten(written), drawn);
}

// A friend's Persian words are read from the right also where the game speaks English.
TEST(DrawnText, APlayersFirstLetterDecidesFromWhichSideHisTextRuns) {
  // The first letter is Persian, so 1 stands to the right of 2 and the digits read "21" from the
  // left. They stay Latin because the game speaks English.
  EXPECT_EQ(Seen(DrawnText::Plain(DrawnText::AsWritten("سلام Ali 1 بازی 2"), "en")), "21");
  EXPECT_EQ(Seen(DrawnText::Plain(DrawnText::AsWritten("Hi علی 1 there 2"), "fa")), "۱۲");
}
