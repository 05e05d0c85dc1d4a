#pragma once
#include <QPointer>
#include <QQuickItem>

// Where code moves an item: relative to two anchors in its parent, y upwards. Works on any item and for each
// item once: `RectTransform.anchorMin: Qt.point(0, 1)` in a template, RectTransform::Of(item) in code. Until
// it is told something, it follows where the template put the item.
//
//   size              = (anchorMax - anchorMin) × parent size + sizeDelta
//   anchoredPosition  = from the anchors' point at the pivot to the item's pivot
class RectTransform : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("Every item has one")
  QML_ATTACHED(RectTransform)
  Q_PROPERTY(QPointF anchorMin READ AnchorMin WRITE SetAnchorMin NOTIFY changed)
  Q_PROPERTY(QPointF anchorMax READ AnchorMax WRITE SetAnchorMax NOTIFY changed)
  Q_PROPERTY(QPointF pivot READ Pivot WRITE SetPivot NOTIFY changed)
  Q_PROPERTY(QPointF anchoredPosition READ AnchoredPosition WRITE SetAnchoredPosition NOTIFY changed)
  Q_PROPERTY(QPointF sizeDelta READ SizeDelta WRITE SetSizeDelta NOTIFY changed)
 public:
  static RectTransform* Of(QQuickItem* item);
  static RectTransform* qmlAttachedProperties(QObject* object);

  QPointF AnchorMin() const { return anchorMin_; }
  void SetAnchorMin(QPointF anchor);
  QPointF AnchorMax() const { return anchorMax_; }
  void SetAnchorMax(QPointF anchor);
  QPointF Pivot() const { return pivot_; }
  void SetPivot(QPointF pivot);
  QPointF AnchoredPosition() const { return position_; }
  void SetAnchoredPosition(QPointF position);
  QPointF SizeDelta() const { return sizeDelta_; }
  void SetSizeDelta(QPointF delta);

  QSizeF Size() const { return item_->size(); }
  QSizeF ParentSize() const;

 signals:
  void changed();

 private:
  explicit RectTransform(QQuickItem* item);
  void FollowParent();
  void Place();  // the item goes where the numbers say
  void Read();   // the numbers say where the item is
  QPointF AnchorPoint() const;

  QQuickItem* const item_;
  QPointer<QQuickItem> parent_;
  QPointF anchorMin_{0.5, 0.5}, anchorMax_{0.5, 0.5}, pivot_{0.5, 0.5}, position_, sizeDelta_;
  bool isPlaced_ = false, isSized_ = false, isPlacing_ = false;
};
