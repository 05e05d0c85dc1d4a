#include "engine/node.h"

#include <QCoreApplication>
#include <QPointer>
#include <QQmlEngine>

#include "engine/frames.h"

Node::Node(QQuickItem* parent) : QQuickItem(parent) {}

void Node::componentComplete() {
  QQuickItem::componentComplete();
  isCreated_ = true;
  OnCreated();
  if (isVisible()) OnShown();
}

void Node::itemChange(ItemChange change, const ItemChangeData& data) {
  QQuickItem::itemChange(change, data);
  if (change != ItemVisibleHasChanged || !isCreated_) return;
  if (data.boolValue)
    OnShown();
  else if (wasActive_) {
    wasActive_ = false;
    OnDeactivated();
  }
}

void Node::OnShown() {
  if (!wasActive_) {
    wasActive_ = true;
    OnActivated();
  }
  if (isFirstActiveScheduled_) return;
  isFirstActiveScheduled_ = true;
  Frames::Next(this, [this] { OnFirstActive(); });
}

void Destroy(QObject* object) {
  if (!object) return;
  if (auto* node = qobject_cast<Node*>(object)) node->OnDismissed();
  QMetaObject::invokeMethod(
      qApp, [pointer = QPointer(object)] { DestroyNow(pointer); }, Qt::QueuedConnection);
}

void DestroyNow(QObject* object) {
  if (!object) return;
  if (auto* item = qobject_cast<QQuickItem*>(object)) {
    // Call OnDestroyed() on this item and then on its descendants, while all of them still exist.
    const auto notify = [](auto& self, QQuickItem* current) -> void {
      if (auto* node = qobject_cast<Node*>(current); node && node->isCreated_) {
        node->isCreated_ = false;
        node->OnDestroyed();
      }
      for (QQuickItem* child : current->childItems()) self(self, child);
    };
    notify(notify, item);
    item->setParentItem(nullptr);
  }
  delete object;
}

QQuickItem* FindNamedBelow(QQuickItem* root, const QString& name) {
  if (!root || !root->isVisible()) return nullptr;
  if (root->objectName() == name) return root;
  for (QQuickItem* child : root->childItems())
    if (QQuickItem* found = FindNamedBelow(child, name)) return found;
  return nullptr;
}

QQuickItem* HitTest(QQuickItem* root, QPointF onScene) {
  if (!root->isVisible() || !root->isEnabled() || root->opacity() <= 0) return nullptr;
  const QPointF at = root->mapFromScene(onScene);
  if (root->clip() && !root->contains(at)) return nullptr;
  QList<QQuickItem*> children = root->childItems();
  std::ranges::stable_sort(children, {}, &QQuickItem::z);
  for (auto child = children.rbegin(); child != children.rend(); ++child)
    if (QQuickItem* touched = HitTest(*child, onScene)) return touched;
  return root->acceptedMouseButtons() & Qt::LeftButton && root->contains(at) ? root : nullptr;
}

void FillParent(QQuickItem* item, QQuickItem* parent) {
  const auto fill = [item, parent] { item->setSize(parent->size()); };
  QObject::connect(parent, &QQuickItem::widthChanged, item, fill);
  QObject::connect(parent, &QQuickItem::heightChanged, item, fill);
  fill();
}

void IgnoreTapsBriefly(QQuickItem* opened) {
  struct Shield : QQuickItem {
    using QQuickItem::QQuickItem;
    void mousePressEvent(QMouseEvent*) override {}
  };
  constexpr double kDoubleTap = 0.3;  // maximum time between the taps of a double tap, in seconds
  auto* shield = new Shield(opened);
  shield->setZ(1000);
  shield->setAcceptedMouseButtons(Qt::AllButtons);
  FillParent(shield, opened);
  // If opening the item took a long time, the second tap of a double tap is already queued. Start the timer
  // in the next frame, so that this tap is still ignored.
  Frames::Next(shield, [shield] { Frames::After(shield, kDoubleTap, [shield] { Destroy(shield); }); });
}
