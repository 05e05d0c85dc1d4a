#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QElapsedTimer>

#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/scenes.h"
#include "engine/stage.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view.h"
#include "shell/navigation/register_scenes.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

namespace {

struct App {
  App() {
    RegisterScenes();
    stage.Window()->show();
  }
  template <class Condition>
  bool Until(Condition condition) {
    QElapsedTimer timer;
    for (timer.start(); !condition() && timer.elapsed() < 10000;) {
      QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
      QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    }
    return condition();
  }
  Stage stage{{540, 960}};
  Scenes scenes{nullptr};
  GameManager game;
  UIManager& ui = *game.uiManager;
  SceneController& controller = *game.sceneController;
};

TEST(Navigation, SwitchesScenesUnderTheTransition) {
  App app;
  app.controller.SwitchScene(SceneType::StoreScene);
  EXPECT_TRUE(app.controller.IsSceneLoading());
  EXPECT_TRUE(app.Until([&] { return !app.controller.Data; }));
  EXPECT_EQ(app.ui.GetCurrentScreenID(), ScreenId::Store);
  app.ui.alertViewController->CreateAlert("Quit", "Really?", AlertType::Confirmation, {"No", "Yes"});
  ASSERT_TRUE(app.ui.alertViewController->CurrentAlertView());
  EXPECT_EQ(app.ui.alertViewController->CurrentAlertView()->rightButtonText, "YES");
}

}  // namespace
