/*
 * Looks for each marker inside each zone name, ignoring case; one hit is enough, so "UTC+03:30"
 * matches through "03:30".
 */
#include "model/ClientState.h"

bool ClientState::IsEsmeshoNabar(const QStringList& zoneNames, const QStringList& regionWords) {
  const QStringList markers = regionWords + QStringList{"0330", "03:30"};
  return std::any_of(zoneNames.begin(), zoneNames.end(), [&](const QString& name) {
    return std::any_of(markers.begin(), markers.end(),
                       [&](const QString& marker) { return name.contains(marker, Qt::CaseInsensitive); });
  });
}
