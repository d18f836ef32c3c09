#include "realtime/social/FriendSuggestions.h"

#include "model/AccountManager.h"
#include "platform/Settings.h"
#include "services/texts/UtilityService.h"

static bool IsOwn(const QString& velmoraNumericId) {
  return velmoraNumericId == Account()->userModel->velmoraNumericId;
}

QCoro::Task<FriendSuggestions::Cards> FriendSuggestions::GetFriendSuggestionDictionary() {
  const auto self = connection.shared_from_this();
  const Friends::List known = co_await friends.GetFriendsList({}, 500);
  for (const RealtimeFriend& entry : known)
    if (entry.State != FriendState::Blocked)
      TryRemoveSuggestionsFriend(UtilityService::GetVelmoraNumericId(entry.User.Username));
  co_return LoadSuggestionsFriendDictionary();
}

FriendSuggestions::Cards FriendSuggestions::LoadSuggestionsFriendDictionary() {
  Cards cards;
  const QString stored = KeyValueStore::Instance().Get(Settings::SuggestionsFriend);
  if (!stored.isEmpty()) Guarded("suggested friends", [&] { cards = FromJsonText<Cards>(stored); });
  return cards;
}

void FriendSuggestions::SaveSuggestionsFriendDictionary(const Cards& dictionary) {
  KeyValueStore::Instance().Set(Settings::SuggestionsFriend, ToJsonText(dictionary));
  KeyValueStore::Instance().Save();
}

void FriendSuggestions::AddSuggestionsFriend(const QString& velmoraNumericId,
                                             const UserSmallData& userSmallData) {
  if (IsOwn(velmoraNumericId)) return;
  Cards cards = LoadSuggestionsFriendDictionary();
  if (!cards.Contains(velmoraNumericId) && cards.Size() >= maxSuggestions) return;
  cards[velmoraNumericId] = userSmallData;
  SaveSuggestionsFriendDictionary(cards);
}

bool FriendSuggestions::TryRemoveSuggestionsFriend(const QString& velmoraNumericId) {
  if (IsOwn(velmoraNumericId)) return false;
  Cards cards = LoadSuggestionsFriendDictionary();
  if (!cards.Remove(velmoraNumericId)) return false;
  SaveSuggestionsFriendDictionary(cards);
  return true;
}
