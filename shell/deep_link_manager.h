#pragma once
#include <QObject>
#include <QVariant>

#include "api/models/others.h"
#include "engine/callback.h"
#include "shell/navigation/scene_type.h"

// Takes the user to the screen that a payload names: a push, a campaign, a notification, a quest, a banner.
class DeepLinkManager : public QObject {
 public:
  // What came of it. The caller of a payload that opened nothing stays where he is.
  enum Outcome { Opened, Refused, Nothing };

  explicit DeepLinkManager(QObject* parent) : QObject(parent) {}

  // A screen that is open already comes anew, with what the payload says; but a push that nobody has tapped
  // leaves it as it is.
  void LoadPayLoadData(const QString& data, Callback<Outcome> done = {}, bool isTapped = true);
  void SwitchScreen(const Others& payload, Callback<Outcome> done = {}, bool isTapped = true);

  // The scene that it names; none for one that names no screen.
  static SceneType SceneOf(const Others& payload);
  // Whether start-up goes straight to such a payload, instead of home.
  static bool IsForStart(const QString& data);

  bool IsInitialized = false;  // the start-up has found its way; from now on pushes are followed at once

 private:
  struct Target {
    SceneType scene;
    int tab;
    QVariant data;
    QString word;
    bool isTapped;
  };
  void CheckLock(const Target& target, int module, const Callback<Outcome>& done);
  void CreateScreen(const Target& target);
};
