#include "screens/matchmaking/PartyRecords.h"

#include "platform/ServiceLocator.h"
#include "realtime/UserRecords.h"
#include "realtime/social/Friends.h"

// What a party message carries grows by a third on its way.
static constexpr qsizetype longestList = NakamaSocket::longestMessage * 2 / 3;

QCoro::Task<UserSmallData> PartyRecords::CardOf(QString nakamaUsername) {
  UserSmallData card = UserRecords::PlaceholderCard(nakamaUsername);
  try {
    card = co_await ServiceLocator::Find<UserRecords>()->GetUserSmallDataByUsername(nakamaUsername);
  } catch (const std::exception& error) {
    GlobalLogger::LogException("a party member's card", error);
  }
  co_return card;
}

QCoro::Task<QString> PartyRecords::BlockedList() {
  QString list = "";
  try {
    const Friends::List blocked = co_await ServiceLocator::Find<Friends>()->GetBlockedList();
    for (const RealtimeFriend& player : blocked) {
      if (list.size() + player.User.Id.size() >= longestList) break;
      if (!list.isEmpty()) list += ' ';
      list += player.User.Id;
    }
  } catch (const std::exception& error) {
    GlobalLogger::LogException("the blocked players", error);
  }
  co_return list;
}
