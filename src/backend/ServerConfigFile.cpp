#include "backend/ServerConfigFile.h"

#include "backend/RequestHandler.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "platform/Json.h"
#include "platform/Settings.h"

static constexpr double timeout = 10;  // seconds

ServerConfigFile& ServerConfigFile::Instance() {
  static ServerConfigFile file;
  return file;
}

QCoro::Task<bool> ServerConfigFile::GetServerConfigAsync() {
  if (_getServerConfigSuccessful) co_return false;
  const auto configuration = Configuration();
  if (configuration->productionEnvironment == ProductionEnvironment::Stage)
    co_return false;  // it names the players' server
  GlobalLogger::LogWarning("Getting server config ...");
  const bool foreign = configuration->IsForeign();
  const QString address = configuration->gameConfig->serverConfigAddress +
                          (foreign ? "Foreign-Server-Config.txt" : "Domestic-Server-Config.txt");

  const QList<int> accepted{200};
  RequestHandler::GetOptions options;
  options.wholeExchange = timeout;
  const RequestResult answer = co_await RequestHandler::GetRest(address, {}, accepted, options);
  if (answer.Error)
    GlobalLogger::LogError(
        QStringLiteral("HTTP %1: %2").arg(answer.StatusCode).arg(answer.Error->ErrorMessage));
  else
    GlobalLogger::Log("Config fetched from: " + address, Qt::green);
  const QString url = TryParseConfig(answer.Result);
  if (url.isEmpty()) {  // also a login page of a public network
    GlobalLogger::Log("Url serving fail");
    co_return false;
  }
  GlobalLogger::Log("Url served successful");
  _getServerConfigSuccessful = true;
  Configuration()->ServerURL = url;
  KeyValueStore::Instance().Set(Settings::CachedServerUrl, url);
  co_return true;
}

void ServerConfigFile::LoadServerUrlFromCache() {
  if (Configuration()->productionEnvironment == ProductionEnvironment::Stage) return;
  GlobalLogger::Log("Try load server url from cache");
  const QString cached = KeyValueStore::Instance().Get(Settings::CachedServerUrl);
  if (cached.isEmpty()) return ResetServerUrl();
  Configuration()->ServerURL = cached;
  GlobalLogger::Log("Url load from cache");
}

void ServerConfigFile::ResetServerUrl() {
  GlobalLogger::Log("Reset server url");
  const auto configuration = Configuration();
  configuration->ServerURL = configuration->gameConfig->BackendUrl();
}

QString ServerConfigFile::TryParseConfig(const QString& json) {
  QString address;
  Guarded("JSON Parse Error", [&] {
    if (JsonNode::IsJson(json)) address = JsonNode::ParseJsonString(json).Get("base_mw_server_url").ToText();
  });
  return address;
}
