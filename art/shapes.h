#pragma once
#include <QPainter>
#include <QPolygonF>

// Returns a polygon from a list of alternating x- and y-coordinates.
inline QPolygonF MakePolygon(std::initializer_list<double> points) {
  QPolygonF shape;
  for (auto at = points.begin(); at != points.end(); at += 2) shape << QPointF(at[0], at[1]);
  return shape;
}

// Lets the painter draw lines instead of filled shapes.
inline void SetStroke(QPainter& painter, const QColor& color, double width) {
  painter.setBrush(Qt::NoBrush);
  painter.setPen(QPen(color, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
}
