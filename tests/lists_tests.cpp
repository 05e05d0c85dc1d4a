#include <gtest/gtest.h>

#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/stage.h"
#include "shell/ui/easing_control.h"
#include "shell/ui/object_pools.h"
#include "shell/ui/table_layouts.h"

namespace {

void Pass(double seconds) {
  for (int frame = 0; frame < seconds * 50; ++frame) Frames::Step(20);
}

}  // namespace

TEST(Lists, KnowWhichCellsAreSeenAndWhereTheyStand) {
  const UniformSpacer line{.CellWidth = 100, .CellCount = 20},
      row{.CellWidth = 100, .CellCount = 20, .IsVertical = false}, ten{100, 100, 10, 3, true},
      twenty{100, 100, 20, 3, true}, lying{100, 50, 20, 3, false};
  const struct {
    Flow flow;
    QPointF content;  // where it stands
    Point seen;
    int index;
    QPointF offset;  // of the cell with that index
  } cases[] = {
      {{Flow::TopToBottom, line, 250}, {0, 120}, {1, 3}, 3, {0, -300}},
      {{Flow::TopToBottom, line, 250}, {0, -80}, {0, 1}, 0, {0, 0}},  // pulled down beyond its start
      {{Flow::TopToBottom, line, 250}, {0, 1900}, {19, 19}, 19, {0, -1900}},
      {{Flow::TopToBottom, line, 99}, {0, 0.5}, {0, 0}, 1, {0, -100}},
      {{Flow::TopToBottom, line, 99}, {0, 1.5}, {0, 1}, 1, {0, -100}},
      {{Flow::BottomToTop, line, 250}, {0, -120}, {1, 3}, 3, {0, 300}},
      {{Flow::LeftToRight, row, 250}, {-120, 0}, {1, 3}, 3, {300, 0}},
      {{Flow::RightToLeft, row, 250}, {120, 0}, {1, 3}, 3, {-300, 0}},
      {{Flow::TopToBottom, ten, 250}, {0, 0}, {0, 9}, 4, {100, -100}},
      {{Flow::TopToBottom, twenty, 250}, {0, 0}, {0, 9}, 5, {200, -100}},
      {{Flow::BottomToTop, twenty, 250}, {0, -210}, {6, 15}, 5, {200, 100}},
      {{Flow::LeftToRight, lying, 250}, {-210, 0}, {6, 15}, 5, {100, 100}},
      {{Flow::TopToBottom, {}, 250}, {0, 0}, {}, 0, {0, 0}},  // nothing set: nothing seen
  };
  for (const auto& c : cases) {
    const Point seen = c.flow.GetVisibleCellRange(c.content);
    EXPECT_TRUE(seen == c.seen) << &c - cases << ": " << seen.x << " to " << seen.y;
    EXPECT_EQ(c.flow.GetCellOffset(c.index), c.offset) << &c - cases;
  }
  EXPECT_EQ(ten.TotalSize(), 400);
  EXPECT_EQ((UniformSpacer{100, 100, 9, 3, true}.TotalSize()), 300);
}

TEST(Tweens, PlayPauseRepeatAndEnd) {
  Clock::TakeOver(1'000'000);
  QQuickItem item;
  EasingControl control(&item);
  int updates = 0, loops = 0, completions = 0;
  control.updateEvent.Listen({&item, [&] { ++updates; }});
  control.loopedEvent.Listen({&item, [&] { ++loops; }});
  control.completedEvent.Listen({&item, [&] { ++completions; }});

  control.loopCount = 1;
  control.loopType = EasingControl::PingPong;
  control.Play();
  Pass(0.5);
  EXPECT_NEAR(control.CurrentValue(), 0.5, 0.03);
  item.setVisible(false);  // waits while nobody sees it
  Pass(3);
  EXPECT_NEAR(control.CurrentValue(), 0.5, 0.03);
  item.setVisible(true);
  Pass(1);
  EXPECT_EQ(control.State(), EasingControl::Reversing);
  Pass(1);
  EXPECT_EQ(control.State(), EasingControl::Stopped);
  EXPECT_EQ(control.CurrentValue(), 0);
  EXPECT_EQ(loops, 1);
  EXPECT_EQ(completions, 1);

  control.loopCount = -1;
  control.equation = QEasingCurve::InQuad;
  control.Play();
  Pass(10.5);
  EXPECT_TRUE(control.IsPlaying());
  control.SeekToTime(0.5);
  EXPECT_EQ(control.CurrentValue(), 0.5);  // straight, whatever the curve
  control.Stop();
  EXPECT_EQ(control.CurrentValue(), 0.5);
  control.endBehaviour = EasingControl::Reset;
  updates = 0;
  control.Stop();
  EXPECT_EQ(control.CurrentValue(), 0);
  EXPECT_EQ(updates, 1);
  EXPECT_EQ(completions, 1);
}
