/*
 * Connects the talk button to the voice room and to the match channel. Setup enters the room, and
 * the callbacks of the voice service then keep isJoined and the shared map from seats to room
 * numbers up to date. Pressing the button announces the speaker on the match channel and starts
 * the transmission, releasing it does the reverse with a short tail. After a lost connection the
 * class joins again by itself until Leave is called.
 */
#include "match/voice/PhotonVoiceCtrl.h"

#include "frame/ClientCoordinator.h"
#include "frame/popups/Popup_Message.h"
#include "match/voice/PhotonVoicePlayerStates.h"
#include "model/EventBroker.h"
#include "model/GameConfigurationManager.h"
#include "platform/IVoice.h"
#include "realtime/MatchChannel.h"
#include "services/audio/AudioManager.h"
#include "services/device/PermissionCtrl.h"
#include "services/texts/UtilityService.h"

namespace {

constexpr double transmitAfterRelease = 1;  // seconds: the end of a sentence comes through
constexpr double joinAgainAfter = 3;

std::shared_ptr<IVoice> Voice() {
  return ServiceLocator::Find<IVoice>();
}

void LogCallback(const QString& what) {
  GlobalLogger::Log(" PhotonVoiceCtrl : " + what);
}

void TellOfMissingMicrophone() {
  const auto texts = Texts();
  Coordinator().OpenPopup<Popup_Message>(true)->Setup(
      5, texts->GetGeneralLocalizedString("mic_conection_error"),
      texts->GetGeneralLocalizedString("mic_allow"), [](Popup_Message*) {});
}

}  // namespace

void PhotonVoiceCtrl::Setup(PlayerGameID playerID, int players, const QString& roomName,
                            bool voiceChatEnabled) {
  selfID = playerID;
  playerNumber = players;
  RoomName = roomName;
  isVoiceChatEnabled = voiceChatEnabled;
  // Done even with voice chat off, so that the entries of another room don't stay in the shared
  // map.
  PhotonVoicePlayerStates::EnterRoom(roomName);
  if (!voiceChatEnabled) return;
  const auto voice = Voice();
  // The handlers are set before joining, so that no event of the new room is missed.
  voice->Joined.Set(this, [this](int actor) { OnJoinedRoom(actor); });
  voice->SpeakerLinked.Set(this, [this](int actor) { OnSpeakerLinked(actor); });
  voice->SpeakerLeft.Set(this, [this](int actor) { OnSpeakerLeft(actor); });
  voice->Disconnected.Set(this, [this](const QString& cause) { OnDisconnected(cause); });
  JoinOrCreateRoom();
}

// The room

void PhotonVoiceCtrl::JoinOrCreateRoom() {
  const auto& server = Configuration()->PhotonAppSetting;
  Voice()->JoinOrCreateRoom(server.Server, server.Port, RoomName, playerNumber);
}

void PhotonVoiceCtrl::RejoinRoom() {
  // Can be called at any time: without voice chat, or while already in the room, it does nothing.
  if (isVoiceChatEnabled && !isJoined) JoinOrCreateRoom();
}

void PhotonVoiceCtrl::Leave() {
  if (!isVoiceChatEnabled) return;
  // Letting go comes first, so the others hear through the match channel that this player has
  // stopped speaking.
  if (isVoiceEnable) OnMicBtn_Up();
  // Drops a pending attempt to join again, which would otherwise bring the player back into the
  // room after leaving.
  Clock().Cancel(this);
  isJoined = false;
  PhotonVoicePlayerStates::playerIdMaps.Remove(selfID);
  Voice()->Leave();
  LogCallback("OnLeftRoom .");
}

void PhotonVoiceCtrl::OnJoinedRoom(int actorNumber) {
  LogCallback("OnJoinedRoom .");
  GlobalLogger::Log(
      QStringLiteral("JoinOrCreateRoom = client.LocalPlayer.UserId : %1, client.LocalPlayer.ActorNumber : %2")
          .arg(ServiceLocator::Find<NakamaConnection>()->GetNakamaUserId())
          .arg(actorNumber));
  GlobalLogger::LogWarning(
      QStringLiteral("selfID %1, ActorNumber %2").arg(EnumName(selfID)).arg(actorNumber));
  // The room number is known from here on. The entry and isJoined are set together, and
  // OnDisconnected and Leave take both back.
  PhotonVoicePlayerStates::playerIdMaps[selfID] = {actorNumber, false};
  isJoined = true;
}

