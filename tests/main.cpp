#include <gtest/gtest.h>

#include <QDir>
#include <QFileInfo>
#include <QGuiApplication>
#include <cstdio>

#include "engine/environment.h"
#include "tests/other_phone.h"
#include "tests/time_zone.h"

// Fails the current test if the app logs a critical message or a QML warning, such as one about a broken
// binding.
static void FailOnLoggedErrors(QtMsgType type, const QMessageLogContext& context, const QString& message) {
  std::fprintf(stderr, "%s\n", qPrintable(message));
  const bool isFromTemplate = message.contains(".qml:") || QByteArray(context.category).startsWith("qml");
  if (type == QtCriticalMsg || (type == QtWarningMsg && isFromTemplate)) ADD_FAILURE() << qPrintable(message);
}

// Suppresses LeakSanitizer's reports about a small leak in FFmpeg, which Qt uses to play videos.
extern "C" const char* __lsan_default_suppressions();
const char* __lsan_default_suppressions() { return "leak:libavutil\n"; }

// Deletes the screenshots of passed tests, unless KEEP_PICTURES is set.
class ScreenshotCleaner : public testing::EmptyTestEventListener {
  void OnTestEnd(const testing::TestInfo& test) override {
    if (test.result()->Failed() || qEnvironmentVariableIsSet("KEEP_PICTURES")) return;
    const QFileInfo pictures(Phone::PictureFile("*"));
    for (const QString& name : pictures.dir().entryList({pictures.fileName()})) pictures.dir().remove(name);
  }
};

int main(int argc, char** argv) {
  // Use the same time zone on every computer. Tests about time zones set their own.
  const TimeZone zone("UTC");
  // By default, run without a display or a GPU. Qt simulates two screens with different scales.
  if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
    qputenv("QT_QPA_PLATFORM", "offscreen:configfile=" SCREENS);
  if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND")) qputenv("QT_QUICK_BACKEND", "software");
  testing::InitGoogleTest(&argc, argv);
  testing::UnitTest::GetInstance()->listeners().Append(new ScreenshotCleaner);
  qInstallMessageHandler(FailOnLoggedErrors);
  ConfigureEnvironment();
  QGuiApplication app(argc, argv);
  return OtherPhone::IsOtherProcess() ? OtherPhone::Run() : RUN_ALL_TESTS();
}
