#include <gtest/gtest.h>

#include <QDir>
#include <QTest>

#include "app/hand.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "minigames/hot_shot_game_play_controller.h"
#include "tests/phone.h"

namespace {

// The field of the ball game between two bars, without a game around it.
struct Field {
  explicit Field(QSize window = {540, 960}) : stage(window) {
    QQuickItem* place = new QQuickItem(stage.Canvas());
    place->setPosition({0, 166});
    place->setSize({stage.Canvas()->width(), stage.Canvas()->height() - 166 - 188});
    view = Templates::Create<HotShotGamePlayController>("Prefabs/MiniGames/MiniGameObjects", place);
    Fill(view, place);
    view->SetRunning(true);
    view->AutoMovement = true;
    stage.Window()->show();
    (void)QTest::qWaitForWindowExposed(stage.Window());
  }
  void Picture(const QString& name) {
    const QString file = Phone::PictureFile("field-" + name);
    EXPECT_TRUE(hand.TakePicture(file));
  }

  Stage stage;
  Hand hand;
  HotShotGamePlayController* view = nullptr;
};

}  // namespace

TEST(Field, StandsInAnyWindow) {
  for (const QSize size : {QSize(540, 960), QSize(540, 720), QSize(540, 1170), QSize(1400, 788)}) {
    Field field(size);
    field.hand.Pass(0.1);
    field.Picture(QStringLiteral("%1-%2").arg(size.width()).arg(size.height()));
    EXPECT_TRUE(field.hand.Swipe("ball", {0, 338}));
    field.hand.Pass(0.4);
    field.Picture(QStringLiteral("flight-%1-%2").arg(size.width()).arg(size.height()));
  }
}
