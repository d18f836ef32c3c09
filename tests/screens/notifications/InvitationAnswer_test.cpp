#include "screens/notifications/InvitationAnswer.h"

#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ProgressionManager.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/realtime/RealtimeTest.h"

class InvitationAnswerTest : public RealtimeTest {
 protected:
  InvitationAnswerTest() {
    ServiceLocator::Register(std::make_shared<ProgressionManager>(ProgressionManager::LoadProgressions()));
    Localization::Instance().Select(0);
    account->userModel->level = 30;
    for (const char* question : {"party_leave", "party_close"}) server.answers[question] = JsonObject();
    Connect();
  }
  ~InvitationAnswerTest() override { Coordinator().CloseAllPopup(); }

  // What the player is told.
  QString Accept() {
    Coordinator().CloseAllPopup();
    PartyInviteData invitation;
    invitation.partyId = "p2";
    invitation.notificationId = "n1";
    invitation.arenaId = 12;
    InvitationAnswer::Accept(invitation);
    EXPECT_TRUE(Until([] { return Told<Popup_SmoothMessage>() || Told<Popup_TarnwickError>(); }));
    const auto* notice = Told<Popup_SmoothMessage>();
    return notice ? notice->text : QStringLiteral("an error");
  }
  template <class T>
  static T* Told() {
    const auto* popups = Coordinator().property("popups").value<RowsModel*>();
    const int count = popups->rowCount();
    return count ? qobject_cast<T*>(popups->data(popups->index(count - 1), 0).template value<QObject*>())
                 : nullptr;
  }
  static QString Smooth(const char* key) { return Texts()->GetSmoothMessageLocalizedString(key); }
};

TEST_F(InvitationAnswerTest, OnlyWhoLacksCoinsIsToldSo) {
  account->userModel->level = 1;
  EXPECT_EQ(Accept(), Texts()->GetGeneralLocalizedString("reach_5_to_play"));
  account->userModel->level = 30;
  const QString admission = "GET api/match/type/12/can_join/";
  for (const int status : {400, 402, 500}) {
    server.statuses[admission] = status;
    EXPECT_EQ(Accept(),
              status == 402 ? Smooth("not_enough_coin") : Texts()->GetErrorsLocalizedString("try_again"))
        << status;
  }
  EXPECT_TRUE(server.Asked("party_join").isEmpty());
}

// The search was given up for the party: its screen would wait for nothing.
TEST_F(InvitationAnswerTest, APartyThatCannotBeJoinedSaysWhy) {
  const std::pair<const char*, QString> cases[] = {{"Party full", Smooth("party_full")},
                                                   {"Party not found", Smooth("match_ended")},
                                                   {"Invalid party ID", Smooth("match_ended")},
                                                   {"else", "an error"}};
  for (const auto& [refusal, told] : cases) {
    server.answers["party_join"] = JsonObject{{"error", JsonObject{{"message", refusal}}}};
    Coordinator().OpenPanel<Panel_MatchMaking>(false);
    EXPECT_EQ(Accept(), told) << refusal;
    EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Main>()) << refusal;
  }
  EXPECT_TRUE(Until([&] { return server.Asked("DELETE notification").size() == 3; }));
}
