#pragma once
#include <QPointer>

#include "shell/ui/tweener.h"

// The corners, edge midpoints and center of a rectangle, used to align items.
enum class Anchor {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};

// Positions an item by aligning one of its anchors with an anchor of its parent.
class LayoutAnchor {
 public:
  explicit LayoutAnchor(QQuickItem* item) : item_(item) {}

  // Returns an anchor's position relative to the rectangle's top-left corner.
  static QPointF GetPosition(const QQuickItem* rectangle, Anchor anchor);
  // Returns the position that aligns the item's anchor with its parent's, rounded to whole units. A positive
  // y offset moves the item up.
  QPointF AnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset) const;
  void SnapToAnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset);
  Tweener* MoveToAnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset);

 private:
  QQuickItem* const item_;
};

// Moves an item between predefined positions.
class Panel {
 public:
  struct Position {
    Anchor myAnchor = Anchor::UpperLeft, parentAnchor = Anchor::UpperLeft;
    QPointF offset;
  };

  explicit Panel(QQuickItem* item) : anchor_(item) {}

  // Stops any running transition, then moves the item. Returns the new transition, or `nullptr` if `animated`
  // is false.
  Tweener* SetPosition(const Position& position, bool animated);
  const Position* CurrentPosition() const { return current_; }
  bool InTransition() const { return transition_ && transition_->IsPlaying(); }

 private:
  LayoutAnchor anchor_;
  const Position* current_ = nullptr;
  QPointer<Tweener> transition_;
};
