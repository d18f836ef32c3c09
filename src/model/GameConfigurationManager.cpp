#include "model/GameConfigurationManager.h"

#include "model/ClientState.h"
#include "platform/Device.h"
#include "platform/GameClock.h"
#include "platform/Guarded.h"
#include "platform/LocalFiles.h"
#include "platform/Settings.h"

static const char seenFile[] = "SeenDeveloperAnnouncements";

static bool IsProduction(ProductionEnvironment environment) {
  return environment == ProductionEnvironment::DomesticProduction ||
         environment == ProductionEnvironment::ForeignProduction;
}

GameConfigurationManager::GameConfigurationManager(std::shared_ptr<GameConfig> config)
    : gameConfig(std::move(config)),
      ApkVersionCode(gameConfig->clientVersionCode),
      GameplayVersionCode(gameConfig->gameplayVersionCode),
      TechnicalVersion(gameConfig->clientVersion),
      market(gameConfig->market),
      productionEnvironment(gameConfig->productionEnvironment),
      DeviceID(Device::UniqueIdentifier()),
      ServerURL(gameConfig->BackendUrl()),
      RemoteAssetsUrl(gameConfig->remoteAssetsUrl),
      NakamaConnection(IsProduction(productionEnvironment) ? remoteConnection : gameConfig->localNakama),
      BaleLink(gameConfig->baleLink),
      RubikaLink(gameConfig->rubikaLink),
      InstagramLink(gameConfig->instagramLink) {
  const bool foreign = productionEnvironment == ProductionEnvironment::ForeignProduction;
  const bool region = ClientState::isVarezoduNabar;
  SupportMail = foreign || region ? gameConfig->supportMail : gameConfig->editionSupportMail;
  StickerEnabled = ChatpackEnabled = region && !foreign;
  defaultLanguageNumber = foreign ? 1 : region ? 2 : 0;
  for (const ClanProgression& progression : std::as_const(gameConfig->clanProgressions))
    if (!ClanProgressionPath.Contains(progression.level))
      ClanProgressionPath[progression.level] = progression;
}

ArenaItemData GameConfigurationManager::ArenaAt(int players, int index) const {
  return (players == 2 ? ArenaItemsTwoPlayer : ArenaItemsFourPlayer).value(index);
}

void GameConfigurationManager::SetServerTime(qint64 serverTimeUnix) {
  ServerTimeUnix = serverTimeUnix;
  serverTimeReceivedRealtime = Clock().Uptime();
  GlobalLogger::DevLog(
      [this] {
        return QStringLiteral("Server time updated unix=%1 utc=%2")
            .arg(ServerTimeUnix)
            .arg(GetCurrentServerTimeUtc().toString("yyyy-MM-dd'T'HH:mm:ss.zzz'0000Z'"));
      },
      Qt::cyan);
}

QDateTime GameConfigurationManager::GetCurrentServerTimeUtc() const {
  if (!HasServerTime()) return Clock().UtcNow();
  const double passed = Clock().Uptime() - serverTimeReceivedRealtime;
  return QDateTime::fromSecsSinceEpoch(ServerTimeUnix, Qt::UTC).addMSecs(qint64(passed * 1000));
}

int GameConfigurationManager::SelectedLanguage() const {
  return KeyValueStore::Instance().Get(Setting<int>{Settings::SelectedLanguage.key, defaultLanguageNumber});
}

void GameConfigurationManager::SetSelectedLanguage(int index) {
  KeyValueStore::Instance().Set(Settings::SelectedLanguage, index);
  KeyValueStore::Instance().Save();
}

QStringList GameConfigurationManager::SeenDeveloperAnnouncements() {
  const QString stored = LocalFiles::ReadTextData(seenFile);
  if (!stored.isEmpty())
    Guarded("seen announcements", [&] { seenDeveloperAnnouncements = FromJsonText<QStringList>(stored); });
  return seenDeveloperAnnouncements;
}

void GameConfigurationManager::AddSeenDeveloperAnnouncements(const QStringList& ids) {
  seenDeveloperAnnouncements = SeenDeveloperAnnouncements() + ids;  // what an earlier run has seen stays
  LocalFiles::WriteData(ToJsonText(seenDeveloperAnnouncements), seenFile);
}
