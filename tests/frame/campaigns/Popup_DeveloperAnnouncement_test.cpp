/*
 * Checks in which order announcements are shown, which of them come back, and when the popup
 * closes. Add writes straight into the tables of the configuration store, Open shows what is due
 * from the three scopes, and a test steps on with the popup's buttons or the back key. The fixture
 * also connects to a fake server, because taking down a personal announcement sends a request to
 * delete its notification there.
 */
#include "frame/campaigns/Popup_DeveloperAnnouncement.h"

#include "frame/ClientCoordinator.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/AnalyticsFile.h"
#include "realtime/NakamaManager.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"
#include "tests/platform/DataFolderFixture.h"
#include "tests/realtime/FakeRealtimeServer.h"

using testing::ElementsAre;
using testing::IsEmpty;

class Announcements : public DataFolderFixture {
 protected:
  struct Flows : AppFlows {
    void RegisterServices() override {
      ServiceLocator::Register(std::make_shared<AccountManager>());
      ServiceLocator::Register(
          std::make_shared<BIManager>(Market::Bazaar, false, std::make_shared<AnalyticsFile>()));
      ServiceLocator::Register(std::make_shared<UtilityService>(QStringList()));
      ServiceLocator::Register(std::make_shared<GameConfigurationManager>(std::make_shared<GameConfig>()));
      ServiceLocator::Register(std::make_shared<EventBroker>());
      ServiceLocator::Register(std::make_shared<NakamaManager>());
    }
  };

  Announcements() {
    auto owned = std::make_unique<Flows>();
    // The coordinator takes ownership in the next step, so this pointer is kept for access only
    // and must not be deleted.
    flows = owned.get();
    ClientCoordinator::Instance().Start(std::move(owned));
    // Possible only after Start, which brings in the registered services. The fake server is a
    // member and already built, so its port is known here.
    Store()->NakamaConnection = {"http", "127.0.0.1", server.port, "key", 30000};
    QCoro::waitFor(Realtime()->Connect("custom-id", "Tarnwick_42"));
  }
  ~Announcements() override {
    // This body runs before the members are destroyed, so the connection is given up while the
    // fake server still exists.
    Realtime()->GiveUp();
    ClientCoordinator::Instance().CloseAllPopup();
  }

  static DeveloperAnnouncement& Add(AnnouncementScope scope, const QString& id, int order = 0) {
    GameConfigurationManager& store = *Store();
    auto& table = scope == AnnouncementScope::Public     ? store.PublicDeveloperAnnouncements
                  : scope == AnnouncementScope::Personal ? store.PersonalDeveloperAnnouncements
                                                         : store.SpecialDeveloperAnnouncements;
    // An id that is already in the table is overwritten, not added twice.
    DeveloperAnnouncement& announcement = table[id];
    announcement.ID = announcement.Title = id;
    announcement.Order = order;
    announcement.AnnouncementScope = scope;
    // A new entry lasts a minute from now. Tests change the returned entry in place, for example
    // to an end of 5, which is five seconds after the epoch and long past.
    announcement.ExpirationDate = GameClock::Instance().UtcNow().toSecsSinceEpoch() + 60;
    return announcement;
  }
  static Popup_DeveloperAnnouncement* Open() {
    auto* popup = ClientCoordinator::Instance().OpenPopup<Popup_DeveloperAnnouncement>(true);
    popup->Setup({AnnouncementScope::Special, AnnouncementScope::Personal, AnnouncementScope::Public},
                 AnnouncementMode::Auto);
    return popup;
  }
  static std::shared_ptr<GameConfigurationManager> Store() {
    return ServiceLocator::Find<GameConfigurationManager>();
  }
  static std::shared_ptr<NakamaManager> Realtime() { return ServiceLocator::Find<NakamaManager>(); }
  // What the server was asked to delete, once it was asked that often.
  QStringList Deleted(int times) const {
    const auto requests = [this] { return server.Asked("DELETE notification"); };
    // The request travels over a socket, so its arrival has to be waited for. A count that is
    // already above times cannot match and fails when the wait runs out.
    EXPECT_TRUE(QTest::qWaitFor([&] { return requests().size() == times; }));
    QStringList ids;
    for (const JsonNode& query : requests()) ids += query["ids"].ToText();
    return ids;
  }
  static QStringList Seen() { return Store()->SeenDeveloperAnnouncements(); }
  static bool IsOpen() { return ClientCoordinator::Instance().PopupIsUp<Popup_DeveloperAnnouncement>(); }

