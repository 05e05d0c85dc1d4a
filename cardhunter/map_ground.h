#pragma once
#include <QColor>
#include <QImage>
#include <QMatrix4x4>

#include "engine/frames.h"
#include "engine/location.h"
#include "engine/node.h"

// The ground that the hunter walks on: what the map service draws of his surroundings, seen through the map's
// lens. It fills the screen below the horizon; before a picture has come, it is plain.
class MapGround : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QMatrix4x4 lying MEMBER lying_ WRITE SetLying)  // lays an item on it, whose units are metres
  Q_PROPERTY(QColor plain MEMBER plain_ WRITE SetPlain)
  Q_PROPERTY(double day MEMBER day_ WRITE SetDay)  // from 0, when it looks as it was drawn, to 1: in the sun
  Q_PROPERTY(QColor veil MEMBER veil_ WRITE SetVeil)  // lies over it

 public:
  // One picture shows all that he sees, a finer one what lies at his feet.
  struct Sheet {
    int zoom, size;
    double metres;                        // from side to side
    Place wanted = {90, 0}, middle = {};  // at first that of a place where nobody walks
    QByteArray data = {};                 // of the one that is wanted, once it has come
    // The second one is half as large as the first, and so on. A graphics card needs but the first.
    QList<QImage> picture = {};
    Frames::Id again = 0;
  };

  explicit MapGround(QQuickItem* parent = nullptr);
  // Where the matrix has its origin, and the next picture its middle. Until that has come, the last one stays
  // where it is; while none comes, it is asked for again and again.
  void Load(Place centre);

 protected:
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

 private:
  void SetLying(const QMatrix4x4& lying);
  void SetPlain(const QColor& plain);
  void SetDay(double day);
  void SetVeil(const QColor& veil);
  void Relight();
  void Follow();
  void Ask(Sheet& sheet, Place middle);
  void Read(Sheet& sheet);
  void Show(Sheet& sheet, const QList<QImage>& picture);
  QRectF Lies(const Sheet& sheet) const;

  QMatrix4x4 lying_;
  QColor plain_{"#2a4a78"};
  Place centre_;
  Sheet wide_{15, 1280, 3057.48}, close_{17, 960, 573.28};
  double day_ = 0;
  QColor veil_ = Qt::transparent;
  double shown_ = 0;  // it fades in
};
