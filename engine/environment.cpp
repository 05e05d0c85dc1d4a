#include "engine/environment.h"

#include <malloc.h>
#include <sys/eventfd.h>
#include <sys/mman.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QDir>
#include <QLocale>
#include <QSocketNotifier>
#include <atomic>
#include <cerrno>
#include <clocale>
#include <csignal>
#include <ctime>

void ConfigureEnvironment() {
#ifdef M_ARENA_MAX
  // Limits the number of malloc arenas. By default, each thread that draws images gets its own, which wastes
  // memory.
  mallopt(M_ARENA_MAX, 2);
#endif
  // Sets XDG_RUNTIME_DIR to the folder that Qt uses by default, because Qt logs a warning if the variable
  // isn't set.
  if (!qEnvironmentVariableIsSet("XDG_RUNTIME_DIR"))
    qputenv("XDG_RUNTIME_DIR",
            QFile::encodeName(QDir::tempPath() + "/runtime-" + qEnvironmentVariable("USER", "zkl")));
  // Use the FFmpeg backend, which comes with Qt Multimedia. The GStreamer backend needs plugins, and
  // terminates the app if they are missing.
  if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND")) qputenv("QT_MEDIA_BACKEND", "ffmpeg");
  // Use only PulseAudio, and don't log an error if it isn't running. With allow-moves, the sound can switch
  // to a headset that is plugged in later. OpenAL reads allow-moves only from a configuration file, so create
  // one in memory.
  if (!qEnvironmentVariableIsSet("ALSOFT_LOGLEVEL")) qputenv("ALSOFT_LOGLEVEL", "0");
  if (!qEnvironmentVariableIsSet("ALSOFT_CONF")) {
    constexpr char kSettings[] = "drivers = pulse\n[pulse]\nallow-moves = true\n";
    const int file = memfd_create("alsoft.conf", MFD_CLOEXEC);
    if (write(file, kSettings, sizeof kSettings - 1) > 0)
      qputenv("ALSOFT_CONF", "/proc/" + QByteArray::number(getpid()) + "/fd/" + QByteArray::number(file));
  }
  // QML bindings are short and rarely run. Compiling them to machine code takes more time than it saves, and
  // delays the opening of screens.
  if (!qEnvironmentVariableIsSet("QV4_FORCE_INTERPRETER")) qputenv("QV4_FORCE_INTERPRETER", "1");
  // The app is always in English, so numbers and dates must be, too. Set the locale in a pre-routine, which
  // runs after the application object has applied the user's own locale.
  qAddPreRoutine([] {
    std::setlocale(LC_NUMERIC, "C");
    QLocale::setDefault(QLocale(QLocale::English, QLocale::UnitedStates));
  });
#ifndef NDEBUG
  // Debug builds compile QML when they load it, and Qt would cache the result. After a change to a C++ class,
  // an outdated cache can crash the app.
  qputenv("QML_DISABLE_DISK_CACHE", "1");
#endif
}

static int quitEvent = -1;  // an eventfd that becomes readable when the app must quit

// This signal handler may call only async-signal-safe functions.
static void HandleQuitSignal(int signal) {
  static std::atomic<std::time_t> firstTime = 0;
  const int error = errno;
  timespec now{};
  clock_gettime(CLOCK_MONOTONIC, &now);
  std::time_t first = 0;
  if (firstTime.compare_exchange_strong(first, now.tv_sec))
    eventfd_write(quitEvent, 1);
  else if (now.tv_sec - first > 1)  // systemd and other programs send several signals at once
    _exit(128 + signal);
  errno = error;
}

void QuitOnSignals() {
  quitEvent = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK);
  auto* notifier = new QSocketNotifier(quitEvent, QSocketNotifier::Read, qApp);
  QObject::connect(notifier, &QSocketNotifier::activated, qApp, [notifier] {
    notifier->setEnabled(false);
    // Unlike QCoreApplication::quit(), this also works in event loops that were started before exec().
    QEvent quit(QEvent::Quit);
    QCoreApplication::sendEvent(qApp, &quit);
  });
  struct sigaction action {};
  action.sa_handler = HandleQuitSignal;
  action.sa_flags = SA_RESTART;
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
    struct sigaction previous {};
    sigaction(signal, nullptr, &previous);
    // Keep ignoring signals that the parent process has disabled, as nohup does.
    if (previous.sa_handler != SIG_IGN) sigaction(signal, &action, nullptr);
  }
}

void TrimHeap() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}
