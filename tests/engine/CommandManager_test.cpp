/*
 * Steps the game clock by hand to see when queued commands start. Each Step adds its letter to a
 * shared string when it runs, and stays unfinished until the test calls Finish.
 */
#include "engine/CommandManager.h"

#include <gtest/gtest.h>

#include "engine/BasicCommand.h"
#include "engine/CommandInvoker.h"
#include "platform/GameClock.h"

struct Step : BasicCommand {
  Step(std::string& order, char letter) : order(order), letter(letter) {}
  void Execute() override { order += letter; }
  QString ToString() const override { return QString(letter); }
  using BasicCommand::Finish;

  std::string& order;
  char letter;
};

TEST(CommandManager, StartsOneCommandAFrameWhenTheOneBeforeIsOver) {
  std::string order;
  const auto manager = std::make_shared<CommandManager>();
  const auto first = std::make_shared<Step>(order, 'a');
  const auto second = std::make_shared<Step>(order, 'b');
  // Adds a command from within the end of another; it queues up behind the second.
  first->RegisterOnComplete([&] { manager->AddCommand(std::make_shared<Step>(order, 'c')); });
  GameClock& clock = GameClock::Instance();
  manager->AddCommand(first);
  CommandInvoker invoker;
  invoker.Setup(manager);
  manager->AddCommand(second);
  EXPECT_EQ(order, "");

  clock.Advance(0.1);
  clock.Advance(0.1);
  EXPECT_EQ(order, "a");
  first->Finish();
  // The second hasn't started yet. Its early end still counts: it runs in the next frame, and 'c'
  // follows one frame later.
  second->Finish();
  EXPECT_EQ(order, "a");
  clock.Advance(0.1);
  EXPECT_EQ(order, "ab");
  clock.Advance(0.1);
  EXPECT_EQ(order, "abc");
  clock.Advance(0.1);
  EXPECT_FALSE(clock.Moving()) << "an idle game draws no frames";
}
