#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A line icon: Icon { name: "store"; color: Theme.dim }. All names are listed in icon.cpp.
class Icon : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString name MEMBER name_ NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(double stroke MEMBER stroke_ NOTIFY changed)  // line width, on a 24 × 24 grid
 public:
  explicit Icon(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
  static void Draw(QPainter* painter, const QRectF& rect, const QString& name, const QColor& color,
                   double stroke = 2);

 private:
  QString name_;
  QColor color_ = Qt::white;
  double stroke_ = 2;
};
