#pragma once

#include <QPointer>

#include "frame/AloudPopup.h"
#include "match/Panel_LudoGame.h"

// The settings: on the home screen with language, terms and account, in a match with the way out of it.
class Popup_Setting : public AloudPopup {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum class SettingType { MainPanel = 0, InGamePanel = 1 };

  VIEW(bool, musicOn){true};
  VIEW(bool, sfxOn){true};
  VIEW(bool, showLanguage){false};
  VIEW(bool, showTerms){false};
  VIEW(bool, showConsent){false};
  VIEW(bool, showAccount){false};
  VIEW(bool, showLeaveMatch){false};
  VIEW(QStringList, languages);
  VIEW(int, language){0};
  VIEW(QString, version);

  void Setup(SettingType settingType, Panel_LudoGame* match);
  Q_INVOKABLE void MusicButton();
  Q_INVOKABLE void SFXButton();
  Q_INVOKABLE void SupportButton();
  Q_INVOKABLE void TOSButton();
  Q_INVOKABLE void ManageConsentButton();
  Q_INVOKABLE void LanguageChange(int option);
  Q_INVOKABLE void ChangeAccountButton() { OpenAccount(false); }
  Q_INVOKABLE void LinkAccountButton() { OpenAccount(true); }
  Q_INVOKABLE void LeaveMatchButton();

 private:
  void LayOutForHome();
  bool inMatch = false;
  void OpenAccount(bool linkMode);

  QPointer<Panel_LudoGame> match;  // the one that it was opened from, while that is there
};
