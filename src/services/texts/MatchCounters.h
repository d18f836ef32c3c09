/*
 * Turns each kind of match and outcome into a call with its own counter, and tells whether the
 * match was online, which picks the total raised beside it. Onboarding steps take a separate way:
 * they are stored by name, so that a step is sent once. The counters live in the key-value store
 * and not in this class, which has no fields.
 */
#pragma once

#include "engine/MatchServices.h"
#include "platform/Settings.h"

// Each is reported once, by its name and number.
enum class OnboardingState {
  // The name chooses the stored counter, and name and number together form the event, as in
  // FirstAppOpen_1. Renaming a step would report it again to players who had passed it.
  FirstAppOpen = 1,
  TosAccepted = 2,
  Authenticated = 3,
  InputProfileNameShown = 4,
  PassedInputProfileNameShown = 5,
  OnlineGameButtonTap = 6,
  ArenaTap = 7,
  MicrophonePremissionPassed = 8,
  StartMatchButtonTap = 9,
  MatchmakingShown = 10,
  MatchmakingFoundMatch = 11,
  LudoBoardShown = 12,
  FirstSelfSelectTurn = 13,
  FirstSelfMaxRoll = 14,
  FirstPieceMoveToFinalSquare = 15,
  MatchFinishAnimation = 16,
  Panel_MatchResultShown = 17,
  OnlineMatch_2_Started = 18,
};

// Counts the matches that start and end, and the first steps of a new player.
class MatchCounters : public IMatchCounters {
 public:
  void Offline_2_Load() { Match_Start(Settings::LoadOffline2Match, false); }
  void Offline_4_Load() { Match_Start(Settings::LoadOffline4Match, false); }
  void Online_2_Load() { Match_Start(Settings::LoadOnline2Match, true); }
  void Online_4_Load() { Match_Start(Settings::LoadOnline4Match, true); }
  void Offline_2_Win() override { Match_Finish(Settings::WinOffline2Match, false); }
  void Offline_4_Win() override { Match_Finish(Settings::WinOffline4Match, false); }
  void Online_2_Win() override { Match_Finish(Settings::WinOnline2Match, true); }
  void Online_4_Win() override { Match_Finish(Settings::WinOnline4Match, true); }
  void Offline_2_Lose() override { Match_Finish(Settings::LoseOffline2Match, false); }
  void Offline_4_Lose() override { Match_Finish(Settings::LoseOffline4Match, false); }
  void Online_2_Lose() override { Match_Finish(Settings::LoseOnline2Match, true); }
  void Online_4_Lose() override { Match_Finish(Settings::LoseOnline4Match, true); }

  bool IsPlayedBefore() const;
  void OnboardingActionHappened(OnboardingState step);

 private:
  // A two-player online start, for instance, raises LoadOnline2Match and then StartMatch.
  void Match_Start(const Setting<int>& counter, bool online);
  void Match_Finish(const Setting<int>& counter, bool online);
};
