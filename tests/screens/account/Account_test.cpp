#include "backend/session/AuthorizationManager.h"
#include "frame/popups/Popup_TarnwickError.h"
#include "model/AccountManager.h"
#include "model/ClientState.h"
#include "model/GameConfigurationManager.h"
#include "platform/Settings.h"
#include "screens/account/Popup_EmailRegister.h"
#include "screens/account/Popup_LinkAccount.h"
#include "screens/settings/Popup_Setting.h"
#include "services/texts/DrawnText.h"
#include "services/texts/UtilityService.h"
#include "tests/app/LoadingFixture.h"
#include "tests/screens/ScreensTest.h"

INSTANTIATE_TEST_SUITE_P(Account, ScreensTest,
                         testing::Values(Popped<Popup_LinkAccount>("LinkAccount", true),
                                         Popped<Popup_PhoneNumberLink>("PhoneNumberLink"),
                                         Popped<Popup_PhoneNumberLogin>("PhoneNumberLogin"),
                                         Popped<Popup_SuggestEmail>("SuggestEmail"),
                                         Popped<Popup_EmailLogin>("EmailLogin"),
                                         Popped<Popup_EmailRegister>("EmailRegister")),
                         OpeningName);

// A signed-in guest at home.
struct AccountTest : LoadingFixture {
  void SetUp() override {
    HaveAccount();
    Pass(1);
  }
  template <class T>
  T* Open() {
    T* popup = coordinator.OpenPopup<T>(true);
    popup->Setup();
    return popup;
  }
  static QString Text(const char* key) { return Texts()->GetGeneralLocalizedString(key); }
  // Asks for a code, and enters the one that the server has sent. The keyboard is a Persian one.
  void Prove(OtpPopup& popup, const QString& address) {
    popup.input = DrawnText::WithPersianDigits(address);
    popup.SendOtp(0);
    ASSERT_TRUE(Until([&] { return popup.verifySection.value(); }))
        << popup.inputErrorText.value().toStdString();
    popup.otpInput = DrawnText::WithPersianDigits(server.backend().signIn.codes.Of(address));
    popup.Verify();
  }
};

TEST_F(AccountTest, ARightCodeLinksThePhoneAndPaysForIt) {
  const auto gems = [] { return Account()->wallet->GetCurrency(CurrencyType::Gem); };
  const qint64 before = gems();
  Prove(*Open<Popup_PhoneNumberLink>(), "09120000001");
  EXPECT_TRUE(Until([&] { return gems() == before + 10; }));
  EXPECT_TRUE(Account()->HasSubmitedPhoneNumber);
  EXPECT_TRUE(AtHome());
  EXPECT_FALSE(Shown<Popup_PhoneNumberLink>());
}

// It is owed until he has it, also to a game that has ended meanwhile.
TEST_F(AccountTest, ALinkedPhoneIsPaidForThoughTheAnswersAreLost) {
  PlayerAccount& player = *server.backend().accounts.Numbered(Account()->Id().toInt());
  const qint64 before = player.wallet["Gem"];
  server.Disturb("api/player/user_mobile/verify/", {.cut = true, .carriedOut = true});
  server.Disturb("v2/rpc/claim_nakama_reward", {.cut = true, .times = 99});
  Prove(*Open<Popup_PhoneNumberLink>(), "09120000001");
  ASSERT_TRUE(Until([&] { return server.CountSeen("v2/rpc/claim_nakama_reward") > 0; }));
  server.Calm();
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return player.wallet["Gem"] == before + 10; }));
}

TEST_F(AccountTest, ARightCodeLinksTheEmailAndPaysForIt) {
  const QString own = Account()->userModel->velmoraNumericId;
  const auto coins = [] { return Account()->wallet->GetCurrency(CurrencyType::Coin); };
  const qint64 before = coins();
  auto* choice = coordinator.OpenPopup<Popup_LinkAccount>(true);
  choice->Setup(true);
  choice->EmailButton();
  Prove(dynamic_cast<OtpPopup&>(*choice->followUp.value()), "me@example.com");
  EXPECT_TRUE(Until([&] { return Account()->Email() == "me@example.com"; }));
  EXPECT_EQ(Account()->AuthenticateState(), UserAuthenticateState::Email);
  EXPECT_EQ(coins(), before + Configuration()->EmailReward->amount);
  EXPECT_EQ(Account()->userModel->velmoraNumericId, own);
  EXPECT_TRUE(AtHome());
  EXPECT_TRUE(Until([&] { return !Shown<Popup_LinkAccount>(); }));
}

