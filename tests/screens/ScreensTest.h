#pragma once

#include <gmock/gmock.h>

#include "tests/app/GameFixture.h"

// A screen, and how it is opened.
struct Opening {
  const char* name;
  std::function<Screen*()> open;
};

template <class T, class... Args>
Opening Popped(const char* name, Args... args) {
  return {name, [=]() -> Screen* {
            T* popup = ClientCoordinator::Instance().OpenPopup<T>(false);
            popup->Setup(args...);
            return popup;
          }};
}

inline void PrintTo(const Opening& opening, std::ostream* out) {
  *out << opening.name;
}
inline std::string OpeningName(const testing::TestParamInfo<Opening>& info) {
  return info.param.name;
}

// Loads templates without a window. Each feature names its own screens in a file beside this one:
//   INSTANTIATE_TEST_SUITE_P(Profile, ScreensTest, testing::Values(Popped<Popup_EditProfile>("Edit")),
//   OpeningName);
struct ScreensTest : GameFixture, testing::WithParamInterface<Opening> {
  void SetUp() override { Coordinator().OpenHome(); }
};
