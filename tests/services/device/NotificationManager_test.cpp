/*
 * Schedules reminders under a fixed clock and checks what the notification system holds, what it
 * has shown and which id remains in the KeyValueStore. Start replaces the manager and the system
 * as a restart of the game would, while the data folder stays, so anything known afterwards was
 * read from there.
 */
#include "services/device/NotificationManager.h"

#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/DesktopNotifications.h"
#include "platform/Settings.h"
#include "services/texts/UtilityService.h"
#include "tests/platform/DataFolderFixture.h"

class Reminders : public DataFolderFixture {
 protected:
  Reminders() {
    GameClock::Instance().SetUtcNow(QDateTime::fromSecsSinceEpoch(1'800'000'000));
    // The localization is one shared instance, so the destructor selects language 2 again for the
    // tests that follow.
    Localization::Instance().Select(0);
    Start();
  }
  ~Reminders() override {
    Localization::Instance().Select(2);
    ServiceLocator::Clear();
  }

  void Start(ProductionEnvironment environment = ProductionEnvironment::Stage) {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    const auto config = std::make_shared<GameConfig>();
    config->productionEnvironment = environment;
    ServiceLocator::Register(std::make_shared<GameConfigurationManager>(config));
    ServiceLocator::Register(std::make_shared<UtilityService>(QStringList()));
    // Ends the old manager before the new one is built; the assignment below alone would leave
    // both alive for a moment.
    manager.reset();
    system = std::make_shared<DesktopNotifications>();
    manager = std::make_unique<NotificationManager>(system);
  }
  static QDateTime In(int seconds) { return GameClock::Instance().UtcNow().addSecs(seconds).toLocalTime(); }

  std::shared_ptr<DesktopNotifications> system;
  std::unique_ptr<NotificationManager> manager;
};

TEST_F(Reminders, OfAKindReplaceEachOther) {
  manager->RegisterLuckyWheelNotification(In(60));
  manager->RegisterDayOneNotification(In(60));
  manager->RegisterLuckyWheelNotification(In(90));
  Start();
  // Replaces the day-one reminder made before the restart, which works only if its id was stored.
  // Of the four registrations, the lucky wheel at 90 seconds and this one at 120 remain.
  manager->RegisterDayOneNotification(In(120));
  QList<qint64> waits;
  for (const auto& [id, reminder] : system->Scheduled()) waits += reminder.fireTime - 1'800'000'000;
  EXPECT_THAT(waits, testing::UnorderedElementsAre(90, 120));
}

TEST_F(Reminders, ThatWereShownStayAsTheyAre) {
  manager->RegisterDayThreeNotification(In(60));
  manager->RegisterLuckyWheelNotification(In(60));
  GameClock::Instance().Advance(60);
  // Once a reminder has been shown its stored id is -1, so there is nothing left to replace.
  EXPECT_EQ(KeyValueStore::Instance().Get(Settings::DayThreeReminder), -1);
  manager->RegisterLuckyWheelNotification(In(60));
  EXPECT_EQ(system->shown.size(), 2);
  // The new lucky wheel reminder is scheduled beside the two already shown and takes neither of
  // them back.
  EXPECT_EQ(system->Scheduled().Size(), 1);
}

TEST_F(Reminders, SpeakThePlayersLanguage) {
  manager->RegisterDayOneNotification(In(60));
  const LocalNotification reminder = system->Scheduled().Values().first();
  EXPECT_EQ(reminder.title, Localization::Instance().Find("General", "come_play_notif") + " 🎲");
  // The reminder must name a channel that the manager has registered with the system.
  EXPECT_EQ(reminder.channel, system->channels.Keys().first());
}

TEST_F(Reminders, BearTheIconOfTheirBuild) {
  // In a Stage build the region flag decides between the icons; the foreign build below gets its
  // own, though the flag is still true.
  ClientState::isVarezoduNabar = false;
  EXPECT_EQ(NotificationManager::GetLargeIconName(), "icon_large_quenda");
  ClientState::isVarezoduNabar = true;
  EXPECT_EQ(NotificationManager::GetLargeIconName(), "icon_large_domestic");
  Start(ProductionEnvironment::ForeignProduction);
  EXPECT_EQ(NotificationManager::GetLargeIconName(), "icon_large_foreign");
}
