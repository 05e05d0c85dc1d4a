#include "engine/crash_reporter.h"

#include <QDebug>
#include <QDir>
#include <QFile>
#include <QFileInfo>

#include "engine/clock.h"
#include "engine/files.h"

void CrashReporter::Log(const QString& where, const QString& what) {
  qWarning().noquote() << where + ": " + what;
  constexpr qint64 kMaxSize = 1 << 20;
  QFile file(Files::Persistent() + "/crashes.log");
  if (QFileInfo(file).size() > kMaxSize) file.remove();
  QDir().mkpath(Files::Persistent());
  if (file.open(QIODevice::Append)) {
    file.setPermissions(QFile::ReadOwner | QFile::WriteOwner);
    const QString id = userId ? userId() : QString(), user = id.isEmpty() ? "" : " user " + id;
    file.write((Clock::Local().toString(Qt::ISODate) + user + " " + where + ": " + what + "\n").toUtf8());
  }
}

void CrashReporter::Log(const QString& where, const std::exception& error) {
  // The JSON library's error messages end with the text that couldn't be parsed. Leave it out, because it may
  // be confidential.
  Log(where, QString::fromUtf8(error.what()).section("last read", 0, 0));
}
