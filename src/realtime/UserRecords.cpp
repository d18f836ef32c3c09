/*
 * Keeps the player's card and statistics in the metadata of the realtime account, and reads those
 * of other players from there. A changed profile leads through Publish to UpdateUserSmallData,
 * which merges both into the metadata that the server holds and sends the result by a procedure
 * call. In the other direction an account is looked up by name, and the Extract methods read its
 * metadata. They answer placeholders or zeros where that fails, so one broken account doesn't stop
 * its reader.
 */
#include "realtime/UserRecords.h"

#include "backend/requests/Profile.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/ServerRpcs.h"
#include "services/texts/UtilityService.h"

UserRecords::UserRecords(NakamaConnection& connection) : connection(connection) {
  // The subscription is made anew for each socket and is tied to the owner that comes with it.
  connection.OnNewSocket([this](NakamaSocket&, QObject* owner) {
    Events()->ProfileChanged.Add(owner, [this] { Launch("publishing the profile", Publish()); });
  });
}

// The own account

QCoro::Task<bool> UserRecords::TryUpdateNakamaUser(QString username) {
  // This class has only a reference to the connection. The shared pointer keeps the connection
  // alive while the coroutine waits.
  const auto self = connection.shared_from_this();
  account = co_await connection.Client()->GetAccountAsync(connection.Session());
  Account()->AccountCreationTime = QDateTime::fromString(account->User.CreateTime, Qt::ISODateWithMs);
  Events()->CallNakamaAccountCached();
  // After a change of name, `account` still shows the old one until the account is read again.
  if (account->User.Username == username) co_return false;
  const JsonObject changes{{"username", username}};
  co_await connection.Client()->UpdateAccountAsync(connection.Session(), changes);
  co_return true;
}

// Both arguments are taken by value, so the update works on its own copies while it waits.
QCoro::Task<> UserRecords::Publish() {
  const auto own = Account();
  return UpdateUserSmallData(own->userModel->GetUserSmallData(), own->statisticsData);
}

// What the server itself writes into the document stays as it is.
QCoro::Task<> UserRecords::UpdateUserSmallData(UserSmallData card, UserStatisticsData statistics) {
  if (!connection.Session().IsValid()) co_return;
  const auto self = connection.shared_from_this();
  // The level comes from the backend's profile. Without an answer the card keeps the level it came
  // with.
  const auto profile = co_await Ask(std::make_shared<GetPlayerProfileRequest>());
  if (profile) card.level = profile->user.level;

  // The account is read again right before the merge, so that the metadata sent are based on what
  // the server holds now and not on an older copy in `account`.
  const auto user = co_await GetUserAccountByUsername(connection.Session().Username);
  if (!user) throw RealtimeError(0, "the server doesn't know the own account");
  JsonObject metadata;
  // All members are copied first and two are then replaced. A member such as "donation_statistics"
  // thus goes back unchanged; sending only the two would leave it out of the payload.
  for (const auto& [key, value] : FromJsonText<JsonNode>(user->Metadata).Members()) metadata[key] = value;
  metadata["user_small_data"] = ToJson(card);
  metadata["user_statistics_data"] = ToJson(statistics);
  const JsonObject payload{
      {"user_id", GetSelfUserId()}, {"target_username", card.RealtimeName()}, {"metadata", metadata}};
  const auto answer = co_await Call(connection, UpdateUserMetadataRpc, payload);
  LogRefusal("Update user metadata", answer.Code);
}

// Any account

// The server looks for ids and names at once.
QCoro::Task<std::optional<RealtimeUser>> UserRecords::GetUserAccountByUsername(QString username) {
  const auto self = connection.shared_from_this();
  // The id connection.nobody goes along with the name, so the answer isn't simply taken at its
  // first user: the loop accepts only an exact match of the name.
  const QStringList ids{connection.nobody}, names{username};
  const RealtimeUsers found = co_await connection.Client()->GetUsersAsync(connection.Session(), ids, names);
  for (const RealtimeUser& user : found.Users)
    if (user.Username == username) co_return user;
  co_return std::nullopt;
}

QCoro::Task<QString> UserRecords::GetOtherUsersByUsername(QString username) {
  const std::optional<RealtimeUser> user = co_await GetUserAccountByUsername(username);
  co_return user ? user->Id : QStringLiteral("");
}

QCoro::Task<UserSmallData> UserRecords::GetUserSmallDataByUsername(QString username) {
  const std::optional<RealtimeUser> user = co_await GetUserAccountByUsername(username);
  // Unlike GetOtherUsersByUsername, which answers an empty text, this throws for an unknown name.
  if (!user) throw RealtimeError(0, "no user " + username);
  co_return ExtractSmallDataFromUser(*user);
}

// What the metadata tell

template <class T>
static bool ReadMetadata(const RealtimeUser& user, const char* key, T& value) {
  // Parsing the metadata happens inside the guard as well, so a broken document counts as a failed
  // read of this key.
  return Guarded(key, [&] { ReadJson(FromJsonText<JsonNode>(user.Metadata).Get(key), value); });
}

UserSmallData UserRecords::ExtractSmallDataFromUser(const RealtimeUser& user) {
  UserSmallData card = PlaceholderCard(user.Username);
  // A read that fails halfway may have set some fields already, so the answer is a fresh
  // placeholder and not `card`.
  if (!ReadMetadata(user, "user_small_data", card)) return PlaceholderCard(user.Username);
  card.velmoraNumericId = UtilityService::GetVelmoraNumericId(user.Username);  // whatever the card says
  // Frames and banners count from 1 here: 0 becomes 1, 5 stays 5.
  card.currentFrame = std::max(1, card.currentFrame);
  card.currentBanner = std::max(1, card.currentBanner);
  return card;
}

UserStatisticsData UserRecords::ExtractUserStatisticsDataFromUser(const RealtimeUser& user) {
  UserStatisticsData statistics;
  return ReadMetadata(user, "user_statistics_data", statistics) ? statistics : UserStatisticsData();
}

// The server adds them with the first donation: until then there is nothing to read.
UserDonationStatistics UserRecords::ExtractDonationStatisticsFromUser(const RealtimeUser& user) {
  UserDonationStatistics statistics;
  const bool isWhole = Guarded("donation_statistics", [&] {
    const JsonNode donations = FromJsonText<JsonNode>(user.Metadata).Get("donation_statistics");
    // A missing entry is no error: the zeros stay and nothing is logged. Both numbers are read
    // before the assignment, so a failure leaves zeros too and not half a record.
    if (donations)
      statistics = {donations["monthly_group_donations"]["value"].ToInt(),
                    donations["all_donations"].ToInt()};
  });
  if (!isWhole) GlobalLogger::LogError("Can't extract donation statistics");
  return statistics;
}

UserSmallData UserRecords::PlaceholderCard(const QString& username) {
  UserSmallData card;
  card.uuid = card.username = "";
  card.velmoraNumericId = UtilityService::GetVelmoraNumericId(username);
  // With no profile to take a name from, the numeric id serves as the name.
  card.profileName = card.velmoraNumericId;
  card.currentAvatar = card.currentDice = card.currentPiece = card.currentBoard = card.currentFrame =
      card.currentBanner = 1;
  return card;
}
