#pragma once
#include <QQuickPaintedItem>

// Light falling in from the side, over whatever lies below.
class Stripes : public QQuickPaintedItem {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double step MEMBER step_ NOTIFY changed)
  Q_PROPERTY(double radius MEMBER radius_ NOTIFY changed)  // of the surface below
 public:
  explicit Stripes(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 signals:
  void changed();

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  double step_ = 188, radius_ = 0;
};
