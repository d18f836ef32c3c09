#include "platform/CrashFile.h"

#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

#include <csignal>

#include "platform/DataFolder.h"
#include "platform/GameClock.h"

static int file = -1;

static void Write(const QByteArray& line) {
  if (file >= 0 && write(file, line.constData(), size_t(line.size())) < 0) file = -1;
}

// Only calls that a crashed program may still make.
static void WriteCrash(int signal) {
  static const char start[] = "Crash, where the last calls were:\n";
  if (write(file, start, sizeof start - 1) > 0) {
    void* calls[64];
    backtrace_symbols_fd(calls, backtrace(calls, 64), file);
  }
  std::signal(signal, SIG_DFL);
  std::raise(signal);
}

void CrashFile::SetCrashReports(bool on) {
  if (file >= 0) close(file);
  const QByteArray path = (DataFolder::Path() + "/crashes.log").toUtf8();
  file = on ? open(path.constData(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0600) : -1;
  void* call;
  backtrace(&call, 1);  // its first call loads a library, which none may do after a crash
  for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
    std::signal(signal, file >= 0 ? WriteCrash : SIG_DFL);
}

void CrashFile::SetUserId(const QString& id) {
  const QString now = Clock().UtcNow().toString(Qt::ISODate);
  Write((now + " User " + id + '\n').toUtf8());
}

void CrashFile::ReportException(const QString& what) {
  const QString now = Clock().UtcNow().toString(Qt::ISODate);
  Write((now + " Exception " + what + '\n').toUtf8());
}

QCoro::Task<IFirebase::Outcome> CrashFile::Subscribe(QString topic) {
  topics += topic;
  co_return Outcome{};
}
