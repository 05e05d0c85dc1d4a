#pragma once
#include "engine/frames.h"
#include "engine/node.h"

// Shows where to tap: a hand that points at a control, and a word beside it. It brings the control into view
// and follows it wherever the layout takes it. Fingers go through it.
class PointingHand : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(PointingHandBase)
  Q_PROPERTY(QString hint MEMBER hint_ NOTIFY pointed)
  Q_PROPERTY(QRectF target MEMBER target_ NOTIFY moved)  // where the control is
 public:
  using Node::Node;
  Q_INVOKABLE void PointAt(QQuickItem* control, const QString& hint);
  void Rest();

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
