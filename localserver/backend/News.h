#pragma once

#include "platform/Json.h"

namespace server {

// What the operators tell everybody, and who pays them for it.
namespace News {

JsonNode Messages();  // of the line that runs through the home screen
JsonNode Announcements(const QString& address);
JsonNode Sponsor(const QString& address);
JsonNode ReferralLinks();

}  // namespace News

}  // namespace server