// The game begins anew as the one whom the address belongs to.
TEST_F(AccountTest, ARightCodeSignsInToTheAddresssAccount) {
  const std::pair<QString PlayerAccount::*, const char*> addresses[] = {
      {&PlayerAccount::phone, "09120000002"}, {&PlayerAccount::email, "other@example.com"}};
  for (const auto& [kind, address] : addresses) {
    KeyValueStore::Instance().Set(Settings::JoinedCashReward, "CashReward");
    KeyValueStore::Instance().Set(Settings::LastNakamaMatchId, "unfinished.nakama1");
    Account()->AddDirectChatChannelPersistentData("Tarnwick_5", {});
    Account()->SetLastTimeGotDailyReward("today");
    PlayerAccount& other = server.backend().accounts.Create(address);
    other.*kind = address;
    auto* choice = coordinator.OpenPopup<Popup_LinkAccount>(true);
    choice->Setup(false);
    kind == &PlayerAccount::phone ? choice->PhoneButton() : choice->EmailButton();
    Prove(dynamic_cast<OtpPopup&>(*choice->followUp.value()), address);
    const auto isOther = [&] { return AtHome() && Account()->Id() == QString::number(other.id); };
    EXPECT_TRUE(Until(isOther)) << address;
    Pass(1);
    EXPECT_TRUE(isOther()) << "also after the next sign-in";
    EXPECT_EQ(coordinator.property("panels").value<RowsModel*>()->rowCount(), 1);
    EXPECT_EQ(KeyValueStore::Instance().Get(Settings::JoinedCashReward), "") << "he hasn't joined yet";
    EXPECT_FALSE(Shown<Popup_TarnwickError>()) << "the match isn't his";
    EXPECT_TRUE(Account()->GetDirectChatChannelPersistentData().IsEmpty());
    EXPECT_NE(Account()->LastTimeGotDailyReward(), "today");
  }
}

// As a game finds it that was killed while the account changed.
TEST_F(AccountTest, AnotherPlayersTokenIsNoDeadEnd) {
  const QString own = Account()->Id();
  const PlayerAccount& other = server.backend().accounts.Create("other");
  ServiceLocator::Find<AuthorizationManager>()->SetAccessToken(Accounts::Token(other, "access", 3600));
  coordinator.ResetServicesAndReloadGame();
  EXPECT_TRUE(Until([&] { return AtHome(); }));
  EXPECT_EQ(Account()->Id(), own);
}

// A server that failed has refused nothing.
TEST_F(AccountTest, SigningInByPhoneTellsWhatIsWrongWithTheCode) {
  auto* popup = Open<Popup_PhoneNumberLogin>();
  const std::pair<int, const char*> refusals[] = {{400, "error"},
                                                  {429, "too_many_requests"},
                                                  {404, "account_not_found"},
                                                  {500, "internet_connection_error"},
                                                  {422, "otp_has_expired"},
                                                  {403, "id_incorrect"}};
  for (const auto& [status, text] : refusals) {
    server.Disturb("api/player/signin-mobile-verify/", {.status = status});
    popup->Verify();
    EXPECT_TRUE(Until([&] { return popup->submitEnabled.value(); }));
    EXPECT_EQ(popup->otpInputErrorText.value(), Text(text)) << status;
  }
}

TEST_F(AccountTest, ARefusalSaysWhatIsWrongAndLeavesEveryButtonInUse) {
  const struct {
    const char* path;
    int status;
    const char* text;
  } refusals[] = {
      {"api/player/verify_mobile/request/", 409, "mobile_number_registered"},
      {"api/player/verify_mobile/request/", 429, "too_many_requests"},
      {"api/player/verify_mobile/request/", 400, "mobile_number_incorrect"},
      {"api/player/user_mobile/verify/", 401, "id_incorrect"},
      {"api/player/user_mobile/verify/", 500, "phone_number_used_already"},
      {"api/player/user_mobile/verify/", 422, "error"},
  };
  auto* popup = Open<Popup_PhoneNumberLink>();
  popup->input = "09120000001";
  for (const auto& [path, status, text] : refusals) {
    const bool isCode = QString(path).endsWith("user_mobile/verify/");
    server.Disturb(path, {.status = status});
    isCode ? popup->Verify() : popup->SendOtp(0);
    EXPECT_FALSE(isCode ? popup->submitEnabled : popup->sendEnabled) << "a second press sends nothing";
    EXPECT_TRUE(Until([&] { return popup->submitEnabled && popup->sendEnabled; }));
    EXPECT_EQ((isCode ? popup->otpInputErrorText : popup->inputErrorText).value(), Text(text)) << status;
    EXPECT_TRUE(popup->resendEnabled);
  }
}

