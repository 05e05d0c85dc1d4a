#pragma once
#include "engine/callback.h"
#include "engine/node.h"
#include "shell/at_sound_manager.h"

class LaunchVideo;

// The first scene. Asks for the required storage permission, then loads the next scene: immediately if the
// user is signed in, otherwise after the launch video.
class Videolaunch : public Node {
  Q_OBJECT
  QML_ELEMENT
 protected:
  void OnFirstActive() override;

 private:
  void StartGame();
  QPointer<LaunchVideo> launchVideo_;
  bool isStarted_ = false;
};

// Plays the launch video on top of all scenes until the user's first screen is ready. A tap or an alert ends
// it early.
class LaunchVideo : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  // Called just before the video fades out and reveals the scene behind it.
  Q_INVOKABLE void Uncover();
  Q_INVOKABLE void EndReached();
  Event<> onUncover;

 signals:
  void play();  // starts the video from the beginning
  void stop();

 protected:
  void OnFirstActive() override;

 private:
  void PlayVideo();
  void StopVideo();
  QPointer<AudioSource> soundTrack_;
};
