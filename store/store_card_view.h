#pragma once
#include <QColor>

#include "api/models/card.h"
#include "engine/animator.h"
#include "engine/tween.h"
#include "shell/stream_video.h"
#include "shell/ui/card_face.h"

// One of the five cards that are seen while a pack opens. It stands in one of five places: 0 in front, 1 and
// 3 behind it on the left, 2 and 4 on the right. Once it was swiped away, it comes back as a later card.
class StoreCardView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, frontImage)
  PART(StreamVideo, film)  // covers it
  PART(Node, cardBack)     // a CardBackView
  PART(Animator, cardAnimator)
  Q_PROPERTY(int place READ Place NOTIFY changed)
  Q_PROPERTY(
      double depth MEMBER depth_ NOTIFY depthChanged)  // 0 in front, 2 in the last row, and all between
  Q_PROPERTY(int side MEMBER side_ NOTIFY changed)     // -1 or 1: where it came from
  Q_PROPERTY(int rarity READ Rarity NOTIFY changed)    // 0 to 3: how much light it deserves
  Q_PROPERTY(QColor light READ Light NOTIFY changed)   // its team's colour
  Q_PROPERTY(bool isFlipped MEMBER isFlipped_ NOTIFY changed)
  Q_PROPERTY(QPointF way MEMBER way_ NOTIFY changed)  // in which it was swiped

 public:
  using Node::Node;

  // Face up, whatever it was before.
  void SetData(const Card& card, int place);
  void MoveTo(int place);
  void TapAction();
  void SlideDown(QPointF way);
  // Its way out ends at once.
  void Hurry() { cardAnimator->Finish(); }

  const Card& Item() const { return item_; }
  int Place() const { return place_; }
  int Rarity() const;
  QColor Light() const;

 signals:
  void changed();
  void depthChanged();
  void cardSlideDownMid();
  void cardSlideDownCompleted();

 private:
  Card item_;
  int place_ = 0, side_ = 1;
  double depth_ = 0;
  bool isFlipped_ = false;
  QPointF way_;
  Tween move_;
};
