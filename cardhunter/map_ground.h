#pragma once
#include <QColor>
#include <QImage>
#include <QMatrix4x4>

#include "engine/frames.h"
#include "engine/location.h"
#include "engine/node.h"

// The ground that the hunter walks on: the map service's picture of his surroundings, seen through the map's
// lens. It fills the screen below the horizon, with plain ground where there is no picture.
class MapGround : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(
      QMatrix4x4 lying MEMBER lying_ WRITE SetLying)  // lays an item on the ground, whose units are metres
  Q_PROPERTY(QColor plain MEMBER plain_ WRITE SetPlain)

 public:
  explicit MapGround(QQuickItem* parent = nullptr);
  // Where the matrix has its origin, and the next picture its middle. Until that has come, the last one stays
  // where it is; while none comes, it is asked for again and again.
  void Load(Place centre);

 protected:
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

 private:
  void SetLying(const QMatrix4x4& lying);
  void SetPlain(const QColor& plain);
  void Ask();
  void Show(const QList<QImage>& picture);

  QMatrix4x4 lying_;
  QColor plain_{"#2a4a78"};
  Place centre_, middle_;  // of the scene; of the picture
  // The second one is half as large as the first, and so on. A graphics card needs but the first.
  QList<QImage> picture_;
  double shown_ = 0;  // it fades in
  Frames::Id again_ = 0;
};
