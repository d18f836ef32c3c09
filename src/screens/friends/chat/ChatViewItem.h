#pragma once

#include <QtQml/qqmlregistration.h>

#include <QUrl>

#include "platform/ViewValue.h"

struct ChannelMessage;

// What one of two friends said: words or a sticker.
class ChatViewItem : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the chat")

 public:
  VIEW(QString, messageText);
  VIEW(QUrl, pictureImage);
  VIEW(bool, IsAnimated){false};
  VIEW(bool, mine){false};
  VIEW(bool, isNew){false};  // it pops in

  QString messageId;

  // None for what isn't shown here or can't be read.
  static std::unique_ptr<ChatViewItem> Read(const ChannelMessage& message);
};
