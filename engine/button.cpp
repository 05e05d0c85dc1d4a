#include "engine/button.h"

Tappable::Tappable(QQuickItem* parent) : Node(parent) { setAcceptedMouseButtons(Qt::LeftButton); }

void Tappable::Click() {
  if (!isEnabled()) return;
  if (play && !sound.isEmpty() && PlaysSound()) play(sound);
  OnClicked();
  emit clicked();
}

bool Tappable::contains(const QPointF& point) const {
  return QRectF(0, 0, width(), height())
      .adjusted(-hitMargin_, -hitMargin_, hitMargin_, hitMargin_)
      .contains(point);
}

void Tappable::SetPressed(bool pressed) {
  if (pressed == isPressed_) return;
  isPressed_ = pressed;
  emit isPressedChanged();
}

void Tappable::mousePressEvent(QMouseEvent*) { SetPressed(true); }
void Tappable::mouseMoveEvent(QMouseEvent* event) { SetPressed(contains(event->position())); }

void Tappable::mouseReleaseEvent(QMouseEvent*) {
  const bool isTap = isPressed_;
  SetPressed(false);
  if (isTap) Click();
}

void Button::SetCaption(const QString& caption) {
  if (caption == caption_) return;
  caption_ = caption;
  emit captionChanged();
}

void Button::SetSprite(const Sprite& sprite) {
  if (sprite == sprite_) return;
  sprite_ = sprite;
  emit spriteChanged();
}
