#pragma once

#include <QCoro/QCoroTask>

#include "frame/Load.h"
#include "frame/look/PlayerView.h"
#include "realtime/party/PartyInvite.h"
#include "screens/clan/chat/GroupChatMessageItemData.h"
#include "screens/clan/chat/GroupChatPersons.h"
#include "screens/clan/donations/DonationRequestItem.h"

// One row of the clan's chat. What a kind doesn't need stays as it is.
class GroupChatMessageItemPresenter : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the clan's chat")

 public:
  // The kinds that look their own way; all others are a line.
  enum Look {
    Words = int(GroupChatMessageTypeEnum::String),
    Sticker = int(GroupChatMessageTypeEnum::StickerChatDataType),
    PartyInvite = int(GroupChatMessageTypeEnum::GroupPartyInvite),
    JoinRequest = int(GroupChatMessageTypeEnum::GroupJoinRequest),
    LevelUp = int(GroupChatMessageTypeEnum::GroupLevelUp),
    Donation = int(GroupChatMessageTypeEnum::GroupDonationRequest),
  };
  Q_ENUM(Look)
  enum Party {
    PartyOpen = int(PartyState::OpenTojoin),
    PartyFull = int(PartyState::Full),
    PartyPlays = int(PartyState::MatchStarted),
  };
  Q_ENUM(Party)

  VIEW(int, kind){int(GroupChatMessageTypeEnum::UnsupportedMessage)};
  VIEW(bool, mine){false};
  VIEW(bool, isNew){false};  // came while the chat was open, and has not been seen yet
  VIEW(QString, roleText);
  VIEW(QString, messageText);
  VIEW(QUrl, stickerSprite);
  VIEW(bool, IsAnimated){false};
  VIEW(bool, isGreen){false};  // good news
  VIEW(int, partyState){PartyOpen};
  VIEW(bool, adminsView){false};
  VIEW(bool, answering){false};  // its buttons rest meanwhile
  VIEW(QUrl, groupAvatar);
  VIEW(QString, levelText);
  VIEW(QString, tipText);
  VIEW(DonationRequestItem*, donation){nullptr};

  GroupChatMessageItemData groupChatMessageItemData;
  GroupChatPersonInfo personInfo;

  // Again when the message was written anew, or when more is known of the person.
  void SetItemData(const GroupChatMessageItemData& itemData, const GroupChatPersonInfo& person);

  Q_INVOKABLE void OnAcceptPartyInvite();
  Q_INVOKABLE void AcceptJoinRequest();
  Q_INVOKABLE void RejectJoinRequest();
  Q_INVOKABLE void GroupProgressionButton();

 private:
  void ShowPartyInvite(const GroupPartyInviteData& invitation);
  void ShowLevelUp(const QString& level);
  void ShowAlert(const char* text, bool isGood);
  QCoro::Task<> JoinParty(PartyInviteData invitation);
  QCoro::Task<> Accept();
  QCoro::Task<> Reject();

  Loads answers{answering};
  std::optional<Load> barred;  // the way into the party, until the message is written anew
};
