#pragma once

#include <gtest/gtest.h>

#include <QStringList>
#include <functional>

// Runs stories that chance has written, each from its seed, until one fails. LUDO_SEED and LUDO_RUNS ask for
// others than the usual ones, LUDO_TELL prints them.
inline void RunStories(int usual, const std::function<QStringList(unsigned seed)>& run) {
  const int first = qEnvironmentVariableIntValue("LUDO_SEED");
  const int runs = qEnvironmentVariableIsSet("LUDO_RUNS") ? qEnvironmentVariableIntValue("LUDO_RUNS") : usual;
  for (int seed = first; seed < first + runs && !testing::Test::HasFailure(); ++seed) {
    const QString story = run(unsigned(seed)).join(", ");
    if (qEnvironmentVariableIsSet("LUDO_TELL")) fprintf(stderr, "seed %d: %s\n", seed, qPrintable(story));
    if (testing::Test::HasFailure()) ADD_FAILURE() << "seed " << seed << ": " << qPrintable(story);
  }
}
