#pragma once
#include "engine/picture.h"

// What the cards of a trade lie on: shade where the user gives, light where he gets. All of one size share a
// picture.
class TradeGround : public Picture {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isLitLeft MEMBER isLitLeft_ NOTIFY changed)  // else the light lies on the right
  Q_PROPERTY(double foot MEMBER foot_ NOTIFY changed)          // darker, for what stands there
 public:
  explicit TradeGround(QQuickItem* parent = nullptr);

 signals:
  void changed();

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  bool isLitLeft_ = false;
  double foot_ = 0;
};
