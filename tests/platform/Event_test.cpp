#include "platform/Event.h"

using testing::ElementsAre;
using testing::IsEmpty;

class EventTest : public testing::Test {
 protected:
  auto Writes(const char* name) {
    return [this, name] { calls += name; };
  }

  Event<> event;
  QStringList calls;
  QObject first, second;
};

TEST_F(EventTest, CallsItsHandlersInTheirOrderUntilTheyAreRemoved) {
  event.Add(&first, Writes("a"));
  event.Add(&second, Writes("b"));
  event.Add(&first, Writes("a"));
  event.Raise();
  event.Remove(&first);
  event.Raise();
  EXPECT_THAT(calls, ElementsAre("a", "b", "a", "a", "b"));
}

TEST_F(EventTest, SetDropsTheOthers) {
  event.Add(&first, Writes("a"));
  event.Set(&second, Writes("b"));
  event.Raise();
  EXPECT_THAT(calls, ElementsAre("b"));
}

TEST_F(EventTest, ReachesWhoWasThereWhenItWasRaisedAndStillIs) {
  auto gone = std::make_unique<QObject>();
  event.Add(&first, [&] {
    calls += "a";
    gone.reset();
    event.Remove(&second);
    event.Add(&first, Writes("late"));
  });
  event.Add(gone.get(), Writes("gone"));
  event.Add(&second, Writes("removed"));
  event.Raise();
  EXPECT_THAT(calls, ElementsAre("a"));
}

TEST_F(EventTest, MayEndWhileItIsRaised) {
  auto shortLived = std::make_unique<Event<>>();
  shortLived->Add(&first, [&] { shortLived.reset(); });
  shortLived->Add(&first, Writes("b"));
  shortLived->Raise();
  EXPECT_THAT(calls, ElementsAre("b"));
}
