#include "realtime/TwoClientsTest.h"

using LocalNotificationsTest = TwoClientsTest;

TEST_F(LocalNotificationsTest, AnInvitationReachesTheOtherAndStaysUntilItIsDealtWith) {
  const UserSmallData card{.uuid = {}, .velmoraNumericId = "43", .username = {}, .profileName = "Sara"};
  QCoro::waitFor(sara->SendPartyIdInvite({"Tarnwick_42", "p1", card, Arena_Type::Arena_Yazd, 500, 12}));
  EXPECT_EQ(sara->sentPartyInviteDictionary.Keys(), QStringList("42"));
  auto& received = nakama->receivedPartyInviteDictionary;
  ASSERT_TRUE(Until([&] { return received.Size() == 1; }));
  received.Clear();

  QCoro::waitFor(nakama->RevalidateNotifications());
  QCoro::waitFor(nakama->FetchPartyInviteNotifications(100));
  ASSERT_EQ(received.Size(), 1);
  const PartyInviteData invitation = received.Values().first();
  EXPECT_EQ(invitation.partyId, "p1");
  EXPECT_EQ(invitation.senderUserSmallData, card);
  EXPECT_EQ(invitation.notificationSenderId, sara->GetNakamaUserId());
  EXPECT_EQ(invitation.arena, Arena_Type::Arena_Yazd);
  QCoro::waitFor(nakama->DeleteNotificationId(invitation.notificationId));
  EXPECT_TRUE(QCoro::waitFor(nakama->GetListOfNotifications(100, 1000)).isEmpty());
}

TEST_F(LocalNotificationsTest, WhoEndsAFriendshipEndsItForBoth) {
  QCoro::waitFor(sara->SendFriendRequest(nakama->GetNakamaUserId()));
  QCoro::waitFor(nakama->SendFriendRequest(sara->GetNakamaUserId()));
  QCoro::waitFor(nakama->FollowAllFriends());
  QCoro::waitFor(sara->FollowAllFriends());
  ASSERT_TRUE(nakama->mutualFriendsDictionary.Contains("Tarnwick_43"));
  account->userModel->velmoraNumericId = "43";  // Sara's device
  QCoro::waitFor(sara->RemoveFriendByUsername("Tarnwick_42"));
  EXPECT_TRUE(Until([&] { return nakama->mutualFriendsDictionary.IsEmpty(); }));
}
