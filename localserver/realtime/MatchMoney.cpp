#include "localserver/realtime/MatchMoney.h"

#include "localserver/Catalogue.h"

namespace server {

PlayerAccount* MatchMoney::AccountOf(const MatchSeat& seat) const {
  const int id = seat.player.SmallData.velmoraNumericId.toInt();
  return accounts.Find([id](const PlayerAccount& account) { return account.id == id; });
}

void MatchMoney::TakeEntry(MatchSeats& seats) const {
  const qint64 fee = std::max<qint64>(0, Catalogue::EntryCost(arenaId));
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

void MatchMoney::Reward(const MatchSeats& seats, PlayerGameID winner) const {
  for (const auto& [id, seat] : seats) {
    PlayerAccount* account = AccountOf(seat);
    if (!account) continue;
    ++account->played;
    if (id != winner) continue;
    ++account->won;
    account->xp += Catalogue::Experience(arenaId);
    account->wallet["Coin"] += Catalogue::Prize(arenaId);
  }
}

bool MatchMoney::PayReroll(MatchSeat& seat) const {
  static constexpr int surcharges[] = {0, 3, 5, 8};
  PlayerAccount* account = AccountOf(seat);
  if (account && account->wallet["TokenReroll"] > 0) {
    --account->wallet["TokenReroll"];
  } else {
    const int price = 2 + surcharges[std::min(seat.gemRerolls, 3)];
    if (account && account->wallet["Gem"] < price) return false;
    if (account) account->wallet["Gem"] -= price;
    ++seat.gemRerolls;
  }
  ++seat.rerolls;
  return true;
}

}  // namespace server
