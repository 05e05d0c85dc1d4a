#include "engine/rect_transform.h"

RectTransform::RectTransform(QQuickItem* item) : QObject(item), item_(item) {
  const auto moved = [this] {
    if (!isPlacing_) Read();
  };
  // Growing leaves the pivot in its place.
  const auto grown = [this] {
    if (isPlacing_) return;
    if (!isPlaced_) return Read();
    const QPointF position = position_;
    Read();
    position_ = position;
    Place();
  };
  connect(item, &QQuickItem::xChanged, this, moved);
  connect(item, &QQuickItem::yChanged, this, moved);
  connect(item, &QQuickItem::widthChanged, this, grown);
  connect(item, &QQuickItem::heightChanged, this, grown);
  connect(item, &QQuickItem::parentChanged, this, &RectTransform::FollowParent);
  FollowParent();
  Read();
}

RectTransform* RectTransform::Of(QQuickItem* item) {
  auto* known = item->findChild<RectTransform*>(QString(), Qt::FindDirectChildrenOnly);
  return known ? known : new RectTransform(item);
}

RectTransform* RectTransform::qmlAttachedProperties(QObject* object) {
  auto* item = qobject_cast<QQuickItem*>(object);
  return item ? Of(item) : nullptr;
}

void RectTransform::FollowParent() {
  if (parent_) parent_->disconnect(this);
  parent_ = item_->parentItem();
  const auto resized = [this] { isPlaced_ ? Place() : Read(); };
  if (!parent_) return;  // it keeps its numbers for the next one
  connect(parent_, &QQuickItem::widthChanged, this, resized);
  connect(parent_, &QQuickItem::heightChanged, this, resized);
  resized();
}

QSizeF RectTransform::ParentSize() const { return parent_ ? parent_->size() : QSizeF(); }

// From the parent's lower left corner, y upwards.
QPointF RectTransform::AnchorPoint() const {
  const QSizeF parent = ParentSize();
  return {parent.width() * (anchorMin_.x() + (anchorMax_.x() - anchorMin_.x()) * pivot_.x()),
          parent.height() * (anchorMin_.y() + (anchorMax_.y() - anchorMin_.y()) * pivot_.y())};
}

void RectTransform::Place() {
  isPlacing_ = true;
  const QSizeF parent = ParentSize();
  if (isSized_) {
    item_->setSize({(anchorMax_.x() - anchorMin_.x()) * parent.width() + sizeDelta_.x(),
                    (anchorMax_.y() - anchorMin_.y()) * parent.height() + sizeDelta_.y()});
  }
  const QPointF at = AnchorPoint() + position_;
  item_->setPosition(
      {at.x() - pivot_.x() * item_->width(), parent.height() - at.y() - (1 - pivot_.y()) * item_->height()});
  isPlacing_ = false;
  emit changed();
}

void RectTransform::Read() {
  const QSizeF parent = ParentSize();
  const QPointF at(item_->x() + pivot_.x() * item_->width(),
                   parent.height() - item_->y() - (1 - pivot_.y()) * item_->height());
  position_ = at - AnchorPoint();
  sizeDelta_ = {item_->width() - (anchorMax_.x() - anchorMin_.x()) * parent.width(),
                item_->height() - (anchorMax_.y() - anchorMin_.y()) * parent.height()};
  emit changed();
}

void RectTransform::SetAnchorMin(QPointF anchor) {
  anchorMin_ = anchor;
  isPlaced_ = true;
  isSized_ = isSized_ || anchorMin_ != anchorMax_;
  Place();
}

void RectTransform::SetAnchorMax(QPointF anchor) {
  anchorMax_ = anchor;
  isPlaced_ = true;
  isSized_ = isSized_ || anchorMin_ != anchorMax_;
  Place();
}

void RectTransform::SetPivot(QPointF pivot) {
  pivot_ = pivot;
  isPlaced_ ? Place() : Read();
}

void RectTransform::SetAnchoredPosition(QPointF position) {
  position_ = position;
  isPlaced_ = true;
  Place();
}

void RectTransform::SetSizeDelta(QPointF delta) {
  sizeDelta_ = delta;
  isPlaced_ = isSized_ = true;
  Place();
}