void PhotonVoiceCtrl::OnSpeakerLinked(int actorNumber) {
  LogCallback(QStringLiteral("OnPlayerEnteredRoom newPlayer.ToString() : %1 .").arg(actorNumber));
  // Mutes are stored by seat, but the voice service knows room numbers, so the map translates
  // between them. If no seat has this number yet, nothing is muted here.
  for (const auto& [seat, data] : PhotonVoicePlayerStates::playerIdMaps) {
    if (data.photonPlayerId != actorNumber) continue;
    const bool muted = PhotonVoicePlayerStates::GetValue(seat);
    GlobalLogger::Log(QStringLiteral("checking mute for player%1 and muted is: %2")
                          .arg(EnumName(seat), muted ? "True" : "False"));
    Voice()->Mute(actorNumber, muted);
  }
}

// Whoever is cut off while speaking can't say that they have finished.
void PhotonVoiceCtrl::OnSpeakerLeft(int actorNumber) {
  LogCallback(QStringLiteral("OnPlayerLeftRoom otherPlayer.ToString() : %1 .").arg(actorNumber));
  // Goes through a copy, because those who receive the event may change the map during the loop.
  const auto players = PhotonVoicePlayerStates::playerIdMaps;
  for (const auto& [seat, data] : players)
    if (data.photonPlayerId == actorNumber && data.talking) Events()->Call_ReceivedFinishVoice(seat);
}

void PhotonVoiceCtrl::OnDisconnected(const QString& cause) {
  LogCallback("OnDisconnected cause : " + cause + ".");
  // Must be false before the delayed call, since RejoinRoom does nothing while it is true. If
  // something else has joined in the meantime, the same check makes the delayed call harmless.
  isJoined = false;
  PhotonVoicePlayerStates::playerIdMaps.Remove(selfID);
  Clock().Delay(
      this, joinAgainAfter, [this] { RejoinRoom(); }, GameClock::Pace::Real);
}

// Changes the sound right away but stores nothing; the lasting choice is kept by
// PhotonVoicePlayerStates. A seat without an entry is skipped.
void PhotonVoiceCtrl::SetMuteOtherByPlayerID(PlayerGameID playerID, bool isMute) {
  if (const PlayerVoiceData* data = PhotonVoicePlayerStates::playerIdMaps.Find(playerID))
    Voice()->Mute(data->photonPlayerId, isMute);
}

// The button

void PhotonVoiceCtrl::OnMicBtn_Down() {
  GlobalLogger::Log("OnMicBtn_Down");
  if (!isJoined) return;  // nobody could hear it yet
  if (!PermissionCtrl::CheckHasPermission() || !Voice()->HasMicrophone()) return TellOfMissingMicrophone();
  // The lookup relies on isJoined, checked above, for the own entry to exist. The others are told
  // before the sound starts.
  SendStartVoice(PhotonVoicePlayerStates::playerIdMaps.Get(selfID).photonPlayerId);
  EnableVoice();
}

void PhotonVoiceCtrl::OnMicBtn_Up() {
  GlobalLogger::Log("OnMicBtn_Up");
  SendFinishVoice();
  DisableVoice();
}

void PhotonVoiceCtrl::OnMicMsgBtn() {
  AudioManager::Instance().Play("BUTTON");
  ownVoiceOff.EnableMsgBox();
}

void PhotonVoiceCtrl::EnableVoice() {
  isVoiceEnable = true;
  // A new press within a second of the release must stop the old timer. Released at 10.0 and
  // pressed again at 10.4, the voice would otherwise be cut off at 11.0.
  Clock().Cancel(transmissionEnd);
  Voice()->Transmit(true);
}

void PhotonVoiceCtrl::DisableVoice() {
  // Releasing the button after a refused press ends here, as no transmission was begun.
  if (!isVoiceEnable) return;
  isVoiceEnable = false;
  // The view shows the release at once, while the sound goes on for the tail. The handle is kept
  // so that EnableVoice can cancel it.
  transmissionEnd = Clock().Delay(this, transmitAfterRelease, [] { Voice()->Transmit(false); });
}

void PhotonVoiceCtrl::SendStartVoice(int photonPlayerID) const {
  ServiceLocator::Find<MatchChannel>()->SendMatchState(OpCodes::StartVoice,
                                                       VoiceSendMessage{selfID, photonPlayerID});
}

void PhotonVoiceCtrl::SendFinishVoice() const {
  ServiceLocator::Find<MatchChannel>()->SendMatchState(OpCodes::FinishVoice, VoiceSendMessage{selfID, 1});
}
