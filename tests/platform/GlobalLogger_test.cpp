#include "platform/GlobalLogger.h"

using testing::ElementsAre;

class Log : public testing::Test {
 protected:
  Log() {
    GlobalLogger::SetSink([this](GlobalLogger::Channel, const QString& line) { lines += line; });
  }
  ~Log() override { GlobalLogger::SetSink({}); }

  QStringList lines;
};

TEST_F(Log, ShowsWhatItsLevelLetsThrough) {
  const auto linesAt = [this](LogLevel level) {
    lines.clear();
    GlobalLogger::Level = level;
    GlobalLogger::Log("x");
    GlobalLogger::DevLog("x", Qt::red);
    GlobalLogger::LogWarning("x");
    GlobalLogger::LogError(404);
    GlobalLogger::LogException("here", std::runtime_error("x"));
    GlobalLogger::Level = LogLevel::Log;
    return lines;
  };
  const QString dev = "[DevLog] :: <color=#FF0000FF> x </color> ", warning = "[Warning] :: x",
                error = "[Error] :: 404", exception = "here: x";
  EXPECT_THAT(linesAt(LogLevel::Log), ElementsAre("[Log] :: x", dev, warning, error, exception));
  EXPECT_THAT(linesAt(LogLevel::Dev), ElementsAre(dev, warning, error, exception));
  EXPECT_THAT(linesAt(LogLevel::Warning), ElementsAre(warning, error, exception));
  EXPECT_THAT(linesAt(LogLevel::Error), ElementsAre(error, exception));
  EXPECT_THAT(linesAt(LogLevel::Disabled), ElementsAre(exception));
}

TEST_F(Log, NeverShowsASecret) {
  GlobalLogger::Log(R"({"password":"QWOLF"})");
  GlobalLogger::LogException("here", std::runtime_error("ws?token=abc"));
  EXPECT_THAT(lines, ElementsAre(R"([Log] :: {"password":***})", "here: ws?token=***"));
}
