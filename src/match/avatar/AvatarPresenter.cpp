#include "match/avatar/AvatarPresenter.h"

#include "frame/ClientCoordinator.h"
#include "match/reactions/DataContainer.h"
#include "match/voice/PhotonVoicePlayerStates.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/EnumName.h"
#include "platform/GlobalLogger.h"
#include "services/assets/CosmeticLoader.h"
#include "services/audio/AudioManager.h"
#include "services/texts/UtilityService.h"

namespace {

const QColor txtColor(255, 246, 224, 200);  // names of those who are not on turn

QColor Between(const QColor& from, const QColor& to, double progress) {
  const auto mix = [progress](float a, float b) { return float(a + (b - a) * progress); };
  return QColor::fromRgbF(mix(from.redF(), to.redF()), mix(from.greenF(), to.greenF()),
                          mix(from.blueF(), to.blueF()), mix(from.alphaF(), to.alphaF()));
}

}  // namespace

AvatarPresenter::AvatarPresenter() {
  for (int place = 0; place < 4; ++place) {
    avatars.append(new AvatarData(this));
    avatars.last()->playerTxtColor = txtColor;
  }
}

void AvatarPresenter::Setup(PlayerGameID playerID, const SeatOrder& seats, const PlayerCards& cards,
                            GamePlatform platform, MuteAction setMuteOther, bool voiceChatEnabled) {
  order = seats;
  playerSmallDatas = cards;
  SetMuteOtherByPlayerID = std::move(setMuteOther);
  for (int place = 0; place < 4; ++place)
    if (!SeatAt(order, BoardPlayerPlaceId(place))) DisableAvatar(BoardPlayerPlaceId(place));
  if (AvatarData* own = AvatarOf(playerID)) own->isOpponentData = false;
  for (const auto& [seat, card] : playerSmallDatas) CacheAvatarProfile(seat, card);
  if (platform == GamePlatform::Online) SetupOnline(voiceChatEnabled);
}

void AvatarPresenter::CacheAvatarProfile(PlayerGameID seat, const UserSmallData& card) {
  GlobalLogger::Log("CacheAvatarProfile playerName : " + card.profileName);
  AvatarData* avatar = AvatarOf(seat);
  if (!avatar) return;
  avatar->seat = int(seat);
  avatar->level = card.level;
  avatar->playerTxt = UtilityService::GetCensorizedString(card.profileName);
  const auto cosmetics = Cosmetics();
  if (const auto asset = cosmetics->GetAvatarData(card.currentAvatar))
    avatar->avatarImage = asset->GetSprite();
  if (const auto asset = cosmetics->GetFrameData(card.currentFrame)) avatar->frameImage = asset->GetSprite();
}

void AvatarPresenter::SetupOnline(bool voiceChatEnabled) {
  if (voiceChatEnabled) {
    const auto events = Events();
    events->Received_StartVoice.Set(this, [this](PlayerGameID seat, int id) { HandleStartVoice(seat, id); });
    events->Received_FinishVoice.Set(this, [this](PlayerGameID seat) { HandleFinishVoice(seat); });
  }
  for (const auto& [seat, place] : order) {
    AvatarData* avatar = GetAvatarDataById(place);
    avatar->inspectBtn = true;
    avatar->realtimeGiftGO = true;
    avatar->micMuteBtn = avatar->isOpponentData;
    const bool hasVoice = playerSmallDatas.Get(seat).isVoiceChatEnabled;
    avatar->micMute = avatar->isOpponentData && hasVoice && PhotonVoicePlayerStates::GetValue(seat);
    avatar->micOff = avatar->micMute || !hasVoice;
  }
}

void AvatarPresenter::OnChangeTurn(BoardPlayerPlaceId placeId) {
  Clock().Delay(this, TimeConstants::onChangeTurnActionDelay, [this, placeId] {
    AvatarData* onTurn = GetAvatarDataById(placeId);
    for (AvatarData* avatar : avatars) {
      avatar->avatarBtn.StopCountdown();
      Clock().Cancel(avatar->nameFade);
      if (avatar == onTurn)
        FadeName(avatar, Qt::white, TimeConstants::playerNameTextFadeToWhite);
      else
        avatar->nameFade = Clock().Delay(avatar, TimeConstants::playerNameTextFadeToBlack_Delay, [=, this] {
          FadeName(avatar, txtColor, TimeConstants::playerNameTextFadeToBlack);
        });
    }
    onTurn->avatar_TS.ScaleTo(1.1, TimeConstants::avatarScale, QEasingCurve::InBack, [onTurn] {
      onTurn->avatar_TS.ScaleTo(1, TimeConstants::avatarScale, QEasingCurve::OutCubic);
    });
  });
}

