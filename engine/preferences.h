#pragma once
#include <QString>

// Small values that outlive a run: sound on or off, tutorials seen, counters.
class Preferences {
 public:
  static bool Has(const QString& key);
  static int Int(const QString& key, int otherwise = 0);
  static QString Text(const QString& key, const QString& otherwise = {});
  static void Set(const QString& key, int value);
  static void Set(const QString& key, const QString& value);
  static void Delete(const QString& key);
  static void DeleteAll();
};
