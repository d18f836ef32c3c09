/*
 * Turns match events into changes of the players' avatars. The inline calls find the AvatarData of
 * a place by its index in avatars, while voice events come with a PlayerGameID instead. Results of
 * rolls and of moves stop the same countdown, the avatar's avatarBtn. Setup hands over the seats,
 * the cards and the mute action.
 */
#pragma once

#include "match/BoardPlayerPlaceId.h"
#include "match/avatar/AvatarData.h"

// Declared without its values: a scoped enum has int beneath it by default, so it can be passed by
// value here.
enum class RealtimeGiftType;

// The players round the board: who they are, whose turn it is, how long it still lasts, and who speaks.
class AvatarPresenter : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the match")

 public:
  using MuteAction = std::function<void(PlayerGameID, bool muted)>;
  using RollTimeOut = std::function<void(DoneActionType)>;
  using MoveTimeOut = std::function<void()>;

  struct TimeConstants {
    static constexpr double avatarScale = 0.2;
    static constexpr double avatarWaitTimer_Roll = 5;
    static constexpr double avatarWaitTimer_Move = 5;
    static constexpr double realTimeGitImageScaleDown = 0.5;
    static constexpr double realTimeGitImageScaleUp = 0.5;
    static constexpr double playerNameTextFadeToWhite = 0.8;
    static constexpr double playerNameTextFadeToBlack = 0.8;
    static constexpr double playerNameTextFadeToBlack_Delay = 0.4;
    static constexpr double onChangeTurnActionDelay = 0.35;
  };

  AvatarPresenter();

  // The mute action reaches into the voice layer; there is none while the own voice chat is off.
  void Setup(PlayerGameID playerID, const SeatOrder& order, const PlayerCards& playerSmallDatas,
             GamePlatform platform, MuteAction setMuteOtherByPlayerID = {}, bool voiceChatEnabled = false);

  void OnChangeTurn(BoardPlayerPlaceId placeId);
  void OnRoll_WaitSelf(BoardPlayerPlaceId placeId, RollTimeOut onFinishTimer);
  // Others wait by the very same path as the own player; the callback is moved on, not copied.
  void OnRoll_WaitOthers(BoardPlayerPlaceId placeId, RollTimeOut onFinishTimer) {
    OnRoll_WaitSelf(placeId, std::move(onFinishTimer));
  }
  void OnMove_WaitSelf(BoardPlayerPlaceId placeId, MoveTimeOut onFinishTimer);
  void OnMove_WaitOthers(BoardPlayerPlaceId placeId, MoveTimeOut onFinishTimer) {
    OnMove_WaitSelf(placeId, std::move(onFinishTimer));
  }
  // A result in time drops the pending end of the countdown, so its finish callback isn't called.
  void OnRoll_Result(BoardPlayerPlaceId placeId) { StopTimer(placeId); }
  void OnMove_ResultSelf(BoardPlayerPlaceId placeId) { StopTimer(placeId); }
  void OnMove_ResultOthers(BoardPlayerPlaceId placeId) { StopTimer(placeId); }
  void OnWaitReRoll() {}

  // The flag falls before a finish callback runs, so asking at the start of that callback yields
  // false.
  bool CurrentPlayerTimerRunning(BoardPlayerPlaceId placeId) const {
    return GetAvatarDataById(placeId)->avatarBtn.active;
  }
  // The place is the index itself and isn't checked, so it must be one that has an entry in
  // avatars.
  Q_INVOKABLE AvatarData* GetAvatarDataById(BoardPlayerPlaceId placeId) const {
    return avatars[int(placeId)];
  }
  // A reference to the member itself, so it lasts only as long as the presenter.
  const QList<AvatarData*>& GetAvatarDatas() const { return avatars; }

  void OnRealTimeGift(BoardPlayerPlaceId placeId, RealtimeGiftType realtimeGiftType);
  void EnableAvatar(BoardPlayerPlaceId placeId) { GetAvatarDataById(placeId)->shown = true; }
  void DisableAvatar(BoardPlayerPlaceId placeId) { GetAvatarDataById(placeId)->shown = false; }

  void HandleStartVoice(PlayerGameID playerID, int photonPlayerID);
  void HandleFinishVoice(PlayerGameID playerID);

  Q_INVOKABLE void MicMuteButton(BoardPlayerPlaceId placeId);
  Q_INVOKABLE void InspectButton(BoardPlayerPlaceId placeId);

 private:
  void CacheAvatarProfile(PlayerGameID seat, const UserSmallData& card);
  void SetupOnline(bool voiceChatEnabled);
  void FadeName(AvatarData* avatar, const QColor& target, double seconds);
  void StopTimer(BoardPlayerPlaceId placeId) { GetAvatarDataById(placeId)->avatarBtn.StopCountdown(); }
  void HandleSpeakeEvent(PlayerGameID playerID, bool isPlaying);
  void ApplyMute(PlayerGameID playerID);
  AvatarData* AvatarOf(PlayerGameID playerID) const;

  QList<AvatarData*> avatars;  // by place
  SeatOrder order;
  PlayerCards playerSmallDatas;
  // May be empty, as Setup's default is; calling an empty std::function throws, so test it first.
  MuteAction SetMuteOtherByPlayerID;
};
