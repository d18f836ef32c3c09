/*
 * Declares the requests about profiles and the list of levels. Those that change or read the own
 * profile derive from ProfileRequest and inherit its way of reading the answer, so they add little
 * more than a link and a payload. GetOtherProfileRequest can give two kinds of answer, so its
 * Response is the common base IData and the caller has to find out which one came.
 */
#pragma once

#include "backend/requests/Authentication.h"
#include "model/GameConfigurationManager.h"

// Reads or changes the own profile; the answer is the whole profile, without new tokens.
class ProfileRequest : public ServerRequest {
 public:
  using Response = AuthenticateResponse;

 protected:
  using ServerRequest::ServerRequest;
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override;
  static QString OfPlayer(const QString& id, const char* rest = "");  // none for an id that is no number
};

struct GetPlayerProfileRequest : ProfileRequest {
  explicit GetPlayerProfileRequest(double patience = longestWait);
};

struct UpdateProfileNameRequest : ProfileRequest {
  explicit UpdateProfileNameRequest(const QString& profileName);
};

// Changes the avatar alone; the name is not part of what is sent.
struct UpdatePlayerAvatarRequest : ProfileRequest {
  explicit UpdatePlayerAvatarRequest(int index);
};

// Takes the id from the caller, where the other changes of a name or avatar use the account's own.
struct ChangeProfileNameRequest : ProfileRequest {
  ChangeProfileNameRequest(const QString& id, const QString& name);
};

struct UpdatePlayerCosmeticsRequest : ProfileRequest {
  explicit UpdatePlayerCosmeticsRequest(int id);
};

struct OtherPlayerProfileResponse : IData {
  QString profileName, username, id;
  qint64 xp = 0;
  int level = 0;
  UserStatisticsData userStatistics;
  // These defaults stay for cosmetics that the answer doesn't list, which is why banner and frame
  // start at 1.
  int avatar = 0, dice = 0, board = 0, piece = 0, banner = 1, frame = 1;

  explicit OtherPlayerProfileResponse(const JsonNode& node);
};

// Answers an AuthenticateResponse for the own id, an OtherPlayerProfileResponse for any other.
class GetOtherProfileRequest : public ProfileRequest {
 public:
  using Response = IData;
  explicit GetOtherProfileRequest(const QString& id);

 protected:
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override;

 private:
  // The player asked for, compared with the own id to choose the type of the answer.
  QString id;
};

struct GetLevelListResponse : IData {
  // From the level's number to its star type and starting points; a level sent twice is refused.
  OrderedMap<int, LevelData> levels;
};

// Derives from ServerRequest directly, as its answer is a list and not a profile.
class GetLevelListRequest : public ServerRequest {
 public:
  using Response = GetLevelListResponse;
  GetLevelListRequest() : ServerRequest(RequestMethod::GET, "api/level/", true) {
    CacheDataKey = "level_timestamp";
  }

 protected:
  std::shared_ptr<IData> ExtractData(const JsonNode& node) override;
};
