#pragma once
#include <QProcess>

#include "api/json.h"
#include "tests/phone.h"

// A second device that runs its own instance of the app at the same time, using the same server. Each process
// can run only one app, so the test program launches a second copy of itself and controls it through a pipe.
// Both processes share the simulated time.
class OtherPhone {
 public:
  explicit OtherPhone(Phone& phone);
  ~OtherPhone();

  OtherPhone& Tap(const QString& text) { return Until({{"tap", text}}); }
  OtherPhone& Type(const QString& field, const QString& text) {
    return Until({{"type", field}, {"text", text}});
  }
  OtherPhone& Sees(const QString& text) { return Until({{"sees", text}}); }
  OtherPhone& Wait(double seconds);
  OtherPhone& Picture(const QString& name);
  Json Ask(Json request);

  // Returns whether this process was started as the second device. If so, main() calls Run() instead of
  // running the tests.
  static bool IsOtherProcess();
  static int Run();
  // Answers Ask() requests in the second device's process. Set it in a static initializer, because that
  // process doesn't run any tests.
  static inline std::function<Json(const Json&)> answer;

 private:
  OtherPhone& Until(const Json& request);

  Phone& phone_;
  QTemporaryDir device_;
  QProcess process_;
};
