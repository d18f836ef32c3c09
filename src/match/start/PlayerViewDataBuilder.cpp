/*
 * Makes up the player cards for matches without a server. The four public functions differ just in
 * the kind of opponent and the seats they fill, and all pass through Cards, which pairs the
 * account's own card with placeholders.
 */
#include "match/start/PlayerViewDataBuilder.h"

#include "model/AccountManager.h"
#include "services/texts/UtilityService.h"

namespace {

// Decides both the text key of an opponent's name and the default avatar.
enum class Kind { Person, Bot };

UserSmallData Placeholder(Kind kind, const QString& name) {
  UserSmallData card;
  // These players have no account, so the identifiers get a visible dummy text.
  card.uuid = card.velmoraNumericId = card.username = "---";
  card.profileName = name;
  card.currentAvatar = kind == Kind::Person ? 1 : 0;
  card.level = card.currentDice = card.currentPiece = card.currentBoard = card.currentFrame =
      card.currentBanner = 1;
  return card;
}

// The other seats take the names "one", "two", "three" in turn.
PlayerCards Cards(const UtilityService& texts, Kind kind, std::initializer_list<PlayerGameID> others) {
  PlayerCards cards{{PlayerGameID::Player_Zero, Account()->userModel->GetUserSmallData()}};
  const QString key = kind == Kind::Person ? "player_%1" : "robot_%1";
  // Three names allow at most three other seats, since takeFirst needs a list that isn't empty.
  // Names follow the order of the list, not the seat: in a match of two, Player_Two gets the text
  // of "player_one".
  QStringList numbers{"one", "two", "three"};
  for (PlayerGameID seat : others)
    cards[seat] = Placeholder(kind, texts.GetGeneralLocalizedString(key.arg(numbers.takeFirst())));
  return cards;
}

// Player_Zero must not appear in these lists, or a placeholder would overwrite the account's own
// card.
constexpr auto two = {PlayerGameID::Player_Two};
constexpr auto four = {PlayerGameID::Player_One, PlayerGameID::Player_Two, PlayerGameID::Player_Three};

}  // namespace

PlayerCards PlayerViewDataBuilder::CreateLocalOfflineTwo(const UtilityService& texts) {
  return Cards(texts, Kind::Person, two);
}
PlayerCards PlayerViewDataBuilder::CreateLocalOfflineFour(const UtilityService& texts) {
  return Cards(texts, Kind::Person, four);
}
PlayerCards PlayerViewDataBuilder::CreateBotOfflineTwo(const UtilityService& texts) {
  return Cards(texts, Kind::Bot, two);
}
PlayerCards PlayerViewDataBuilder::CreateBotOfflineFour(const UtilityService& texts) {
  return Cards(texts, Kind::Bot, four);
}
