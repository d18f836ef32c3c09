#include "platform/LocalVoice.h"

#include <QDataStream>
#include <QUrlQuery>

#include "platform/Guarded.h"

static constexpr qint64 longestQueue = 64LL * 1024;  // bytes: on a slow network a late word is worth nothing

LocalVoice::LocalVoice(std::unique_ptr<VoiceSound> sound) : sound(std::move(sound)) {}

LocalVoice::~LocalVoice() {
  LocalVoice::Leave();
}

void LocalVoice::JoinOrCreateRoom(const QString& host, int port, const QString& room, int maxPlayers) {
  Leave();
  mutedPlayers.clear();
  setting = {};
  QUrl address;
  address.setScheme("ws");
  address.setHost(host);
  address.setPort(port);
  address.setPath("/voice");
  QUrlQuery query;
  query.addQueryItem("room", QString::fromLatin1(QUrl::toPercentEncoding(room)));
  query.addQueryItem("players", QString::number(maxPlayers));
  address.setQuery(query);

  socket.reset(new QWebSocket);
  connect(socket.get(), &QWebSocket::textMessageReceived, this, [this](const QString& text) {
    Guarded("voice room", [&] { Read(FromJsonText<VoiceRoomNews>(text)); });
  });
  connect(socket.get(), &QWebSocket::binaryMessageReceived, this, &LocalVoice::Hear);
  connect(socket.get(), &QWebSocket::disconnected, this, &LocalVoice::OnClosed);
  connect(socket.get(), qOverload<QAbstractSocket::SocketError>(&QWebSocket::error), this,
          &LocalVoice::OnClosed);
  socket->open(address);
}

void LocalVoice::Leave() {
  LocalVoice::Transmit(false);
  sound->ReleaseAll();
  if (!socket) return;
  socket->disconnect(this);
  socket->close();
  socket.reset();
}

void LocalVoice::OnClosed() {
  const QString cause = socket->closeReason().isEmpty() ? socket->errorString() : socket->closeReason();
  Leave();
  Disconnected.Raise(cause);
}

void LocalVoice::Read(const VoiceRoomNews& news) {
  if (news.Joined > 0) Joined.Raise(news.Joined);
  for (const int player : news.Entered) SpeakerLinked.Raise(player);
  if (news.Left <= 0) return;
  sound->Release(news.Left);
  SpeakerLeft.Raise(news.Left);
}

void LocalVoice::Transmit(bool on) {
  if (transmits == on) return;
  transmits = on;
  if (on)
    sound->Record(setting, [this](const QByteArray& samples) { Send(samples); });
  else
    sound->StopRecording();
}

void LocalVoice::Mute(int player, bool muted) {
  if (muted)
    mutedPlayers.insert(player);
  else
    mutedPlayers.remove(player);
}

void LocalVoice::Apply(const VoiceSettingDebug& newSetting) {
  setting = newSetting;
  if (!transmits) return;
  Transmit(false);
  Transmit(true);
}

void LocalVoice::Send(const QByteArray& samples) {
  if (!socket || socket->bytesToWrite() > longestQueue) return;
  QByteArray packet;
  QDataStream(&packet, QIODevice::WriteOnly) << quint16(setting.samplingRate);
  socket->sendBinaryMessage(packet + samples);
}

void LocalVoice::Hear(const QByteArray& packet) {
  quint16 player = 0;
  quint16 samplingRate = 0;
  QDataStream(packet) >> player >> samplingRate;
  const QByteArray samples = packet.mid(sizeof player + sizeof samplingRate);
  const bool isSound = samplingRate >= 8000 && samplingRate <= 48000 && samples.size() % 2 == 0;
  if (isSound && !samples.isEmpty() && !mutedPlayers.contains(player))
    sound->Play(player, samplingRate, samples);
}
