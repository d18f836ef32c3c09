#pragma once

#include "platform/Json.h"

namespace server {

// What the operators tell everybody, and who pays them for it.
namespace News {

JsonNode Messages(const QString& language);  // of the line that runs through the home screen
JsonNode Announcements(const QString& address, const QString& language);
JsonNode Sponsor(const QString& address, const QString& language = {});
JsonNode ReferralLinks();

}  // namespace News

}  // namespace server
