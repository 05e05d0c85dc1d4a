#pragma once
#include "engine/picture.h"

// A full hall on both sides of the app, when its window is wide. It is painted once for each size, in another
// thread; until then the one before it is stretched.
class Stands : public Picture {
 public:
  explicit Stands(QQuickItem* parent = nullptr);

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void itemChange(ItemChange change, const ItemChangeData& data) override;

 private:
  void Paint();
  QSize painted_;  // in dots
};
