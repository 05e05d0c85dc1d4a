#include <QQmlComponent>
#include <QTest>

#include "cardhunter/panorama_image.h"
#include "engine/frames.h"
#include "engine/stage.h"
#include "tests/phone.h"

static double Difference(const QImage& a, const QImage& b) {
  double sum = 0;
  for (int y = 0; y < a.height(); ++y)
    for (int x = 0; x < a.width(); ++x) sum += std::abs(qGray(a.pixel(x, y)) - qGray(b.pixel(x, y)));
  return sum / a.width() / a.height();
}

// The panorama has no visible seam, and turning the view only shifts the image without distorting it.
TEST(HuntPanorama, WrapsAroundSeamlessly) {
  const QImage half = PanoramaImage::Draw(400);
  EXPECT_LT(Difference(half.copy(0, 0, 1, half.height()), half.copy(half.width() - 1, 0, 1, half.height())),
            3)
      << "the left and right edges match";

  Stage stage({540, 960});
  QQmlComponent component(stage.Qml());
  component.setData("import Cardhunter\nPanorama { width: 1536; height: 2731; middle: Qt.point(768, 1200) }",
                    {});
  std::unique_ptr<QQuickItem> panorama(qobject_cast<QQuickItem*>(component.create()));
  ASSERT_TRUE(panorama) << qPrintable(component.errorString());
  panorama->setParentItem(stage.Canvas());
  stage.Window()->show();
  ASSERT_TRUE(QTest::qWaitForWindowExposed(stage.Window()));
  while (PendingWork::Count()) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 5);
  const auto takeScreenshot = [&](double heading) {
    panorama->setProperty("heading", heading);
    return stage.Window()->grabWindow();
  };
  constexpr int kShift = 100;
  const double turn = kShift * 180 / std::round(M_PI * 1696 * stage.PixelsPerUnit());
  for (const double heading : {-400, -95, 0, 85, 170, 265}) {
    const QImage before = takeScreenshot(heading), after = takeScreenshot(heading + turn);
    EXPECT_LT(Difference(after.copy(0, 0, 400, 960), before.copy(kShift, 0, 400, 960)), 0.5) << heading;
    EXPECT_GT(Difference(after, before), 2) << heading;
  }
}
