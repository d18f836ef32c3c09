/*
 * Lets two signed-in players use friends, clans, chat, gifts and rewards of a LocalServer.
 * Requests go through the players' clients or RPCs, whose answers carry a status code and a
 * message that is itself JSON text. The effects are then read from the server's objects, from the
 * backend accounts, or from the messages and notifications that the players collect. Those arrive
 * later than the answer to a request, so tests wait for them with qWaitFor.
 */
#include <gmock/gmock.h>

#include <QtTest/QTest>

#include "localserver/LocalServer.h"
#include "realtime/SecondPlayer.h"

// Two players of the local server, who both have an account at its backend.
class LocalSocialTest : public testing::Test {
 protected:
  static JsonNode MessageOf(const JsonNode& answer) {
    return JsonNode::ParseJsonString(answer["message"].ToText());
  }
  static int Code(const JsonNode& answer) { return answer["code"].ToInt(); }
  // The further fields go beside the reward's type, for rewards that need to know which
  // notification or level is meant.
  JsonNode Claim(int type, const JsonObject& further = {}) {
    JsonObject wish{{"reward_type", type}};
    for (const auto& [key, value] : further.Members()) wish[key] = value;
    return sara.Rpc("claim_nakama_reward", wish);
  }
  // Sara leads an open clan that Omid has joined; both are in its chat.
  QString FoundClan() {
    // Room for two, so the clan is full as soon as Omid is in.
    sara.Rpc("create_group",
             JsonObject{{"name", "Wolves"}, {"location", "3"}, {"open", true}, {"max_count", 2}});
    const QString id = local.realtime().groups.Of(sara.session.UserId)->record.Id;
    QCoro::waitFor(omid.client.GroupActionAsync(omid.session, id, "join", {}));
    sara.JoinChat(ChannelType::Group, id);
    omid.JoinChat(ChannelType::Group, id);
    return id;
  }

  LocalServer local;
  // The accounts come before the players, because members are built in the order of declaration
  // and the players' names are made from the accounts' ids.
  PlayerAccount& saraAccount = local.backend().accounts.Create("one");
  PlayerAccount& omidAccount = local.backend().accounts.Create("two");
  SecondPlayer sara{local.Port(), "Tarnwick_" + QString::number(saraAccount.id)};
  SecondPlayer omid{local.Port(), "Tarnwick_" + QString::number(omidAccount.id)};
};

TEST_F(LocalSocialTest, WhoIsBlockedCannotAskAgainNorLearnsOfIt) {
  auto& friends = local.realtime().friends;
  const QString own = sara.session.UserId, other = omid.session.UserId;
  friends.Block(own, other);
  // Neither asking nor taking back the request changes anything for the one who is blocked; he
  // just sees no relation at all.
  friends.Add(other, own);
  friends.Remove(other, own);
  EXPECT_EQ(friends.StateOf(own, other), FriendState::Blocked);
  EXPECT_EQ(friends.StateOf(other, own), std::nullopt);
  // Removing the other player lifts the block, and a new request comes through.
  friends.Remove(own, other);
  friends.Add(other, own);
  EXPECT_EQ(friends.StateOf(own, other), FriendState::InvitationReceived);
}

TEST_F(LocalSocialTest, AClanIsJoinedUpToItsLimitAndLeftWithItsChat) {
  const QString id = FoundClan();
  auto& groups = local.realtime().groups;
  // The location given to the RPC is kept as the group's language tag.
  EXPECT_EQ(groups.At(id).record.LangTag, "3");
  SecondPlayer third(local.Port(), "Tarnwick_7");
  EXPECT_THROW(groups.Join(third.session.UserId, id), RealtimeError);
  // The name is taken, which is answered with a conflict.
  EXPECT_EQ(Code(third.Rpc("create_group", JsonObject{{"name", "Wolves"}, {"open", true}, {"max_count", 2}})),
            409);

  QCoro::waitFor(sara.client.GroupActionAsync(sara.session, id, "kick", {omid.session.UserId}));
  // The one who was kicked still hears of it; this is the last message he gets from the chat.
  ASSERT_TRUE(QTest::qWaitFor([&] { return !omid.messages.isEmpty() && omid.messages.last().Code == 6; }));
  const JsonObject text{{"text", "still here?"}};
  local.realtime().chat.Write(server::Chat::OfGroup(id), sara.session.UserId, text);
  // Sara's copy shows that the text has been sent out. Only then does it mean something that
  // Omid's last message is still the old one.
  ASSERT_TRUE(QTest::qWaitFor([&] { return sara.messages.last().Code == 0; }));
  EXPECT_EQ(omid.messages.last().Code, 6);
}

