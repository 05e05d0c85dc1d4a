#pragma once
#include "engine/frames.h"
#include "engine/node.h"

// A tutorial hint: a hand that points at a control, with a short text. Scrolls the control into view and
// follows it when the layout changes. Touches pass through the hand.
class PointingHand : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(PointingHandBase)
  Q_PROPERTY(QString hint MEMBER hint_ NOTIFY pointed)
  Q_PROPERTY(QRectF target MEMBER target_ NOTIFY moved)  // the control's rectangle, relative to this item
 public:
  using Node::Node;
  Q_INVOKABLE void PointAt(QQuickItem* control, const QString& hint);
  void Hide();

 signals:
  void pointed();
  void moved();

 protected:
  void OnCreated() override { SetActive(false); }

 private:
  void Follow(double seconds);
  void BringIntoView(double seconds);

  QPointer<QQuickItem> control_;
  QString hint_;
  QRectF target_;
  Frames::Id following_ = 0;
};
