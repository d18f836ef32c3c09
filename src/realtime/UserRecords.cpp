#include "realtime/UserRecords.h"

#include "frame/utility/UtilityService.h"

// The server looks for ids and names at once; the nil id is nobody's.
QCoro::Task<std::optional<RealtimeUser>> UserRecords::GetUserAccountByUsername(QString username) {
  const auto self = connection.shared_from_this();
  const QStringList nobody{"00000000-0000-0000-0000-000000000000"}, names{username};
  const RealtimeUsers found =
      co_await connection.Client()->GetUsersAsync(connection.Session(), nobody, names);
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
  if (!user) throw RealtimeError(0, "no user " + username);
  co_return ExtractSmallDataFromUser(*user);
}

UserSmallData UserRecords::ExtractSmallDataFromUser(const RealtimeUser& user) {
  UserSmallData card = PlaceholderCard(user.Username);
  const bool isWhole = Guarded("a player's card", [&] {
    ReadJson(FromJsonText<JsonNode>(user.Metadata).Get("user_small_data"), card);  // what is missing stays
  });
  if (!isWhole) return PlaceholderCard(user.Username);
  card.currentFrame = std::max(1, card.currentFrame);
  card.currentBanner = std::max(1, card.currentBanner);
  return card;
}

UserSmallData UserRecords::PlaceholderCard(const QString& username) {
  UserSmallData card;
  card.uuid = card.username = "";
  card.velmoraNumericId = UtilityService::GetVelmoraNumericId(username);
  card.profileName = card.velmoraNumericId;
  card.currentAvatar = card.currentDice = card.currentPiece = card.currentBoard = card.currentFrame =
      card.currentBanner = 1;
  return card;
}
