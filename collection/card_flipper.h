#pragma once
#include "engine/node.h"

// Flips all visible cards inside it when the user swipes sideways. Cards that scroll into view later show the
// same side.
//
//   CardFlipper { CardGrid { … } }
class CardFlipper : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit CardFlipper(QQuickItem* parent = nullptr);
  // Returns true if cards in this item should show their front. That is always so outside of a CardFlipper.
  static bool IsFrontAt(const QQuickItem* item);

 protected:
  bool childMouseEventFilter(QQuickItem* item, QEvent* event) override;

 private:
  void FlipAll();
  QPointF startPoint;
  bool isFront = true;
};
