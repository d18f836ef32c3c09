/*
 * Checks how amounts, prices, countdowns and digits are written in English, Persian and Arabic.
 * The functions take the language from the Localization singleton, so a test selects it with Speak
 * before each expectation that depends on it. Some results are in drawing order, with their groups
 * reversed, and are not meant to be read as plain strings.
 */
#include "services/texts/LudoExtension.h"

#include <gtest/gtest.h>

#include "services/texts/Amounts.h"
#include "services/texts/Localization.h"

class LudoExtensionTest : public testing::Test {
 protected:
  static void Speak(const char* language) { Localization::Instance().language = QString(language); }
  // The language outlasts a test, so it is set back to Persian, which the countdown and digit
  // tests expect without selecting it.
  void TearDown() override { Speak("fa"); }
};

TEST_F(LudoExtensionTest, ShortensAmounts) {
  // Amounts are shortened from 10000 on and cut after one decimal, not rounded: 5678912 gives 5.6
  // and not 5.7. Beyond the billions there is no unit, but the space before it stays. Text that is
  // no number passes unchanged.
  const struct {
    const char *amount, *english, *persian;
  } cases[] = {
      {"-", "-", "-"},
      {"9999", "9999", "۹۹۹۹"},
      {"10000", "10 K", "۱۰ هزار"},
      {"567891", "567.8 K", "۵۶۷٫۸ هزار"},
      {"5678912", "5.6 M", "۵٫۶ میلیون"},
      {"9999999999", "9.9 B", "۹٫۹ میلیارد"},
      {"1234567890123456", "1.2 ", "۱٫۲ "},
  };
  for (const auto& [amount, english, persian] : cases) {
    Speak("en");
    EXPECT_EQ(LudoExtension::ShortAmount(amount), english);
    Speak("fa");
    EXPECT_EQ(LudoExtension::ShortAmount(amount), persian);
  }
}

TEST_F(LudoExtensionTest, WritesAmountsWithTheirSign) {
  // Here the value is rounded to two decimals, so 2.346 becomes 2.35. The float 1.1F is slightly
  // more than 1.1 once widened to double, and that must not show.
  const struct {
    double amount;
    const char *sign, *english, *persian;
  } cases[] = {
      {500, "", "500", "۵۰۰"},
      {37.5, "+ ", "+ 37.5", "+ ۳۷٫۵"},
      {1.1F, "X", "X1.1", "X۱٫۱"},
      {2.346, "x ", "x 2.35", "x ۲٫۳۵"},
  };
  for (const auto& [amount, sign, english, persian] : cases) {
    Speak("en");
    EXPECT_EQ(AmountText(amount, sign), english);
    Speak("fa");
    EXPECT_EQ(AmountText(amount, sign), persian);
  }
}

TEST_F(LudoExtensionTest, NumberAndNounAgree) {
  // Arabic has a word of its own for one and for two coins, without a digit. After that the last
  // two digits decide: 3 to 10 and 103 take the plural, while 11, 100 and 101 take the singular.
  const struct {
    double amount;
    const char *english, *persian, *arabic;
  } cases[] = {
      {0, "0 Coins", "۰ سکه", "۰ عملة"},         {1, "1 Coin", "۱ سکه", "عملة واحدة"},
      {1.5, "1.5 Coins", "۱٫۵ سکه", "۱٫۵ عملة"}, {2, "2 Coins", "۲ سکه", "عملتان"},
      {3, "3 Coins", "۳ سکه", "۳ عملات"},        {10, "10 Coins", "۱۰ سکه", "۱۰ عملات"},
      {11, "11 Coins", "۱۱ سکه", "۱۱ عملة"},     {100, "100 Coins", "۱۰۰ سکه", "۱۰۰ عملة"},
      {101, "101 Coins", "۱۰۱ سکه", "۱۰۱ عملة"}, {103, "103 Coins", "۱۰۳ سکه", "۱۰۳ عملات"},
  };
  for (const auto& [amount, english, persian, arabic] : cases) {
    Speak("en");
    EXPECT_EQ(AmountText(amount, CurrencyType::Coin), english);
    Speak("fa");
    EXPECT_EQ(AmountText(amount, CurrencyType::Coin), persian);
    Speak("ar");
    EXPECT_EQ(AmountText(amount, CurrencyType::Coin), arabic);
  }
  // Arabic is still selected from the last round of the loop. The unit follows the shortened
  // number, so 10 takes the plural of thousand and 15.5 the singular.
  EXPECT_EQ(LudoExtension::ShortAmount("10000"), "۱۰ آلاف");
  EXPECT_EQ(LudoExtension::ShortAmount("15500"), "۱۵٫۵ ألف");
  EXPECT_EQ(BoosterLength(2), "معزز ساعتين");
  EXPECT_EQ(BoosterLength(24), "معزز ۲۴ ساعة");
  Speak("en");
  EXPECT_EQ(BoosterLength(2), "2 hr booster");
}

TEST_F(LudoExtensionTest, WritesTomanPricesFromTheRight) {
  EXPECT_EQ(LudoExtension::TomanPrice(0), " تومان");
  // The lowest group comes first, while the digits inside a group keep their order and their
  // zeros.
  EXPECT_EQ(LudoExtension::TomanPrice(1000), "000,1 تومان");
  EXPECT_EQ(LudoExtension::TomanPrice(5678912), "912,678,5 تومان");
}

TEST_F(LudoExtensionTest, CountsDownInDrawingOrder) {
  // Two days, one hour, two minutes and three seconds. The second argument is the number of units,
  // counted from the seconds up; larger ones are dropped and not carried over, so three units show
  // 1 hour and not 49.
  const qint64 time = 2 * 86400 + 3600 + 2 * 60 + 3;
  EXPECT_EQ(LudoExtension::Countdown(time, 4), "۰۳:۰۲:۰۱:۰۲");
  EXPECT_EQ(LudoExtension::Countdown(time, 2), "۰۳:۰۲");
  Speak("en");
  EXPECT_EQ(LudoExtension::Countdown(time, 3), "01:02:03");
}

TEST_F(LudoExtensionTest, FixesDigitsOnce) {
  // Digits inside a tag, a placeholder or a Latin word must survive, as a changed {0} could no
  // longer be filled in. A second pass has to find nothing left to change.
  const QString fixed = LudoExtension::ToFixFarsi("سطح 12 <color=#FBC71F>3</color> {0} Ali5");
  EXPECT_EQ(fixed, "سطح ۱۲ <color=#FBC71F>۳</color> {0} Ali5");
  EXPECT_EQ(LudoExtension::ToFixFarsi(fixed), fixed);
  Speak("en");
  EXPECT_EQ(LudoExtension::ToFixFarsi("12"), "12");
}
