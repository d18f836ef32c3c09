#pragma once

#include <QPointer>
#include <QTcpServer>

namespace server {

class Line;

// The network of the players. When they change their network, what stands open falls silent without a
// word: nothing arrives any more, and only new connections work. The server notices a while later.
class Network : public QTcpServer {
 public:
  double patience = 25;  // seconds until then

  void Change();

 protected:
  void incomingConnection(qintptr descriptor) override;

 private:
  QList<QPointer<Line>> lines;
};

}  // namespace server
