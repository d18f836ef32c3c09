#include "platform/DesktopNotifications.h"

#include "platform/GameClock.h"
#include "tests/platform/DataFolderFixture.h"

using testing::ElementsAre;
using testing::IsEmpty;

class DesktopReminders : public DataFolderFixture {
 protected:
  static LocalNotification In(int seconds) {
    LocalNotification notification;
    notification.title = QString::number(seconds);
    notification.fireTime = GameClock::Instance().UtcNow().toSecsSinceEpoch() + seconds;
    return notification;
  }
  static QStringList Titles(const QList<LocalNotification>& notifications) {
    QStringList titles;
    for (const LocalNotification& notification : notifications) titles += notification.title;
    return titles;
  }
};

TEST_F(DesktopReminders, ComeAtTheirTime) {
  GameClock::Instance().SetUtcNow(QDateTime::fromSecsSinceEpoch(1'800'000'000));
  DesktopNotifications notifications;
  notifications.Send(In(7200));
  const int soon = notifications.Send(In(60));
  notifications.Cancel(notifications.Send(In(30)));
  GameClock::Instance().Advance(59);
  EXPECT_THAT(notifications.shown, IsEmpty());
  EXPECT_TRUE(notifications.IsScheduled(soon));
  GameClock::Instance().Advance(1);
  EXPECT_THAT(Titles(notifications.shown), ElementsAre("60"));
  EXPECT_FALSE(notifications.IsScheduled(soon));
}

TEST_F(DesktopReminders, WaitForTheNextStart) {
  GameClock::Instance().SetUtcNow(QDateTime::fromSecsSinceEpoch(1'800'000'000));
  {
    DesktopNotifications first;
    first.Send(In(60));
    first.Send(In(7200));
  }
  GameClock::Instance().Advance(3600);
  DesktopNotifications second;
  EXPECT_THAT(Titles(second.Scheduled().Values()), ElementsAre("7200"));  // the other's time has passed
  GameClock::Instance().Advance(3600);
  EXPECT_THAT(Titles(second.shown), ElementsAre("7200"));
}
