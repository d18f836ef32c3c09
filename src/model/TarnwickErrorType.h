#pragma once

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
