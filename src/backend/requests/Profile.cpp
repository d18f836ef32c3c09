/*
 * Builds the requests that read or change profiles and reads their answers, together with the list
 * of levels. Requests for the own profile take the id from the account when they are made, so it
 * must be known by then; otherwise OfPlayer yields an empty link. By default an answer is read as
 * an AuthenticateResponse, and only GetOtherProfileRequest may choose the shorter
 * OtherPlayerProfileResponse.
 */
#include "backend/requests/Profile.h"

#include "backend/requests/Reading.h"
#include "services/texts/UtilityService.h"

std::shared_ptr<IData> ProfileRequest::ExtractData(const JsonNode& node) {
  return std::make_shared<AuthenticateResponse>(Account()->AuthenticateState(), node, false);
}

// Some paths beside these spend money, so nothing but a player's number gets into one.
QString ProfileRequest::OfPlayer(const QString& id, const char* rest) {
  // The path is built from the parsed number, not from the text: "007" with "update/" gives
  // "api/player/7/update/", while "7/x" or an empty id gives an empty link.
  bool isNumber = false;
  const qulonglong number = id.toULongLong(&isNumber);
  if (!isNumber) return {};
  return QStringLiteral("api/player/%1/%2").arg(number).arg(rest);
}

GetPlayerProfileRequest::GetPlayerProfileRequest(double patience)
    : ProfileRequest(RequestMethod::GET, OfPlayer(Account()->Id()), true) {
  GoesFirst = true;
  Patience = patience;
}

UpdateProfileNameRequest::UpdateProfileNameRequest(const QString& profileName)
    : ProfileRequest(RequestMethod::POST, OfPlayer(Account()->Id(), "update/"), true) {
  Payload["profile_name"] = profileName;
  // Sends the present avatar along with the new name, so userModel must be set.
  Payload["avatar"] = JsonObject{{"current", QString::number(Account()->userModel->currentAvatar)}};
}

UpdatePlayerAvatarRequest::UpdatePlayerAvatarRequest(int index)
    : ProfileRequest(RequestMethod::POST, OfPlayer(Account()->Id(), "update/"), true) {
  // The index goes as text under "current", the same shape in which a profile holds its avatar.
  Payload["avatar"] = JsonObject{{"current", QString::number(index)}};
}

ChangeProfileNameRequest::ChangeProfileNameRequest(const QString& id, const QString& name)
    : ProfileRequest(RequestMethod::POST, OfPlayer(id, "change/profile_name/"), true) {
  Payload["profile_name"] = name;
}

UpdatePlayerCosmeticsRequest::UpdatePlayerCosmeticsRequest(int id)
    : ProfileRequest(RequestMethod::POST, "api/player/set_cosmetic/", true) {
  Payload["cosmetic_id"] = id;
}

OtherPlayerProfileResponse::OtherPlayerProfileResponse(const JsonNode& node)
    : profileName(node["profile_name"].ToText()),
      username(node["velmora_id"].ToText()),
      id(node["id"].ToText()),
      xp(node["xp"].ToLong()),
      level(node["level"].ToInt()),
      userStatistics(UserStatisticsData::FromProfile(node)),
      avatar(node["avatar"]["current"].ToInt()) {
  // The keys are numbers that stand for kinds of cosmetics. A missing key leaves the member's
  // default: with only "4" set to 17, dice becomes 17, board stays 0 and frame stays 1.
  const JsonNode active = node["active_cosmetics"];
  const auto read = [&](const char* key, int& value) {
    if (active.ContainsKey(key)) value = active[key].ToInt();
  };
  read("4", dice);
  read("5", board);
  read("6", piece);
  read("8", banner);
  read("9", frame);
}

// The id is kept beside the link because ExtractData needs it again once the answer is there.
GetOtherProfileRequest::GetOtherProfileRequest(const QString& id)
    : ProfileRequest(RequestMethod::GET, OfPlayer(id), true), id(id) {}

std::shared_ptr<IData> GetOtherProfileRequest::ExtractData(const JsonNode& node) {
  // Compared as text, and only when the answer is read, so it is the account's id at that moment
  // that counts.
  if (Account()->userModel->velmoraNumericId == id) return ProfileRequest::ExtractData(node);
  return std::make_shared<OtherPlayerProfileResponse>(node);
}

std::shared_ptr<IData> GetLevelListRequest::ExtractData(const JsonNode& node) {
  auto response = std::make_shared<GetLevelListResponse>();
  const auto utility = Texts();
  for (const JsonNode& entry : Reading::List(node)) {
    // The server sends the level's number as its name.
    const int level = entry["name"].ToInt();
    if (response->levels.Contains(level)) throw JsonError(QStringLiteral("level %1 twice").arg(level));
    // The star type is worked out here from the level; only the starting points come from the
    // server.
    response->levels[level] = {utility->ReturnLevleStarType(level), entry["start_point"].ToLong()};
  }
  return response;
}