  FakeRealtimeServer server;
  Flows* flows;
};

TEST_F(Announcements, ComeInOrderAndThenClose) {
  Add(AnnouncementScope::Public, "public", 2);
  Add(AnnouncementScope::Public, "first", 0);
  Add(AnnouncementScope::Personal, "personal", 1);
  Add(AnnouncementScope::Special, "special", 1);
  Add(AnnouncementScope::Special, "expired").ExpirationDate = 5;
  Add(AnnouncementScope::Special, "behind a button").AnnouncementMode = AnnouncementMode::Manual;
  Add(AnnouncementScope::Public, "seen");
  Store()->AddSeenDeveloperAnnouncements({"seen"});

  auto* popup = Open();
  QStringList titles;
  // The bound of nine keeps the test from running forever if the popup does not close after its
  // last announcement.
  while (IsOpen() && titles.size() < 9) {
    titles += popup->title;
    popup->ActionButton();
  }
  // The orders are 0, 1, 1 and 2, and the tie goes to the special one, whose scope also stands
  // first in Open. What is expired, already seen or meant for a button is left out.
  EXPECT_THAT(titles, ElementsAre("first", "special", "personal", "public"));
  // Four were shown, but just the personal one leads to a delete request.
  EXPECT_THAT(Deleted(1), ElementsAre("personal"));
}

TEST_F(Announcements, ReturnOnlyWhileTheyAreNotTakenDown) {
  Add(AnnouncementScope::Public, "once", 1).AnnouncementType = AnnouncementType::ShownOnce;
  Add(AnnouncementScope::Public, "till tap", 2);
  Add(AnnouncementScope::Public, "stays", 3).AnnouncementType = AnnouncementType::ShownTillTakenDown;
  auto* popup = Open();
  // An announcement of this type counts as seen as soon as it is shown, before any tap.
  EXPECT_THAT(Seen(), ElementsAre("once"));
  ClientCoordinator::Instance().BackKey();
  EXPECT_TRUE(IsOpen());
  popup->ActionButton();
  // The close button is missing as long as an announcement still waits for its tap. It comes with
  // the last one, which a tap does not take down.
  EXPECT_FALSE(popup->hasClose);
  popup->ActionButton();
  EXPECT_TRUE(popup->hasClose);
  popup->CloseButton();
  EXPECT_FALSE(IsOpen());
  // Closing does not mark this one as seen, so it returns, while the two before it are gone.
  EXPECT_EQ(Open()->title, "stays");
}

TEST_F(Announcements, OfAMenuButtonOpenWhileTheyLast) {
  Add(AnnouncementScope::Special, "offer").AnnouncementMode = AnnouncementMode::Manual;
  Add(AnnouncementScope::Special, "expired").ExpirationDate = 5;
  for (const char* id : {"offer", "expired", "unknown"}) {
    // SetupSpecial closes the popup again when the id is unknown or its announcement has run out,
    // so no empty popup stays up.
    ClientCoordinator::Instance().OpenPopup<Popup_DeveloperAnnouncement>(false)->SetupSpecial(id);
    // The QString makes this a comparison of text. Two plain char pointers would compare
    // addresses.
    EXPECT_EQ(IsOpen(), id == QString("offer")) << id;
  }
}
