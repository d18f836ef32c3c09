/*
 * Checks which mail addresses are accepted and how names are cleaned of banned words and size
 * tags.
 */
#include "services/texts/NameRules.h"

#include <gtest/gtest.h>

TEST(NameRules, KnowsMailAddresses) {
  for (const char* valid : {"a@b.c", "ali.reza+1@mail.example.com", "a@پست.ایران"})
    EXPECT_TRUE(NameRules::IsMailValid(valid)) << valid;
  for (const char* invalid : {"", " ", "a@b", "a @b.c", "a@b@c.d", "@b.c", "a.b.c", "a@b.c\n", "a@.b..c"})
    EXPECT_FALSE(NameRules::IsMailValid(invalid)) << invalid;
}

TEST(NameRules, ShowsWhatPlayersWriteWithoutHarm) {
  // The empty entry must not match anything. Vowel marks and the madda are ignored in matching,
  // but Latin case counts. Removing the inner tag of "<si<size=1>ze=90>" forms a new one, which
  // has to go too.
  const QStringList banned{"", "بد", "آشغال", "worse"};
  const struct {
    const char *written, *shown;
  } cases[] = {
      {"", ""},
      {"Café", "Café"},
      {"آرش", "آرش"},
      {"آره، بَدِ بد", "آره، *** ***"},
      {"اشغال آشغال", "*** ***"},
      {"worse Worse", "*** Worse"},
      {"<size=90>big</size> < SIZE = 2 >", "big "},
      {"<si<size=1>ze=90>big", "big"},
      {"می‌شه", "می‌شه"},
  };
  for (const auto& [written, shown] : cases)
    EXPECT_EQ(NameRules::Censored(written, banned), QString(shown)) << written;
}
