/*
 * Ties a phrase to its pack: `SetupBtn` stores the pack index and the phrase's number beside the
 * text, and a tap hands both to the stored action.
 */
#pragma once

#include <QtQml/qqmlregistration.h>

#include "platform/ViewValue.h"
#include "services/assets/CosmeticAssets.h"

// The button of one phrase.
class ChatItemBtn : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("made by what shows a pack")

 public:
  using Action = std::function<void(int chatPackIndex, ChatNumber chatNumber)>;

  VIEW(QString, text);

  void SetupBtn(int packIndex, const ChatAsset& chatAsset, Action clickChatAction) {
    chatTypeIndex = packIndex;
    chatNumber = chatAsset.chatNumber;
    text = chatAsset.Text();
    cachedChatAction = std::move(clickChatAction);
  }
  Q_INVOKABLE void OnClick() const {
    // Until `SetupBtn` has given it an action, a tap does nothing.
    if (cachedChatAction) cachedChatAction(chatTypeIndex, chatNumber);
  }

 private:
  int chatTypeIndex = 0;
  ChatNumber chatNumber = ChatNumber::None;
  Action cachedChatAction;
};
