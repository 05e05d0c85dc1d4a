#include "engine/surroundings.h"

#include <QDir>

void SettleSurroundings() {
  // The same folder that Qt would take, but without a word.
  if (!qEnvironmentVariableIsSet("XDG_RUNTIME_DIR"))
    qputenv("XDG_RUNTIME_DIR",
            QFile::encodeName(QDir::tempPath() + "/runtime-" + qEnvironmentVariable("USER", "zkl")));
  // Films play by what Qt Multimedia brings along. Its other way needs plugins, and ends the program without
  // them.
  if (!qEnvironmentVariableIsSet("QT_MEDIA_BACKEND")) qputenv("QT_MEDIA_BACKEND", "ffmpeg");
}
