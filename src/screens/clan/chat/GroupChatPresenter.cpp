#include "screens/clan/chat/GroupChatPresenter.h"

#include "frame/ClientCoordinator.h"
#include "frame/KeepAsking.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "realtime/social/ClanBoards.h"
#include "realtime/social/ClanDonations.h"
#include "realtime/social/ClanMembers.h"
#include "screens/home/HomeTabs.h"
#include "services/analytics/BIManager.h"
#include "services/audio/AudioManager.h"

// Sending

template <class Content>
static QCoro::Task<> SendToClan(Content content) {
  const auto clan = ServiceLocator::Find<OwnClan>();
  if (!clan->MayWrite()) throw RealtimeError(0, "the clan ends");
  const QString channel = clan->groupChatChannelId;
  co_await ServiceLocator::Find<ChatChannels>()->SendChatMessage(channel, content);
}

static QCoro::Task<> SendChatMessageString(const QString& text) {
  Analytics()->GameAnalyticsDesign("Group", "GroupChatMessage", "Text", "",
                                   QString::number(Account()->userModel->level));
  return SendToClan(text);
}

// Setting up

void GroupChatPresenter::Setup() {
  SetInSight(true);
  const QString current = ServiceLocator::Find<OwnClan>()->GroupId();
  if (clanId != current) {
    ClearData();
    line.Clear();
  }
  clanId = current;
  if (!isLoaded) return BeginChat();
  Launch("what was seen of the clan's chat", SeeNewest());
  donations.OnShown();
}

void GroupChatPresenter::BeginChat() {
  if (loading) return;
  listener = std::make_unique<QObject>();
  Events()->ReceivedChatMessage.Add(listener.get(), [this](const ChannelMessage& message) {
    if (message.GroupId != clanId) return;
    isLoaded ? ReceivedMessage(message) : waiting.append(message);
  });
  Events()->DeleteGroupMessage.Add(listener.get(), [this](const QString& id) { history.RemoveItem(id); });
  line.Setup(StickerPacksManagerType::GroupChat, SendChatMessageString, SendToClan<StickerChatDataType>);
  const Load load = loads.Begin();
  KeepAsking("the clan's chat", load, [this, load] { return LoadChat(load); });
}

static void MarkSeen(const LastMessage& newest) {
  ClanBoards::SetLastSeenGroupChatChannelMessageId(newest.MessageId, newest.CreateTime);
  UnmarkClanTab();
}

// All is asked for at once. The answers know what came before.
QCoro::Task<bool> GroupChatPresenter::LoadChat(Load load) {
  if (!inSight) co_return true;  // the next showing begins anew
  waiting.clear();
  const auto chats = ServiceLocator::Find<ChatChannels>();
  const QString channel = ServiceLocator::Find<OwnClan>()->groupChatChannelId;
  auto asksMembers =
      ServiceLocator::Find<ClanMembers>()->GetGroupMembersList(clanId, GroupMemberStatus::None);
  auto asksPins = chats->FetchPinedMessages();
  auto asksDonations = ServiceLocator::Find<ClanDonations>()->GetDonationRecords();  // each clan has its own
  auto asksMessages = chats->ListChatChannelMessages(channel, GroupChatHistory::pageSize, false);
  const QList<GroupUser> members = co_await asksMembers;
  const std::optional<QList<PinedMessageStruct>> pined = co_await asksPins;
  co_await asksDonations;
  const std::optional<ChannelMessageList> newest = co_await asksMessages;
  if (!load || !newest) co_return false;

  persons.Learn(members);
  pins.Setup(pined.value_or(QList<PinedMessageStruct>()));
  if (!pined) pins.Fetch();
  history.InitItems(channel, *newest);
  if (waiting.isEmpty() && !newest->Messages.isEmpty()) MarkSeen(LastMessage(*newest));
  isLoaded = true;
  for (const ChannelMessage& message : std::exchange(waiting, {})) ReceivedMessage(message);
  if (inSight) donations.OnShown();
  co_return true;
}

void GroupChatPresenter::ClearData() {
  loads.Begin();  // what is on its way is for nobody
  listener.reset();
  isLoaded = false;
  waiting.clear();
  persons.Clear();
  history.ClearData();
  pins.ClearPinContent();
  groupChatMessageTooltip.CloseToolTip();
}

