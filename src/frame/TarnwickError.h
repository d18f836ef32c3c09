#pragma once

#include <QUrl>
#include <functional>

#include "platform/EnumName.h"

enum class TarnwickErrorType {
  Null = 0,
  InternetConnectionFail = 1000,
  GameConfigurationRequestFail = 2000,
  AuthenticationFailAccessTokenExpire = 2001,
  AuthenticationFailRegisterNewGuest = 2002,
  AuthenticationwithPhoneFail = 2003,
  AuthenticationwithEmailFail = 2004,
  AuthenticationForGuestUserFail = 2005,
  ProfileRequestFail = 2006,
  MatchListRequestFail = 2007,
  JoiningMatchFail = 3000,
  RejoinFail = 3001,
  UnCaught = 4000,
  SocketConnection = 4001,
  Session = 4002,
  SocketGeneration = 4003,
  NakamaConnectionFail = 4004,
  ConnectionDurationLimitTimeExceeded = 4005,
  ArenaReconstruction = 6000,
};

// A failure that the player must see: its number, and the texts, picture and buttons that belong to it.
struct TarnwickError {
  explicit TarnwickError(TarnwickErrorType type, std::function<void()> onComplete = {});

  bool HasSupport() const;  // asking the support makes sense

  int code = 0;
  QString description;
  QString title;  // may be none
  QString icon;   // the name of a sprite
  QString btnOneText;
  QString btnTwoText;
  bool closeable = false;  // one button that acknowledges, in place of retry and offline
  std::function<void()> onComplete;
};
