#pragma once

#include <QSet>
#include <QWebSocket>

#include "platform/JsonRecord.h"
#include "platform/VoiceSound.h"

// What the server tells of a voice room. Only what changed travels.
struct VoiceRoomNews {
  int Joined = 0;        // the own number
  QList<int> Entered{};  // players who are heard from now on
  int Left = 0;

  static void Fields(auto&& field) {
    field("joined", &VoiceRoomNews::Joined);
    field("entered", &VoiceRoomNews::Entered);
    field("left", &VoiceRoomNews::Left);
  }
};

// Voice through the local server, which hands each player's sound to the others of the room. It travels in
// small packets: the sampling rate, then the samples; before them the server writes the speaker's number.
class LocalVoice : public QObject, public IVoice {
 public:
  explicit LocalVoice(std::unique_ptr<VoiceSound> sound = std::make_unique<VoiceSound>());
  ~LocalVoice() override;

  bool HasMicrophone() const override { return sound->HasMicrophone(); }
  void JoinOrCreateRoom(const QString& host, int port, const QString& room, int maxPlayers) override;
  void Leave() override;
  void Transmit(bool on) override;
  void Mute(int player, bool muted) override;
  void Apply(const VoiceSettingDebug& setting) override;

 private:
  void Read(const VoiceRoomNews& news);
  void Hear(const QByteArray& packet);
  void Send(const QByteArray& samples);
  void OnClosed();

  std::unique_ptr<VoiceSound> sound;
  std::unique_ptr<QWebSocket, QScopedPointerDeleteLater> socket;
  QSet<int> mutedPlayers;
  VoiceSettingDebug setting;
  bool transmits = false;
};
