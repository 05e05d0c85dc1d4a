#include "account/video_launch.h"

#include "engine/scenes.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/permissions.h"
#include "shell/play_sound_manager.h"

void Videolaunch::OnFirstActive() {
  UIManager::Instance()->SetNavigationalTopCanvas(this);
  QQuickItem* canvas = Stage::Get()->Canvas();
  launchVideo_ = Templates::Create<LaunchVideo>("Prefabs/Launch/LaunchVideo", canvas);
  FillParent(launchVideo_, canvas);
  Permissions::AskAtLaunch({this, [this] { StartGame(); }});
}

// The permission callback may run more than once, but the app must start only once.
void Videolaunch::StartGame() {
  if (std::exchange(isStarted_, true)) return;
  GameManager* game = GameManager::GetInstance();
  game->Initialize();
  const auto loadNextScene = [] { Scenes::Get()->Load(int(SceneType::Launch)); };
  launchVideo_ && !game->IsTokenAvailable() ? launchVideo_->onUncover.Listen({this, loadNextScene})
                                            : loadNextScene();
}

void LaunchVideo::OnFirstActive() {
  Stage* stage = Stage::Get();
  stage->onPause.Listen({this, [this] { StopVideo(); }});
  stage->onResume.Listen({this, [this] { PlayVideo(); }});
  UIManager::Instance()->alertViewController->OnAlertShown.Listen({this, [this] {
                                                                     StopVideo();
                                                                     EndReached();
                                                                   }});
  SceneController::Get()->OnSceneLoadingFinished.Listen({this, [this] { EndReached(); }});
  PlayVideo();
}

void LaunchVideo::PlayVideo() {
  soundTrack_ = PlaySoundManager::PlaySound("launch_film");
  emit play();
}

void LaunchVideo::StopVideo() {
  if (soundTrack_) soundTrack_->Stop();
  emit stop();
}

void LaunchVideo::Uncover() { std::exchange(onUncover, {})(); }

// Closes the video, but lets the soundtrack finish playing.
void LaunchVideo::EndReached() {
  Uncover();
  Destroy(this);
}
