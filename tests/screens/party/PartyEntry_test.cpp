#include "screens/party/PartyEntry.h"

#include "frame/popups/Popup_SmoothMessage.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/ProgressionManager.h"
#include "screens/home/Panel_Main.h"
#include "screens/matchmaking/Panel_MatchMaking.h"
#include "tests/realtime/RealtimeTest.h"

using PartyEntry::Caller;
using PartyEntry::Outcome;

class PartyEntryTest : public RealtimeTest {
 protected:
  PartyEntryTest() {
    ServiceLocator::Register(std::make_shared<ProgressionManager>(ProgressionManager::LoadProgressions()));
    Localization::Instance().Select(0);
    account->userModel->level = 30;
    for (const char* question : {"party_leave", "party_close"}) server.answers[question] = JsonObject();
    Connect();
  }
  ~PartyEntryTest() override { Coordinator().CloseAllPopup(); }

  // What the player is told: a text, or an error's number.
  QString Accept(Caller caller = Caller::Toast) {
    Coordinator().CloseAllPopup();
    PartyInviteData invitation;
    invitation.partyId = "p2";
    invitation.notificationId = caller == Caller::ClanChat ? "" : "n1";
    invitation.arenaId = 12;
    outcome = {};
    Launch("accepting an invitation", Enter(invitation, caller));
    EXPECT_TRUE(Until([] { return Told<Popup_SmoothMessage>() || Told<Popup_TarnwickError>(); }));
    if (const auto* notice = Told<Popup_SmoothMessage>()) return notice->text;
    const auto* error = Told<Popup_TarnwickError>();
    return error ? error->codeText.value().right(4) : QString();
  }
  QCoro::Task<> Enter(PartyInviteData invitation, Caller caller) {
    outcome = co_await PartyEntry::Accept(invitation, caller);
  }
  template <class T>
  static T* Told() {
    const auto* popups = Coordinator().property("popups").value<RowsModel*>();
    const int count = popups->rowCount();
    return count ? qobject_cast<T*>(popups->data(popups->index(count - 1), 0).template value<QObject*>())
                 : nullptr;
  }
  static QString Smooth(const char* key) { return Texts()->GetSmoothMessageLocalizedString(key); }
  static QString General(const char* key) { return Texts()->GetGeneralLocalizedString(key); }

  std::optional<Outcome> outcome;
};

TEST_F(PartyEntryTest, OnlyWhoLacksCoinsIsToldSo) {
  account->userModel->level = 1;
  EXPECT_EQ(Accept(), General("reach_5_to_play"));
  EXPECT_EQ(outcome, Outcome::Barred);
  account->userModel->level = 30;
  const QString admission = "GET api/match/type/12/can_join/";
  for (const int status : {400, 402, 500}) {
    server.statuses[admission] = status;
    EXPECT_EQ(Accept(),
              status == 402 ? Smooth("not_enough_coin") : Texts()->GetErrorsLocalizedString("try_again"))
        << status;
    EXPECT_EQ(outcome, Outcome::Refused);
  }
  EXPECT_TRUE(server.Asked("party_join").isEmpty());
}

// The search was given up for the party: its screen would wait for nothing.
TEST_F(PartyEntryTest, APartyThatCannotBeJoinedSaysWhy) {
  struct Case {
    Caller caller;
    const char* refusal;
    QString told;
  };
  const Case cases[] = {{Caller::Toast, "Party full", Smooth("party_full")},
                        {Caller::Toast, "Party not found", Smooth("match_ended")},
                        {Caller::Toast, "Invalid party ID", Smooth("match_ended")},
                        {Caller::Toast, "else", "3000"},
                        {Caller::ClanChat, "Party full", General("game_foom_full")},
                        {Caller::ClanChat, "Party not found", General("game_founding_error")},
                        {Caller::ClanChat, "Invalid party ID", General("game_connection_problem")},
                        {Caller::ClanChat, "else", "3000"},
                        {Caller::Notifications, "Party full", Smooth("party_full")},
                        {Caller::Notifications, "Party not found", General("game_founding_error")},
                        {Caller::Notifications, "else", "4000"}};
  for (const auto& [caller, refusal, told] : cases) {
    server.answers["party_join"] = JsonObject{{"error", JsonObject{{"message", refusal}}}};
    Coordinator().OpenPanel<Panel_MatchMaking>(false);
    EXPECT_EQ(Accept(caller), told) << int(caller) << refusal;
    EXPECT_TRUE(Coordinator().PanelIsUp<Panel_Main>()) << refusal;
  }
  EXPECT_TRUE(Until([&] { return server.Asked("DELETE notification").size() == 5; }));
}
