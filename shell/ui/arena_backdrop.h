#pragma once
#include "engine/picture.h"

// Crowded arena seats that fill the space on both sides of the app in a wide window. They are painted on a
// background thread; until that's done, the previous image is stretched to the new size.
class ArenaBackdrop : public Picture {
 public:
  explicit ArenaBackdrop(QQuickItem* parent = nullptr);

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  void Paint();
  QSize paintedSize_;  // size of the current image, in pixels
};
