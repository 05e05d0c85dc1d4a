#include "shell/navigation/register_scenes.h"

#include "engine/scenes.h"
#include "shell/navigation/scene_type.h"

void RegisterScenes() {
  Scenes* scenes = Scenes::Get();
  scenes->Register(int(SceneType::Video), QStringLiteral("Scenes/Video"));
  scenes->Register(int(SceneType::Launch), QStringLiteral("Scenes/Launch"));
  scenes->Register(int(SceneType::Transition), QStringLiteral("Scenes/Transition"));
  scenes->Register(int(SceneType::LoginScene), QStringLiteral("Scenes/Login"));
  for (int content = int(SceneType::HomeScene); content <= int(SceneType::MiniGamesScene); ++content)
    scenes->Register(content, QStringLiteral("Scenes/Content"));
}
