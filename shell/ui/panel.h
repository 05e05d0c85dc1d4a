#pragma once
#include <QPointer>

#include "shell/ui/tweener.h"

// The nine points of a rectangle by which things are placed.
enum class Anchor {
  UpperLeft,
  UpperCentre,
  UpperRight,
  MiddleLeft,
  MiddleCentre,
  MiddleRight,
  LowerLeft,
  LowerCentre,
  LowerRight
};

// Places an item by putting one of its points on a point of its parent.
class LayoutAnchor {
 public:
  explicit LayoutAnchor(QQuickItem* item) : item_(item) {}

  // From the rectangle's upper left corner.
  static QPointF GetPosition(const QQuickItem* rectangle, Anchor anchor);
  // Where the item has to stand, in whole units; the offset counts upwards.
  QPointF AnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset) const;
  void SnapToAnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset);
  Tweener* MoveToAnchorPosition(Anchor myAnchor, Anchor parentAnchor, QPointF offset);

 private:
  QQuickItem* const item_;
};

// Moves an item between positions that are known beforehand.
class Panel {
 public:
  struct Position {
    Anchor myAnchor = Anchor::UpperLeft, parentAnchor = Anchor::UpperLeft;
    QPointF offset;
  };

  explicit Panel(QQuickItem* item) : anchor_(item) {}

  // Ends a move that is under way. The tween, if one is wanted, plays already.
  Tweener* SetPosition(const Position& position, bool animated);
  const Position* CurrentPosition() const { return current_; }
  bool InTransition() const { return transition_ && transition_->IsPlaying(); }

 private:
  LayoutAnchor anchor_;
  const Position* current_ = nullptr;
  QPointer<Tweener> transition_;
};
