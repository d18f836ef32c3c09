/*
 * Puts a flow through every trouble in a list, within one running app, and checks that the player
 * ends up with the thing and has paid for it once. Each round resets the server's account, opens
 * the flow's screen, disturbs the coming answer and presses. Then the server is calmed, and a flow
 * that still lacks its thing is pressed again. The wallet left by the first round is the measure
 * for all the later ones.
 */
#include "tests/app/SpendingFlows.h"

namespace {

using Disturbance = LocalServer::Disturbance;

// What may become of a call, and of its screen meanwhile.
struct Trouble {
  const char* what;
  Disturbance answer{};
  // Anything but 0 takes the place of the answer above.
  int refusal = 0;
  // Whether the thing must be there before the server is calmed; false means that it must not be.
  bool isDone = true;
  bool closes = false, comesBack = false, oldProfile = false;
};
// The undisturbed case has to stay first, since its wallet is what the other rounds are compared
// with.
const Trouble troubles[]{
    {.what = "answered"},
    {.what = "lost after the work", .answer = {.cut = true, .carriedOut = true}},
    {.what = "a proxy's error after the work", .answer = {.status = 502, .carriedOut = true}},
    {.what = "lost before the work", .answer = {.cut = true}, .isDone = false},
    {.what = "the server failed", .answer = {.status = 500}, .isDone = false},
    {.what = "taken already", .refusal = 409, .isDone = false},
    {.what = "too early", .refusal = 429, .isDone = false},
    {.what = "closed meanwhile", .answer = {.delay = 30}, .closes = true},
    {.what = "closed, opened and pressed again", .answer = {.delay = 30}, .closes = true, .comesBack = true},
    {.what = "an old profile comes last", .oldProfile = true},
};

// The realtime server refuses within its answer.
Disturbance Refusal(int status, const QString& path) {
  if (!path.startsWith("v2/")) return {.status = status};
  // The refusal is JSON packed as a string inside JSON, so a 409 travels under status 200.
  const JsonObject refusal{{"success", false}, {"code", status}, {"message", "No."}};
  return {.status = 200, .body = JsonObject{{"payload", refusal.ToJsonString()}}.ToJsonString()};
}

}  // namespace

TEST_P(SpendingFlows, IsPaidOnceAndThereWhateverBecomesOfTheAnswer) {
  const Flow& flow = GetParam();
  const QString path = QString(flow.path).replace("{id}", Account()->Id());
  const PlayerAccount rich = Player();
  std::optional<std::map<QString, qint64>> left;
  for (const Trouble& trouble : troubles) {
    SCOPED_TRACE(trouble.what);
    coordinator.CloseAllPopup();
    Player() = rich;
    BeIn("");
    ASSERT_TRUE(QCoro::waitFor(Profile()->Refresh()));
    // Turns null when the popup is deleted, which the checks below rely on. Some flows have no
    // popup at all.
    QPointer popup = flow.open(*this);
    if (trouble.oldProfile) {
      // This refresh isn't awaited, so that it sets out before the purchase and is still under way
      // during it.
      server.Disturb("api/player/" + Account()->Id(), {.delay = 100});
      Profile()->Refresh();
      Pass(0.1);
    }
    server.Disturb(path, trouble.refusal ? Refusal(trouble.refusal, path) : trouble.answer);
    flow.press(*this, popup);
    if (trouble.closes && popup) popup->TakeAway();
    if (trouble.comesBack) flow.press(*this, popup = flow.open(*this));
    Pass(10);
    const bool maySayNo = trouble.closes && !trouble.comesBack;  // whoever leaves before anything is paid
    EXPECT_TRUE(flow.has(*this) == trouble.isDone || maySayNo);
    EXPECT_EQ(Home()->tabManager.currentIndex, Panel_Main::HomeTab) << "he can pay";

    server.Calm();
    if (!flow.has(*this)) {
      if (!popup || !popup->IsOpen()) popup = flow.open(*this);
      flow.press(*this, popup);
      EXPECT_TRUE(Until([&] { return flow.has(*this); })) << "once the line is good";
      // Leaves time for a second charge to show before the wallets are compared.
      Pass(3);
    }
    if (!left) left = Player().wallet;
    EXPECT_EQ(Player().wallet, *left);
    EXPECT_EQ(Balance(CurrencyType::Coin), Player().wallet["Coin"]);
    EXPECT_EQ(Balance(CurrencyType::Gem), Player().wallet["Gem"]);
  }
}

INSTANTIATE_TEST_SUITE_P(Money, SpendingFlows, testing::ValuesIn(flows),
                         [](const auto& flow) { return std::string(flow.param.name); });
