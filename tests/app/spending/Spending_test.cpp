#include "tests/app/spending/SpendingFlows.h"

namespace {

using Disturbance = LocalServer::Disturbance;

// What may become of a call, and of its screen meanwhile.
struct Trouble {
  const char* what;
  Disturbance answer{};
  int refusal = 0;
  bool isDone = true;
  bool closes = false, comesBack = false, oldProfile = false;
};
const Trouble troubles[]{
    {.what = "answered"},
    {.what = "lost after the work", .answer = {.cut = true, .carriedOut = true}},
    {.what = "a proxy's error after the work", .answer = {.status = 502, .carriedOut = true}},
    {.what = "lost before the work", .answer = {.cut = true}, .isDone = false},
    {.what = "the server failed", .answer = {.status = 500}, .isDone = false},
    {.what = "a hotel's page", .answer = {.status = 403, .body = "<html>Sign in</html>"}, .isDone = false},
    {.what = "taken already", .refusal = 409, .isDone = false},
    {.what = "too early", .refusal = 429, .isDone = false},
    {.what = "closed meanwhile", .answer = {.delay = 30}, .closes = true},
    {.what = "closed, opened and pressed again", .answer = {.delay = 30}, .closes = true, .comesBack = true},
    {.what = "an old profile comes last", .oldProfile = true},
};

// The realtime server refuses within its answer.
Disturbance Refusal(int status, const QString& path) {
  if (!path.startsWith("v2/")) return {.status = status};
  const JsonObject refusal{{"success", false}, {"code", status}, {"message", "No."}};
  return {.status = 200, .body = JsonObject{{"payload", refusal.ToJsonString()}}.ToJsonString()};
}

bool IsOpen(const QObject* shown) {
  const auto* popup = qobject_cast<const Popup*>(shown);
  return popup ? popup->IsOpen() : shown != nullptr;
}

void Close(QObject* shown) {
  if (auto* popup = qobject_cast<Popup*>(shown))
    popup->TakeAway();
  else
    delete shown;
}

}  // namespace

bool SpendingFlows::ReadsOfConnection() const {
  QStringList texts;
  for (const char* key :
       {"internet_connection_error", "make_sure_connected", "sponsor_information_unsuccessful"})
    texts += LudoExtension::ToFixFarsi(Texts()->GetGeneralLocalizedString(key));
  auto* popups = coordinator.property("popups").value<RowsModel*>();
  for (int row = 0; row < popups->rowCount(); ++row) {
    const auto* popup = popups->data(popups->index(row), 0).value<QObject*>();
    for (int i = 0; i < popup->metaObject()->propertyCount(); ++i)
      if (texts.contains(LudoExtension::ToFixFarsi(popup->metaObject()->property(i).read(popup).toString())))
        return true;
  }
  return false;
}

TEST_P(SpendingFlows, IsPaidOnceAndThereWhateverBecomesOfTheAnswer) {
  const Flow& flow = GetParam();
  const QString path = QString(flow.path).replace("{id}", Account()->Id());
  const PlayerAccount rich = Player();
  std::optional<std::map<QString, qint64>> left;
  for (const Trouble& trouble : troubles) {
    SCOPED_TRACE(trouble.what);
    if (trouble.comesBack && flow.but.neverPressedAgain) continue;
    coordinator.CloseAllPopup();
    Player() = rich;
    BeIn("");
    ASSERT_TRUE(QCoro::waitFor(Profile()->Refresh()));
    QPointer shown = flow.open(*this);
    if (trouble.oldProfile) {
      server.Disturb("api/player/" + Account()->Id(), {.delay = 100});
      Profile()->Refresh();
      Pass(0.1);
    }
    server.Disturb(path, trouble.refusal ? Refusal(trouble.refusal, path) : trouble.answer);
    flow.press(*this, shown);
    if (trouble.closes) Close(shown);
    if (trouble.comesBack) flow.press(*this, shown = flow.open(*this));
    const bool isDone = trouble.isDone || (flow.but.neverLeftUndone && trouble.refusal != 409);
    const bool isUnreached = !isDone && trouble.refusal == 0 && !flow.but.neverExplained;
    bool readsOfConnection = false;
    const auto read = [&] { return (readsOfConnection |= ReadsOfConnection()) && isUnreached; };
    Until(read, isUnreached ? 60 : 10);
    const bool maySayNo = trouble.closes && !trouble.comesBack;  // whoever leaves before anything is paid
    EXPECT_TRUE(flow.has(*this) == isDone || maySayNo);
    EXPECT_TRUE(flow.but.neverExplained || readsOfConnection == isUnreached) << readsOfConnection;
    EXPECT_EQ(Home()->tabManager.currentIndex, Panel_Main::HomeTab) << "he can pay";

    server.Calm();
    if (!flow.has(*this)) {
      if (!IsOpen(shown)) shown = flow.open(*this);
      flow.press(*this, shown);
      EXPECT_TRUE(Until([&] { return flow.has(*this); })) << "once the line is good";
      Pass(3);
    }
    if (!left) left = Player().wallet;
    EXPECT_EQ(Player().wallet, *left);
    EXPECT_EQ(Balance(CurrencyType::Coin), Player().wallet["Coin"]);
    EXPECT_EQ(Balance(CurrencyType::Gem), Player().wallet["Gem"]);
  }
}
