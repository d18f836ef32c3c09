#pragma once

#include "frame/look/PlayerView.h"
#include "model/SupportPlans.h"

// A supporter's card: who he is, what he tells everybody, and where else he is found.
class ZedeItemPresenter : public PlayerView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of a screen")

 public:
  VIEW(QString, titleMessageText);
  VIEW(QString, rtlMessageText);
  VIEW(QString, zedeDateText);
  VIEW(QString, reasonText);
  VIEW(QString, instagram);  // the addresses of his pages; empty: there is none
  VIEW(QString, telegram);
  VIEW(QString, url);
  VIEW(bool, isSelfItem){false};
  VIEW(bool, isBestZede){false};
  VIEW(bool, isItemButtonActive){false};  // the whole card opens the board

  void Setup(const SupporterInfoData& supporter, bool opensBoard);
  void SetupDravelin();  // stands where nobody supports the game yet
  void SetupQuenda();    // the same in the game's other edition
  void SetBackground(bool isSelf, bool isBest);
  void PrepareSocialLink(const SocialLink& link);
  static QString CalculateApprovedDate(const QDateTime& createdDate);

  Q_INVOKABLE void AvatarButton();
  Q_INVOKABLE void ItemButton();
  Q_INVOKABLE void LinkButton(const QString& address);

 private:
  void ShowExample(const char* title, const SocialLink& link);
};
