#pragma once
#include "engine/node.h"
#include "engine/sprite.h"

// What the cards of a trade lie on: shade where the user gives, light where he gets. All of one size share a
// picture.
class TradeGround : public Node {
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
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  Sprite ground_;
  bool isLitLeft_ = false;
  double foot_ = 0;
};
