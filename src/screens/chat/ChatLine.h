#pragma once

#include <QCoro/QCoroTask>

#include "match/reactions/StickerPacksManager.h"
#include "screens/chat/ChatTypes.h"

// What a chat is written with: a line, its button, and stickers. Nothing is shown before the server sends it
// back. A text goes out once for each editing, by Return or by the button; the button also empties the line.
class ChatLine : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a chat")
  Q_PROPERTY(int longest MEMBER longest CONSTANT)

 public:
  // Both fail when the server didn't take it; a text then comes back into the line.
  using SendText = std::function<QCoro::Task<>(QString text)>;
  using SendSticker = std::function<QCoro::Task<>(StickerChatDataType sticker)>;

  VIEW(QString, text);
  VIEW(bool, chatButton){true};  // words may be written at all
  VIEW(bool, stickerButton){false};
  VIEW_OBJECT(StickerPacksManager, stickerPacksManager);

  void Setup(StickerPacksManagerType type, SendText sendText, SendSticker sendSticker);
  void Clear();  // what was written was meant for others

  Q_INVOKABLE void OnSendMsgEndEdit();  // by Return: leaving the line sends nothing
  Q_INVOKABLE void OnChatButton();
  Q_INVOKABLE void OnStickerButton();

 signals:
  void selected();  // the line takes the focus

 private:
  bool MayWrite();
  void AskForNumber();
  void Send(const QString& words);
  QCoro::Task<> Deliver(QString words, int meant);
  void TakeBack(const QString& words);

  // More would make a message of over 4,096 bytes, for which the server closes the connection.
  static constexpr int longest = 400;
  SendText sendText;
  bool isSent = false;  // what stands in the line
  QStringList unsent;   // words that failed, and that the line has no room for yet
  int readers = 0;      // counts those whom the line was for
  const QPropertyNotifier editing = text.addNotifier([this] { isSent = false; });
};
