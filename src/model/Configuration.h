/*
 * Holds plain records for settings that steer the client: stores and their links, update rules,
 * the event, adverts, connections and levels. Some tie their members to JSON through JSON_FIELDS,
 * others through a Fields function that spells out each key, and those with neither have to be
 * filled in by other code. MarketRedirectionLinks and UpdateConfig also pick a value for a Market;
 * the other records only carry data.
 */
#pragma once

#include <QDateTime>

#include "platform/JsonRecord.h"

// The small records of the remote configuration.

enum class ProductionEnvironment { DomesticProduction = 0, ForeignProduction = 1, Stage = 2, Custom = 3 };
enum class Market {
  Bazaar = 0,
  Myket = 1,
  Hillapay = 2,
  ZarinPal = 3,
  Website = 4,
  PGB = 5,
  Googleplay = 6,
  iOS = 7
};
enum class MaintenanceMode { Off = 0, MatchLimit = 1 };
enum class ChatState { OpenToAll = 0, OpenToLinkedAccounts = 1, Closed = 2 };

// Hillapay and PGB both give "pgb", so an update rule with that key reaches both.
QString MarketToKey(Market market);  // how the remote configuration names the stores

// Both ways of linking count as available until something sets them to false.
struct LinkAccountAvailability {
  bool LinkByPhoneNumberAvailable = true;
  bool LinkByEmailAvailable = true;
};

struct MarketRedirectionLinks {
  QString bazaar = "", myket = "", website = "", pgb = "", googleplay = "";

  // Hillapay, ZarinPal and PGB share the pgb link. Googleplay falls back to the website while its
  // own link is empty, and a market without a case, such as iOS, gets the website as well.
  QString GetLink(Market market) const;

  JSON_FIELDS(MarketRedirectionLinks, bazaar, myket, website, pgb, googleplay)
};

struct RedirectionLinksConfig {
  MarketRedirectionLinks referal;

  JSON_FIELDS(RedirectionLinksConfig, referal)
};

struct UpdateRule {
  // The highest installed version that the rule still applies to.
  int version = 0;
  QString type;  // "force" or "notice"
  QString description;
  QString changes;
  // Keys as MarketToKey gives them, compared without regard to case or outer spaces; an empty list
  // matches no market.
  QStringList markets;

  JSON_FIELDS(UpdateRule, version, type, description, changes, markets)
};

enum class UpdateAction { None = 0, Notice = 1, Force = 2 };

// When no rule applies, action stays None and both texts stay empty, but url is still set; so test
// action, not url, to learn whether there is an update to show.
struct UpdateData {
  UpdateAction action = UpdateAction::None;
  QString url = "";
  QString descriptionText = "";
  QString changesText = "";
};

struct UpdateConfig {
  QString bazaarUrl, myketUrl, zarinPalUrl, hillapayUrl, googleplayUrl, websiteUrl, generalUrl;
  QList<UpdateRule> updates;

  // What the rules say to an installed version; the strictest wins, the last one's texts are shown.
  UpdateData Decide(Market market, int installedVersion) const;

  // The keys are in snake case and the members are not, so each pair is written out; a new address
  // needs a line here besides its member.
  static void Fields(auto&& field) {
    field("bazaar_url", &UpdateConfig::bazaarUrl);
    field("myket_url", &UpdateConfig::myketUrl);
    field("zarinpal_url", &UpdateConfig::zarinPalUrl);
    field("hillapay_url", &UpdateConfig::hillapayUrl);
    field("googleplay_url", &UpdateConfig::googleplayUrl);
    field("website_url", &UpdateConfig::websiteUrl);
    field("general_url", &UpdateConfig::generalUrl);
    field("updates", &UpdateConfig::updates);
  }

 private:
  // A market without a case of its own, such as iOS, gets generalUrl.
  QString UrlFor(Market market) const;
};

enum class OnlineEventState { Upcoming = 0, Active = 1, Finished = 2 };

// The tournament whose best players win money.
struct OnlineEventData {
  bool Enabled = true;
  QString Name, ID, LeaderboardCurrencyName, LeaderboardID, BannerURL, SecondaryBannerURL;
  OnlineEventState State = OnlineEventState::Upcoming;
  QDateTime StartDate;
  double Duration = 0;           // seconds
  double AlgorithmicOffset = 0;  // its last phase begins so many seconds before the end
  double TicketCost = 0;
  int GroupMatchCoefficient = 0;
  OrderedMap<int, int> GroupAdditive;  // by team size
  int CashRewardWinnerCount = 0;
  bool Joined = false;
};

// The weight of one advert network, and its place among those that step in.
struct AdDistributionData {
  int service = 0;
  int Chance = 0;
  int fallbackChance = 0;

  JSON_FIELDS(AdDistributionData, service, Chance, fallbackChance)
};

enum class Feature { Donation = 0 };

// The first member bears the name of its type, so inside the struct the enum has to be written as
// ::Feature.
struct FeatureScope {
  ::Feature Feature = ::Feature::Donation;
  bool Available = false;
};

struct NakamaConnectionData {
  QString Scheme, Host;
  int Port = 0;
  QString ServerKey;
  int ConnectionDurationLimit = 0;  // milliseconds

  static void Fields(auto&& field) {
    field("scheme", &NakamaConnectionData::Scheme);
    field("host", &NakamaConnectionData::Host);
    field("port", &NakamaConnectionData::Port);
    field("serverKey", &NakamaConnectionData::ServerKey);
    field("connectionDurationLimit", &NakamaConnectionData::ConnectionDurationLimit);
  }
};

struct PhotonAppSettings {
  QString Server;
  int Port = 0;
  bool UseNameServer = true;
  int Protocol = 0;
  bool EnableProtocolFallback = true;
  bool EnableLobbyStatistics = false;
};

struct RemoteAssetLocalizationData {
  QString TableName, Key, En, Fa, Ar;

  static void Fields(auto&& field) {
    field("table_name", &RemoteAssetLocalizationData::TableName);
    field("key", &RemoteAssetLocalizationData::Key);
    field("en", &RemoteAssetLocalizationData::En);
    field("fa", &RemoteAssetLocalizationData::Fa);
    field("ar", &RemoteAssetLocalizationData::Ar);
  }
};

// The values run one behind the names: Star_3 is 2.
enum class Star_Type { Star_1 = 0, Star_2 = 1, Star_3 = 2, Star_4 = 3 };

struct LevelData {
  Star_Type starType = Star_Type::Star_1;
  qint64 startXP = 0;
};

// Rank, score and level are text and need converting before they are compared: as strings, "10"
// sorts before "9".
struct LeaderboardUserData {
  QString rank, profileName;
  int currentAvatar = 0;
  QString id, score, level;
  int currentFrame = 1;
};

enum class GroupCost { None = 0, Create = 1, ChangeName = 2 };
