#pragma once

#include "backend/session/AuthenticationManager.h"
#include "backend/session/AuthorizationManager.h"
#include "backend/session/OwnProfile.h"
#include "backend/session/Spending.h"
#include "localserver/LocalServer.h"
#include "model/AccountManager.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/AnalyticsFile.h"
#include "services/analytics/BIManager.h"
#include "services/texts/UtilityService.h"
#include "tests/PassTime.h"
#include "tests/platform/DataFolderFixture.h"

// A session with a backend of the test's own.
class BackendFixture : public DataFolderFixture {
 protected:
  BackendFixture() {
    build->stageURL = server.Address();
    build->developerMode = false;
    StartServices();
  }
  ~BackendFixture() override { ServiceLocator::Clear(); }

  // As after a new start: what is stored is all that is known.
  void StartServices() {
    ServiceLocator::Clear();
    ServiceLocator::Init();
    Restart();
    const auto add = [](auto service) { ServiceLocator::Register(std::move(service)); };
    add(std::make_shared<AccountManager>());
    add(std::make_shared<BIManager>(build->market, build->developerMode, analytics));
    add(std::make_shared<UtilityService>(QStringList()));
    add(std::make_shared<GameConfigurationManager>(build));
    add(std::make_shared<EventBroker>());
    add(std::make_shared<AuthenticationManager>());
    add(std::make_shared<AuthorizationManager>());
    add(std::make_shared<OwnProfile>());
    add(std::make_shared<Spending>());
  }

  template <class T>
  static std::shared_ptr<T> Find() {
    return ServiceLocator::Find<T>();
  }

  // What came of a request: its status, or 200 and the answer.
  template <class R>
  struct Outcome {
    int calls = 0;
    int status = 0;
    std::shared_ptr<typename R::Response> answer;
  };
  template <class R, class... Args>
  static std::shared_ptr<Outcome<R>> Ask(Args&&... args) {
    const auto outcome = std::make_shared<Outcome<R>>();
    Send(
        std::make_shared<R>(std::forward<Args>(args)...),
        [outcome](typename R::Response& answer) {
          ++outcome->calls;
          outcome->status = 200;
          outcome->answer = std::make_shared<typename R::Response>(answer);
        },
        [outcome](int status) {
          ++outcome->calls;
          outcome->status = status;
        });
    return outcome;
  }
  template <class R, class... Args>
  static std::shared_ptr<Outcome<R>> Await(Args&&... args) {
    const auto outcome = Ask<R>(std::forward<Args>(args)...);
    Until([&] { return outcome->calls > 0; });
    return outcome;
  }

  // The done callback of the sign-in: how often it came, and with what.
  struct SignedIn {
    int calls = 0;
    bool success = false;
    TarnwickErrorType error = TarnwickErrorType::Null;

    AuthenticationManager::Done Note() {
      return [this](bool succeeded, TarnwickErrorType type) {
        ++calls;
        success = succeeded;
        error = type;
      };
    }
  };
  bool RegisterGuest() {
    SignedIn result;
    Find<AuthenticationManager>()->RegisterNewGuestUser(result.Note());
    return Until([&] { return result.calls > 0; }) && result.success;
  }

  LocalServer server;
  const std::shared_ptr<GameConfig> build = std::make_shared<GameConfig>(GameConfig::Load());
  const std::shared_ptr<AnalyticsFile> analytics = std::make_shared<AnalyticsFile>();
};