void AvatarPresenter::FadeName(AvatarData* avatar, const QColor& target, double seconds) {
  const auto step = [avatar, start = QColor(avatar->playerTxtColor), target](double progress) {
    avatar->playerTxtColor = Between(start, target, progress);
  };
  avatar->nameFade = Clock().Tween(avatar, seconds, QEasingCurve::Linear, step);
}

void AvatarPresenter::OnRoll_WaitSelf(BoardPlayerPlaceId placeId, RollTimeOut onFinishTimer) {
  GetAvatarDataById(placeId)->avatarBtn.StartCountdown(TimeConstants::avatarWaitTimer_Roll, [onFinishTimer] {
    if (onFinishTimer) onFinishTimer(DoneActionType::TimerFinished);
  });
}

void AvatarPresenter::OnMove_WaitSelf(BoardPlayerPlaceId placeId, MoveTimeOut onFinishTimer) {
  GetAvatarDataById(placeId)->avatarBtn.StartCountdown(TimeConstants::avatarWaitTimer_Move,
                                                       std::move(onFinishTimer));
}

void AvatarPresenter::OnRealTimeGift(BoardPlayerPlaceId placeId, RealtimeGiftType realtimeGiftType) {
  AvatarData* avatar = GetAvatarDataById(placeId);
  ScaledItem& icon = avatar->realtimeGiftScale;
  icon.ScaleTo(0, TimeConstants::realTimeGitImageScaleDown, QEasingCurve::Linear,
               [avatar, &icon, realtimeGiftType] {
                 avatar->realtimeGiftImage = DataContainer::GetGiftIcon(realtimeGiftType);
                 icon.ScaleTo(1, TimeConstants::realTimeGitImageScaleUp, QEasingCurve::Linear);
               });
}

void AvatarPresenter::MicMuteButton(BoardPlayerPlaceId placeId) {
  const auto seat = SeatAt(order, placeId);
  if (!seat) return;
  AudioManager::Instance().Play("BUTTON");
  AvatarData* avatar = AvatarOf(*seat);
  if (!playerSmallDatas.Get(*seat).isVoiceChatEnabled) return avatar->voiceChatMsgBox.EnableMsgBox();
  avatar->micMute = !avatar->micMute;
  avatar->micOff = bool(avatar->micMute);
  PhotonVoicePlayerStates::AddOrSet(*seat, avatar->micMute);
  ApplyMute(*seat);
  HandleSpeakeEvent(*seat, PhotonVoicePlayerStates::playerIdMaps.Get(*seat).talking);
}

void AvatarPresenter::HandleStartVoice(PlayerGameID playerID, int photonPlayerID) {
  ApplyMute(playerID);
  PhotonVoicePlayerStates::playerIdMaps[playerID] = {photonPlayerID, true};
  ApplyMute(playerID);  // now it reaches the newly known speaker
  GlobalLogger::Log("HandleStartVoice : " + EnumName(playerID));
  HandleSpeakeEvent(playerID, true);
}

void AvatarPresenter::HandleFinishVoice(PlayerGameID playerID) {
  ApplyMute(playerID);
  PhotonVoicePlayerStates::playerIdMaps[playerID].talking = false;
  GlobalLogger::Log("HandleFinishVoice : " + EnumName(playerID));
  HandleSpeakeEvent(playerID, false);
}

void AvatarPresenter::ApplyMute(PlayerGameID playerID) {
  const AvatarData* avatar = AvatarOf(playerID);
  if (avatar && SetMuteOtherByPlayerID) SetMuteOtherByPlayerID(playerID, avatar->micMute);
}

void AvatarPresenter::HandleSpeakeEvent(PlayerGameID playerID, bool isPlaying) {
  AvatarData* avatar = AvatarOf(playerID);
  if (!avatar || !avatar->isOpponentData) return;
  avatar->speaking = isPlaying && !avatar->micMute;
  GlobalLogger::Log(QStringLiteral("HandleSpeakeEvent : %1 , isPlaying : %2, %3")
                        .arg(EnumName(playerID), isPlaying ? "True" : "False",
                             avatar->micMute ? "Mute (so isPlaying must be false)" : "not Mute"));
}

AvatarData* AvatarPresenter::AvatarOf(PlayerGameID playerID) const {
  const BoardPlayerPlaceId* place = order.Find(playerID);
  return place ? GetAvatarDataById(*place) : nullptr;
}

void AvatarPresenter::InspectButton(BoardPlayerPlaceId placeId) {
  AudioManager::Instance().Play("BUTTON");
  const auto seat = SeatAt(order, placeId);
  const auto configuration = Configuration();
  const UserSmallData* card = seat ? configuration->AllPlayerUserSmallData.Find(*seat) : nullptr;
  if (card) Coordinator().Flows().OpenProfileInspector(card->velmoraNumericId);
}
