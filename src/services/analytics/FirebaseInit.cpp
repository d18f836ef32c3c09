/*
 * Brings Firebase up in a chain of coroutines that starts with construction: the dependency check,
 * the switches for analytics and crash reports, then, outside developer mode, the exception hook,
 * the user id and the push messages. After a wait, a coroutine tests whether the object still
 * lives before it touches a member. The push flow gets its token through pushToken, which the
 * TokenReceived handler fills.
 */
#include "services/analytics/FirebaseInit.h"

#include "model/AccountManager.h"
#include "platform/Device.h"
#include "platform/Guarded.h"
#include "platform/Pause.h"
#include "platform/Settings.h"

using Channel = GlobalLogger::Channel;

static void Warn(const QString& line) {
  GlobalLogger::LogDirectly(Channel::Warning, line);
}

// Runs one call of the service and logs how it ended. Its failure ends only its own step.
static QCoro::Task<> Run(QCoro::Task<IFirebase::Outcome> call, QString name, QString success,
                         QString exception) {
  try {
    const IFirebase::Outcome outcome = co_await std::move(call);
    // Null is the sign of success here; an error whose text is empty but not null still counts as
    // a fault.
    if (!outcome.error.isNull())
      Warn(name + " faulted: " + outcome.error);
    else if (outcome.canceled)
      Warn(name + " canceled");
    else
      GlobalLogger::LogDirectly(Channel::Information, success);
  } catch (const std::exception& error) {
    Warn(exception + error.what());
  }
}

// Of whom crash reports tell: the stored account, or else the device.
static QString UserId() {
  const QString stored = KeyValueStore::Instance().Get(Settings::AccountData);
  UserAccountData account;
  if (!stored.isEmpty()) Guarded("stored account", [&] { account = FromJsonText<UserAccountData>(stored); });
  if (!account.authenticationData.velmorraId.isEmpty()) return account.authenticationData.velmorraId;
  return Device::PublicIdentifier();
}

FirebaseInit::FirebaseInit(std::shared_ptr<IFirebase> firebase, Options options)
    : firebase(std::move(firebase)), options(std::move(options)) {
  Launch("FirebaseInit", Start());
}

QCoro::Task<> FirebaseInit::Start() {
  const QPointer self(this);
  const QString missing = co_await firebase->CheckAndFixDependencies();
  if (!self) co_return;
  if (!missing.isNull()) {
    const QString line = "FirebaseInit Could not resolve all Firebase dependencies: " + missing;
    GlobalLogger::LogDirectly(Channel::Error, line);
    co_return;
  }
  firebase->SetAnalyticsCollection(!options.IsDeveloperMode);
  firebase->SetCrashReports(true);
  // A developer build ends here with isInitialized still false, so it has no push messages and its
  // named events are dropped.
  if (options.IsDeveloperMode) co_return;

  // The hook holds its own share of the service instead of this, so it stays usable after this
  // object is gone.
  GlobalLogger::OnException = [reports = firebase](const QString& line) { reports->ReportException(line); };
  isInitialized = true;
  firebase->SetUserId(UserId());
  // Has to be in place before the push flow is launched, as that flow waits for pushToken. A later
  // token replaces the earlier one.
  firebase->TokenReceived.Add(this, [this](const QString& token) { pushToken = token; });
  firebase->MessageReceived.Add(this, [] {});
  Launch("push messages", InitMessagingFlowAsync());
}

QCoro::Task<> FirebaseInit::InitMessagingFlowAsync() {
  const QPointer self(this);
  const QString name = "[FCM] RequestPermissionAsync";
  // The outcome is only logged: the flow goes on to wait for a token after an error or a
  // cancellation too.
  co_await Run(firebase->RequestPermission(), name, name + " completed", name + " exception: ");
  if (!self) co_return;
  const QString token = co_await WaitForPushTokenOrTimeout(TokenTimeoutMs);
  if (!self || token.isEmpty()) co_return;
  GlobalLogger::LogDirectly(Channel::Information, "[FCM] Token (from TokenReceived): ");
  co_await SubscribeTopicAsync();
}

QCoro::Task<QString> FirebaseInit::WaitForPushTokenOrTimeout(int timeoutMs) {
  const QPointer self(this);
  // Looks every 200 ms, so a timeout of 12000 makes at most 60 rounds. Pause takes seconds, so its
  // 0.2 and the step of 200 must change together. An empty result means either a timeout or that
  // the object is gone.
  for (int waited = 0; waited < timeoutMs; waited += 200) {
    if (!pushToken.isEmpty()) co_return pushToken;
    co_await Pause(0.2);
    if (!self) break;
  }
  co_return QString();
}

QCoro::Task<> FirebaseInit::SubscribeTopicAsync() {
  if (!options.AutoSubscribeToTopic || options.TopicName.isEmpty()) co_return;
  co_await Run(firebase->Subscribe(options.TopicName), "[FCM] SubscribeAsync",
               "[FCM] Subscribed to topic: " + options.TopicName, "[FCM] Subscribe topic exception: ");
}
