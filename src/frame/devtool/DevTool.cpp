#include "frame/devtool/DevTool.h"

#include <QNetworkInterface>

#include "frame/ClientCoordinator.h"
#include "frame/devtool/PublicAddress.h"
#include "model/GameConfigurationManager.h"
#include "platform/Assets.h"
#include "platform/DataFolder.h"
#include "platform/Guarded.h"
#include "platform/IStore.h"
#include "services/analytics/BIManager.h"

DevTool& DevTool::Instance() {
  static DevTool tool;
  return tool;
}

DevTool* DevTool::create(QQmlEngine*, QJSEngine*) {
  QJSEngine::setObjectOwnership(&Instance(), QJSEngine::CppOwnership);
  return &Instance();
}

const QList<VoiceSettingDebug>& DevTool::VoiceSettingDebugList() {
  static const QList<VoiceSettingDebug> presets{
      {.samplingRate = 48000, .frameDuration = 2500},
      {.samplingRate = 48000, .amplificationFactor = 3},
      {.samplingRate = 48000,
       .frameDuration = 2500,
       .bitrate = 15000,
       .amplificationFactor = 3,
       .agcCompressionGain = 5,
       .agcTargetLevel = 1,
       .noiseSuppression = false},
      {.samplingRate = 8000, .frameDuration = 2500, .bitrate = 10000},
      {.samplingRate = 8000, .frameDuration = 2500, .bitrate = 20000},
      {.samplingRate = 16000, .frameDuration = 2500, .bitrate = 20000},
      {.samplingRate = 48000, .frameDuration = 2500, .bitrate = 20000},
  };
  return presets;
}

void DevTool::VoiceIndexButton(const QString& text) {
  bool isNumber = false;
  const int index = text.toInt(&isNumber);
  if (!isNumber) return;
  currentVoiceSettingIndex = index;
  const auto& presets = VoiceSettingDebugList();
  if (index >= 0 && index < presets.size() && ServiceLocator::Exists<IVoice>())
    ServiceLocator::Find<IVoice>()->Apply(presets[index]);
}

// Test builds take their realtime server from the build settings, which outlive the reset.
void DevTool::IpButton(const QString& host) {
  Configuration()->gameConfig->localNakama.Host = host;
  Coordinator().ResetServicesAndReloadGame();
}

// The device's ways into a network, and whether they are open.
static QString LoadNetInterfaces() {
  QStringList lines;
  for (const QNetworkInterface& way : QNetworkInterface::allInterfaces()) {
    QStringList addresses;
    for (const QNetworkAddressEntry& entry : way.addressEntries()) addresses += entry.ip().toString();
    const char* state = way.flags() & QNetworkInterface::IsUp ? "up" : "down";
    lines += QStringLiteral("%1 %2 %3").arg(way.humanReadableName(), state, addresses.join(' '));
  }
  return lines.join(", ");
}

void DevTool::ShowInfoButton(const QString& textSize) {
  bool isNumber = false;
  const int size = textSize.toInt(&isNumber);
  infoTextSize = isNumber ? size : 20;
  const auto analytics = Analytics();
  infoText = "path:" + DataFolder::Path() + "\nanalytics config:" + analytics->GetRemoteConfigs() +
             "\nMMR AB Test:" + analytics->GetRemoteConfigsValue("MMRTest1") +
             "\nnetwork:" + LoadNetInterfaces();
  showInfoLabel = true;
  Launch("the public address", AddPublicAddress());
}

namespace {
struct DevToolPages {
  QString addressEchoPage;
  JSON_FIELDS(DevToolPages, addressEchoPage)
};
}  // namespace

// It comes later than all else, unless the text was asked for anew.
QCoro::Task<> DevTool::AddPublicAddress() {
  const QString shown = infoText;
  const auto pages = ReadAsset<DevToolPages>("records/devtool.json");
  const QString address = co_await GetIPAddress(pages.addressEchoPage);
  if (infoText == shown) infoText = shown + "\npublic address:" + address;
}

// What is offered follows from the region at sign-in, so the game begins anew.
void DevTool::RegionButton() {
  isAbroad = !isAbroad;
  Coordinator().ResetServicesAndReloadGame();
}

void DevTool::PurchasesButton() {
  NoStore::grants = !NoStore::grants;
  grantsPurchases = NoStore::grants;
}
