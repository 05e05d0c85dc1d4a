#include "engine/environment.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QDir>
#include <QLocale>
#include <clocale>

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

void TrimHeap() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}
