#include "backend/session/OwnProfile.h"

#include "backend/requests/Profile.h"
#include "backend/session/AuthorizationManager.h"
#include "model/EventBroker.h"
#include "platform/KeyValueStore.h"
#include "platform/Pause.h"

bool OwnProfile::ProcessAuthenticateResponse(const AuthenticateResponse& data, bool updateMetaData) {
  const auto account = Account();
  if (!data.useTokens && data.user.velmoraNumericId != account->Id()) {
    GlobalLogger::LogError("The server answered with another player's profile");
    return false;
  }
  if (!data.useTokens && data.Turn < latest) {  // overtaken, but it may tell of what the later one missed
    Renew();
    return true;
  }
  latest = data.Turn;
  // Else a game that is killed meanwhile finds one player's token beside another's data.
  const KeyValueStore::Together together;
  if (data.useTokens) {
    const auto authorization = ServiceLocator::Find<AuthorizationManager>();
    authorization->SetAccessToken(data.accessToken);
    authorization->SetRefreshToken(data.refreshToken);
  }
  account->SetVelmoraId(data.user.username);
  account->SetPasswordToken(data.passwordToken);
  account->SetEmail(data.email);
  account->SetPhone(data.phone);
  account->SetId(data.user.velmoraNumericId);
  account->NakamaCustomID = data.nakamaCustomId;

  auto user = std::make_shared<User>(data.user);
  user->isVoiceChatEnabled = account->IsVoiceChatEnabled();
  account->userModel = user;
  account->statisticsData = data.statisticsData;
  account->wallet = data.Wallet;
  account->HasSubmitedPhoneNumber = data.hasSubmitedPhoneNumber;
  account->HasSubmittedEmail = data.hasSubmittedEmail;
  account->SetAuthenticateState(data.authenticateState);
  const auto events = Events();
  if (updateMetaData) events->CallProfileChanged();
  events->CallWalletUpdated(*data.Wallet);
  return true;
}

qint64 OwnProfile::Book(CurrencyType currency, qint64 amount) {
  latest = ServerRequest::NextTurn();  // what was asked for before doesn't know of it
  const auto wallet = Account()->wallet;
  const qint64 left = wallet->AddCurrency(currency, amount);
  Events()->CallWalletUpdated(*wallet);
  return left;
}

QCoro::Task<bool> OwnProfile::Renew() {
  const auto self = shared_from_this();
  if (co_await Refresh(5)) co_return true;
  co_await Pause(1);
  if (co_await Refresh(5)) co_return true;
  LookLater();
  co_return false;
}

// An answer that comes after a reset belongs to the new services.
QCoro::Task<bool> OwnProfile::Refresh(double patience) {
  const auto profile = co_await Ask(std::make_shared<GetPlayerProfileRequest>(patience));
  if (profile) co_return Profile()->ProcessAuthenticateResponse(*profile.record, true);
  GlobalLogger::Log(QString::number(profile.status));
  co_return false;
}

// After a reset of the services the new home asks.
QCoro::Task<> OwnProfile::LookLater() {
  const auto self = shared_from_this();
  const int look = ++looks;
  for (const double pause : growingPauses) {
    co_await Pause(pause);
    const bool isWanted = look == looks && self == Profile();
    if (!isWanted || co_await Refresh()) co_return;
  }
}
