#include "shell/navigation/register_scenes.h"

#include "engine/scenes.h"
#include "shell/navigation/main_screens.h"

void RegisterScenes() {
  Scenes* scenes = Scenes::Get();
  scenes->Register(int(SceneType::Video), QStringLiteral("Scenes/Video"));
  scenes->Register(int(SceneType::Launch), QStringLiteral("Scenes/Launch"));
  scenes->Register(int(SceneType::Transition), QStringLiteral("Scenes/Transition"));
  scenes->Register(int(SceneType::LoginScene), QStringLiteral("Scenes/Login"));
  for (const MainScreen& screen : kMainScreens)
    scenes->Register(int(screen.scene), QStringLiteral("Scenes/Content"));
}
