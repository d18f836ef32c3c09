/*
 * Takes the server's configuration answer apart and spreads it over the shared Configuration()
 * store, the change dates in Texts() and the response's own UpdateData. The constructor reads the
 * server time and the general maintenance switch, then hands each named section to Apply, which
 * chooses the reader and ignores names it does not know; the change dates come last. Sections take
 * effect as they are read, so when a later one throws, the earlier ones stay in force.
 */
#include "backend/requests/Configuration.h"

#include "backend/data/RemoteAssetsCatalog.h"
#include "backend/requests/Reading.h"
#include "model/ClientState.h"
#include "model/Edition.h"
#include "model/GameConfigurationManager.h"
#include "platform/Guarded.h"
#include "services/files/AnnouncementIcon.h"
#include "services/files/ProductPlacement.h"
#include "services/texts/UtilityService.h"

namespace {

void ReadServerTime(const JsonNode& answer) {
  // Guarded keeps a failure in here: a time that can't be read costs a warning, and the rest of
  // the configuration is still applied.
  const bool read =
      Guarded("server time", [&] { Configuration()->SetServerTime(answer["server_time"].ToLong()); });
  if (!read) GlobalLogger::LogWarning("GameConfigurationResponse server_time is missing or invalid");
}

void ReadVoiceServer(const JsonNode& config) {
  // The values are matched to the fields by position. Several neighbours are of the same type, so
  // a swapped pair would still compile.
  Configuration()->PhotonAppSetting = {config["server_photon"].ToText(),
                                       config["port_photon"].ToInt(),
                                       config["UseNameServer_photon"].ToBool(),
                                       config["Protocol_photon"].ToInt(),
                                       config["EnableProtocolFallback_photon"].ToBool(),
                                       config["EnableLobbyStatistics_photon"].ToBool()};
}

// Test builds keep the realtime server of their settings.
void ReadRealtimeServer(const JsonNode& config) {
  const int limit = config["nakama_connection_duration_limit_ms"].ToInt();
  // Editions other than Home get twice the limit, so 5000 ms from the server becomes 10000 ms.
  const NakamaConnectionData connection{config["scheme_nakama"].ToText(), config["host_nakama"].ToText(),
                                        config["port_nakama"].ToInt(), config["server_key_nakama"].ToText(),
                                        CurrentEdition() == Edition::Home ? limit : 2 * limit};
  const ProductionEnvironment environment = Configuration()->productionEnvironment;
  if (environment == ProductionEnvironment::DomesticProduction ||
      environment == ProductionEnvironment::ForeignProduction)
    Configuration()->NakamaConnection = connection;
}

void ReadOnlineServices(const JsonNode& config) {
  GameConfigurationManager& store = *Configuration();
  const JsonNode message = config["developer_message"];
  // An absent message is passed on as it is. The list ends up empty unless the unwrapped node is
  // an array and the client has the flag tested below.
  const JsonNode messages = message ? message.Unwrapped() : message;
  store.developerMessage =
      ClientState::isVarezoduNabar && messages.IsArray() ? FromJson<QStringList>(messages) : QStringList();
  store.gemAdCooldown = config["gem_ad_cooldown"].ToInt();
  const JsonNode linking = config["link_account_availability"].Unwrapped();
  store.LinkAccountAvailability = {linking["link_by_phone_number_available"].ToBool(),
                                   linking["link_by_email_available"].ToBool()};
  store.useNakamaIdForNakamaAuth = config["use_nakama_id_for_nakama_auth"].ToBool();
  store.UseServerAuthoritativeReroll = config["use_server_authoritative_reroll"].ToBool();
  store.AdPolicies = FromJson<QList<AdDistributionData>>(config["ad_policies"].Unwrapped());
  store.ChatState = ChatState(config["chat_state"].ToInt());
  store.DisplayMatchStartAnimAtRejoin = config["match_start_anim_at_rejoin"].ToBool();
  // With an empty link, or without the flag, the address already in the store stays.
  if (const QString support = config["support_link"].ToText();
      !support.isEmpty() && ClientState::isVarezoduNabar)
    store.SupportMail = support;
  ReadVoiceServer(config);
  ReadRealtimeServer(config);
  const JsonNode delay = config["delayed_match_making"];
  store.DelayedMatchMakingAvailable = delay["enabled"].ToBool();
  store.MinMatchMakingDelay = delay["min_range"].ToDouble();
  store.MaxMatchMakingDelay = delay["max_range"].ToDouble();
  store.ScoreboardBaseUrl = config["scoreboard_base_url"].ToText();
}

void ReadAnnouncements(const JsonNode& config) {
  // Works in two passes: the first keeps what is meant for this store and version, the second
  // fills the tables in ascending Order. The tables are cleared only between the two, so an entry
  // that fails to parse leaves the former announcements in place.
  GameConfigurationManager& store = *Configuration();
  QList<DeveloperAnnouncement> kept;
  for (const JsonNode& node : Reading::List(config["DeveloperAnnouncements"].Unwrapped())) {
    const DeveloperAnnouncement announcement(node);
    if (announcement.IsFor(MarketToKey(store.market), store.ApkVersionCode)) kept.append(announcement);
  }
  std::ranges::stable_sort(kept, {}, &DeveloperAnnouncement::Order);
  store.PublicDeveloperAnnouncements.Clear();
  store.SpecialDeveloperAnnouncements.Clear();
  for (const DeveloperAnnouncement& announcement : kept) {
    // Personal announcements enter neither table; of the rest, every scope but Special counts as
    // public.
    if (announcement.AnnouncementScope == AnnouncementScope::Personal) continue;
    auto& table = announcement.AnnouncementScope == AnnouncementScope::Special
                      ? store.SpecialDeveloperAnnouncements
                      : store.PublicDeveloperAnnouncements;
    // An ID has to be unique within its own table only: one special and one public announcement
    // may share it.
    if (table.Contains(announcement.ID)) throw JsonError("an announcement twice");
    table[announcement.ID] = announcement;
    if (announcement.AnnouncementScope == AnnouncementScope::Special)
      AnnouncementIcon::PreloadIcon(announcement);
  }
}

// The first entry for this version and store decides. The general switch acts where no entry closes the
// arenas.
void ReadMaintenance(const JsonNode& config, bool general) {
  GameConfigurationManager& store = *Configuration();
  // Reset first, so that a configuration without a matching entry ends an earlier maintenance.
  store.MaintenanceMode = MaintenanceMode::Off;
  for (const JsonNode& entry : Reading::List(config["maintenances"])) {
    // An entry covers its own version and all older ones: version 120 applies to clients 115 and
    // 120 but not to 121. The store has to match exactly.
    if (entry["version"].ToInt() < store.ApkVersionCode ||
        entry["market"].ToText() != MarketToKey(store.market))
      continue;
    store.MaintenanceMode = MaintenanceMode(entry["mode"].ToInt());
    break;
  }
  // A matching entry whose mode is Off counts like no entry here, so the general switch still
  // limits matches.
  if (general && store.MaintenanceMode == MaintenanceMode::Off)
    store.MaintenanceMode = MaintenanceMode::MatchLimit;
}

void ReadAssetsCatalogue(const JsonNode& config) {
  Configuration()->RemoteAssetsUrl = config["catalog_url"].ToText();
  const QString date = config["date"].ToText();
  if (RemoteAssetsCatalog::IsUpdated(date)) Launch("assets catalogue", RemoteAssetsCatalog::Download(date));
}

// One date holds for all catalogues of the shop that are kept on the device.
void ReadChangeDates(const JsonNode& dates) {
  auto& known = Texts()->ServerModelChangeDates;
  known.Clear();
  for (const char* key :
       {"level_timestamp", "social_config_timestamp", "live_reaction_timestamp", "lucky_wheel_timestamp",
        "leaderboard_timestamp", "support_plan_package_timestamp", "reward_package_timestamp"})
    known[key] = dates[key].ToText();
  const QString shop = "shop_package_timestamp";
  // The single shop date is copied to one key for each type from Shop to Board, made of the common
  // prefix and the type's name. The package requests in Cosmetics.cpp build their CacheDataKey in
  // the same way, so both must change together. A new type gets a date only if it is declared
  // between these two.
  for (int type = int(PackageType::Shop); type <= int(PackageType::Board); ++type)
    known[shop + EnumName(PackageType(type))] = dates[shop].ToText();
}

}  // namespace

