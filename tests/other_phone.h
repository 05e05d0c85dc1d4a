#pragma once
#include <QProcess>

#include "api/json.h"
#include "tests/phone.h"

// A second device, on which another instance of the app runs at the same time and with the same server.
// Because there can only be one app per process, the test program starts itself again and controls the second
// process through a pipe. Both processes share the simulated time.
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

  // These two functions are for the second process.
  static bool IsOtherProcess();
  static int Run();
  // Set this to answer a test's own requests in the second process.
  static inline std::function<Json(const Json&)> answer;

 private:
  OtherPhone& Until(const Json& request);

  Phone& phone_;
  QTemporaryDir device_;
  QProcess process_;
};
