#pragma once
#include <QString>

// What belongs to one installation and stays out of the source: "settings.json" in the app's folder, readable
// by the owner only. Secrets that it lacks are made up at the first start and kept. The app and its own
// server read the same ones. They are never logged. A file that can't be read is never written over: whoever
// asks first gets an exception that says what is wrong with it, and where.
class Settings {
 public:
  static QString AppSecret() { return Secret("appSecret"); }
  static QString AppId() { return Secret("appId"); }
  static QString PassPhrase() { return Secret("passPhrase"); }
  static QString ServiceKey(const QString& service) { return Secret(service + "Key"); }

  // Ten characters at the end of every enciphered file's name.
  static QString FileSuffix() { return Text("fileSuffix", ".zklsealed"); }

  // Addresses; "{server}" stands for the game server.
  static QString Server() { return Text("server", ""); }
  static QString AuthHost() { return Text("authHost", "{server}/auth-host"); }
  static QString UserHost() { return Text("userHost", "{server}/user-host"); }
  // Of a service with which one can sign in ("Google"): its page, its tokens and what they open.
  static QString ServiceAddress(const QString& service) {
    return Text(service + "Address", "{server}/services/" + service);
  }
  static QString AchievementsHost() { return Text("achievementsHost", "{server}/achievements-host"); }
  static QString ChatLine() { return Text("chatLine", "{server}/chat-line"); }
  static QString BattleLine() { return Text("battleLine", "{server}/battle-line"); }
  static QString NewsFeed() { return Text("newsFeed", "{server}/feed"); }
  static QString PrivacyPolicy() { return Text("privacyPolicy", "{server}/privacy-policy"); }
  // Where the app is to be had: "appStore", "googlePlay".
  static QString StorePage(const QString& store) {
    return Text(store + "Page", "https://zkl-tolm.example/" + store);
  }

 private:
  static QString Secret(const QString& name);
  static QString Text(const QString& name, const QString& usual);
};
