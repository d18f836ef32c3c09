#include "platform/CrashFile.h"

#include "platform/SafeFile.h"
#include "tests/platform/DataFolderFixture.h"

class CrashReports : public DataFolderFixture {
 protected:
  ~CrashReports() override { reports.SetCrashReports(false); }
  static std::string Written() { return SafeFile::Read(PathOf("crashes.log")).value_or("").toStdString(); }

  CrashFile reports;
};

TEST_F(CrashReports, TellWhoMetWhat) {
  reports.SetCrashReports(true);
  reports.SetUserId("Ali");
  reports.ReportException("answer: no JSON");
  EXPECT_THAT(Written(), testing::MatchesRegex("[^\n]* User Ali\n[^\n]* Exception answer: no JSON\n"));
  reports.SetCrashReports(false);
  reports.ReportException("more");
  EXPECT_THAT(Written(), testing::Not(testing::HasSubstr("more")));
}

TEST_F(CrashReports, AreWrittenByTheCrashedProgram) {
  const auto crash = [this] {
    reports.SetCrashReports(true);
    std::abort();
  };
  EXPECT_EXIT(crash(), testing::KilledBySignal(SIGABRT), "");
  EXPECT_TRUE(Written().starts_with("Crash, where the last calls were:\n"));
  EXPECT_GT(Written().size(), 100);
}
