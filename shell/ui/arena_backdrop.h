#pragma once
#include "engine/picture.h"

// A crowded arena that fills the space on both sides of the app in a wide window. It's painted on a
// background thread; until it's ready, the previous image is stretched to fit.
class ArenaBackdrop : public Picture {
 public:
  explicit ArenaBackdrop(QQuickItem* parent = nullptr);

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;
  void updatePolish() override;

 private:
  bool isPainting_ = false;
  QSize paintedSize_;  // size of the shown image, in pixels
};
