#include "collection/move_card.h"

#include "api/models/card.h"
#include "engine/templates.h"
#include "engine/tween.h"
#include "shell/navigation/ui_manager.h"
#include "shell/ui/card_face.h"

void MoveCard(const Card& card, const QQuickItem* from, QQuickItem* to, bool isNew) {
  constexpr double kSeconds = 0.4;
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->topCanvasTrans;
  if (!canvas || !from || !to) return;
  auto* face = Templates::Create<CardFace>("Prefabs/Album/MovableObject", canvas);
  if (!face) return;
  const QRectF start = canvas->mapRectFromItem(from, from->boundingRect()),
               end = canvas->mapRectFromItem(to, to->boundingRect());
  face->setPosition(start.topLeft());
  const double width = qMax(start.width(), end.width());  // drawn once, for its largest size
  face->setWidth(width);
  face->setScale(start.width() / width);
  face->Show(card, false);
  if (isNew) to->setOpacity(0);
  Tween::Move(face, end.topLeft(), kSeconds);
  Tween::Scale(face, end.width() / width, kSeconds).OnDone([face, to = QPointer(to)] {
    if (to) to->setOpacity(1);
    Destroy(face);
  });
}
