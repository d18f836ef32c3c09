#pragma once

#include "engine/MatchEnums.h"
#include "match/avatar/VoiceChatMsgBox.h"

// The talk button of an online match. Players who have voice chat on share a voice room, and hear each other
// while they hold the button. The match channel tells whose seat speaks.
class PhotonVoiceCtrl : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("part of the online match")

 public:
  VIEW(bool, isVoiceChatEnabled){false};  // by this player, for this match
  VIEW(bool, isJoined){false};            // the voice room
  VIEW(bool, isVoiceEnable){false};       // while the button is held
  VIEW_OBJECT(VoiceChatMsgBox, ownVoiceOff);

  void Setup(PlayerGameID playerID, int playerNumber, const QString& roomName, bool voiceChatEnabled);
  void Leave();
  void RejoinRoom();
  void SetMuteOtherByPlayerID(PlayerGameID playerID, bool isMute);

  Q_INVOKABLE void OnMicBtn_Down();
  Q_INVOKABLE void OnMicBtn_Up();
  Q_INVOKABLE void OnMicMsgBtn();  // the button that stands there while voice chat is off

 private:
  void JoinOrCreateRoom();
  void OnJoinedRoom(int actorNumber);
  void OnSpeakerLinked(int actorNumber);
  void OnSpeakerLeft(int actorNumber);
  void OnDisconnected(const QString& cause);
  void EnableVoice();
  void DisableVoice();
  void SendStartVoice(int photonPlayerID) const;
  void SendFinishVoice() const;

  PlayerGameID selfID = PlayerGameID::Player_Zero;
  int playerNumber = 0;
  QString RoomName;
  quint64 transmissionEnd = 0;
};
