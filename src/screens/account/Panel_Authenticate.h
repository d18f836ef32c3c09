#pragma once

#include <QCoro/QCoroTask>
#include <QPointer>

#include "frame/Panel.h"
#include "frame/TarnwickError.h"
#include "model/Edition.h"
#include "realtime/ConnectCompleteStatus.h"

struct GameConfigurationResponse;

// The first screen of every run: while it shows how far it is, it finds the backend, reads the configuration,
// signs the player in, fetches what the game needs and connects to the realtime server. Leaving it ends the
// walk: an answer that comes later changes nothing.
class Panel_Authenticate : public Panel {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("opened by the coordinator")

 public:
  enum LoadingSteps {  // each stands for the progress at which its stage begins
    Start = 0,
    GameConfigurationRequest = 30,
    Authentication = 50,
    ProfileRequest = 75,
    MatchListRequest = 85,
    ConnectToNakama = 99
  };
  enum Look {
    Home = int(Edition::Home),
    Foreign = int(Edition::Foreign),
    Publisher = int(Edition::Publisher)
  };
  Q_ENUM(Look)

  VIEW(int, loadingSlider){0};
  VIEW(QString, loadingPercentageText);
  VIEW(QString, loadingTipText);
  VIEW(QString, version);
  VIEW(QString, idText);
  VIEW(QUrl, sponsor);  // a picture in place of the background
  VIEW(int, look){Home};

  void SetUp();
  Q_INVOKABLE void OfflineButton();
  void OnEscapeButton() override {}

 private:
  void CheckProductPlacement();
  void Begin();
  QCoro::Task<> CheckData();
  void RequestConfiguration();
  void ApplyUpdateRule(const GameConfigurationResponse& configuration);
  void Authenticate();
  void AcceptTermsAndRegister();
  void RegisterGuest();
  void UserAuthenticateResult(bool success, TarnwickErrorType errorType);
  void RequestProfile();
  void ProfileFailed(int status);
  void RequestMatchList();
  void Connect();
  void EnterOnline();
  void NakamaProcessFail(ConnectCompleteStatus status);
  using Step = void (Panel_Authenticate::*)();
  void ProcessFail(TarnwickErrorType type, Step failed);
  void GoOnIn(double seconds, Step step);
  void LoadingStepsChange(LoadingSteps current, LoadingSteps next);

  // What a step continues with, as long as the walk goes on.
  template <class F>
  auto Then(F step) {
    return [walk = QPointer(walk.get()), step = std::move(step)](auto&&... answer) {
      if (walk) step(answer...);
    };
  }
  bool hasSignedInAnew = false;
  std::unique_ptr<QObject> walk = std::make_unique<QObject>();
};
