/*
 * Checks what a countdown writes into its bound text and when it calls its end callback. The tests
 * drive it by the game clock: Advance lets seconds pass and brings the text up to date, while
 * SetUtcNow only moves the time of day.
 */
#include "frame/Countdown.h"

#include <gmock/gmock.h>

#include "model/GameConfigurationManager.h"
#include "services/texts/Localization.h"

using testing::ElementsAre;

struct CountdownTest : testing::Test {
  CountdownTest() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    ServiceLocator::Register(std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>()));
    Localization::Instance().Select(0);
    Clock().SetUtcNow(QDateTime(QDate(2024, 1, 1), QTime(), Qt::UTC));
  }
  // What is shown now, and after each of the next seconds.
  QStringList Shown(int seconds) {
    // Gives one reading more than there are seconds, as the text before the first step counts too.
    QStringList shown{text.value()};
    for (int i = 0; i < seconds; ++i) {
      Clock().Advance(1);
      shown.append(text.value());
    }
    return shown;
  }

  QProperty<QString> text;
  int ends = 0;
  Countdown countdown{text, 2};
  const Countdown::Call end = [this] { ++ends; };
};

TEST_F(CountdownTest, ASpanLosesASecondBeforeItShows) {
  countdown.Last(2.5, end);
  // 2.5 loses a second at once and 1.5 shows as 00:01, then 0.5 as 00:00. The text stays there for
  // one more second, and the end comes only with the third.
  EXPECT_THAT(Shown(2), ElementsAre("00:01", "00:00", "00:00"));
  EXPECT_EQ(ends, 0);
  Clock().Advance(1);
  EXPECT_EQ(ends, 1);
}

TEST_F(CountdownTest, AMomentIsReadFromTheClock) {
  countdown.Until(Clock().UtcNow().addSecs(100), end);
  EXPECT_THAT(Shown(1), ElementsAre("01:40", "01:39"));
  Clock().SetUtcNow(Clock().UtcNow().addSecs(60));  // the device slept
  // The jump shows at the next step, not at once: 99 less 60 less 1 gives 38.
  EXPECT_THAT(Shown(1), ElementsAre("01:39", "00:38"));
}

TEST_F(CountdownTest, ANewStartEndsTheOldOne) {
  countdown.Last(2, end);
  countdown.Last(60, end);
  EXPECT_THAT(Shown(3), ElementsAre("00:59", "00:58", "00:57", "00:56"));
  EXPECT_EQ(ends, 0);
}

// A server may say for a while that what has ended still runs.
TEST_F(CountdownTest, TheSameMomentEndsAgainOnlyAfterARest) {
  const QDateTime moment = Clock().UtcNow().addSecs(-1);
  countdown.Until(moment, [&] {
    ++ends;
    countdown.Until(moment, end);
  });
  EXPECT_EQ(ends, 0) << "never within the start";
  // The moment is already past, so the first end comes within these 29 seconds. The restart from
  // inside the callback stays quiet until the next step.
  Clock().Advance(29);
  EXPECT_EQ(ends, 1);
  Clock().Advance(2);
  EXPECT_EQ(ends, 2);
}
