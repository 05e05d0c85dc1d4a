#pragma once
#include "engine/tween.h"
#include "shell/ui/table_view.h"
#include "shell/ui/wheel_stepper.h"

// A list that always comes to rest with one entry in the middle. It is filled like any other TableView. The
// entries on both sides are smaller and fainter, and tapping one scrolls it to the middle.
//
//   Carousel { cell: "Prefabs/Album/CollectionCell"; cellWidth: 640 }
//   Carousel { cell: "Prefabs/Auction/AuctionCoinValueItem"; isHorizontal: false; cellHeight: 130 } vertical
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

  // scale and opacity of the entries on both sides of the middle one
  double sideScale = 0.65, sideOpacity = 0.45;
  double reach = 1;  // distance from the middle, in entries, at which sideScale and sideOpacity fully apply
  QString sound = "collection_subcollection_swipe";  // sound played for each entry that passes the middle

  int Middle() const { return middle_; }  // index of the entry nearest the middle; -1 if the list is empty
  void MoveTo(int index, bool isSilent = false);  // scrolls to an entry, animated
  void JumpTo(int index);  // scrolls to an entry instantly, without playing a sound or emitting restedOn()
  void Settle();           // scrolls to the entry where the list would coast to a stop

 signals:
  void middleChanged();
  void restedOn(int index);  // emitted after every animated movement, even if it ends on the same entry

 protected:
  int Room() const override { return int(isHorizontal ? width() - cellWidth : height() - cellHeight) / 2; }
  void StopScrolling() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void Relayout() override;
  bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void wheelEvent(QWheelEvent* event) override;

 private:
  int Count() const { return cellCountForTableView ? cellCountForTableView(const_cast<Carousel*>(this)) : 0; }
  double Along(QPointF point) const { return isHorizontal ? point.x() : point.y(); }
  double Step() const { return isHorizontal ? cellWidth : cellHeight; }
  double Position() const { return Along(Offset()) / Step(); }  // scroll position, in entries
  int Nearest(double position) const;                           // returns -1 if the list is empty
  int IndexAt(QPointF scenePoint) const;
  void Glide(int index, double seconds, bool isSilent = false);
  void StyleCells();

  int middle_ = -1, targetIndex_ = 0;
  bool isResized_ = false;  // set during a resize, which must not change the middle entry
  bool isSilent_ = false;
  Tween glide_;
  WheelStepper wheel_;
};
