#pragma once
#include <QObject>
#include <QVariant>

#include "api/models/others.h"
#include "engine/callback.h"
#include "shell/navigation/scene_type.h"

// Opens the screen that a payload links to. Payloads come from push notifications, campaigns, in-app
// notifications, quests and banners.
class DeepLinkManager : public QObject {
 public:
  // `Refused` means that the activity is locked. `Nothing` means that the payload didn't lead to a screen,
  // for example because it is a web link.
  enum Outcome { Opened, Refused, Nothing };

  explicit DeepLinkManager(QObject* parent) : QObject(parent) {}

  // Opens the screen that the payload links to, even for a push notification that the user hasn't tapped. If
  // that screen is already open, reloads it only if `isTapped` is true.
  void LoadPayLoadData(const QString& data, Callback<Outcome> done = {}, bool isTapped = true);
  void SwitchScreen(const Others& payload, Callback<Outcome> done = {}, bool isTapped = true);

  // Returns the scene that the payload leads to, or SceneType::None.
  static SceneType SceneOf(const Others& payload);
  // Returns true if the app should follow this payload right after launch, instead of opening the home
  // screen.
  static bool IsForStart(const QString& data);

  // true once the app has opened its first scene; from then on, push notifications are handled immediately
  bool IsInitialized = false;

 private:
  struct Target {
    SceneType scene;
    int tab;
    QVariant data;
    QString type;
    bool isTapped;
  };
  void CheckLock(const Target& target, int module, const Callback<Outcome>& done);
  void CreateScreen(const Target& target);
};
