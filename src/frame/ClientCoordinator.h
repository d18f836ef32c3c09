#pragma once

#include <QCoro/QCoroTask>
#include <QQmlEngine>
#include <QUrl>
#include <memory>

#include "frame/AppFlows.h"
#include "frame/Panel.h"
#include "frame/Popup.h"
#include "frame/ToastMsg.h"
#include "model/FriendStatus.h"
#include "model/MatchNames.h"
#include "model/TarnwickErrorType.h"
#include "platform/GameClock.h"
#include "platform/Rows.h"

// The app's shell: opens and closes screens, answers the back key, shows toasts, and resets the services.
class ClientCoordinator : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
  Q_PROPERTY(RowsModel* panels READ panelsModel CONSTANT)
  Q_PROPERTY(RowsModel* popups READ popupsModel CONSTANT)
  Q_PROPERTY(RowsModel* toasts READ toastsModel CONSTANT)

 public:
  static ClientCoordinator& Instance();
  static ClientCoordinator* create(QQmlEngine*, QJSEngine*);  // how QML finds the instance

  // Starts the app: services, first screen, the ticks that run as long as it lives.
  void Start(std::unique_ptr<AppFlows> flows);
  AppFlows& Flows() { return *flows; }

  // The caller sets the screen up.
  template <class T>
  T* OpenPanel(bool keepLastPanel) {
    if (!keepLastPanel) ReleaseTopPanel();
    auto* panel = new T;
    panelStack.Append(panel);
    if (panel->IsMatch()) toastList.Clear();  // what was told before doesn't cover the table
    return panel;
  }
  template <class T>
  T* OpenPopup(bool keepLastPopup) {
    if (!keepLastPopup && popupList.size() > 0) ReleasePopup(LastPopup());
    auto* popup = new T;
    AddPopup(popup);
    return popup;
  }
  template <class T>
  bool PanelIsUp() const {
    return PanelAtDepth<T>(1);
  }
  template <class T>
  bool PopupIsUp() const {
    return qobject_cast<T*>(LastPopup());
  }
  // Depth 1 asks for the top panel, depth 2 for the top one or the one beneath it.
  template <class T>
  T* PanelAtDepth(int depth) const {
    for (int i = 1; i <= depth && i <= panelStack.size() && depth <= 2; ++i)
      if (T* panel = qobject_cast<T*>(panelStack.at(panelStack.size() - i))) return panel;
    return nullptr;
  }

  bool Holds(const Popup* popup) const { return popupList.Contains(popup); }
  Popup* LastPopup() const { return popupList.size() > 0 ? popupList.at(popupList.size() - 1) : nullptr; }
  Screen* ScreenWithoutRealtime() const;  // the last open one that needs no realtime server
  bool ShowsToasts() const { return toastList.size() > 0; }
  bool IsInMatch() const {
    const Panel* top = PanelAtDepth<Panel>(1);
    return top && top->IsMatch();
  }
  void Close(Panel* panel);
  void Back(Popup* popup);
  Q_INVOKABLE void BackKey();
  void CloseAllPopup();
  void ShowOneByOne();  // of the popups that are open now, each once those above it have closed
  void CloseAllPanels();

  // What the player is told: above the open popups, or in place of the last one.
  void ShowError(TarnwickErrorType type, bool keepLastPopup = true, std::function<void()> onComplete = {});
  void ShowNotice(const QString& text, bool keepLastPopup = true);  // goes by itself
  // It goes by itself when `seconds` are given, else with its close button.
  void ShowMessage(const QString& title, const QString& text, bool keepLastPopup = true, double seconds = 0);
  void CreateToastMsg(const QString& message, const QUrl& avatar = {}, const QUrl& frame = {});
  void OnPlayerIDSurrendered(PlayerGameID seat, int avatar) { TellOfPlayer(seat, avatar, "geve_up_game"); }
  void OnPlayerIDDisconnected(PlayerGameID seat, int avatar) {
    TellOfPlayer(seat, avatar, "player_cut_from_game");
  }
  void OnPlayerIDRejoined(PlayerGameID seat, int avatar) { TellOfPlayer(seat, avatar, "returned_to_game"); }
  void CreateAcceptToastMsg(const QString& message, const QUrl& avatar, const QUrl& frame, double lifetime,
                            std::function<void()> onAccept);

  void ResetServicesAndReloadGame();
  void ReloadGame();
  void OpenHome();     // as the client state has it, in place of the top panel
  void TryOnline();    // begins anew a moment later
  void PlayOffline();  // home, and the offline game's options
  QCoro::Task<bool> UpdateProfileData(std::function<void()> success = {});  // whether it came
  void UpdateSelfStatus(FriendStatus status);
  void RestoreSelfStatus() {  // after the player was away
    isAway = false;
    UpdateSelfStatus(selfStatus);
  }

  QStringList ShownPopups;  // those that the home screen has shown by itself since the last full reset

  Q_INVOKABLE QUrl TemplateOf(const QObject* screen) const;

 private:
  ClientCoordinator() = default;
  RowsModel* panelsModel() { return &panelStack; }
  RowsModel* popupsModel() { return &popupList; }
  RowsModel* toastsModel() { return &toastList; }

  void AddPopup(Popup* popup);
  void ReleasePopup(Popup* popup);
  void ReleasePanel(Panel* panel);
  void ReleaseTopPanel();
  void TellOfPlayer(PlayerGameID seat, int avatar, const char* what);
  void ShowToast(ToastMsg* toast, double lifetime);

  Rows<Panel> panelStack;
  Rows<Popup> popupList;
  Rows<ToastMsg> toastList;
  GameClock::Id choice = 0;  // where the last choice between online and offline play leads in a moment
  FriendStatus selfStatus = FriendStatus::Menu;
  bool isAway = false;
  std::unique_ptr<AppFlows> flows = std::make_unique<AppFlows>();
};

inline ClientCoordinator& Coordinator() {
  return ClientCoordinator::Instance();
}
