#include "tests/phone.h"

#include <QDir>

#include "engine/files.h"
#include "engine/web.h"

Phone::Phone(bool start) : device_(std::make_unique<QTemporaryDir>()) {
  Files::UseDevice(device_->path());
  server_ = App::MakeServer({});
  // The server goes on with an answer that the app no longer waits for.
  hand_.hanging = [this, before = Web::GivenUp()] {
    return qMax(0, server_->Hanging() - (Web::GivenUp() - before));
  };
  if (start) Start();
}

Phone::~Phone() { Quit(); }

Phone& Phone::Start() {
  app_ = std::make_unique<App>(App::Options{.device = device_->path(), .server = server_->Address()});
  app_->Start();
  return *this;
}

Phone& Phone::Quit() {
  app_.reset();
  return *this;
}

Phone& Phone::TakeAnother() {
  Quit();
  auto another = std::make_unique<QTemporaryDir>();
  // The same edition of the game: it shares the server's secrets.
  QFile::copy(device_->path() + "/settings.json", another->path() + "/settings.json");
  device_ = std::move(another);
  return Start();
}

Phone& Phone::Tap(const QString& text) {
  if (Until([&] { return hand_.CanTap(text); }, "could tap on", text)) hand_.Tap(text);
  return *this;
}

Phone& Phone::Type(const QString& field, const QString& text) {
  if (Until([&] { return hand_.CanTap(field); }, "could tap on", field)) {
    EXPECT_TRUE(hand_.Type(field, text)) << "nothing to type into at " << qPrintable(field);
  }
  return *this;
}

Phone& Phone::Back() {
  hand_.Back();
  return *this;
}

Phone& Phone::Wait(double seconds) {
  hand_.Pass(seconds);
  return *this;
}

Phone& Phone::Sees(const QString& text) {
  Until([&] { return hand_.Sees(text); }, "saw", text);
  return *this;
}

bool Phone::Until(const std::function<bool()>& condition, const char* what, const QString& text) {
  if (hand_.PassUntil(condition)) return true;
  Picture("missed");
  ADD_FAILURE() << "never " << what << " \"" << qPrintable(text) << "\" but saw:\n  "
                << qPrintable(hand_.Texts().join("\n  ")) << "\n(a picture of it: build/pictures)";
  return false;
}

Phone& Phone::DoesNotSee(const QString& text) {
  EXPECT_FALSE(hand_.Sees(text)) << qPrintable(text);
  return *this;
}

Phone& Phone::Picture(const QString& name) {
  const auto* test = testing::UnitTest::GetInstance()->current_test_info();
  QDir().mkpath(PICTURES);
  QString file = QStringLiteral("%1.%2-%3.png").arg(test->test_suite_name(), test->name(), name);
  hand_.TakePicture(PICTURES "/" + file.replace('/', '-'));
  return *this;
}

Phone& Phone::PlayAsGuest() { return Tap("NEW USER").Tap("RIVER CITY").Tap("CONFIRM").Sees("HOME").Wait(2); }
