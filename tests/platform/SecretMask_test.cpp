#include "platform/SecretMask.h"

#include <QElapsedTimer>

TEST(SecretMask, HidesSecretsWhereverTheyStand) {
  const std::pair<const char*, const char*> cases[] = {
      // Bodies of requests and answers
      {R"({"device_id":"d1","password":"QWOLF\"x","market":1})",
       R"({"device_id":"d1","password":***,"market":1})"},
      {"{\n\t\"email\": \"a@b.c\",\n\t\"otp\": \"1234\"\n}", "{\n\t\"email\": \"a@b.c\",\n\t\"otp\": ***\n}"},
      {R"({"mobile_number":"0912","otp":1234})", R"({"mobile_number":"0912","otp":***})"},
      {R"({"credentials":{"access":"a1","refresh":"b2","token":"c3"},"nakama_id":"n4","id":7})",
       R"({"credentials":{"access":***,"refresh":***,"token":***},"nakama_id":***,"id":7})"},
      {R"({"host_nakama":"h","server_key_nakama":"k","port_nakama":7350})",
       R"({"host_nakama":"h","server_key_nakama":***,"port_nakama":7350})"},
      {R"({"created":true,"token":"a.b.c","refresh_token":"d.e.f"})",
       R"({"created":true,"token":***,"refresh_token":***})"},
      {"{\"password\":\"cut off in the mid\nnext line", "{\"password\":***\nnext line"},
      // A record in a text in a record
      {R"({"payload":"{\"token\":\"a\\\"b\",\"id\":\"7\"}"})",
       R"({"payload":"{\"token\":***,\"id\":\"7\"}"})"},
      // Addresses and headers
      {"wss://host/ws?lang=en&token=abc&format=json", "wss://host/ws?lang=en&token=***&format=json"},
      {"api/player/resend/email/?fake=9746", "api/player/resend/email/?fake=***"},
      {"Authorization: Basic ZGVmYXVsdGtleTo=", "Authorization: Basic ***"},
      {"Authorization: abc", "Authorization: ***"},
      {"sent with Bearer abc.def", "sent with Bearer ***"},
      // Lines that someone wrote in a hurry
      {"token = abc, id = 7", "token = ***, id = 7"},
      {"got eyJhbGciOi.eyJ1aWQi.c2ln now", "got *** now"},
  };
  for (const auto& [text, shown] : cases) EXPECT_EQ(SecretMask::Apply(text), shown);
}

TEST(SecretMask, LeavesOrdinaryLinesAlone) {
  const char* const lines[] = {
      "-------- REQUEST api/player/token/refresh/",
      "[TOKEN CHECK] api/level/ -> Token is NULL or EMPTY",
      "[FCM] Token (from TokenReceived): ",
      "Access token JWT exp=2026-12-22T20:00:00Z serverTime=2026-12-22T19:00:00Z",
      R"({"mobile_number":"0912","otp_mode":"sms"})",
      R"({"lucky_wheel_token":5,"TokenReroll":3})",
      R"({"table_name":"Currency","key":"tomato_token","en":"Tomato"})",
      R"({"lastTimeGotAccessToken":"2026-12-22"})",
      R"({"success":true,"code":200,"session_id":"s","ticket":"t"})",
      "Basic rules and a bearer of news",
  };
  for (const char* line : lines) EXPECT_EQ(SecretMask::Apply(line), line);
}

TEST(SecretMask, HidesNamedSecretsByTheirValue) {
  SecretMask::Hide("guest7");
  SecretMask::Hide("guest7-and-more");
  SecretMask::Hide("coin");    // a word that lines are full of
  SecretMask::Hide("123456");  // a code that may be an amount
  SecretMask::Hide(R"({"authenticationData":{"email":"a@b.c","passwordToken":"s3cr3t"}})");
  EXPECT_EQ(SecretMask::Apply("guest7-and-more of guest7: s3cr3t"), "*** of ***: ***");
  EXPECT_EQ(SecretMask::Apply("a@b.c has 123456 coins"), "a@b.c has 123456 coins");
}

// No broken answer holds a frame, and none shows half a secret at its cut.
TEST(SecretMask, LeavesTheStartOfALongLine) {
  SecretMask::Hide("long-secret");
  for (const char* part : {"a-", "\\", "eyJ", "long-secret", "token "}) {
    QElapsedTimer timer;
    timer.start();
    const QString shown = SecretMask::Apply(QString(part).repeated(50'000));
    EXPECT_LT(timer.elapsed(), 100) << part;
    EXPECT_LT(shown.size(), 10'000);
    EXPECT_FALSE(shown.contains("long-s"));
  }
}
