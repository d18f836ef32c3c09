/*
 * Checks that NakamaSocket closes by itself when the server falls silent. A bare TCP server
 * completes the WebSocket handshake and answers nothing afterwards; the test then lets time pass
 * to just before and just after the patience that was set.
 */
#include "realtime/client/NakamaSocket.h"

#include <gmock/gmock.h>

#include <QCoro/QCoroTask>
#include <QCryptographicHash>
#include <QRegularExpression>
#include <QTcpServer>
#include <QTcpSocket>

#include "PassTime.h"

// Opens a socket, and says nothing more: not even that it is still there.
class SilentServer : public QTcpServer {
 public:
  SilentServer() {
    listen(QHostAddress::LocalHost);
    connect(this, &QTcpServer::newConnection, this, [this] {
      QTcpSocket* client = nextPendingConnection();
      connect(client, &QTcpSocket::readyRead, client, [client] {
        static const QRegularExpression keyLine("Sec-WebSocket-Key: (.*)\r");
        const auto key = keyLine.match(QString::fromLatin1(client->readAll()));
        // Later frames have no key line and end here, so whatever the client sends after the
        // handshake stays unanswered.
        if (!key.hasMatch()) return;
        const QByteArray proof = key.captured(1).toLatin1() + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
        client->write(
            "HTTP/1.1 101 Switching Protocols\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
            "Sec-WebSocket-Accept: " +
            QCryptographicHash::hash(proof, QCryptographicHash::Sha1).toBase64() + "\r\n\r\n");
      });
    });
  }
};

TEST(NakamaSocketTest, AServerThatSaysNothingIsGone) {
  const SilentServer server;
  for (const double patience : {30.0, 5.0}) {
    NakamaSocket socket;
    socket.SetPatience(patience);
    QObject owner;
    bool closed = false;
    socket.Closed.Add(&owner, [&] { closed = true; });
    QCoro::waitFor(
        socket.ConnectAsync(QUrl(QStringLiteral("ws://127.0.0.1:%1").arg(server.serverPort())), 5));
    // With a patience of 5 the socket must be open at 4.9 and closed at 5.1; two values show that
    // the setting counts.
    Pass(patience - 0.1);
    EXPECT_FALSE(closed) << patience;
    Pass(0.2);
    EXPECT_TRUE(closed) << patience;
  }
}
