#pragma once
#include "engine/callback.h"
#include "engine/node.h"
#include "shell/at_sound_manager.h"

class LaunchFilm;

// The first scene: settles the permissions that the app needs from its start, then starts it. A newcomer sees
// the launch film to its end; who comes back is taken on at once.
class Videolaunch : public Node {
  Q_OBJECT
  QML_ELEMENT
 protected:
  void OnFirstActive() override;

 private:
  void StartGame();
  QPointer<LaunchFilm> film_;
  bool isStarted_ = false;
};

// It plays over the scenes that come and go below it, until there is one for the user. A tap ends it, and so
// does an alert.
class LaunchFilm : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  // It is about to fade: what lies below will be seen.
  Q_INVOKABLE void Uncover();
  Q_INVOKABLE void EndReached();
  Event<> onUncover;

 signals:
  void play();  // from the start
  void stop();

 protected:
  void OnFirstActive() override;

 private:
  void PlayVideo();
  void StopVideo();
  QPointer<AudioSource> soundTrack_;
};
