#pragma once
#include "engine/tween.h"
#include "shell/ui/table_view.h"
#include "shell/ui/wheel_turn.h"

// A row of entries that comes to rest with one of them in the middle, whether a finger, the wheel or code
// moved it. It is filled like any other table; what stands beside the middle is smaller and fainter, and a
// tap only brings it there.
//
//   Carousel { cell: "Prefabs/Album/CollectionCell"; cellWidth: 640 }
//   Carousel { cell: "Prefabs/Auction/CoinValue"; isHorizontal: false; cellHeight: 130 }   upright
class Carousel : public TableView {
  Q_OBJECT
  QML_NAMED_ELEMENT(CarouselBase)
  Q_PROPERTY(double sideScale MEMBER sideScale)
  Q_PROPERTY(double sideOpacity MEMBER sideOpacity)
  Q_PROPERTY(double reach MEMBER reach)
  Q_PROPERTY(QString sound MEMBER sound)
  Q_PROPERTY(int middle READ Middle NOTIFY middleChanged)
 public:
  explicit Carousel(QQuickItem* parent = nullptr);

  double sideScale = 0.65, sideOpacity = 0.45;       // of an entry beside the middle, …
  double reach = 1;                                  // … or so many entries away from it
  QString sound = "collection_subcollection_swipe";  // the clip of each entry that passes the middle

  int Middle() const { return middle_; }          // the entry nearest the middle; -1: there is none
  void MoveTo(int index, bool isSilent = false);  // glides there
  void JumpTo(int index);                         // stands there at once, and tells nobody
  void Settle();                                  // to the entry where its speed would have led

 signals:
  void middleChanged();
  void restedOn(int index);  // at the end of each movement, also when it is the same entry again

 protected:
  int Room() const override { return int(isHorizontal ? width() - cellWidth : height() - cellHeight) / 2; }
  void Halt() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void Relayout() override;
  bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void wheelEvent(QWheelEvent* event) override;

 private:
  int Count() const { return cellCountForTableView ? cellCountForTableView(const_cast<Carousel*>(this)) : 0; }
  double Along(QPointF point) const { return isHorizontal ? point.x() : point.y(); }
  double Step() const { return isHorizontal ? cellWidth : cellHeight; }
  double Position() const { return Along(Offset()) / Step(); }  // in entries
  int Nearest(double position) const;                           // -1: there is none
  int IndexAt(QPointF scenePoint) const;
  void Glide(int index, double seconds, bool isSilent = false);
  void Style();

  int middle_ = -1, heading_ = 0;
  bool isResized_ = false;  // the entry in the middle stays the same
  bool isSilent_ = false;
  Tween glide_;
  WheelTurn wheel_;
};
