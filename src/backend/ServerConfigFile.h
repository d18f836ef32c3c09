#pragma once

#include <QCoro/QCoroTask>
#include <QString>

// The small file from which the client learns where the backend is. It is taken once in a run; without it the
// address of the last time serves, or that of the build.
class ServerConfigFile {
 public:
  static ServerConfigFile& Instance();

  // True when an address arrived now.
  QCoro::Task<bool> GetServerConfigAsync();
  void LoadServerUrlFromCache();
  void ResetServerUrl();

  static QString TryParseConfig(const QString& json);  // empty when it names no address

 private:
  bool _getServerConfigSuccessful = false;
};
