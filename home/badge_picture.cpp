#include "home/badge_picture.h"

#include <QPainter>
#include <QPainterPath>
#include <QtMath>

namespace {

// The style of one tier. Higher tiers have more stars, more decoration and more light.
struct TierStyle {
  const char* type;
  QColor light, body, dark;
  int points;    // number of points along the edge; 0 means that the badge is round
  double depth;  // depth of the notches between the points, as a fraction of the radius
  int rays;      // number of light rays behind the badge; 0 means none
  bool isLaurelled, isCut;
};

const TierStyle metals[] = {
    {"bronze", "#f3c295", "#b8733a", "#5a2c10", 0, 0, 0, false, false},
    {"silver", "#ffffff", "#a9b4cc", "#4a5470", 24, 0.05, 0, false, false},
    {"gold", "#fff3b0", "#f2ab1c", "#8a4d04", 16, 0.1, 0, true, false},
    {"platinum", "#ffffff", "#b4c9d6", "#3d5670", 8, 0.13, 16, true, false},
    {"diamond", "#f2ffff", "#38cfff", "#2440b8", 12, 0.08, 24, true, true},
};

constexpr double kEmblem = 58;  // radius of the emblem; the whole picture has a radius of 112

void SetUpPainter(QPainter& painter) {
  painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
  const double side = painter.device()->width();
  painter.translate(side / 2, side / 2);
  painter.scale(side / 224, side / 224);
  painter.setPen(Qt::NoPen);
}

// Returns a star around the origin, with its first point at the top.
QPolygonF Star(int points, double outer, double inner) {
  QPolygonF star;
  for (int i = 0; i < 2 * points; ++i) {
    const double angle = M_PI * i / points, radius = i % 2 ? inner : outer;
    star << QPointF(radius * qSin(angle), -radius * qCos(angle));
  }
  return star;
}

void DrawBody(QPainter& painter, const TierStyle& metal, double radius) {
  if (!metal.points) return painter.drawEllipse(QPointF(), radius, radius);
  painter.drawPolygon(Star(metal.points, radius, radius * (1 - metal.depth)));
}

// Returns a gradient that looks like reflections on polished metal.
QConicalGradient MetalGradient(const TierStyle& metal, double from) {
  QConicalGradient sheen(0, 0, from);
  for (int i = 0; i <= 8; ++i)
    sheen.setColorAt(i / 8.0, i % 2 ? metal.body : i % 4 ? metal.dark : metal.light);
  return sheen;
}

// Draws the badge as a cut gem, with facets in different colors.
void DrawFacets(QPainter& painter, const TierStyle& metal, double radius) {
  const QPolygonF edge = Star(metal.points, radius, radius * (1 - metal.depth));
  const QColor colors[] = {metal.light, "#7fe2ff", metal.body, "#1f86ea", "#a8f0ff"};
  for (int i = 0; i < edge.size(); ++i) {
    painter.setBrush(colors[i * 3 % 5]);
    painter.drawPolygon(QPolygonF{QPointF(), edge[i], edge[(i + 1) % edge.size()]});
  }
}

void DrawLaurel(QPainter& painter, const TierStyle& metal) {
  QPainterPath leaf;
  leaf.quadTo(11, -10, 0, -28);
  leaf.quadTo(-11, -10, 0, 0);
  painter.setPen(QPen(metal.dark, 1.5));
  for (int side : {-1, 1})
    for (int i = 0; i < 8; ++i) {
      painter.save();
      painter.scale(side, 1);
      painter.rotate(165 - i * 17);
      painter.translate(0, -84);
      painter.rotate(-62);
      painter.setBrush(i % 2 ? metal.body : metal.light);
      painter.drawPath(leaf);
      painter.restore();
    }
  painter.setPen(Qt::NoPen);
}

void DrawRays(QPainter& painter, const TierStyle& metal) {
  QColor end = metal.light;
  end.setAlpha(0);
  QRadialGradient light(0, 0, 112);
  light.setColorAt(0.75, metal.light);
  light.setColorAt(1, end);
  painter.setBrush(light);
  painter.drawPolygon(Star(metal.rays, 112, 70));
}

void DrawStars(QPainter& painter, const TierStyle& metal, int count) {
  const QPolygonF star = Star(5, 8.5, 4);
  for (int i = 0; i < count; ++i) {
    painter.save();
    painter.rotate((i - (count - 1) / 2.0) * -18);
    painter.translate(0, 69);
    painter.setBrush(QColor("#fffbe0"));
    painter.setPen(QPen(metal.dark, 5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPolygon(star);
    painter.setPen(Qt::NoPen);
    painter.drawPolygon(star);
    painter.restore();
  }
}

// Draws everything except the emblem.
QImage DrawMedal(int tier, int side) {
  const TierStyle& metal = metals[tier];
  QImage image(side, side, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  QPainter painter(&image);
  SetUpPainter(painter);
  if (metal.rays) DrawRays(painter, metal);
  if (metal.isLaurelled) DrawLaurel(painter, metal);
  painter.setPen(QPen(metal.dark, 3, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter.setBrush(MetalGradient(metal, 60));
  DrawBody(painter, metal, 88);
  painter.setPen(Qt::NoPen);
  painter.setBrush(MetalGradient(metal, 105));
  metal.isCut ? DrawFacets(painter, metal, 84) : DrawBody(painter, metal, 81);
  painter.setBrush(metal.dark);
  painter.drawEllipse(QPointF(), kEmblem + 2, kEmblem + 2);
  DrawStars(painter, metal, tier + 1);
  if (metal.isCut) {
    painter.setBrush(Qt::white);
    for (const QPointF& at : {QPointF(-62, -62), QPointF(70, -44), QPointF(-76, 34)})
      painter.drawPolygon(Star(4, 17, 3).translated(at));
  }
  return image;
}

}  // namespace

QImage DrawBadge(const QString& tierType, const QImage& emblem, int side) {
  static QImage settings[std::size(metals)];
  const TierStyle* metal = std::ranges::find(metals, tierType.toLower(), &TierStyle::type);
  const int tier = metal == std::end(metals) ? 0 : int(metal - metals);
  if (settings[tier].width() != side) settings[tier] = DrawMedal(tier, side);

  QImage image = settings[tier];
  QPainter painter(&image);
  SetUpPainter(painter);
  painter.drawImage(QRectF(-kEmblem, -kEmblem, 2 * kEmblem, 2 * kEmblem), emblem);
  QLinearGradient gloss(0, -kEmblem, 0, 10);
  gloss.setColorAt(0, QColor(255, 255, 255, 110));
  gloss.setColorAt(1, QColor(255, 255, 255, 0));
  painter.setBrush(gloss);
  painter.drawEllipse(QPointF(0, -20), 44, 32);
  return image;
}
