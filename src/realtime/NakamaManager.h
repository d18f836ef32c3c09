#pragma once

#include "platform/ServiceLocator.h"
#include "realtime/AccountStorage.h"
#include "realtime/MatchChannel.h"
#include "realtime/RewardClaims.h"
#include "realtime/notifications/LiveNotifications.h"
#include "realtime/notifications/NotificationReplay.h"
#include "realtime/notifications/NotificationSender.h"
#include "realtime/notifications/StoredNotifications.h"
#include "realtime/party/PartyInvitations.h"
#include "realtime/social/ClanBoards.h"
#include "realtime/social/ClanEntry.h"
#include "realtime/social/ClanMembers.h"
#include "realtime/social/ClanPartyInvites.h"
#include "realtime/social/ClanSettings.h"
#include "realtime/social/DirectChats.h"
#include "realtime/social/FriendSuggestions.h"

// The game's one client of the realtime server. Each concern is a class of its own, which gets what it builds
// on; here callers find them all: `ServiceLocator::Find<NakamaManager>()->SendVote(seat, VoteType::Favor)`.
class NakamaManager : public IService,
                      public NakamaConnection,
                      public UserRecords,
                      public NotificationSender,
                      public Friends,
                      public StoredNotifications,
                      public FriendSuggestions,
                      public ChatChannels,
                      public DirectChats,
                      public OwnClan,
                      public ClanDonations,
                      public ClanPartyInvites,
                      public Parties,
                      public MatchChannel,
                      public Matchmaking,
                      public PartyInvitations,
                      public RewardClaims,
                      public AccountStorage,
                      public ClanDirectory,
                      public ClanMembers,
                      public ClanSettings,
                      public ClanEntry,
                      public ClanBoards,
                      public LiveNotifications,
                      public NotificationReplay {
 public:
  NakamaManager();
  ~NakamaManager() override;

 private:
  NakamaConnection& Connection() { return *this; }
};
