#include "shell/ui/tweener.h"

#include "engine/node.h"

namespace {

class PositionTweener : public Tweener {
 public:
  PositionTweener(QQuickItem* item, QPointF end)
      : Tweener(item), item_(item), start_(item->position()), end_(end) {}

 protected:
  void OnUpdate() override {
    item_->setPosition(start_ + (end_ - start_) * CurrentValue());
    Tweener::OnUpdate();
  }

 private:
  QQuickItem* const item_;
  const QPointF start_, end_;
};

}  // namespace

void Tweener::OnComplete() {
  EasingControl::OnComplete();
  Destroy(this);
}

Tweener* Tweener::MoveTo(QQuickItem* item, QPointF position) {
  auto* tween = new PositionTweener(item, position);
  tween->duration = DefaultDuration;
  tween->equation = DefaultEquation;
  tween->Play();
  return tween;
}
