#include "home/badge_picture.h"

#include <QPainter>
#include <QPainterPath>
#include <QtMath>

namespace {

// The look of a badge's tier. Higher tiers have more stars, decorations and light rays.
struct TierStyle {
  const char* type;
  QColor light, body, dark;
  int points;    // number of points along the edge; 0 means that the badge is round
  double depth;  // depth of the notches between the points, as a fraction of the radius
  int rays;      // number of light rays behind the badge; 0 means none
  bool hasLaurel, isGem;
};

const TierStyle tierStyles[] = {
    {"bronze", "#f3c295", "#b8733a", "#5a2c10", 0, 0, 0, false, false},
    {"silver", "#ffffff", "#a9b4cc", "#4a5470", 24, 0.05, 0, false, false},
    {"gold", "#fff3b0", "#f2ab1c", "#8a4d04", 16, 0.1, 0, true, false},
    {"platinum", "#ffffff", "#b4c9d6", "#3d5670", 8, 0.13, 16, true, false},
    {"diamond", "#f2ffff", "#38cfff", "#2440b8", 12, 0.08, 24, true, true},
};

constexpr double kEmblemRadius = 58;  // in a picture that is 224 units wide

void SetUpPainter(QPainter& painter) {
  painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
  const double side = painter.device()->width();
  painter.translate(side / 2, side / 2);
  painter.scale(side / 224, side / 224);
  painter.setPen(Qt::NoPen);
}

// Returns a star centered on the origin, with one point straight up.
QPolygonF Star(int points, double outer, double inner) {
  QPolygonF star;
  for (int i = 0; i < 2 * points; ++i) {
    const double angle = M_PI * i / points, radius = i % 2 ? inner : outer;
    star << QPointF(radius * qSin(angle), -radius * qCos(angle));
  }
  return star;
}

void DrawBody(QPainter& painter, const TierStyle& style, double radius) {
  if (!style.points) return painter.drawEllipse(QPointF(), radius, radius);
  painter.drawPolygon(Star(style.points, radius, radius * (1 - style.depth)));
}

// Returns a gradient that looks like reflections on polished metal.
QConicalGradient MetalGradient(const TierStyle& style, double from) {
  QConicalGradient sheen(0, 0, from);
  for (int i = 0; i <= 8; ++i)
    sheen.setColorAt(i / 8.0, i % 2 ? style.body : i % 4 ? style.dark : style.light);
  return sheen;
}

// Draws the badge as a cut gem, with facets in different colors.
void DrawFacets(QPainter& painter, const TierStyle& style, double radius) {
  const QPolygonF edge = Star(style.points, radius, radius * (1 - style.depth));
  const QColor colors[] = {style.light, "#7fe2ff", style.body, "#1f86ea", "#a8f0ff"};
  for (int i = 0; i < edge.size(); ++i) {
    painter.setBrush(colors[i * 3 % 5]);
    painter.drawPolygon(QPolygonF{QPointF(), edge[i], edge[(i + 1) % edge.size()]});
  }
}

void DrawLaurel(QPainter& painter, const TierStyle& style) {
  QPainterPath leaf;
  leaf.quadTo(11, -10, 0, -28);
  leaf.quadTo(-11, -10, 0, 0);
  painter.setPen(QPen(style.dark, 1.5));
  for (int side : {-1, 1})
    for (int i = 0; i < 8; ++i) {
      painter.save();
      painter.scale(side, 1);
      painter.rotate(165 - i * 17);
      painter.translate(0, -84);
      painter.rotate(-62);
      painter.setBrush(i % 2 ? style.body : style.light);
      painter.drawPath(leaf);
      painter.restore();
    }
  painter.setPen(Qt::NoPen);
}

void DrawRays(QPainter& painter, const TierStyle& style) {
  QColor end = style.light;
  end.setAlpha(0);
  QRadialGradient light(0, 0, 112);
  light.setColorAt(0.75, style.light);
  light.setColorAt(1, end);
  painter.setBrush(light);
  painter.drawPolygon(Star(style.rays, 112, 70));
}

void DrawStars(QPainter& painter, const TierStyle& style, int count) {
  const QPolygonF star = Star(5, 8.5, 4);
  for (int i = 0; i < count; ++i) {
    painter.save();
    painter.rotate((i - (count - 1) / 2.0) * -18);
    painter.translate(0, 69);
    painter.setBrush(QColor("#fffbe0"));
    painter.setPen(QPen(style.dark, 5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPolygon(star);
    painter.setPen(Qt::NoPen);
    painter.drawPolygon(star);
    painter.restore();
  }
}

// Draws the badge without the emblem in its center.
QImage DrawMedal(int tier, int side) {
  const TierStyle& style = tierStyles[tier];
  QImage image(side, side, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  QPainter painter(&image);
  SetUpPainter(painter);
  if (style.rays) DrawRays(painter, style);
  if (style.hasLaurel) DrawLaurel(painter, style);
  painter.setPen(QPen(style.dark, 3, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter.setBrush(MetalGradient(style, 60));
  DrawBody(painter, style, 88);
  painter.setPen(Qt::NoPen);
  painter.setBrush(MetalGradient(style, 105));
  style.isGem ? DrawFacets(painter, style, 84) : DrawBody(painter, style, 81);
  painter.setBrush(style.dark);
  painter.drawEllipse(QPointF(), kEmblemRadius + 2, kEmblemRadius + 2);
  DrawStars(painter, style, tier + 1);
  if (style.isGem) {
    painter.setBrush(Qt::white);
    for (const QPointF& at : {QPointF(-62, -62), QPointF(70, -44), QPointF(-76, 34)})
      painter.drawPolygon(Star(4, 17, 3).translated(at));
  }
  return image;
}

}  // namespace

QImage DrawBadge(const QString& tierType, const QImage& emblem, int side) {
  static QImage medals[std::size(tierStyles)];
  const TierStyle* style = std::ranges::find(tierStyles, tierType.toLower(), &TierStyle::type);
  const int tier = style == std::end(tierStyles) ? 0 : int(style - tierStyles);
  if (medals[tier].width() != side) medals[tier] = DrawMedal(tier, side);

  QImage image = medals[tier];
  QPainter painter(&image);
  SetUpPainter(painter);
  painter.drawImage(QRectF(-kEmblemRadius, -kEmblemRadius, 2 * kEmblemRadius, 2 * kEmblemRadius), emblem);
  QLinearGradient gloss(0, -kEmblemRadius, 0, 10);
  gloss.setColorAt(0, QColor(255, 255, 255, 110));
  gloss.setColorAt(1, QColor(255, 255, 255, 0));
  painter.setBrush(gloss);
  painter.drawEllipse(QPointF(0, -20), 44, 32);
  return image;
}
