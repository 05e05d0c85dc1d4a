#pragma once
#include <QString>

// Settings of this installation, which are stored in "settings.json" in the app's data folder and readable
// only by the owner. Missing secrets are generated when they are first needed, and saved. The app and its
// built-in server share them. Never log them. If the file is damaged, it isn't changed, and reading any
// setting throws an exception whose message can be shown to the user.
class Settings {
 public:
  static QString AppSecret() { return Secret("appSecret"); }
  static QString AppId() { return Secret("appId"); }
  static QString PassPhrase() { return Secret("passPhrase"); }
  static QString ServiceKey(const QString& service) { return Secret(service + "Key"); }

  // The file extension of encrypted files. Must have ten characters, including the dot.
  static QString FileSuffix() { return Text("fileSuffix", ".zklsealed"); }

  // URLs. "{server}" stands for the URL of the game server.
  static QString Server() { return Text("server", ""); }
  static QString AuthHost() { return Text("authHost", "{server}/auth-host"); }
  static QString UserHost() { return Text("userHost", "{server}/user-host"); }
  // The base URL of an external service, such as "Google" for sign-in, or "Map".
  static QString ServiceUrl(const QString& service) {
    return Text(service + "Address", "{server}/services/" + service);
  }
  static QString AchievementsHost() { return Text("achievementsHost", "{server}/achievements-host"); }
  static QString ChatUrl() { return Text("chatLine", "{server}/chat-line"); }
  static QString BattleUrl() { return Text("battleLine", "{server}/battle-line"); }
  static QString NewsFeed() { return Text("newsFeed", "{server}/feed"); }
  static QString PrivacyPolicy() { return Text("privacyPolicy", "{server}/privacy-policy"); }
  // The app's download page in "appStore" or "googlePlay".
  static QString StorePage(const QString& store) {
    return Text(store + "Page", "https://zkl-tolm.example/" + store);
  }

 private:
  static QString Secret(const QString& name);
  static QString Text(const QString& name, const QString& defaultValue);
};
