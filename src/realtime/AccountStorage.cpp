#include "realtime/AccountStorage.h"

#include "model/AccountManager.h"
#include "model/GameConfigurationManager.h"
#include "services/analytics/BIManager.h"

static const QString collection = QStringLiteral("_Account_");

// What a coroutine returns, it moves away unless it is const.
template <class T>
static const T& Kept(const T& record) {
  return record;
}

QCoro::Task<QString> AccountStorage::Read(QString key) {
  const auto self = connection.shared_from_this();
  const QList<StorageObject> wanted{{collection, key, connection.GetNakamaUserId(), {}, {}}};
  const StorageObjects found =
      co_await connection.Client()->ReadStorageObjectsAsync(connection.Session(), wanted);
  co_return found.Objects.isEmpty() ? QString() : found.Objects.first().Value;
}

// The advert's gem

QCoro::Task<NakamaSessionData> AccountStorage::GetSessionData() {
  const auto self = connection.shared_from_this();
  const auto account = Account();
  if (account->NakamaSessionData) co_return *Kept(account->NakamaSessionData);
  const QString stored = co_await Read("Session");
  NakamaSessionData session;
  Guarded("stored session", [&] {
    if (!stored.isEmpty()) session = FromJsonText<NakamaSessionData>(stored);
  });
  if (session.NextGemTime.isNull())
    co_await StoreSession(account, false);
  else
    account->NakamaSessionData = session;
  co_return *Kept(account->NakamaSessionData);
}

// The time moves only after an advert, or when what is stored is no time.
static NakamaSessionData NextSession(const std::optional<NakamaSessionData>& last, bool adJustWatched,
                                     const QDateTime& now) {
  if (!last) return NakamaSessionData(now);
  if (!adJustWatched && last->NextGemDate().isValid()) return *last;
  return NakamaSessionData(now.addSecs(3600LL * Configuration()->gemAdCooldown));
}

QCoro::Task<> AccountStorage::SetSessionData(bool adJustWatched) {
  return StoreSession(Account(), adJustWatched);
}

// The account that asked: a reset may have brought another one meanwhile.
QCoro::Task<> AccountStorage::StoreSession(std::shared_ptr<AccountManager> account, bool adJustWatched) {
  const auto self = connection.shared_from_this();
  const QDateTime now = co_await GetServerTime();
  const NakamaSessionData session = NextSession(account->NakamaSessionData, adJustWatched, now);
  const QList<StorageObject> written{{collection, "Session", {}, ToJsonText(session), {}}};
  co_await connection.Client()->WriteStorageObjectsAsync(connection.Session(), written);
  account->NakamaSessionData = session;
}

// Claims and offers

QCoro::Task<std::optional<NakamaPersistentData>> AccountStorage::GetPersistentData() {
  const auto account = Account();
  if (!account->NakamaPersistentData) {
    const QString stored = co_await Read("Persistent");
    // Another call may have been faster, and more been taken since.
    if (!account->NakamaPersistentData && !stored.isEmpty())
      account->NakamaPersistentData = FromJsonText<::NakamaPersistentData>(stored);
  }
  co_return Kept(account->NakamaPersistentData);
}

QCoro::Task<> AccountStorage::RenewPersistentData() {
  const auto account = Account();
  const QString stored = co_await Read("Persistent");
  if (!stored.isEmpty()) account->NakamaPersistentData = FromJsonText<::NakamaPersistentData>(stored);
}

// After a reset only this call still holds the account that was asked about: nothing of it may be handed out.
QCoro::Task<ILevelClaims::Claims*> AccountStorage::LevelClaims() {
  const auto account = Account();
  co_await GetPersistentData();
  const bool isHeld = account == Account();
  co_return isHeld && account->NakamaPersistentData
      ? &account->NakamaPersistentData->levelProgressionAndReward
      : nullptr;
}

// The server's clock

static QDateTime ReadTime(const QString& payload) {
  const JsonNode answer = JsonNode::IsJson(payload) ? JsonNode::ParseJsonString(payload) : JsonNode(payload);
  const QString text = (answer.ContainsKey("time") ? answer["time"] : answer).ToText();
  bool isNumber = false;
  const qint64 seconds = text.toLongLong(&isNumber);
  return isNumber ? QDateTime::fromSecsSinceEpoch(seconds, Qt::UTC) : DateFromText(text);
}

QCoro::Task<QDateTime> AccountStorage::GetServerTime() {
  const auto self = connection.shared_from_this();
  const QDateTime here = Configuration()->GetCurrentServerTimeUtc();
  const auto bi = Analytics();
  QString payload;
  try {
    payload = co_await connection.Client()->RpcAsync(connection.Session(), "get_time", {});
  } catch (const std::exception& error) {
    bi->GameAnalyticsDesign("Investigate", "get_time_failure_rpc", QString::fromUtf8(error.what()));
    co_return here;
  }
  QDateTime time;
  Guarded("the server's time", [&] { time = ReadTime(payload); });
  if (time.isValid()) co_return time;
  bi->GameAnalyticsDesign("Investigate", "get_time_failure_parse");
  co_return here;
}
