#pragma once
#include "engine/node.h"

// Flips all visible cards it contains when the user swipes sideways. Cards that scroll into view later show
// the same side.
//
//   CardFlipper { CardGrid { … } }
class CardFlipper : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit CardFlipper(QQuickItem* parent = nullptr);
  // Returns whether cards in this item should show their front. Always true outside a CardFlipper.
  static bool IsFrontAt(const QQuickItem* item);

 protected:
  bool childMouseEventFilter(QQuickItem* item, QEvent* event) override;

 private:
  void FlipAll();
  QPointF startPoint;
  bool isFront = true;
};
