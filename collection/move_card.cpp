#include "collection/move_card.h"

#include <cmath>

#include "api/models/card.h"
#include "engine/templates.h"
#include "engine/tween.h"
#include "shell/navigation/ui_manager.h"
#include "shell/ui/card_face.h"

void MoveCard(const Card& card, const QQuickItem* from, QQuickItem* to, bool isNew, Callback<> arrived) {
  // kTilt is the card's rotation halfway along the path, in degrees
  constexpr double kSeconds = 0.45, kTilt = 12;
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->topCanvasTrans;
  if (!canvas || !from || !to) return;
  auto* face = Templates::Create<CardFace>("Prefabs/Album/MovableObject", canvas);
  if (!face) return;
  const QRectF start = canvas->mapRectFromItem(from, from->boundingRect());
  QRectF end = canvas->mapRectFromItem(to, to->boundingRect());
  // the card is rendered once and then scaled, so use the larger width to keep it sharp
  face->setWidth(qMax(start.width(), end.width()));
  face->Show(card, false);
  if (isNew) to->setOpacity(0);

  // The card moves along a curve that rises higher than both its start and its target.
  const bool isRising = end.y() < start.y();
  auto fly = [=, to = QPointer(to)](double progress) mutable {
    // the target can move during the animation
    if (to) end = canvas->mapRectFromItem(to, to->boundingRect());
    const QPointF a = start.center(), b = end.center(),
                  controlPoint((isRising ? b : a).x() * 0.6 + (isRising ? a : b).x() * 0.4,
                               qMin(a.y(), b.y()) - 0.25 * std::abs(a.y() - b.y()) - 60);
    const double remaining = 1 - progress, elevation = std::sin(progress * M_PI);
    const QPointF center =
        remaining * remaining * a + 2 * progress * remaining * controlPoint + progress * progress * b;
    face->setPosition(center - QPointF(face->width(), face->height()) / 2);
    face->setScale((start.width() * remaining + end.width() * progress) / face->width() *
                   (1 + 0.1 * elevation));
    face->setRotation(kTilt * elevation * (b.x() < a.x() ? 1 : -1));
  };
  fly(0);
  Tween::Value(face, 0, 1, kSeconds, fly)
      .Ease(QEasingCurve::InOutSine)
      .OnDone([face, arrived, to = QPointer(to)] {
        if (to) to->setOpacity(1);
        Destroy(face);
        arrived();
      });
}
