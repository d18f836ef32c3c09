#pragma once

#include "model/UserSmallData.h"
#include "realtime/social/Friends.h"

// The players that the player met in matches and may want as friends. This device remembers a few of them.
class FriendSuggestions {
 public:
  using Cards = OrderedMap<QString, UserSmallData>;  // by numeric id
  static constexpr int maxSuggestions = 6;

  FriendSuggestions(NakamaConnection& connection, Friends& friends)
      : connection(connection), friends(friends) {}

  // Those who aren't friends yet, nor asked. Fails when the server refuses to tell.
  QCoro::Task<Cards> GetFriendSuggestionDictionary();

  static Cards LoadSuggestionsFriendDictionary();
  static void SaveSuggestionsFriendDictionary(const Cards& dictionary);
  static void AddSuggestionsFriend(const QString& velmoraNumericId, const UserSmallData& userSmallData);
  static bool TryRemoveSuggestionsFriend(const QString& velmoraNumericId);

 private:
  NakamaConnection& connection;
  Friends& friends;
};
