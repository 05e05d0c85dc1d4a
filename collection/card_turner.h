#pragma once
#include "engine/node.h"

// A finger that goes sideways, wherever in here it began, turns all cards that are seen, and those that come
// later show the same side:
//
//   CardTurner { CardGrid { … } }
class CardTurner : public Node {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit CardTurner(QQuickItem* parent = nullptr);
  // Which side a card shows that comes to stand there; where nothing turns them, it is the front.
  static bool IsFrontAt(const QQuickItem* place);

 protected:
  bool childMouseEventFilter(QQuickItem* item, QEvent* event) override;

 private:
  void TurnAll();
  QPointF startPoint;
  bool isFront = true;
};
