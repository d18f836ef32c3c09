#pragma once

#include "frame/Panel.h"
#include "screens/arena/ArenaSection.h"

class Wallet;

// The home screen: the player's header, the ways into a game, and the tabs of the other pages.
class Panel_Main : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")
  Q_PROPERTY(ArenaSection* arenas READ Arenas CONSTANT)

 public:
  enum Tab { ClanTab = 0, FriendsTab = 1, HomeTab = 2, InventoryTab = 3, ShopTab = 4 };
  Q_ENUM(Tab)

  VIEW(QString, profileName);
  VIEW(QString, coinAmountText);
  VIEW(QString, gemAmountText);
  VIEW(int, level){0};
  VIEW(QUrl, avatarImage);
  VIEW(QUrl, frameImage);
  VIEW(QUrl, bannerImage);
  VIEW(int, currentTab){HomeTab};
  VIEW(bool, ludoPassButtonSoon){false};

  void Setup();
  void SetupOffline();
  void UpdateProfileName(const QString& newName);
  void onUpdateWallet(const Wallet& wallet);

  Q_INVOKABLE void SwitchTabs(int index);
  Q_INVOKABLE void OnClickSettingButton();
  Q_INVOKABLE void OnNotificationButtonClick() { ShowOnlineOnly(); }
  Q_INVOKABLE void OnProfileButtonClick() { ShowOnlineOnly(); }
  Q_INVOKABLE void OnLudoPassButtonClick();
  Q_INVOKABLE void OnLeaderboardButtonClick() { ShowOnlineOnly(); }
  Q_INVOKABLE void OnOnlineButtonClick(int players);
  Q_INVOKABLE void OnOfflineButtonClick();
  void OnEscapeButton() override;

 private:
  ArenaSection* Arenas() { return &arenas; }
  void FakeOfflineData();
  void ShowCosmetics();
  void ShowOnlineOnly();

  ArenaSection arenas;
};
