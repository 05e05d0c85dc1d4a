#include <gtest/gtest.h>

#include <QDir>
#include <QDirIterator>
#include <QLockFile>
#include <QProcess>
#include <QTemporaryDir>
#include <csignal>

#include "app/app.h"
#include "app/device_folder.h"
#include "engine/files.h"

namespace {

// Runs the real program, in its own process and in real time.
class Program : public QProcess {
 public:
  Program(const QTemporaryDir& workingDirectory, const QString& device)
      : data(workingDirectory.filePath(device) + "/data") {
    // Background tasks that haven't started when the program quits are never deleted. In sanitizer builds,
    // that must not change the exit code.
    qputenv("LSAN_OPTIONS", "detect_leaks=0");
    setProcessChannelMode(ForwardedErrorChannel);
    setWorkingDirectory(workingDirectory.path());
    start(PROGRAM, {"--device", device});
  }
  // Waits until the program can respond to another instance.
  bool HasStarted() {
    for (int tries = 0; tries < 600 && !QFileInfo::exists(data + "/door"); ++tries)
      if (waitForFinished(100)) return false;
    return QFileInfo::exists(data + "/door");
  }
  int ExitCode() { return waitForFinished(60'000) && exitStatus() == NormalExit ? exitCode() : -1; }

  const QString data;
};

QStringList FilesIn(const QString& folder) {
  QStringList files;
  for (QDirIterator file(folder, QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot,
                         QDirIterator::Subdirectories);
       file.hasNext();)
    files << file.next() + ' ' + QString::number(file.fileInfo().size());
  files.sort();
  return files;
}

}  // namespace

TEST(Program, SavesTheDatabaseWhenASignalEndsIt) {
  const QTemporaryDir parent;
  for (const int signal : {SIGTERM, SIGINT, SIGHUP}) {
    Program program(parent, "game");
    ASSERT_TRUE(program.HasStarted());
    // Some programs, such as "timeout", send the signal twice.
    for (int i = 0; i < 2; ++i) kill(pid_t(program.processId()), signal);
    EXPECT_EQ(program.ExitCode(), 0);
    EXPECT_GT(QFileInfo(program.data + "/league/league.db").size(), 100'000);
    EXPECT_FALSE(QFileInfo::exists(program.data + "/league/league.db-wal"));
  }
}

// Qt calls exit() if it loses the connection to the display.
TEST(Program, SavesTheDatabaseOnExit) {
  const QTemporaryDir folder;
  const auto exit = [&] {
    const App app({.device = folder.path()});
    std::exit(1);
  };
  EXPECT_EXIT(exit(), testing::ExitedWithCode(1), "");
  EXPECT_GT(QFileInfo(folder.filePath("data/league/league.db")).size(), 100'000);
  EXPECT_FALSE(QFileInfo::exists(folder.filePath("data/league/league.db-wal")));
}

TEST(Program, StartsOnlyOnceInAFolderWithALongRelativePath) {
  const QTemporaryDir parent;
  const QString device = QString(100, 'a') + '/' + QString(100, 'b');
  Program first(parent, device);
  ASSERT_TRUE(first.HasStarted());
  EXPECT_EQ(Program(parent, device).ExitCode(), 0);
  EXPECT_EQ(first.state(), QProcess::Running);
}

TEST(Program, WaitsForAnInstanceThatIsClosing) {
  const QTemporaryDir parent;
  ASSERT_TRUE(QDir(parent.path()).mkpath("game/data"));
  QLockFile closing(parent.filePath("game/data/lock"));
  ASSERT_TRUE(closing.lock());
  Program program(parent, "game");
  EXPECT_FALSE(program.waitForFinished(1000));
  closing.unlock();
  EXPECT_TRUE(program.HasStarted());
}

TEST(DeviceFolder, MustBeNewOrCreatedByTheApp) {
  const struct {
    QStringList files;
    bool isAccepted;
  } cases[] = {
      {{}, true},
      {{"lost+found/#12", ".Trash-1000/files/notes.txt", ".directory"}, true},
      {{"data/lock"}, true},
      {{"data/lock", "data/settings.json"}, true},
      {{"data/settings.json", "data/preferences.ini", "notes.txt"}, true},
      {{"data/token.zklsealed", "cache/notes.txt"}, true},
      {{"cache/VEDaderi/card.png", "cache/notes.txt"}, true},
      {{"notes.txt"}, false},
      {{".notes"}, false},
      {{".directory", "notes.txt"}, false},
      {{"data/notes.txt"}, false},
      {{"data/settings.json", "data/notes.txt"}, false},
      {{"data/league/league.db"}, false},
      {{"cache/social-pictures/holiday.jpg"}, false},
  };
  for (const auto& [files, isAccepted] : cases) {
    SCOPED_TRACE(qPrintable(files.join(", ")));
    const QTemporaryDir folder;
    for (const QString& file : files)
      ASSERT_TRUE(Files::Write(folder.filePath(file), R"({"appSecret": "one"})"));
    const QStringList before = FilesIn(folder.path());
    if (!isAccepted) {
      EXPECT_THROW(UseDeviceFolder(folder.path()), std::runtime_error);
      EXPECT_EQ(FilesIn(folder.path()), before);
      continue;
    }
    EXPECT_NO_THROW(UseDeviceFolder(folder.path()));
    // The app still accepts the folder after the user has deleted its data and added other files.
    QDir(folder.filePath("data")).removeRecursively();
    ASSERT_TRUE(Files::Write(folder.filePath("cache/thesis.txt"), ""));
    EXPECT_NO_THROW(UseDeviceFolder(folder.path()));
  }
}