GameConfigurationResponse::GameConfigurationResponse(const JsonNode& node) {
  const auto answers = Reading::List(node);
  // Only the first element of the answer is used. For an empty list the warning about the time is
  // logged here, because ReadServerTime is never reached.
  if (answers.isEmpty()) {
    GlobalLogger::LogWarning("GameConfigurationResponse server_time is missing or invalid");
    throw JsonError("an empty configuration");
  }
  const JsonNode& answer = answers.first();
  ReadServerTime(answer);
  // Has to be set before the loop below, since Apply passes it to ReadMaintenance.
  maintenance = answer["maintenance_mode"].ToBool();
  for (const JsonNode& section : Reading::List(answer["json_config"].Unwrapped())) {
    const QString name = section["name"].ToText();
    GlobalLogger::Log("GameConfigurationResponse " + name);
    Apply(name, section["config"]);
  }
  ReadChangeDates(answer["model_update_timestamps"]);
}

// Section names are compared exactly. Readers write straight into the store, so a section the
// answer leaves out keeps the values it had before.
void GameConfigurationResponse::Apply(const QString& section, const JsonNode& config) {
  GameConfigurationManager& store = *Configuration();
  if (section == "OnlineServicesConfig") {
    ReadOnlineServices(config);
  } else if (section == "DeveloperAnnouncements") {
    // Other editions skip the section without parsing it, so a malformed one can't stop them. The
    // product placement below is treated alike.
    if (CurrentEdition() == Edition::Home) ReadAnnouncements(config);
  } else if (section == "ProductPlacement_V2") {
    if (CurrentEdition() == Edition::Home)
      store.ProductPlacement = std::make_shared<ProductPlacement>(config);
  } else if (section == "UpdateNotice_V2") {
    Reading::List(config["updates"]);
    UpdateData = FromJson<UpdateConfig>(config).Decide(store.market, int(Texts()->GetAndroidVersionCode()));
  } else if (section == "RedirectionLinksConfig") {
    // Emptied before the guarded read: links that fail to parse end up empty instead of outdated,
    // and the sections after them are still applied.
    store.RedirectionLinks = {};
    Guarded("redirection links", [&] { store.RedirectionLinks = FromJson<RedirectionLinksConfig>(config); });
  } else if (section == "MatchMakingRuleData") {
    store.MMRData = FromJson<MMRData>(config);
  } else if (section == "MaintenanceModeConfig_V2") {
    // The general switch acts only through this section; an answer without it leaves the stored
    // mode alone, whatever the switch says.
    ReadMaintenance(config, maintenance);
  } else if (section == "CosmeticIndexLimit") {
    store.CosmeticData.Read(config);
  } else if (section == "WordsCensorship") {
    Reading::List(config["words"]);
    store.BannedWordsList = FromJson<QStringList>(config["words"]);
  } else if (section == "RemoteAssetsLocalizationConfig") {
    Reading::List(config["remote_localization_list"]);
    store.RemoteAssetsLocalizationData =
        FromJson<QList<RemoteAssetLocalizationData>>(config["remote_localization_list"]);
  } else if (section == "RemoteAssetsCatalog") {
    ReadAssetsCatalogue(config);
  }
}
