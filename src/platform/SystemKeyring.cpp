#include "platform/SystemKeyring.h"

#include <qt6keychain/keychain.h>

#include <QDeadlineTimer>
#include <QEventLoop>
#include <QTimer>
#include <future>

#include "platform/SealedText.h"

static const char service[] = "ludo";

struct Answer {
  QKeychain::Error error = QKeychain::OtherError;
  QByteArray key;
};

// Waits until the job or the time ends. A job that answers later deletes itself.
static Answer Run(QKeychain::Job* job, const QDeadlineTimer& deadline) {
  Answer answer;
  QEventLoop loop;
  QObject::connect(job, &QKeychain::Job::finished, &loop, [&] {
    answer.error = job->error();
    if (auto* read = qobject_cast<QKeychain::ReadPasswordJob*>(job)) answer.key = read->binaryData();
    loop.quit();
  });
  QTimer::singleShot(int(deadline.remainingTime()), &loop, &QEventLoop::quit);
  job->setKey("secrets");
  job->start();
  loop.exec();
  return answer;
}

static QByteArray ReadOrMake() {
#if defined(Q_OS_LINUX) && !defined(Q_OS_ANDROID)
  if (qEnvironmentVariableIsEmpty("DBUS_SESSION_BUS_ADDRESS")) return {};  // asking would start a bus
#endif
  const QDeadlineTimer deadline(1000);  // one that is awake needs a tenth
  const Answer found = Run(new QKeychain::ReadPasswordJob(service), deadline);
  if (found.error != QKeychain::EntryNotFound) return found.key;

  auto* write = new QKeychain::WritePasswordJob(service);
  const QByteArray key = SealedText::NewKey();
  write->setBinaryData(key);
  return Run(write, deadline).error == QKeychain::NoError ? key : QByteArray();
}

// A thread of its own: all of a program's jobs must run on one that has an event loop, and while the main
// one waits, none of its timers may run.
static const std::shared_future<QByteArray>& Asked() {
  static const std::shared_future<QByteArray> answer = std::async(std::launch::async, ReadOrMake);
  return answer;
}

void SystemKeyring::Ask() {
  Asked();
}

QByteArray SystemKeyring::Key() {
  return Asked().get();
}
