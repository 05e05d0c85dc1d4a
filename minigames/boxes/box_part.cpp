#include "minigames/boxes/box_part.h"

#include <QPainter>

void BoxPart::paint(QPainter* painter) {
  const double w = width(), h = height();
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  const auto shade = [&](const QColor& above, const QColor& below) {
    QLinearGradient gradient(0, 0, 0, h);
    gradient.setColorAt(0, above);
    gradient.setColorAt(1, below);
    return gradient;
  };
  // Returns a horizontal surface in perspective, with a shorter far edge.
  const auto plane = [&](double far, double near, double inset) {
    return QPolygonF{{inset, far}, {w - inset, far}, {w, near}, {0, near}};
  };
  switch (part_) {
    case Front: {
      painter->fillRect(boundingRect(), shade(color_.lighter(118), color_.darker(250)));
      painter->setBrush(QColor(255, 255, 255, 20));
      for (double x : {0.16, 0.46, 0.76})
        painter->drawPolygon(
            QPolygonF{{w * x, 0}, {w * (x + .13), 0}, {w * (x - .07), h}, {w * (x - .16), h}});
      // The shadow of the lid, and highlights along the edges.
      QLinearGradient shadow(0, 0, 0, h * 0.16);
      shadow.setColorAt(0, QColor(0, 0, 0, 130));
      shadow.setColorAt(1, QColor(0, 0, 0, 0));
      painter->fillRect(QRectF(0, 0, w, h * 0.16), shadow);
      for (double x : {0.0, w - w * 0.012})
        painter->fillRect(QRectF(x, 0, w * 0.012, h), shade(color_.lighter(170), color_.darker(150)));
      break;
    }
    case Opening:
      painter->setBrush(shade(color_.darker(130), color_.lighter(150)));
      painter->setPen(QPen(color_.lighter(130), w * 0.012));
      painter->drawPolygon(plane(0, h, w * 0.09));
      break;
    case Top:
      painter->setBrush(shade(color_.lighter(125), color_.lighter(165)));
      painter->drawPolygon(plane(0, h, w * 0.12));
      break;
    case Rim:
      painter->fillRect(boundingRect(), shade(color_.lighter(135), color_.darker(140)));
      painter->fillRect(QRectF(0, 0, w, h * 0.05), QColor(255, 255, 255, 130));
      break;
    case Underside:
      painter->setBrush(shade(color_.darker(190), color_.darker(260)));
      painter->drawPolygon(QPolygonF{{0, 0}, {w, 0}, {w * 0.9, h}, {w * 0.1, h}});
  }
}
