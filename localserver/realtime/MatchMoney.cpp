#include "localserver/realtime/MatchMoney.h"

#include "engine/RerollSurcharge.h"

namespace server {

void MatchMoney::TakeEntry(MatchSeats& seats) const {
  const Arenas::Arena* arena = Arenas::Numbered(arenaId);
  const qint64 fee = arena ? arena->fee : 0;
  for (auto& [id, seat] : seats)
    if (PlayerAccount* account = AccountOf(seat)) {
      seat.entry = std::min(fee, account->wallet["Coin"]);
      account->wallet["Coin"] -= seat.entry;
    }
}

void MatchMoney::GiveBack(const MatchSeats& seats) const {
  for (const auto& [id, seat] : seats)
    if (PlayerAccount* account = AccountOf(seat)) account->wallet["Coin"] += seat.entry;
}

// All gain experience, more of it when they came together; the prize is the winner's.
void MatchMoney::Reward(const MatchSeats& seats, PlayerGameID winner) const {
  const Arenas::Arena* arena = Arenas::Numbered(arenaId);
  for (const auto& [id, seat] : seats) {
    PlayerAccount* account = AccountOf(seat);
    if (!account) continue;
    const bool won = id == winner;
    const qint64 prize = arena && won ? Boosters::Raised(*account, "Coin", arena->Prize()) : 0;
    account->NoteMatch(won, prize);
    account->wallet["Coin"] += prize;
    if (!arena || !seat.IsInGame()) continue;
    const int together = seat.partySize > 1 ? Arenas::groupCoefficient : 1;
    account->Learn(Boosters::Raised(*account, "XP", arena->Experience()) * together);
    backend.events.Score(*account, won, seat.partySize);
  }
}

bool MatchMoney::PayReroll(MatchSeat& seat) const {
  PlayerAccount* account = AccountOf(seat);
  if (account && account->wallet["TokenReroll"] > 0) {
    --account->wallet["TokenReroll"];
  } else {
    const int price = 2 + RerollSurcharge(seat.gemRerolls);
    if (account && account->wallet["Gem"] < price) return false;
    if (account) account->wallet["Gem"] -= price;
    ++seat.gemRerolls;
  }
  ++seat.rerolls;
  return true;
}

}  // namespace server
