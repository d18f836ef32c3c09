#pragma once

#include "platform/ServiceLocator.h"
#include "realtime/AccountStorage.h"
#include "realtime/RewardClaims.h"
#include "realtime/notifications/NotificationSender.h"
#include "realtime/party/PartyInvitations.h"
#include "realtime/social/ChatChannels.h"

// The game's one client of the realtime server. Each concern is a class of its own, which gets what it builds
// on; here callers find them all: `ServiceLocator::Find<NakamaManager>()->SendVote(seat, VoteType::Favor)`.
class NakamaManager : public IService,
                      public NakamaConnection,
                      public UserRecords,
                      public StoredNotifications,
                      public NotificationSender,
                      public MatchChannel,
                      public Parties,
                      public Matchmaking,
                      public PartyInvitations,
                      public RewardClaims,
                      public AccountStorage,
                      public ChatChannels {
 public:
  NakamaManager()
      : UserRecords(Connection()),
        StoredNotifications(Connection()),
        NotificationSender(Connection()),
        MatchChannel(Connection()),
        Parties(Connection(), *this),
        Matchmaking(Connection(), *this, *this),
        PartyInvitations(Connection(), *this, *this, *this),
        RewardClaims(Connection()),
        AccountStorage(Connection()),
        ChatChannels(Connection()) {}

 private:
  NakamaConnection& Connection() { return *this; }
};
