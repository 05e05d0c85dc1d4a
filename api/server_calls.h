#pragma once
#include "api/call.h"

// The base class of AccountCalls, StoreCalls and the other classes that call the server. Its functions create
// the HTTP requests.
class ServerCalls {
 protected:
  static const AppConfig& Config() { return AppConfig::Instance(); }

  // Each "{}" in the path is replaced with the next value, with special characters escaped. A part in square
  // brackets is omitted if its value is empty:
  //
  //   Get(url, "/v2/users?t={}&l={}[&keyword={}]", timeStamp, limit, searchKey)
  template <class... Values>
  static Call Get(const QString& base, const char* path = "", const Values&... values) {
    return Call("GET", MakeUrl(base, path, {AsText(values)...}));
  }
  template <class... Values>
  static Call Post(const QString& base, const char* path = "", const Values&... values) {
    return Call("POST", MakeUrl(base, path, {AsText(values)...}));
  }
  template <class... Values>
  static Call Put(const QString& base, const char* path = "", const Values&... values) {
    return Call("PUT", MakeUrl(base, path, {AsText(values)...}));
  }
  template <class... Values>
  static Call Delete(const QString& base, const char* path = "", const Values&... values) {
    return Call("DELETE", MakeUrl(base, path, {AsText(values)...}));
  }

 private:
  static QString MakeUrl(const QString& base, const char* path, const std::vector<QString>& values);
  static QString AsText(const QString& text) { return text; }
  static QString AsText(int number) { return QString::number(number); }
  static QString AsText(qint64 number) { return QString::number(number); }
  static QString AsText(float number) { return QString::number(double(number), 'g', 9); }
};
