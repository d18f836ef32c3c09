#include "realtime/notifications/NotificationTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class NotificationReplayTest : public NotificationTest {
 protected:
  void Replay(const QList<JsonObject>& notifications) {
    JsonArray stored;
    for (const JsonObject& notification : notifications) stored.Add(notification);
    server.answers["GET notification"] = JsonObject{{"notifications", stored}};
    QCoro::waitFor(nakama->RevalidateNotifications());
  }
  QString MinutesAgo(int minutes) const {
    return configuration->GetCurrentServerTimeUtc().addSecs(-60 * minutes).toString(Qt::ISODate);
  }
};

}  // namespace

TEST_F(NotificationReplayTest, DeletesWhatIsDoneWith) {
  nakama->mutualFriendsDictionary["Tarnwick_7"].Friend.User.Id = "u7";
  Replay({Notification("broken", 67, "{"),
          Notification("unfriended", 200, R"({"sender_small_data":{"velmoraNumericId":"7"}})"),
          Notification("donations", 2, R"({"max":5,"fill":0,"donators":[]})"),
          Notification("open", 100, Invitation("p1"), MinutesAgo(120)),
          Notification("late", 100, Invitation("p1"), MinutesAgo(121)),
          Notification("timeless", 100, Invitation("p1"), "soon"),
          Notification("old client", 100, Invitation("p1", ""), MinutesAgo(1)),
          Notification("rank", 300, R"({"rank":2})"), Notification("unknown", 999, "")});
  EXPECT_THAT(Deleted(), ElementsAre("unfriended donations late old client unknown"));
  EXPECT_TRUE(nakama->mutualFriendsDictionary.Contains("Tarnwick_7"));
  EXPECT_THAT(flows->opened, ElementsAre("donations 0/5 of 0"));
  EXPECT_EQ(nakama->receivedAlertsDictionary.Get("rank").number, 2);
  EXPECT_THAT(Toasts(), IsEmpty());
}

// The server may list it once more before it is deleted.
TEST_F(NotificationReplayTest, ADonationResultIsShownOnceAndAtHome) {
  const JsonObject result = Notification("donations", 2, R"({"max":5,"fill":0,"donators":[]})");
  flows->isHomeUp = false;
  Replay({result});
  EXPECT_THAT(flows->opened, IsEmpty());
  EXPECT_THAT(Deleted(), IsEmpty());
  flows->isHomeUp = true;
  Replay({result});
  Replay({result});
  EXPECT_THAT(flows->opened, ElementsAre("donations 0/5 of 0"));
  EXPECT_THAT(Deleted(), ElementsAre("donations", "donations"));
}

TEST_F(NotificationReplayTest, FilesAnnouncementsInTheirOrder) {
  const auto announcement = [](const QString& id, int order) {
    return Notification(id, 80, QStringLiteral(R"({"Order":%1,"AnnouncementScope":1})").arg(order));
  };
  Replay({announcement("c", 3), announcement("a", 1), announcement("b", 1), announcement("a", 9)});
  EXPECT_THAT(configuration->PersonalDeveloperAnnouncements.Keys(), ElementsAre("a", "b", "c"));
  EXPECT_THAT(Deleted(), IsEmpty());
}

TEST_F(NotificationReplayTest, SwitchesDonationsByScope) {
  Replay({Notification("1", 3, R"({"donation":{"scope":1,"developers":["u42"]}})"),
          Notification("2", 3, R"({"donation":{"scope":1,"developers":[]}})"),
          Notification("3", 3, R"({"donation":{"scope":2,"developers":["u42"]}})"),
          Notification("4", 3, R"({"donation":{"scope":0}})"), Notification("5", 3, "{}")});
  QList<bool> available;
  for (const FeatureScope& scope : configuration->FeaturesScopeList) available += scope.Available;
  EXPECT_THAT(available, ElementsAre(true, false, false, true, false));
}

TEST_F(NotificationReplayTest, AsksAndDeletesByTheHundred) {
  QList<JsonObject> many;
  for (int i = 0; i < 250; ++i) many += Notification(QString::number(i), 0, "{}");
  Replay(many);
  QList<int> sizes;
  for (const QString& request : Deleted()) sizes += int(request.split(' ').size());
  EXPECT_THAT(sizes, ElementsAre(100, 100, 50));

  const JsonArray page{Notification("1", 0, "{}"), Notification("2", 0, "{}")};
  server.answers["GET notification"] = JsonObject{{"notifications", page}, {"cacheable_cursor", "next"}};
  server.asked.clear();
  EXPECT_EQ(QCoro::waitFor(nakama->GetListOfNotifications(2, 5)).size(), 5);
  QStringList pages;
  for (const JsonNode& query : server.Asked("GET notification")) pages += query.ToJsonString();
  const QString next = R"({"limit":"2","cacheable_cursor":"next"})";
  EXPECT_THAT(pages, ElementsAre(R"({"limit":"2"})", next, next));
}

TEST_F(NotificationReplayTest, UnreadableInvitationsDoNotHideTheOthers) {
  nakama->receivedPartyInviteDictionary["gone"] = {};
  const JsonArray stored{Notification("broken", 100, "{}"), Notification("other", 0, "{}"),
                         Notification("good", 100, Invitation("p1"))};
  server.answers["GET notification"] = JsonObject{{"notifications", stored}};
  QCoro::waitFor(nakama->FetchPartyInviteNotifications(100));
  EXPECT_THAT(nakama->receivedPartyInviteDictionary.Keys(), ElementsAre("good"));
}
