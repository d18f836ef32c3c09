/*
 * Checks how the die on show turns under a finger, spins on after it and returns to its pose. The
 * tests move the clock by frames of a sixtieth of a second and measure the rotation or the lift
 * between them. The pointer calls take effect with the next frame, so a frame has to follow each
 * one that is to be measured.
 */
#include "screens/shopitem/DiceModelShowcase.h"

#include <gmock/gmock.h>

#include "platform/GameClock.h"
#include "services/assets/CosmeticAssets.h"

struct DiceModelShowcaseTest : testing::Test {
  DiceModelShowcase die;

  DiceModelShowcaseTest() { die.Setup({}); }

  static void Frame() { Clock().Advance(1.0 / 60); }
  // Once it is back in its pose, it begins to float.
  double UntilItFloats() {
    // Any change of lift counts as floating. The wait ends after 20 seconds, so a result above 19
    // means that it didn't float at all.
    const double start = Clock().Now(), lift = die.lift;
    while (die.lift == lift && Clock().Now() < start + 20) Frame();
    return Clock().Now() - start;
  }
  // How far it turns about the upright axis within a frame, in degrees: to the right is above 0.
  float TurnOfAFrame() {
    const QQuaternion before = die.rotation;
    Frame();
    // The new rotation times the inverse of the old one leaves the turn of this frame. Its y part
    // is the sine of half the angle, hence asin and the factor 2.
    const QQuaternion turn = die.rotation.value() * before.conjugated();
    return 2 * qRadiansToDegrees(std::asin(turn.y()));
  }
  void Drag(double pixels) {
    die.OnPointerDown({300, 300});
    Frame();
    die.OnPointerMove({300 + pixels, 300});
  }
};

TEST_F(DiceModelShowcaseTest, TurnsWithTheFingerAndSpinsOnWhenLetGoInMotion) {
  Drag(10);
  // 10 pixels turn the die by 2.5 degrees, a quarter of a degree each.
  EXPECT_NEAR(TurnOfAFrame(), 2.5, 0.01);
  die.OnPointerUp();
  // After release it spins at 5 radians a second, which is about 4.77 degrees in one frame.
  EXPECT_NEAR(TurnOfAFrame(), qRadiansToDegrees(5 / 60.0), 0.01);
  EXPECT_LT(UntilItFloats(), 4) << "it comes to rest";
}

TEST_F(DiceModelShowcaseTest, StopsUnderAFingerThatHoldsStill) {
  Drag(40);
  Frame();
  die.OnPointerUp();
  ASSERT_GT(TurnOfAFrame(), 1);
  die.OnPointerDown({300, 300});
  Frame();
  EXPECT_NEAR(TurnOfAFrame(), 0, 0.001);
  die.OnPointerUp();
  EXPECT_NEAR(TurnOfAFrame(), 0, 0.1) << "it only begins to turn back";
}

TEST_F(DiceModelShowcaseTest, ReturnsToItsPoseOnceNoFingerIsOnTheScreen) {
  EXPECT_NEAR(UntilItFloats(), 0.5, 0.06);
  die.OnPointerDown({300, 300});
  // The pointer is lifted below, but isTouched stays set, and that alone must keep the die from
  // returning.
  die.isTouched = true;
  Frame();
  die.OnPointerUp();
  EXPECT_GT(UntilItFloats(), 19) << "a finger beside the die holds it back too";
  die.isTouched = false;
  EXPECT_NEAR(UntilItFloats(), 0.8, 0.06);
}
