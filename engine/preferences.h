#pragma once
#include <QString>

// Small values saved on the device, such as whether sound is on and which tutorials the user has seen.
class Preferences {
 public:
  static bool Has(const QString& key);
  static int Int(const QString& key, int defaultValue = 0);
  static QString Text(const QString& key, const QString& defaultValue = {});
  static void Set(const QString& key, int value);
  static void Set(const QString& key, const QString& value);
  static void Delete(const QString& key);
  static void DeleteStartingWith(const QString& prefix);
};
