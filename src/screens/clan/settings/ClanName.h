#pragma once

#include <QString>

// Why a clan can't bear a name, as a key of the general texts; null when it can.
inline const char* ClanNameError(const QString& name) {
  if (name.isEmpty()) return "clan_name_empty";
  return name.size() < 3 || name.size() > 15 ? "clan_name_length" : nullptr;
}
