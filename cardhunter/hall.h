#pragma once
#include <QImage>

#include "engine/node.h"

// What a computer's player looks around in, where a phone shows what its camera sees. It is drawn once, and
// shifts as he turns.
class Hall : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double heading MEMBER heading_ NOTIFY turned)  // degrees, clockwise
  Q_PROPERTY(double pitch MEMBER pitch_ NOTIFY turned)      // degrees, downwards
  Q_PROPERTY(QPointF middle MEMBER middle_ NOTIFY turned)   // where that way is seen
  Q_PROPERTY(bool isDrawn READ IsDrawn NOTIFY drawn)
 public:
  explicit Hall(QQuickItem* parent = nullptr);

  bool IsDrawn() const { return !picture_.isNull(); }

 signals:
  void drawn();
  void turned();

 protected:
  void itemChange(ItemChange change, const ItemChangeData& data) override;
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

 private:
  void Draw();

  double heading_ = 0, pitch_ = 0;
  QPointF middle_;
  double dots_ = 0;  // of the window, for which it is drawn
  QImage picture_;
  bool isNew_ = false;
};
