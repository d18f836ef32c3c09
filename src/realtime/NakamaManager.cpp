#include "realtime/NakamaManager.h"

NakamaManager::NakamaManager()
    : UserRecords(Connection()),
      NotificationSender(Connection()),
      Friends(Connection(), *this),
      StoredNotifications(Connection(), *this),
      FriendSuggestions(Connection(), *this),
      ChatChannels(Connection()),
      DirectChats(Connection(), *this, *this, *this),
      OwnClan(Connection(), *this),
      ClanDonations(Connection(), *this),
      ClanPartyInvites(Connection(), *this, *this),
      Parties(Connection()),
      MatchChannel(Connection(), *this, *this),
      Matchmaking(Connection(), *this, *this),
      PartyInvitations(Connection(), *this, *this),
      RewardClaims(Connection()),
      AccountStorage(Connection()),
      ClanDirectory(Connection()),
      ClanMembers(Connection(), *this, *this),
      ClanSettings(Connection(), *this, *this, *this),
      ClanEntry(Connection(), *this, *this, *this),
      ClanBoards(Connection(), *this, *this),
      LiveNotifications(*this),
      NotificationReplay(*this) {}

NakamaManager::~NakamaManager() = default;
