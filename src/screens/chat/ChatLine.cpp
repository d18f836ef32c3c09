#include "screens/chat/ChatLine.h"

#include "frame/ClientCoordinator.h"
#include "frame/campaigns/EnvResolverFactory.h"
#include "model/AccountManager.h"
#include "screens/account/Popup_PhoneNumberLink.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

void ChatLine::Setup(StickerPacksManagerType type, SendText send, SendSticker sendSticker) {
  sendText = std::move(send);
  chatButton = Configuration()->ChatState != ChatState::Closed;
  stickerButton = Configuration()->StickerEnabled;
  if (!stickerButton) return;
  const auto choose = [sendSticker = std::move(sendSticker)](int pack, StickerNumber number) {
    Launch("a sticker", sendSticker({pack, number}));
  };
  stickerPacksManager.Setup(choose, type);
}

void ChatLine::Clear() {
  ++readers;
  unsent.clear();
  text = QString();
}

void ChatLine::OnStickerButton() {
  AudioManager::Instance().Play("BUTTON");
  stickerPacksManager.Open();
}

// Who may write

bool ChatLine::MayWrite() {
  const ChatState state = Configuration()->ChatState;
  const bool needsNumber = state == ChatState::OpenToLinkedAccounts && !Account()->HasSubmitedPhoneNumber &&
                           ServiceLocator::Find<EnvResolverFactory>()->IsPhoneNumberRequiredForChat();
  if (needsNumber) AskForNumber();
  return sendText && state != ChatState::Closed && !needsNumber;
}

// Once the notice has been read. Whatever opened meanwhile stays.
void ChatLine::AskForNumber() {
  Coordinator().ShowNotice(Texts()->GetLocalizedString("Screens", "number_for_chat"), false);
  Clock().Cancel(this);
  Clock().Delay(this, 2.6, [] { Coordinator().OpenPopup<Popup_PhoneNumberLink>(true)->Setup(); });
}

// Words

void ChatLine::OnSendMsgEndEdit() {
  AudioManager::Instance().Play("BUTTON");
  if (isSent || !MayWrite()) return;
  isSent = true;
  Send(text);
}

void ChatLine::OnChatButton() {
  AudioManager::Instance().Play("BUTTON");
  if (!MayWrite()) return;
  const QString words = isSent ? QString() : text;
  text = unsent.isEmpty() ? QString() : unsent.takeFirst();
  Send(words);
  emit selected();
}

void ChatLine::Send(const QString& words) {
  if (!words.trimmed().isEmpty()) Launch("a message", Deliver(words, readers));
}

QCoro::Task<> ChatLine::Deliver(QString words, int meant) {
  const QPointer self(this);
  try {
    co_await sendText(words);
    co_return;
  } catch (const std::exception& error) {
    GlobalLogger::LogException("a message", error);
  }
  if (self && meant == readers) TakeBack(words);
}

// Before what was written since.
void ChatLine::TakeBack(const QString& words) {
  const QString since = text;
  const QString both =
      since == words || since.startsWith(words + ' ') ? since : (words + ' ' + since).trimmed();
  if (both.size() > longest) return unsent.append(words);
  text = both;
  isSent = false;
}
