/*
 * Looks up texts by table, key and language, and adds server texts beside the built-in ones. The
 * instance is shared by the whole process, so a selected language and added texts outlast a test.
 */
#include "services/texts/Localization.h"

#include <gtest/gtest.h>

TEST(Localization, FindsTextsInTheSelectedLanguage) {
  Localization& texts = Localization::Instance();
  texts.Select(0);
  EXPECT_EQ(texts.Find("Arena", "Arena_Yazd"), "Yazd");
  texts.Select(1);
  EXPECT_EQ(texts.Find("Arena", "Arena_Yazd"), "يزد");
  texts.Select(2);
  // An index without a language must leave the selection at 2, which the Persian spelling below
  // proves.
  texts.Select(7);
  EXPECT_EQ(texts.Find("Arena", "Arena_Yazd"), "یزد");
  EXPECT_TRUE(texts.Find("Arena", "Arena_Atlantis").isNull());
  EXPECT_TRUE(texts.Find("../records/build", "x").isNull());
}

TEST(Localization, TextsFromTheServerComeBesideTheOwn) {
  Localization& texts = Localization::Instance();
  texts.Add("General", "ludo_day", "Ludo day", "en");
  texts.Add("General", "ludo_day", "", "ar");
  texts.Add("General", "ludo_day", "Tag", "de");
  texts.Add("Nowhere", "ludo_day", "Ludo day", "en");
  EXPECT_EQ(texts.Find("General", "ludo_day", "en"), "Ludo day");
  EXPECT_TRUE(texts.Find("General", "ludo_day", "ar").isNull());
  // A text that the game has itself is not replaced by one from the server.
  texts.Add("Arena", "Arena_Yazd", "Elsewhere", "en");
  EXPECT_EQ(texts.Find("Arena", "Arena_Yazd", "en"), "Yazd");
}
