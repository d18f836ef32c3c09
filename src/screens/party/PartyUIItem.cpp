#include "screens/party/PartyUIItem.h"

#include "platform/GameClock.h"
#include "services/texts/DrawnText.h"

void PartyUIItem::Clear() {
  for (auto* sign :
       {&taken, &leaderMark, &ready, &notReady, &kickButton, &addGroup, &lockedButton, &lockedNotice})
    *sign = false;
  chatText = "";
}

void PartyUIItem::SetBlank(PartyMemberState role) {
  Clear();
  velmoraNumericId.clear();
  addGroup = role == PartyMemberState::Leader;
  lockedButton = role == PartyMemberState::Locked;
}

void PartyUIItem::SetMember(const UserSmallData& player) {
  Clear();
  ShowPlayer(player);
  taken = true;
}

void PartyUIItem::SetReady(bool isReady) {
  ready = isReady;
  notReady = !isReady;
}

void PartyUIItem::ShowChatMsg(const QString& msg) {
  if (!taken || msg.trimmed().isEmpty()) return;
  chatText = DrawnText::AsWritten(msg);
  Clock().Delay(this, noticeTime, [this] { chatText = ""; });
}

void PartyUIItem::ShowLockedNotice() {
  if (lockedNotice) return;
  lockedNotice = true;
  Clock().Delay(this, noticeTime, [this] { lockedNotice = false; });
}
