#pragma once

#include <QStringList>
#include <QTcpServer>
#include <QTcpSocket>

#include "platform/OrderedMap.h"

// Answers each path with the bytes that a test gives for it, and one that has none with silence.
class FileServer : public QTcpServer {
 public:
  FileServer() {
    listen(QHostAddress::LocalHost);
    connect(this, &QTcpServer::newConnection, this, [this] {
      QTcpSocket* socket = nextPendingConnection();
      connect(socket, &QTcpSocket::readyRead, this, [this, socket] {
        const QString path = QString::fromLatin1(socket->readLine().split(' ').value(1));
        socket->readAll();
        asked += path;
        if (!answers.Contains(path)) return;
        socket->write(answers.Get(path));
        socket->disconnectFromHost();
      });
    });
  }

  static QByteArray File(const QByteArray& content, qsizetype announcedSize = -1,
                         const char* status = "200 OK") {
    const qsizetype size = announcedSize < 0 ? content.size() : announcedSize;
    return QByteArray("HTTP/1.1 ") + status + "\r\nContent-Length: " + QByteArray::number(size) + "\r\n\r\n" +
           content;
  }
  QString Address(const QString& path) const {
    return QStringLiteral("http://127.0.0.1:%1%2").arg(serverPort()).arg(path);
  }

  OrderedMap<QString, QByteArray> answers;
  QStringList asked;
};