TEST_F(AccountTest, AnotherCodeMayBeAskedForAfterItsTime) {
  Clock().SetUtcNow(Clock().UtcNow());  // from here on it passes with the test
  auto* popup = Open<Popup_PhoneNumberLink>();
  popup->input = "09120000001";
  popup->SendOtp(1);
  ASSERT_TRUE(Until([&] { return popup->verifySection.value(); }));
  EXPECT_FALSE(popup->resendEnabled);
  EXPECT_FALSE(popup->otpResendTimer.value().isEmpty());
  Pass(121);
  EXPECT_TRUE(popup->resendEnabled);
  server.Disturb("api/player/verify_mobile/request/", {.status = 500});
  popup->ResendOtp();
  ASSERT_TRUE(Until([&] { return !popup->otpInputErrorText.value().isEmpty(); }));
  EXPECT_EQ(popup->otpInputErrorText.value(), Text("send_verify_code_failed") + "InternalServerError");
}

TEST_F(AccountTest, WhatLinkingAnEmailBringsIsWrittenInTheDigitsOfTheLanguage) {
  Configuration()->EmailReward = BundleReward{CurrencyType::Gem, 50};
  for (const auto& [language, text] : {std::pair(2, "x۵۰"), {0, "x50"}}) {
    Localization::Instance().Select(language);
    EXPECT_EQ(Open<Popup_EmailRegister>()->rewardAmountText.value(), text);
  }
}

TEST_F(AccountTest, ALostConnectionIsNoRefusal) {
  auto* popup = Open<Popup_PhoneNumberLogin>();
  server.Disturb("api/player/", {.cut = true, .times = 100});
  popup->SendOtp(0);
  popup->Verify();
  EXPECT_TRUE(Until([&] { return popup->sendEnabled && popup->submitEnabled; }));
  for (const auto* line : {&popup->inputErrorText, &popup->otpInputErrorText})
    EXPECT_EQ(line->value(), Text("internet_connection_error"));
}

// A request that needs a signed-in player would wait, and with it the buttons.
TEST_F(AccountTest, OfflineNoAccountIsLinked) {
  ClientState::SwitchClientState(LudoClientState::Offline);
  for (const bool isLinking : {true, false}) {
    auto* settings = coordinator.OpenPopup<Popup_Setting>(true);
    settings->Setup(Popup_Setting::SettingType::MainPanel, nullptr);
    isLinking ? settings->LinkAccountButton() : settings->ChangeAccountButton();
    EXPECT_EQ(Shown<Popup_LinkAccount>() == nullptr, isLinking);
  }
}

TEST_F(AccountTest, AnAddressThatIsNoneIsNotSent) {
  auto* popup = Open<Popup_EmailLogin>();
  popup->input = "me at example";
  popup->SendOtp(0);
  EXPECT_EQ(popup->inputErrorText.value(), Text("incorrect_email"));
  EXPECT_EQ(server.CountSeen("api/player/resend/email/"), 0);
}

// What follows the choice closes with it, and a switched-off way only says so.
TEST_F(AccountTest, TheChoiceHoldsWhatFollows) {
  auto* choice = coordinator.OpenPopup<Popup_LinkAccount>(true);
  choice->Setup(false);
  ServiceLocator::Find<GameConfigurationManager>()->LinkAccountAvailability.LinkByEmailAvailable = false;
  choice->EmailButton();
  EXPECT_FALSE(choice->followUp);
  Pass(4);
  choice->PhoneButton();
  ASSERT_TRUE(choice->followUp);
  choice->followUp->Close();
  EXPECT_FALSE(choice->IsOpen());
}

// Another account takes this one's place, but not after the player has turned away.
TEST_F(AccountTest, ACodeThatComesTooLateChangesNothing) {
  auto* popup = Open<Popup_PhoneNumberLogin>();
  const QString own = Account()->userModel->velmoraNumericId;
  popup->input = "09120000001";
  popup->SendOtp(0);
  server.Disturb("api/player/signin-mobile-verify/", {.delay = 50});
  popup->Verify();
  popup->Close();
  Pass(3);
  EXPECT_TRUE(AtHome());
  EXPECT_EQ(Account()->userModel->velmoraNumericId, own);
}
