#pragma once

#include "frame/ClickPopup.h"
#include "frame/look/PlayerView.h"
#include "platform/Rows.h"
#include "screens/clan/donations/ItemGenerator.h"

struct CashoutResult;

class DonatorsItemPresenter : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a popup")

 public:
  VIEW(int, amount){0};
  VIEW(int, number){0};  // his place

  Q_INVOKABLE void OnClick();
};

// Shows who of the clan has helped: one after another their re-rolls fly into the player's own.
class Popup_DonationRequestResult : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, popupNameText);
  VIEW(QString, infoMsgText);
  VIEW(QString, donatorsSectionNameText);
  VIEW(QString, RerollsCountText);
  VIEW_ROWS(DonatorsItemPresenter, currentList);  // who gave most comes first
  VIEW_OBJECT(ItemGenerator, itemGenerator);

  // What came while the player was away is in his wallet by now.
  void Setup(const CashoutResult& result, bool isInWallet = false);
  void OnEscapeButton() override { Close(); }

 private:
  void ShowRerolls(int landed);

  qint64 held = 0;  // before they fly: the wallet may learn of them meanwhile
};
