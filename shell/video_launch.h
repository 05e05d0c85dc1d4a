#pragma once
#include "engine/node.h"
#include "shell/at_sound_manager.h"

// The first scene: settles the permissions that the app needs from its start, then starts it.
class Videolaunch : public Node {
  Q_OBJECT
  QML_ELEMENT
 protected:
  void OnFirstActive() override;

 private:
  void StartGame();
  bool isStarted_ = false;
};

// The launch film. It plays over the scenes that come and go below it, so that nothing waits for its end. A
// tap ends it, and so does an alert.
class LaunchFilm : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  Q_INVOKABLE void EndReached();

 signals:
  void play();  // from the start
  void stop();

 protected:
  void OnFirstActive() override;
  void OnDestroyed() override { StopVideo(); }

 private:
  void PlayVideo();
  void StopVideo();
  QPointer<AudioSource> soundTrack_;
};
