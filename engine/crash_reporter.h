#pragma once
#include <QString>
#include <exception>

// Faults that the app survives, kept in a file on the device ("crashes.log"). Tokens, passwords and texts of
// requests and replies have no place in it.
class CrashReporter {
 public:
  static void Log(const QString& where, const QString& what);
  static void Log(const QString& where, const std::exception& error);
  // Runs what is not to bring the app down; says whether it went well.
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
