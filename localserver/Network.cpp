/*
 * Plays a lost network on the server's sockets: a silent line stays open but sends nothing and
 * reports nothing, until Break() lets the server see it end.
 */
#include "localserver/Network.h"

#include <QTcpSocket>

#include "platform/GameClock.h"

namespace server {

class Line : public QTcpSocket {
 public:
  using QTcpSocket::QTcpSocket;

  void FallSilent() {
    isSilent = true;
    blockSignals(true);
  }
  void Break() {
    isSilent = false;
    blockSignals(false);
    if (state() == UnconnectedState)
      emit disconnected();  // the player's side has gone meanwhile
    else
      abort();
  }

  void close() override {
    if (!isSilent) QTcpSocket::close();
  }
  void disconnectFromHost() override {
    if (!isSilent) QTcpSocket::disconnectFromHost();
  }

 protected:
  qint64 writeData(const char* data, qint64 size) override {
    // Claims that all was written, so the server takes the line for healthy.
    return isSilent ? size : QTcpSocket::writeData(data, size);
  }

 private:
  bool isSilent = false;
};

void Network::incomingConnection(qintptr descriptor) {
  auto* line = new Line(this);
  line->setSocketDescriptor(descriptor);
  // Drops lines deleted since, whose QPointer has turned null.
  lines.removeAll(nullptr);
  lines += line;
  addPendingConnection(line);
}

void Network::Change() {
  // The list is emptied, so each line falls silent once, and later connections wait for the next
  // change.
  for (Line* line : std::exchange(lines, {})) {
    if (!line) continue;
    line->FallSilent();
    Clock().Delay(
        line, patience, [line] { line->Break(); }, GameClock::Pace::Real);
  }
}

}  // namespace server
