/*
 * Checks that avatar names are delivered through a callback once the game clock advances, not
 * during the call.
 */
#include "services/texts/UtilityService.h"

#include <gtest/gtest.h>

#include "platform/GameClock.h"

TEST(UtilityService, AnswersLaterWithATextOrAnEmptyOne) {
  const UtilityService utility({});
  QObject owner;
  QStringList received;
  // Marks null texts, so that an unknown name has to arrive as an empty string. The request with
  // an empty callback must simply do nothing.
  const auto receive = [&](const QString& text) { received.append(text.isNull() ? "null" : text); };
  utility.GetAvatarLocalizedString("avatar_1_name", &owner, receive);
  utility.GetAvatarLocalizedString("avatar_0_name", &owner, receive);
  utility.GetAvatarLocalizedString("avatar_1_name", &owner, {});
  EXPECT_TRUE(received.isEmpty());
  GameClock::Instance().Advance(0.1);
  EXPECT_EQ(received, QStringList({Localization::Instance().Find("Avatars", "avatar_1_name"), ""}));
}
