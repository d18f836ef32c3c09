#include "platform/GlobalLogger.h"

#include "platform/SecretMask.h"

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
  SecretMask::Hide(R"({"authenticationData":{"email":"a@b.c","passwordToken":"s3cr3t"}})");
  const std::pair<const char*, const char*> cases[] = {
      {R"({"email":"a@b.c","password":"QWOLF\"x","market":1})",
       R"({"email":"a@b.c","password":***,"market":1})"},
      {"{\n\t\"otp\": \"1234\"\n}", "{\n\t\"otp\": ***\n}"},
      {R"({"otp":1234})", R"({"otp":***})"},
      {R"({"credentials":{"access":"a1","refresh":"b2","token":"c3"}})",
       R"({"credentials":{"access":***,"refresh":***,"token":***}})"},
      {R"("{\"token\":\"a\\\"b\",\"id\":\"7\"}")", R"("{\"token\":***,\"id\":\"7\"}")"},
      {"wss://host/ws?lang=en&token=abc&format=json", "wss://host/ws?lang=en&token=***&format=json"},
      {"Authorization: Basic ZGVmYXVsdGtleTo=", "Authorization: Basic ***"},
      {"got eyJhbGciOi.eyJ1aWQi.c2ln now", "got *** now"},
      {"the stored s3cr3t alone", "the stored *** alone"},
      {R"({"TokenReroll":5,"accessible":"yes"})", R"({"TokenReroll":5,"accessible":"yes"})"},
  };
  for (const auto& [message, shown] : cases) {
    GlobalLogger::Log(message);
    EXPECT_EQ(lines.last(), "[Log] :: " + QString(shown));
  }
}
