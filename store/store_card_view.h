#pragma once
#include <QColor>

#include "api/models/card.h"
#include "engine/animator.h"
#include "engine/tween.h"
#include "shell/stream_video.h"
#include "shell/ui/card_face.h"

// One of the five cards that are visible while a pack is being opened. Place 0 is in front, 1 and 3 are
// behind it on the left, 2 and 4 on the right. After the user swipes a card away, its view is reused for a
// later card from the pack.
class StoreCardView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, frontImage)
  PART(StreamVideo, video)  // the card's video, in front of the image
  PART(Node, cardBack)      // must be a CardBackView
  PART(Animator, cardAnimator)
  Q_PROPERTY(int place READ Place NOTIFY changed)
  // Distance from the front: 0 for the front card, 1 for the pair of cards behind it, 2 for the last pair.
  // Fractional while the card moves.
  Q_PROPERTY(double depth MEMBER depth_ NOTIFY depthChanged)
  Q_PROPERTY(int side MEMBER side_ NOTIFY changed)    // -1: the card comes from the left, 1: from the right
  Q_PROPERTY(int rarity READ Rarity NOTIFY changed)   // a CardKind
  Q_PROPERTY(QColor light READ Light NOTIFY changed)  // the team's color
  Q_PROPERTY(bool isFlipped MEMBER isFlipped_ NOTIFY changed)
  // distance and direction of the swipe that dismissed the card
  Q_PROPERTY(QPointF swipe MEMBER swipe_ NOTIFY changed)

 public:
  using Node::Node;

  // Shows a new card, face up.
  void SetData(const Card& card, int place);
  void MoveTo(int place);
  void TapAction();
  void SlideDown(QPointF swipe);
  // Skips to the end of the animation that removes the card.
  void FinishAnimation() { cardAnimator->Finish(); }

  const Card& Item() const { return item_; }
  int Place() const { return place_; }
  int Rarity() const;
  QColor Light() const;

 signals:
  void depthChanged();
  void cardSlideDownMid();
  void cardSlideDownCompleted();

 private:
  Card item_;
  int place_ = 0, side_ = 1;
  double depth_ = 0;
  bool isFlipped_ = false;
  QPointF swipe_;
  Tween move_;
};
