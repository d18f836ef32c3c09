#pragma once

#include <QCoro/QCoroTask>
#include <QUrl>

#include "frame/ClickPopup.h"
#include "model/DeveloperAnnouncement.h"

// Shows the operators' announcements one after the other, and remembers which ones were seen.
class Popup_DeveloperAnnouncement : public ClickPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  VIEW(QString, title);
  VIEW(QString, description);
  VIEW(QString, buttonText);
  VIEW(bool, hasClose){false};
  VIEW(bool, isPortrait){false};
  VIEW(bool, isAnswered){false};  // its button acts once, and may wait for the server

  VIEW(bool, hasMedia){false};
  VIEW(QUrl, image);  // none until it has come
  VIEW(QUrl, video);

  void Setup(const QList<AnnouncementScope>& scopes, std::optional<AnnouncementMode> modeFilter);
  void SetupSpecial(const QString& announcementId);

  Q_INVOKABLE void ActionButton();
  Q_INVOKABLE void CloseButton();
  void OnEscapeButton() override {}

 private:
  void ShowAnnouncement();
  void ShowMedia();
  QCoro::Task<> RedeemGiftCode();
  static void Settle(const DeveloperAnnouncement& answered);
  static void MarkSeen(const DeveloperAnnouncement& seen);
  bool BringsGift() const;
  void Report(const QString& event, const QString& scope = {}) const;

  QList<DeveloperAnnouncement> Announcements;
  DeveloperAnnouncement current;
  std::unique_ptr<QObject> mediaOwner;  // the current one's: an earlier one's file comes too late
};
