/*
 * Turns a store into what the remote configuration holds for it: its key, its redirect link and
 * its update decision. Decide goes through the rules in list order and compares their markets with
 * the key from MarketToKey. The address comes from UrlFor before the rules are looked at, so it is
 * filled even when none applies.
 */
#include "model/Configuration.h"

QString MarketToKey(Market market) {
  switch (market) {
    case Market::Bazaar:
      return "bazzar";  // so the configuration writes it
    case Market::Hillapay:
      return "pgb";
    default:
      return EnumName(market).toLower();
  }
}

QString MarketRedirectionLinks::GetLink(Market market) const {
  switch (market) {
    case Market::Bazaar:
      return bazaar;
    case Market::Myket:
      return myket;
    case Market::Hillapay:
    case Market::ZarinPal:
    case Market::PGB:
      return pgb;
    case Market::Googleplay:
      return googleplay.isEmpty() ? website : googleplay;
    default:
      return website;
  }
}

UpdateData UpdateConfig::Decide(Market market, int installedVersion) const {
  UpdateData decision;
  decision.url = UrlFor(market);
  for (const UpdateRule& rule : updates) {
    const bool forMarket = std::any_of(rule.markets.begin(), rule.markets.end(), [&](const QString& key) {
      return key.trimmed().compare(MarketToKey(market), Qt::CaseInsensitive) == 0;
    });
    // A rule covers its own version too: version 40 reaches installed 40 and 39, but not 41.
    if (!forMarket || rule.version < installedVersion) continue;
    decision.descriptionText = rule.description;
    decision.changesText = rule.changes;
    // A later notice leaves an earlier Force in place, and a rule with any other type changes only
    // the texts.
    if (rule.type.compare("force", Qt::CaseInsensitive) == 0)
      decision.action = UpdateAction::Force;
    else if (rule.type.compare("notice", Qt::CaseInsensitive) == 0 && decision.action == UpdateAction::None)
      decision.action = UpdateAction::Notice;
  }
  return decision;
}

QString UpdateConfig::UrlFor(Market market) const {
  switch (market) {
    case Market::Bazaar:
      return bazaarUrl;
    case Market::Myket:
      return myketUrl;
    case Market::Hillapay:
      return hillapayUrl;
    case Market::Website:
      return websiteUrl;
    case Market::PGB:
      return zarinPalUrl;
    case Market::Googleplay:
      return googleplayUrl;
    default:
      return generalUrl;
  }
}
