#include "art/teams.h"

#include <QPainterPath>
#include <QtMath>

#include "art/shapes.h"

namespace {

void DrawEyes(QPainter& painter, const QColor& color, double x, double y, double size) {
  painter.setPen(Qt::NoPen);
  painter.setBrush(color);
  painter.drawEllipse(QPointF(50 - x, y), size, size);
  painter.drawEllipse(QPointF(50 + x, y), size, size);
}

// The following functions draw the teams' symbols, 100 by 100 units in size. At first, the painter's brush
// has the color `ink`. `hole` is the color of the symbol's holes, such as eyes.

void DrawComet(QPainter& painter, const QColor&, const QColor& hole) {
  painter.drawPolygon(MakePolygon({60, 18, 8, 60, 40, 56, 14, 88, 84, 54}));
  painter.drawEllipse(QPointF(69, 35), 22, 22);
  painter.setBrush(hole);
  painter.drawEllipse(QPointF(69, 35), 12, 12);
}

void DrawHeron(QPainter& painter, const QColor& ink, const QColor&) {
  QPainterPath path;
  SetStroke(painter, ink, 11);
  path.moveTo(30, 88);
  path.cubicTo(70, 78, 22, 46, 52, 28);
  painter.drawPath(path);
  painter.setPen(Qt::NoPen);
  painter.setBrush(ink);
  painter.drawPolygon(MakePolygon({46, 18, 94, 30, 54, 38}));
  painter.drawPolygon(MakePolygon({50, 20, 22, 12, 44, 32}));
}

void DrawAnvil(QPainter& painter, const QColor&, const QColor&) {
  painter.drawPolygon(MakePolygon(
      {6, 30, 92, 30, 92, 44, 68, 50, 62, 64, 76, 74, 76, 86, 24, 86, 24, 74, 38, 64, 34, 50, 20, 46}));
}

void DrawOwl(QPainter& painter, const QColor& ink, const QColor& hole) {
  painter.drawPolygon(MakePolygon({12, 14, 34, 26, 66, 26, 88, 14, 88, 60, 68, 88, 32, 88, 12, 60}));
  DrawEyes(painter, hole, 18, 48, 13);
  painter.setBrush(ink);
  painter.drawEllipse(QPointF(32, 48), 5, 5);
  painter.drawEllipse(QPointF(68, 48), 5, 5);
  painter.setBrush(hole);
  painter.drawPolygon(MakePolygon({43, 60, 57, 60, 50, 76}));
}

void DrawManta(QPainter& painter, const QColor&, const QColor& hole) {
  QPainterPath path;
  path.moveTo(50, 14);
  path.cubicTo(70, 26, 84, 40, 98, 58);
  path.cubicTo(78, 52, 66, 58, 56, 66);
  path.lineTo(50, 98);
  path.lineTo(44, 66);
  path.cubicTo(34, 58, 22, 52, 2, 58);
  path.cubicTo(16, 40, 30, 26, 50, 14);
  painter.drawPath(path);
  DrawEyes(painter, hole, 9, 34, 3.5);
}

void DrawGlacier(QPainter& painter, const QColor&, const QColor& hole) {
  painter.drawPolygon(MakePolygon({4, 84, 38, 18, 58, 56, 70, 38, 96, 84}));
  painter.setBrush(hole);
  painter.drawPolygon(MakePolygon({38, 18, 50, 41, 41, 46, 35, 40, 26, 42}));
}

void DrawFox(QPainter& painter, const QColor&, const QColor& hole) {
  painter.drawPolygon(MakePolygon({10, 10, 38, 32, 62, 32, 90, 10, 86, 54, 50, 94, 14, 54}));
  DrawEyes(painter, hole, 17, 52, 5);
  painter.drawPolygon(MakePolygon({42, 80, 58, 80, 50, 92}));
}

void DrawOtter(QPainter& painter, const QColor& ink, const QColor& hole) {
  QPainterPath path;
  painter.drawEllipse(QPointF(50, 36), 24, 22);
  painter.drawEllipse(QPointF(30, 20), 8, 8);
  painter.drawEllipse(QPointF(70, 20), 8, 8);
  DrawEyes(painter, hole, 9, 32, 4);
  painter.drawEllipse(QPointF(50, 42), 6, 4);
  SetStroke(painter, ink, 8);
  for (int y : {68, 84}) {
    path = QPainterPath(QPointF(8, y));
    for (int x = 8; x < 92; x += 28) path.cubicTo(x + 9, y - 12, x + 19, y + 12, x + 28, y);
    painter.drawPath(path);
  }
}

void DrawGargoyle(QPainter& painter, const QColor&, const QColor& hole) {
  painter.drawPolygon(
      MakePolygon({18, 6, 34, 32, 66, 32, 82, 6, 92, 50, 70, 70, 64, 92, 36, 92, 30, 70, 8, 50}));
  painter.setBrush(hole);
  painter.drawPolygon(MakePolygon({24, 46, 44, 54, 30, 58}));
  painter.drawPolygon(MakePolygon({76, 46, 56, 54, 70, 58}));
  painter.drawPolygon(MakePolygon({40, 74, 60, 74, 56, 82, 50, 77, 44, 82}));
}

void DrawGecko(QPainter& painter, const QColor& ink, const QColor&) {
  painter.drawEllipse(QPointF(50, 66), 17, 18);
  for (int toe = 0; toe < 5; ++toe) {
    const double angle = qDegreesToRadians(-170.0 + toe * 40);
    const QPointF tip(50 + 40 * qCos(angle), 62 + 42 * qSin(angle));
    SetStroke(painter, ink, 8);
    painter.drawLine(QPointF(50, 64), tip);
    painter.setPen(Qt::NoPen);
    painter.setBrush(ink);
    painter.drawEllipse(tip, 9, 9);
  }
}

void DrawSwift(QPainter& painter, const QColor&, const QColor&) {
  QPainterPath path;
  path.moveTo(2, 24);
  path.cubicTo(26, 24, 42, 36, 50, 50);
  path.cubicTo(58, 36, 74, 24, 98, 24);
  path.cubicTo(76, 36, 66, 50, 60, 66);
  path.lineTo(68, 92);
  path.lineTo(50, 78);
  path.lineTo(32, 92);
  path.lineTo(40, 66);
  path.cubicTo(34, 50, 24, 36, 2, 24);
  painter.drawPath(path);
}

void DrawStag(QPainter& painter, const QColor& ink, const QColor&) {
  painter.drawPolygon(MakePolygon({36, 46, 64, 46, 58, 78, 50, 94, 42, 78}));
  SetStroke(painter, ink, 7);
  for (int side : {-1, 1}) {
    painter.drawPolyline(MakePolygon({50.0 + side * 10, 46, 50.0 + side * 24, 30, 50.0 + side * 26, 8}));
    painter.drawLine(QPointF(50 + side * 24, 30), QPointF(50 + side * 44, 22));
    painter.drawLine(QPointF(50 + side * 17, 38), QPointF(50 + side * 40, 42));
  }
}

void DrawSabers(QPainter& painter, const QColor& ink, const QColor&) {
  QPainterPath path;
  for (int side : {-1, 1}) {
    SetStroke(painter, ink, 9);
    path = QPainterPath(QPointF(50 + side * 36, 12));
    path.cubicTo(50 + side * 34, 46, 50 - side * 2, 62, 50 - side * 26, 78);
    painter.drawPath(path);
    painter.drawLine(QPointF(50 - side * 38, 68), QPointF(50 - side * 20, 90));
  }
}

void DrawFlame(QPainter& painter, const QColor&, const QColor& hole) {
  QPainterPath path;
  path.moveTo(52, 4);
  path.cubicTo(60, 30, 90, 42, 84, 70);
  path.cubicTo(80, 90, 62, 96, 50, 96);
  path.cubicTo(30, 96, 14, 84, 16, 62);
  path.cubicTo(18, 46, 30, 42, 32, 26);
  path.cubicTo(40, 32, 42, 38, 42, 44);
  path.cubicTo(52, 34, 54, 18, 52, 4);
  painter.drawPath(path);
  painter.setBrush(hole);
  path = QPainterPath(QPointF(52, 52));
  path.cubicTo(56, 64, 68, 68, 64, 80);
  path.cubicTo(60, 90, 40, 90, 36, 78);
  path.cubicTo(34, 66, 48, 66, 52, 52);
  painter.drawPath(path);
}

}  // namespace

