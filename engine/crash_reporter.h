#pragma once
#include <QString>
#include <exception>
#include <functional>

// Logs non-fatal errors to the file crashes.log on the device. Never pass it tokens, passwords, or the
// content of requests and replies.
class CrashReporter {
 public:
  // Returns the user's ID, which is added to each entry. It is empty for guests and if nobody is signed in.
  inline static std::function<QString()> userId;

  static void Log(const QString& where, const QString& what);
  static void Log(const QString& where, const std::exception& error);
  // Calls a function, and logs any exception instead of letting it crash the app. Returns false if there was
  // an exception.
  template <class Function>
  static bool Guard(const QString& where, Function&& function) {
    try {
      function();
      return true;
    } catch (const std::exception& error) {
      Log(where, error);
    } catch (...) {
      Log(where, "unknown error");
    }
    return false;
  }
};
