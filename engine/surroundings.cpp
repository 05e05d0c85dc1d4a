#include "engine/surroundings.h"

#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QDir>
#include <QLocale>
#include <clocale>

void SettleSurroundings() {
#ifdef M_ARENA_MAX
  // Every thread that draws pictures would keep a heap of its own, and what is free in each.
  mallopt(M_ARENA_MAX, 2);
#endif
  // The same folder that Qt would take, but without a word.
  if (!qEnvironmentVariableIsSet("XDG_RUNTIME_DIR"))
    qputenv("XDG_RUNTIME_DIR",
            QFile::encodeName(QDir::tempPath() + "/runtime-" + qEnvironmentVariable("USER", "zkl")));
  // Films play by what Qt Multimedia brings along. Its other way needs plugins, and ends the program without
  // them.
  if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND")) qputenv("QT_MEDIA_BACKEND", "ffmpeg");
  // Sound goes to the sound server, and where there is none nobody complains. The server may lead it to a
  // headset that is plugged in later: OpenAL learns that from a file alone.
  if (!qEnvironmentVariableIsSet("ALSOFT_LOGLEVEL")) qputenv("ALSOFT_LOGLEVEL", "0");
  if (!qEnvironmentVariableIsSet("ALSOFT_CONF")) {
    constexpr char kSettings[] = "drivers = pulse\n[pulse]\nallow-moves = true\n";
    const int file = memfd_create("alsoft.conf", MFD_CLOEXEC);
    if (write(file, kSettings, sizeof kSettings - 1) > 0)
      qputenv("ALSOFT_CONF", "/proc/" + QByteArray::number(getpid()) + "/fd/" + QByteArray::number(file));
  }
  // Bindings are short and run seldom: making machine code of them costs more than it saves, in the very
  // frames in which a screen comes up.
  if (!qEnvironmentVariableIsSet("QV4_FORCE_INTERPRETER")) qputenv("QV4_FORCE_INTERPRETER", "1");
  // The game speaks English, and so do its figures and dates, wherever it is played. Said as soon as the
  // application has read the player's own language.
  qAddPreRoutine([] {
    std::setlocale(LC_NUMERIC, "C");
    QLocale::setDefault(QLocale(QLocale::English, QLocale::UnitedStates));
  });
#ifndef NDEBUG
  // Such a build compiles its templates as it loads them, and Qt would keep that for the next one. What is
  // kept from before a class was changed can end the program.
  qputenv("QML_DISABLE_DISK_CACHE", "1");
#endif
}

void GiveBackMemory() {
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}
