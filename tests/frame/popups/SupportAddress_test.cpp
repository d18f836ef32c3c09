/*
 * Runs a table of support settings through SupportAddress and compares whole results. A mail
 * address becomes a mailto link outside the home region, and inside it gives way to the chat
 * address passed as the third argument.
 */
#include "frame/popups/SupportAddress.h"

#include <gmock/gmock.h>

// The address comes from the server, or is the build's own: none leaves the button dead.
TEST(SupportAddressTest, LeadsToAChatInTheHomeRegionAndToAMailElsewhere) {
  // A report replaces {0} percent-encoded, so the & in "a&b\n" can't start a new parameter. With
  // an empty report the query goes as well, from the question mark on.
  const struct {
    const char* support;
    bool homeRegion;
    const char* report;
    const char* address;
  } cases[] = {
      {"help@game.example", false, "a b", "mailto:help@game.example?subject=Support%20Request"},
      {"help@game.example", true, "", "https://chat.example"},
      {"help@game.example", true, "a b", "https://chat.example"},
      {"HTTPS://game.example/?text={0}", true, "a&b\n", "HTTPS://game.example/?text=a%26b%0A"},
      {"https://game.example/talk?&{0}", true, "", "https://game.example/talk"},
      {"https://game.example/talk", true, "a b", "https://game.example/talk"},
  };
  for (const auto& each : cases)
    EXPECT_EQ(SupportAddress(each.support, each.homeRegion, "https://chat.example", each.report),
              QString(each.address))
        << each.support << " with " << each.report;
}
