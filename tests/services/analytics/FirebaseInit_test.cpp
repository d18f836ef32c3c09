/*
 * Starts FirebaseInit on a fake service and checks, from the calls and log lines collected, how
 * far the start gets with a refused permission, a late token, a missing dependency or developer
 * mode. Service notes its calls as text, while FirebaseStart captures the global log and moves the
 * game clock by hand, so that waits of over ten seconds take no real time. The initialized flag
 * and the logger's hooks are static and outlive a test, so the fixture's destructor resets them.
 */
#include "services/analytics/FirebaseInit.h"

#include <QCryptographicHash>

#include "platform/Device.h"
#include "platform/Guarded.h"
#include "platform/Settings.h"
#include "tests/platform/DataFolderFixture.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

class Service : public IFirebase {
 public:
  QCoro::Task<QString> CheckAndFixDependencies() override { co_return missing; }
  void SetAnalyticsCollection(bool on) override { calls += on ? "analytics on" : "analytics off"; }
  void SetCrashReports(bool on) override { calls += on ? "crashes on" : "crashes off"; }
  void SetUserId(const QString& id) override { calls += "user " + id; }
  void ReportException(const QString& what) override { calls += what; }
  QCoro::Task<Outcome> RequestPermission() override {
    // The exception surfaces where the task is awaited; the start must log it and still go on to
    // the token.
    if (refuses) throw std::runtime_error("no dialog");
    co_return Outcome{};
  }
  QCoro::Task<Outcome> Subscribe(QString topic) override {
    calls += "topic " + topic;
    co_return Outcome{};
  }

  // Left empty, the start goes on; a text such as "UnavailableOther" ends it and appears in the
  // log.
  QString missing;
  bool refuses = false;
  QStringList calls;
};

class FirebaseStart : public DataFolderFixture {
 protected:
  FirebaseStart() {
    FirebaseInit::isInitialized = false;
    GlobalLogger::SetSink([this](auto, const QString& line) { log += line; });
  }
  // The sink holds a pointer to this fixture, so it has to be replaced before the log list goes
  // away.
  ~FirebaseStart() override {
    FirebaseInit::isInitialized = false;
    GlobalLogger::OnException = {};
    GlobalLogger::SetSink({});
  }
  static void Wait(double seconds) {
    // Small steps let a timer that is started during the wait run out within it, which one big
    // jump might not. The sum is inexact: ten times 0.1 stays just below 1, so Wait(1) takes
    // eleven steps.
    for (double passed = 0; passed < seconds; passed += 0.1) GameClock::Instance().Advance(0.1);
  }

  const std::shared_ptr<Service> service = std::make_shared<Service>();
  QStringList log;
};

TEST_F(FirebaseStart, SubscribesWithTheTokenThatComesInTime) {
  service->refuses = true;
  const FirebaseInit start(service, {});
  EXPECT_TRUE(FirebaseInit::isInitialized);
  // After about 11 seconds the start still waits for a token and subscribes once it comes; in the
  // next test, 12.5 seconds are too long, and the token is merely stored.
  Wait(11);
  service->TokenReceived.Raise("t0ken-t0ken");
  Wait(1);
  EXPECT_THAT(service->calls, Contains("topic dates"));
  EXPECT_THAT(log, ElementsAre("[FCM] RequestPermissionAsync exception: no dialog",
                               "[FCM] Token (from TokenReceived): ", "[FCM] Subscribed to topic: dates"));
}

TEST_F(FirebaseStart, StoresATokenThatComesLate) {
  const FirebaseInit start(service, {});
  Wait(12.5);
  service->TokenReceived.Raise("late");
  Wait(1);
  EXPECT_EQ(start.pushToken, "late");
  EXPECT_THAT(service->calls, Not(Contains("topic dates")));
}

TEST_F(FirebaseStart, EndsWithItsOwner) {
  // The temporary is destroyed at the end of this statement, so neither the token nor the timers
  // that run out during the wait may reach it.
  std::make_unique<FirebaseInit>(service, FirebaseInit::Options());
  service->TokenReceived.Raise("token");
  Wait(13);
  EXPECT_THAT(service->calls, Not(Contains("topic dates")));
}

TEST_F(FirebaseStart, OnlyReportsCrashesInTestBuilds) {
  const FirebaseInit start(service, {.IsDeveloperMode = true});
  EXPECT_FALSE(FirebaseInit::isInitialized);
  // The exact list shows that no user is named and no topic subscribed to in developer mode.
  EXPECT_THAT(service->calls, ElementsAre("analytics off", "crashes on"));
}

TEST_F(FirebaseStart, StopsWhereTheServiceIsMissing) {
  service->missing = "UnavailableOther";
  const FirebaseInit start(service, {});
  EXPECT_FALSE(FirebaseInit::isInitialized);
  EXPECT_THAT(service->calls, IsEmpty());
  EXPECT_THAT(log, ElementsAre("FirebaseInit Could not resolve all Firebase dependencies: UnavailableOther"));
}

// The device's identifier is the key to a guest's account, and stays here.
TEST_F(FirebaseStart, NamesTheAccountOrHidesTheDevice) {
  const QByteArray identifier = Device::UniqueIdentifier().toUtf8();
  const QString device = "user " + QCryptographicHash::hash(identifier, QCryptographicHash::Sha256).toHex();
  // With nothing stored, broken JSON or an empty id, the user is the SHA-256 of the device
  // identifier in hex; only an id with text in it is sent as it is.
  const std::pair<const char*, QString> cases[] = {
      {"", device},
      {"{", device},
      {R"({"authenticationData":{"velmorraId":""}})", device},
      {R"({"authenticationData":{"velmorraId":"Ali"}})", "user Ali"},
  };
  for (const auto& [stored, user] : cases) {
    // Has to be stored before the start is built, since the user is already named when the
    // constructor returns.
    KeyValueStore::Instance().Set(Settings::AccountData, stored);
    service->calls.clear();
    const FirebaseInit start(service, {});
    EXPECT_THAT(service->calls, Contains(user)) << stored;
  }
}

TEST_F(FirebaseStart, ReportsWhatEscapesFromAnswersAndTimers) {
  const FirebaseInit start(service, {});
  // Guarded keeps the exception from leaving and joins its own label to the message, which is how
  // "answer: no JSON" comes about.
  Guarded("answer", [] { throw std::runtime_error("no JSON"); });
  EXPECT_EQ(service->calls.last(), "answer: no JSON");
}
