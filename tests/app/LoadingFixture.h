#pragma once

#include "app/GameFlows.h"
#include "frame/ClientCoordinator.h"
#include "localserver/LocalServer.h"
#include "model/AccountManager.h"
#include "platform/SafeFile.h"
#include "screens/account/Popup_TOS.h"
#include "screens/home/Panel_Main.h"
#include "tests/PassTime.h"
#include "tests/platform/DataFolderFixture.h"

// The way from the first screen to the home screen, against a backend of the test's own.
struct LoadingFixture : DataFolderFixture {
  LocalServer server;
  ClientCoordinator& coordinator = ClientCoordinator::Instance();

  LoadingFixture() : LoadingFixture(0) {}
  // `port`: of a server elsewhere on this machine, in place of the own one.
  explicit LoadingFixture(int port) {
    if (port == 0) port = server.Port();
    const JsonObject realtime{{"scheme", "http"},
                              {"host", "127.0.0.1"},
                              {"port", port},
                              {"serverKey", "defaultkey"},
                              {"connectionDurationLimit", 30000}};
    const JsonObject build{{"stageURL", QStringLiteral("http://127.0.0.1:%1/").arg(port)},
                           {"localNakama", realtime},
                           {"regionWords", JsonArray{"utc", "etc"}}};
    SafeFile::Write(PathOf("build"), build.ToJsonString().toUtf8());
    qputenv("LUDO_BUILD", PathOf("build").toUtf8());
    qputenv("TZ", "UTC");
  }
  ~LoadingFixture() override {
    coordinator.CloseAllPopup();
    coordinator.CloseAllPanels();
    Pass(0.1);
  }

  void Start() { coordinator.Start(std::make_unique<GameFlows>()); }
  template <class T>
  T* Shown() {
    T* popup = nullptr;
    auto* popups = coordinator.property("popups").value<RowsModel*>();
    if (popups->rowCount())
      popup = qobject_cast<T*>(popups->data(popups->index(popups->rowCount() - 1), 0).value<QObject*>());
    return popup;
  }
  bool AtHome() { return coordinator.PanelAtDepth<Panel_Main>(1); }
  bool Accept() {
    if (!Until([&] { return Shown<Popup_TOS>(); })) return false;
    Shown<Popup_TOS>()->Ok();
    return true;
  }
  // Signs a player up, and forgets what the server saw.
  void HaveAccount() {
    Start();
    ASSERT_TRUE(Accept());
    ASSERT_TRUE(Until([&] { return AtHome(); }));
    // Nothing opens by itself any more.
    Account()->SetHasSeenEnterName(true);
    coordinator.ShownPopups += {"Popup_RollingOffer", "Popup_SpecialOffer"};
    coordinator.CloseAllPopup();
    server.seen.clear();
  }
};
