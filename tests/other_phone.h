#pragma once
#include <QProcess>

#include "api/json.h"
#include "tests/phone.h"

// A second device on which the whole app runs, at the same time as the first one and beside the same server.
// There is one app a process, so the test program starts itself again, and leads that one through a pipe.
// Time passes for both together.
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
  Json Ask(Json what);

  // In the other process.
  static bool IsThisOne();
  static int Run();
  // What else the first one may ask for there.
  static inline std::function<Json(const Json&)> answer;

 private:
  OtherPhone& Until(const Json& what);

  Phone& phone_;
  QTemporaryDir device_;
  QProcess process_;
};
