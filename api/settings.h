#pragma once
#include <QString>

// The settings of this installation, shared by the app and its built-in server. They are stored in
// "settings.json" in the app's data folder. Only the file's owner can read them. Missing secrets are
// generated and saved when they are first needed. Never log secrets. A backup is saved next to the database's
// backups, and restored if the file is lost. If the file is corrupted, it isn't overwritten, and reading any
// setting throws an exception with a message for the user.
class Settings {
 public:
  static QString AppSecret() { return Secret("appSecret"); }
  static QString AppId() { return Secret("appId"); }
  static QString PassPhrase() { return Secret("passPhrase"); }
  static QString ServiceKey(const QString& service) { return Secret(service + "Key"); }

  // The file extension of encrypted files. If it is changed, the app can't find its existing encrypted files.
  static QString FileSuffix() { return Text("fileSuffix", ".zklsealed"); }

  // The game server's URL, which replaces "{server}" in all other URLs. If it is empty, the app runs its
  // built-in server.
  static QString Server() { return Text("server", ""); }
  static QString AuthHost() { return Text("authHost", "{server}/auth-host"); }
  static QString UserHost() { return Text("userHost", "{server}/user-host"); }
  // The base URL of an external service, such as "Google" (for sign-in) or "Map".
  static QString ServiceUrl(const QString& service) {
    return Text(service + "Address", "{server}/services/" + service);
  }
  static QString AchievementsHost() { return Text("achievementsHost", "{server}/achievements-host"); }
  static QString ChatUrl() { return Text("chatLine", "{server}/chat-line"); }
  static QString BattleUrl() { return Text("battleLine", "{server}/battle-line"); }
  static QString NewsFeed() { return Text("newsFeed", "{server}/feed"); }
  static QString PrivacyPolicy() { return Text("privacyPolicy", "{server}/privacy-policy"); }
  // The app's download page. `store` is "appStore" or "googlePlay".
  static QString StorePage(const QString& store) {
    return Text(store + "Page", "https://zkl-tolm.example/" + store);
  }

 private:
  static QString Secret(const QString& name);
  static QString Text(const QString& name, const QString& defaultValue);
};
