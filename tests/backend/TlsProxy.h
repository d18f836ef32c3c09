/*
 * Listens on a local TCP port and passes the bytes of each connection, unread, to an nghttpx
 * process behind a Unix socket, which ends the TLS and asks the plain server. The constructor's
 * order matters: the certificate has to exist before it is trusted and before the process starts,
 * and the socket before clients are let in.
 */
#pragma once

#include <QFileInfo>
#include <QLocalSocket>
#include <QProcess>
#include <QSslConfiguration>
#include <QStandardPaths>
#include <QTcpServer>
#include <QTcpSocket>
#include <QTemporaryDir>

#include "tests/PassTime.h"

// Brings requests to a server of this process as they reach the real ones: through TLS, by HTTP/2. Debian's
// nghttp2-proxy does it, where it is installed.
class TlsProxy : public QTcpServer {
 public:
  // With a list of folders given, only these are searched, not PATH. The result is empty where the
  // program isn't installed.
  static QString Program() { return QStandardPaths::findExecutable("nghttpx", {"/usr/sbin"}); }

  explicit TlsProxy(quint16 server) {
    const QString key = folder.filePath("key"), certificate = folder.filePath("certificate");
    QProcess openssl;
    openssl.start("openssl", {"req", "-x509", "-newkey", "ec", "-pkeyopt", "ec_paramgen_curve:prime256v1",
                              "-nodes", "-subj", "/CN=test", "-addext", "subjectAltName=IP:127.0.0.1",
                              "-keyout", key, "-out", certificate});
    openssl.waitForFinished();
    // Changes the default of the whole process, so it reaches connections that take up the default
    // afterwards.
    auto trusted = QSslConfiguration::defaultConfiguration();
    trusted.addCaCertificates(certificate);
    QSslConfiguration::setDefaultConfiguration(trusted);

    process.start(Program(), {"--conf=/dev/null", "--workers=1", "--no-ocsp", "--frontend=unix:" + door,
                              QStringLiteral("--backend=127.0.0.1,%1").arg(server), key, certificate});
    Until([this] { return QFileInfo::exists(door); });
    connect(this, &QTcpServer::newConnection, this, &TlsProxy::Connect);
    listen(QHostAddress::LocalHost);
  }
  ~TlsProxy() override {
    process.kill();
    process.waitForFinished();
  }

 private:
  // A test cuts the client's side; the server goes on.
  void Connect() {
    while (QTcpSocket* client = nextPendingConnection()) {
      // As a child of the client's socket it is deleted together with it.
      auto* proxy = new QLocalSocket(client);
      proxy->connectToServer(door);
      connect(client, &QTcpSocket::readyRead, proxy, [=] { proxy->write(client->readAll()); });
      connect(proxy, &QLocalSocket::readyRead, client, [=] { client->write(proxy->readAll()); });
      connect(client, &QTcpSocket::disconnected, client, &QObject::deleteLater);
      connect(proxy, &QLocalSocket::disconnected, client, &QTcpSocket::disconnectFromHost);
    }
  }

  // Declared first because door needs its path, and destroyed last, after the process that uses
  // its files.
  QTemporaryDir folder;
  const QString door = folder.filePath("door");
  QProcess process;
};
