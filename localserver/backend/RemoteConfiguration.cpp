#include "localserver/backend/RemoteConfiguration.h"

#include "localserver/Time.h"
#include "localserver/backend/Cosmetics.h"
#include "localserver/backend/News.h"

namespace server {

static JsonNode Section(const char* name, const JsonNode& config) {
  return JsonObject{{"name", name}, {"config", config}};
}

RemoteConfiguration::RemoteConfiguration(Routes& routes)
    : started(QString::number(QDateTime::currentMSecsSinceEpoch())) {
  routes.Open("GET", "api/common/configuration/", nullptr,
              [this](const Routes::Request& request) { return Written(request.language); });
}

JsonNode RemoteConfiguration::OnlineServices(const QString& language) const {
  const int port = QUrl(address).port();
  return JsonObject{
      {"developer_message", hasNews ? News::Messages(language) : JsonNode("")},
      {"gem_ad_cooldown", 1},  // hours
      {"link_account_availability",
       JsonObject{{"link_by_phone_number_available", true}, {"link_by_email_available", true}}},
      {"use_nakama_id_for_nakama_auth", false},
      {"use_server_authoritative_reroll", true},
      {"ad_policies", JsonArray{JsonObject{{"service", 0}, {"Chance", 100}, {"fallbackChance", 100}}}},
      {"chat_state", 0},
      {"match_start_anim_at_rejoin", false},
      {"support_link", ""},
      {"server_photon", "127.0.0.1"},
      {"port_photon", port},
      {"UseNameServer_photon", false},
      {"Protocol_photon", 0},
      {"EnableProtocolFallback_photon", true},
      {"EnableLobbyStatistics_photon", false},
      {"scheme_nakama", "http"},
      {"host_nakama", "127.0.0.1"},
      {"port_nakama", port},
      {"server_key_nakama", "defaultkey"},
      {"nakama_connection_duration_limit_ms", 30000},
      {"delayed_match_making", JsonObject{{"enabled", false}, {"min_range", 20}, {"max_range", 30}}},
      {"scoreboard_base_url", address}};
}

JsonNode RemoteConfiguration::Written(const QString& language) const {
  JsonObject dates;
  for (const char* key : {"level", "social_config", "live_reaction", "lucky_wheel", "leaderboard",
                          "support_plan_package", "reward_package", "shop_package"})
    dates[QString::fromLatin1(key) + "_timestamp"] = started;
  JsonArray sections{
      Section("OnlineServicesConfig", OnlineServices(language)),
      Section("UpdateNotice_V2", JsonObject{{"updates", updates}}),
      Section("RedirectionLinksConfig", JsonObject{{"referal", News::ReferralLinks()}}),
      Section("MaintenanceModeConfig_V2", JsonObject{{"maintenances", JsonArray()}}),
      Section("CosmeticIndexLimit", Cosmetics::Limits()),
      Section("WordsCensorship", JsonObject{{"words", JsonArray()}}),
      Section("RemoteAssetsLocalizationConfig", JsonObject{{"remote_localization_list", JsonArray()}})};
  if (hasNews) {
    sections.Add(Section("DeveloperAnnouncements", News::Announcements(address, language)));
    sections.Add(Section("ProductPlacement_V2", News::Sponsor(address, language)));
  }
  return JsonArray{JsonObject{{"server_time", UnixTime()},
                              {"maintenance_mode", maintenance},
                              {"json_config", sections},
                              {"model_update_timestamps", dates}}};
}

}  // namespace server