void GroupChatPresenter::OnHidden() {
  SetInSight(false);
  groupChatMessageTooltip.CloseToolTip();
  donations.OnHidden();
}

void GroupChatPresenter::SetInSight(bool isInSight) {
  if (std::exchange(inSight, isInSight) != isInSight && ServiceLocator::Exists<ClanDonations>())
    ServiceLocator::Find<ClanDonations>()->isClanChatOpen = isInSight;
}

QCoro::Task<> GroupChatPresenter::SeeNewest() {
  static int questions = 0;
  const int question = ++questions;
  const LastMessage newest = co_await ServiceLocator::Find<ClanBoards>()->NewestGroupChatMessage();
  const bool isLatest = question == questions;  // an older answer may come last
  if (isLatest && !newest.MessageId.isEmpty()) MarkSeen(newest);
}

void GroupChatPresenter::OnMessageItemClick(GroupChatMessageItemPresenter* item) {
  AudioManager::Instance().Play("BUTTON");
  GlobalLogger::Log("ChatPresenter OnMessageItemClick " + item->velmoraNumericId);
  groupChatMessageTooltip.Setup(item->velmoraNumericId, item->nameText);
}

// Live messages

void GroupChatPresenter::ReceivedMessage(const ChannelMessage& message) {
  GlobalLogger::Log(
      [&] { return QStringLiteral("ReceivedMsg : %1, code %2").arg(message.MessageId).arg(message.Code); });
  const bool isOwn = message.Username == Account()->userModel->RealtimeName();
  if (isOwn && message.Code == 0) {
    pins.pinnedTab = false;  // where he wouldn't see his words
    emit playerWrote();
  }
  if (message.Code == 1) return Change(message);
  if (message.Code == 2) return Remove(message.MessageId);
  if (message.Code == 6 && isOwn) {  // the clan has put him out
    ServiceLocator::Find<OwnClan>()->ResetGroup();
    ServiceLocator::Find<ClanDonations>()->ResetDonationRecords();
    ShowClanTab();
  }
  Add(message);
}

void GroupChatPresenter::Add(const ChannelMessage& message) {
  const auto item = GroupChatMessageItemData::Read(message);
  if (!item && message.Code > 9)
    GlobalLogger::LogWarning("NOT Handled Code ReceivedMsg : " + QString::number(message.Code));
  if (!item) return;
  if (item->groupChatMessageType == GroupChatMessageTypeEnum::GroupDonationRequest)
    pins.PinedMessage({"GroupDonationRequestData", message.ChannelId, message.SenderId, message.MessageId,
                       item->groupDonationRequestData});
  history.AddItem(*item);
  if (message.Code != 0 || item->groupChatMessageType == GroupChatMessageTypeEnum::GroupLevelUp)
    Launch("the clan as it is by now", FollowClan());
}

void GroupChatPresenter::Change(const ChannelMessage& message) {
  const auto item = GroupChatMessageItemData::ReadChange(message);
  if (!item) return;
  history.Refresh(*item);
  if (item->groupChatMessageType != GroupChatMessageTypeEnum::GroupDonationRequest) return;
  pins.Refresh(*item);
  Events()->CallUpdateCanDonateCountText();
}

void GroupChatPresenter::Remove(const QString& messageId) {
  history.RemoveItem(messageId);
  pins.RemovePinedItem(messageId);
  Events()->CallUpdateCanDonateCountText();
}

// Somebody came, went or rose, or the clan itself did: its level, names and roles follow, and with the
// player's own role what he may do.
QCoro::Task<> GroupChatPresenter::FollowClan() {
  const QPointer self(this);
  const QString clan = clanId;
  const auto own = ServiceLocator::Find<OwnClan>();
  const auto clanMembers = ServiceLocator::Find<ClanMembers>();
  const bool isMember = co_await own->HasGroup();
  if (!isMember) co_return;
  const QList<GroupUser> members = co_await clanMembers->GetGroupMembersList(clan, GroupMemberStatus::None);
  if (!self || !isLoaded || clanId != clan) co_return;
  persons.Learn(members);
  history.UpdatePersons();
}
