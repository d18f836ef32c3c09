#pragma once

#include <QCoro/QCoroTask>
#include <QQmlEngine>

#include "platform/IVoice.h"
#include "platform/ViewValue.h"

// What testers try and read in test builds. It lies over the game, out of sight until it is asked for.
class DevTool : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON

 public:
  VIEW(bool, isAvailable){false};
  VIEW(bool, showDevTool){false};
  VIEW(bool, showInfoLabel){false};
  VIEW(int, infoTextSize){20};
  VIEW(QString, infoText);
  VIEW(bool, isAbroad){false};         // whatever the device's time zone says
  VIEW(bool, grantsPurchases){false};  // the stand-in store refuses them otherwise

  static DevTool& Instance();
  static DevTool* create(QQmlEngine*, QJSEngine*);
  static const QList<VoiceSettingDebug>& VoiceSettingDebugList();

  Q_INVOKABLE void VoiceIndexButton(const QString& index);
  Q_INVOKABLE void IpButton(const QString& host);
  Q_INVOKABLE void ShowInfoButton(const QString& textSize);
  Q_INVOKABLE void RegionButton();
  Q_INVOKABLE void PurchasesButton();

  int currentVoiceSettingIndex = -1;

 private:
  DevTool() = default;
  QCoro::Task<> AddPublicAddress();
};
