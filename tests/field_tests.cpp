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

TEST(Field, Moments) {
  Field field;
  auto& view = *field.view;
  const auto ball = [&] { return view.property("ballAt").toPointF(); };
  const auto aim = [&](QPointF pull) {
    view.press(ball());
    view.drag(ball() + pull);
  };
  const auto shoot = [&](QPointF pull) {
    aim(pull);
    view.release(ball() + pull);
  };
  aim({-24, 334});
  field.hand.Pass(0.1);
  field.Picture("aim");
  view.release(ball() + QPointF(0, 334));
  for (const char* at : {"1", "2", "3", "4", "5", "6", "7"}) {
    field.hand.Pass(at[0] == '1' ? 0.8 : 0.16);
    field.Picture(QStringLiteral("goal") + at);
  }
  view.ResetBall();
  for (const int streak : {3, 5, 10}) {
    view.Streak(streak);
    field.hand.Pass(0.95);
    field.Picture(QStringLiteral("streak%1").arg(streak));
    field.hand.Pass(4);
  }
  view.NetAnimationType("Left&RightTop");
  field.hand.Pass(3.3);
  field.Picture("moving");
  shoot({60, 320});
  field.hand.Pass(1.2);
  field.Picture("miss");
  view.ResetBall();
  shoot({0, 250});
  field.hand.Pass(1);
  field.Picture("weak");
  view.ResetBall();
  view.NetAnimationType("Wind");
  field.hand.Pass(4);
  field.Picture("wind");
  field.hand.Pass(3);
  field.Picture("wind-up");
  view.NetAnimationType("Enemy1");
  field.hand.Pass(0.9);
  field.Picture("red");
}
