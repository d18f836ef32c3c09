#include "model/AccountManager.h"

#include <gtest/gtest.h>

#include "platform/GlobalLogger.h"
#include "platform/LocalFiles.h"
#include "platform/SafeFile.h"
#include "platform/Settings.h"
#include "tests/platform/DataFolderFixture.h"

static KeyValueStore& Store() {
  return KeyValueStore::Instance();
}

using AccountManagerTest = DataFolderFixture;

TEST_F(AccountManagerTest, FirstStartHasNoAccount) {
  const AccountManager account;
  EXPECT_EQ(account.AuthenticateState(), UserAuthenticateState::None);
  EXPECT_EQ(account.PasswordToken(), "");
  EXPECT_FALSE(account.userModel->IsKnown());
  EXPECT_FALSE(account.IsTOSAgreed());
  EXPECT_TRUE(account.IsVoiceChatEnabled());
}

TEST_F(AccountManagerTest, KeepsTheCredentialsAndFlagsOverARestart) {
  AccountManager account;
  account.SetVelmoraId("player-7");
  account.SetPasswordToken("long-lived");
  account.SetLastTimeGotDailyReward("not stored yet");
  EXPECT_EQ(AccountManager().LastTimeGotDailyReward(), "");
  account.SetAuthenticateState(UserAuthenticateState::Guest);
  account.SetIsVoiceChatEnabled(false);
  account.IsLotteryWinner = true;

  Restart();
  const AccountManager next;
  EXPECT_EQ(next.VelmoraId(), "player-7");
  EXPECT_EQ(next.PasswordToken(), "long-lived");
  EXPECT_EQ(next.LastTimeGotDailyReward(), "not stored yet");
  EXPECT_EQ(next.AuthenticateState(), UserAuthenticateState::Guest);
  EXPECT_FALSE(next.IsVoiceChatEnabled());
  EXPECT_FALSE(next.IsLotteryWinner);
  for (const QString& file : Files())
    EXPECT_FALSE(SafeFile::Read(PathOf(file))->contains("long-lived")) << qPrintable(file);
}

TEST_F(AccountManagerTest, MovesAPlainRecordOfAnOlderVersionToTheSecrets) {
  const Setting<QString> inTheClear{Settings::AccountData.key};
  Store().Set(inTheClear, R"({"authenticationData":{"velmorraId":"old","passwordToken":"old-token"},)"
                          R"("AuthenticateState":2,"ProfileNameGiven":true})");
  AccountManager account;
  EXPECT_EQ(account.PasswordToken(), "old-token");
  EXPECT_EQ(account.AuthenticateState(), UserAuthenticateState::Email);

  account.SetEmail("a@b.example");
  Restart();
  EXPECT_FALSE(Store().Has(inTheClear));
  EXPECT_EQ(AccountManager().PasswordToken(), "old-token");
}

TEST_F(AccountManagerTest, AnUnreadableRecordStartsAFreshOneAndStaysUntilTheNextChange) {
  for (const QString broken :
       {R"({"authenticationData":{"passwordToken":"s3cret")", R"({"AuthenticateState":"s3cret"})"}) {
    Store().Set(Settings::AccountData, broken);
    QStringList log;
    GlobalLogger::SetSink([&](GlobalLogger::Channel, const QString& line) { log.append(line); });
    AccountManager account;
    GlobalLogger::SetSink({});
    EXPECT_EQ(account.AuthenticateState(), UserAuthenticateState::None);
    EXPECT_EQ(Store().Get(Settings::AccountData), broken);
    EXPECT_FALSE(log.filter("stored account").isEmpty());
    EXPECT_TRUE(log.filter("s3cret").isEmpty());

    account.SetId("42");
    EXPECT_EQ(AccountManager().Id(), "42");
  }
}

TEST_F(AccountManagerTest, RemembersDirectChatsInAFile) {
  AccountManager account;
  account.AddDirectChatChannelPersistentData("Tarnwick_1",
                                             {ChannelType::DirectMessage, "old channel", "a", "b"});
  account.UpdateDirectChatChannelPersistentData("Tarnwick_1", "Tarnwick_2", "hi", "m1",
                                                "2026-03-01T10:00:07Z");
  account.UpdateDirectChatChannelPersistentData("Tarnwick_9", "Tarnwick_9", "lost", "m2");
  account.AddDirectChatChannelPersistentData("Tarnwick_1",
                                             {ChannelType::DirectMessage, "new channel", "a", "b"});

  const auto chats = AccountManager().GetDirectChatChannelPersistentData();
  ASSERT_EQ(chats.Size(), 1);
  EXPECT_EQ(chats.At("Tarnwick_1").ToString(),
            R"({"channelType":2,"channelId":"new channel","userIdOne":"a","userIdTwo":"b",)"
            R"("lastSeenMessage":"hi","lastSeenMessageId":"m1","senderUsername":"Tarnwick_2",)"
            R"("lastSeenTime":"2026-03-01T10:00:07Z"})");

  account.RemoveDirectChatChannelPersistentData("Tarnwick_1");
  EXPECT_TRUE(AccountManager().GetDirectChatChannelPersistentData().IsEmpty());
}

TEST_F(AccountManagerTest, MovesDirectChatsOfAnOlderVersionIntoTheFile) {
  Store().Set(Settings::DirectChatChannels, R"({"Tarnwick_3":{"channelType":2,"channelId":"c"}})");
  AccountManager account;
  EXPECT_EQ(account.GetDirectChatChannelPersistentData().At("Tarnwick_3").channelId, "c");
  EXPECT_FALSE(Store().Has(Settings::DirectChatChannels));
  EXPECT_EQ(AccountManager().GetDirectChatChannelPersistentData().At("Tarnwick_3").channelId, "c");

  for (const char* content : {"null", "", "{broken"}) {
    LocalFiles::WriteData(content, Settings::DirectChatChannels.key);
    EXPECT_TRUE(account.GetDirectChatChannelPersistentData().IsEmpty()) << content;
  }
}