const Team teams[] = {{"River City", "Comets", 0xc62f45, 0x5d0f24, DrawComet},
                      {"Harbor Point", "Herons", 0x1fa2c4, 0x0a3148, DrawHeron},
                      {"Iron Valley", "Anvils", 0xf07f13, 0x6b2c05, DrawAnvil},
                      {"Cedar Hollow", "Owls", 0x6d39c9, 0x1f0f45, DrawOwl},
                      {"Sunport", "Mantas", 0xe3a80f, 0x5b3a04, DrawManta},
                      {"Northgate", "Glaciers", 0x4a93f0, 0x10264f, DrawGlacier},
                      {"Copper Bay", "Foxes", 0xc8552b, 0x4d1608, DrawFox},
                      {"Lake Marrow", "Otters", 0x1d8f7a, 0x073a38, DrawOtter},
                      {"Stonebridge", "Gargoyles", 0x7d8aa8, 0x262d40, DrawGargoyle},
                      {"Palm Hollow", "Geckos", 0x35a06a, 0x0d3b2a, DrawGecko},
                      {"Skyline", "Swifts", 0xd93f8c, 0x4c0c38, DrawSwift},
                      {"Redwood", "Stags", 0x8f3b2e, 0x32110d, DrawStag},
                      {"Saltwater", "Corsairs", 0x3450b5, 0x0d1642, DrawSabers},
                      {"Ember Hills", "Salamanders", 0xee5a3a, 0x571019, DrawFlame}};