TEST_F(LocalSocialTest, AClosedClanIsAskedInItsChat) {
  sara.Rpc("create_group", JsonObject{{"name", "Wolves"}, {"open", false}, {"max_count", 30}});
  const QString id = local.realtime().groups.Of(sara.session.UserId)->record.Id;
  const RealtimeChannel chat = sara.JoinChat(ChannelType::Group, id);
  const JsonObject content{{"TYPE", "GroupJoinRequestData"}, {"DATA", "{}"}};
  for (int i = 0; i < 2; ++i)  // asking twice is asking once
    omid.Rpc("send_join_request_message", JsonObject{{"channel_id", chat.Id}, {"content", content}});
  // One message for two requests. Asking doesn't make Omid a member yet; that takes the leader's
  // "add".
  ASSERT_TRUE(QTest::qWaitFor([&] { return !sara.messages.isEmpty(); }));
  EXPECT_EQ(sara.messages.size(), 1);
  EXPECT_EQ(local.realtime().groups.Of(omid.session.UserId), nullptr);
  QCoro::waitFor(sara.client.GroupActionAsync(sara.session, id, "add", {omid.session.UserId}));
  EXPECT_NE(local.realtime().groups.Of(omid.session.UserId), nullptr);
}

TEST_F(LocalSocialTest, HistoryIsReadInBothDirections) {
  const RealtimeChannel chat = sara.JoinChat(ChannelType::Room, "hall");
  // Written straight into the server's chat, which fixes the order without waiting for messages.
  for (int i = 1; i <= 5; ++i)
    local.realtime().chat.Write(chat.Id, sara.session.UserId, JsonObject{{"n", i}});
  const auto page = [&](bool forward, const QString& cursor) {
    return QCoro::waitFor(sara.client.ListChannelMessagesAsync(sara.session, chat.Id, 2, forward, cursor));
  };
  const auto numbers = [](const ChannelMessageList& list) {
    QString text;
    for (const ChannelMessage& message : list.Messages)
      text += JsonNode::ParseJsonString(message.Content)["n"].ToText();
    return text;
  };
  // Five messages in pages of two: 12, 34, 5 when read forward, and 54, 32, 1 when read backward.
  for (const auto& [forward, first, second, third] :
       {std::tuple(true, "12", "34", "5"), std::tuple(false, "54", "32", "1")}) {
    const auto one = page(forward, {});
    const auto two = page(forward, one.NextCursor);
    const auto three = page(forward, two.NextCursor);
    EXPECT_EQ(numbers(one), first);
    EXPECT_EQ(numbers(two), second);
    EXPECT_EQ(numbers(three), third);
    EXPECT_EQ(three.NextCursor, "");
    // Going back from the last page gives the middle one in the same order as before, not
    // reversed. The first page has nothing before it, as the last has nothing after it.
    EXPECT_EQ(numbers(page(forward, three.PrevCursor)), second);
    EXPECT_EQ(one.PrevCursor, "");
  }
}

TEST_F(LocalSocialTest, ClanMatesGiveEachOtherRerolls) {
  const QString id = FoundClan();
  const auto ask = [&] {
    return sara.Rpc(
        "group_request_donation",
        JsonObject{{"channel_id", server::Chat::OfGroup(id)}, {"display_name", "Sara"}, {"id", ""}});
  };
  EXPECT_EQ(Code(ask()), 200);
  EXPECT_EQ(Code(ask()), 406);  // too early
  // Omid finds the request among the clan's pinned messages, and its message id is what a gift
  // refers to.
  const JsonNode pinned = MessageOf(omid.Rpc("group_get_pin_messages"));
  ASSERT_EQ(pinned.Items().size(), 1);
  const JsonObject gift{{"group_id", id}, {"message_id", pinned.Items()[0]["message_id"]}};
  // Two gifts at two gems each leave 1 of 5. The third is refused and takes nothing.
  omidAccount.wallet["Gem"] = 5;
  EXPECT_EQ(Code(omid.Rpc("group_donate", gift)), 200);
  EXPECT_EQ(Code(omid.Rpc("group_donate", gift)), 200);
  EXPECT_EQ(Code(omid.Rpc("group_donate", gift)), 429);
  EXPECT_EQ(omidAccount.wallet["Gem"], 1);
  EXPECT_EQ(MessageOf(sara.Rpc("group_get_monthly_donation_records", JsonObject{{"group_id", id}})).ToText(),
            "2");

  // The gifts reach Sara's wallet when she cashes out, not when they are given. That also closes
  // the request: a second cash-out and a further gift both find nothing.
  EXPECT_EQ(Code(sara.Rpc("user_cash_out")), 200);
  EXPECT_EQ(Code(sara.Rpc("user_cash_out")), 404);
  EXPECT_EQ(saraAccount.wallet["TokenReroll"], 2);
  EXPECT_EQ(Code(omid.Rpc("group_donate", gift)), 404);
  const JsonNode books = MessageOf(sara.Rpc("user_get_donation_records"))["donation"];
  // The books still count the two re-rolls, while the request's message id is empty again.
  EXPECT_EQ(books["donation_main"]["main_reroll_count"].ToInt(), 2);
  EXPECT_EQ(books["donation_request"]["message_id"].ToText(), "");
  ASSERT_TRUE(QTest::qWaitFor([&] { return sara.notifications.last().Code == 2; }));
  EXPECT_EQ(JsonNode::ParseJsonString(sara.notifications.last().Content)["fill"].ToInt(), 2);
}

TEST_F(LocalSocialTest, ARewardReachesTheWalletOnce) {
  saraAccount.phone = "0912";
  saraAccount.xp = 250;  // level 3
  const QString user = sara.session.UserId;
  // The prize for a rank hangs on a notification, so one is sent first and its id is used for the
  // claim below.
  local.realtime().notifications.Send(user, 300, "Rank", JsonObject{{"rank", 2}}, {});
  ASSERT_TRUE(QTest::qWaitFor([&] { return !sara.notifications.isEmpty(); }));
  const QString rank = sara.notifications[0].Id;
  const struct {
    int type;
    JsonObject further;
    const char* currency;
    int amount;
  } cases[] = {{0, {}, "Gem", 1},
               {1, {}, "Coin", 1000},
               {3, {}, "Gem", 10},
               {4, {{"notification_id", rank}}, "Gem", 20},
               {5, {{"level", 3}}, "Coin", 150}};
  for (const auto& reward : cases) {
    SCOPED_TRACE(reward.type);
    // Taken before both claims, so the difference shows that the second one was refused and paid
    // nothing either.
    const qint64 before = saraAccount.wallet[reward.currency];
    EXPECT_EQ(Code(Claim(reward.type, reward.further)), 200);
    EXPECT_NE(Code(Claim(reward.type, reward.further)), 200);
    EXPECT_EQ(saraAccount.wallet[reward.currency] - before, reward.amount);
  }
  // With 250 xp the player is at level 3, and the next level's reward is held back.
  EXPECT_EQ(Code(Claim(5, {{"level", 4}})), 406);  // not reached
  EXPECT_EQ(
      MessageOf(sara.Rpc("authoritative_claim_login_reward", JsonObject{{"claim_type", "login_streak"}}))
          .Items()[0]["amount"]
          .ToInt(),
      100);
}

TEST_F(LocalSocialTest, AChestForDaysPlayedWaitsUntilItIsTaken) {
  saraAccount.claimed["days active"] = 15;
  const qint64 gems = saraAccount.wallet["Gem"];
  const JsonObject wish{{"claim_type", "days_active"}};
  // Fifteen days cover two chests, and each call takes one of them. Together they bring 7 + 14 =
  // 21 gems; the third call finds none.
  for (const int status : {200, 200, 406})
    EXPECT_EQ(Code(sara.Rpc("authoritative_claim_login_reward", wish)), status);
  EXPECT_EQ(saraAccount.wallet["Gem"] - gems, 7 + 14);
}

TEST_F(LocalSocialTest, NobodySpeaksForAnother) {
  // The call always runs in Sara's session, whoever is named as the sender.
  const auto invite = [&](const SecondPlayer& sender) {
    const JsonObject party{{"party_id", "p"},
                           {"sender_small_data", JsonObject()},
                           {"arena_type", 0},
                           {"bet_amount", 100},
                           {"arena_id", 1}};
    return sara.Rpc("send_party_invite", JsonObject{{"sender", sender.session.UserId},
                                                    {"target_username", omid.session.Username},
                                                    {"content", party}});
  };
  EXPECT_EQ(Code(invite(omid)), 403);
  EXPECT_EQ(Code(invite(sara)), 200);
  ASSERT_TRUE(QTest::qWaitFor([&] { return !omid.notifications.isEmpty(); }));
  // Omid's first notification is the honest invitation; the refused one left no trace.
  EXPECT_EQ(omid.notifications[0].SenderId, sara.session.UserId);
  EXPECT_EQ(omid.notifications[0].Code, 100);
  const auto publish = [&](const SecondPlayer& player) {
    return Code(sara.Rpc("update_user_metadata", JsonObject{{"user_id", player.session.UserId},
                                                            {"target_username", player.session.Username},
                                                            {"metadata", JsonObject{{"own", true}}}}));
  };
  EXPECT_EQ(publish(omid), 403);
  EXPECT_EQ(publish(sara), 200);
  // The refused call has left Omid's metadata empty, while Sara's own was written.
  EXPECT_EQ(local.realtime().users.At(omid.session.UserId).Metadata, "{}");
  EXPECT_NE(local.realtime().users.At(sara.session.UserId).Metadata, "{}");
}
