#include "art/art.h"

#include <QFontMetricsF>
#include <QHash>
#include <QPainterPath>
#include <QtMath>
#include <functional>

#include "api/models/card.h"
#include "art/shapes.h"
#include "art/teams.h"
#include "engine/dice.h"

namespace {

QFont BebasNeue(double size) {
  QFont font("Bebas Neue");
  font.setWeight(QFont::Bold);
  font.setPixelSize(qMax(1, qRound(size)));
  return font;
}

void DrawFittedText(QPainter& painter, QFont font, const QRectF& rect, const QString& text,
                    const QColor& color, int align) {
  const double width = QFontMetricsF(font).horizontalAdvance(text);
  if (width > rect.width()) font.setPixelSize(qMax(1, int(font.pixelSize() * rect.width() / width)));
  painter.setFont(font);
  painter.setPen(color);
  painter.drawText(rect, align | Qt::TextSingleLine, text);
}

using Stops = std::initializer_list<std::pair<double, int>>;

// Draws the symbol of a sub-collection's theme, 100 by 100 units in size.
void DrawThemeSymbol(QPainter& painter, Theme theme, const QColor& ink) {
  painter.setPen(Qt::NoPen);
  painter.setBrush(ink);
  QPainterPath path;
  switch (theme) {
    case Theme::Playmakers:  // a play drawn on a coach's board
      SetStroke(painter, ink, 9);
      painter.drawEllipse(QPointF(22, 78), 12, 12);
      painter.drawLine(QPointF(12, 14), QPointF(34, 36));
      painter.drawLine(QPointF(34, 14), QPointF(12, 36));
      path.moveTo(40, 72);
      path.cubicTo(78, 68, 50, 34, 80, 22);
      painter.drawPath(path);
      painter.drawPolyline(MakePolygon({58, 16, 84, 20, 82, 46}));
      break;
    case Theme::Sharpshooters:  // crosshairs
      SetStroke(painter, ink, 9);
      painter.drawEllipse(QPointF(50, 50), 32, 32);
      for (int turn = 0; turn < 4; ++turn) {
        const QPointF way(qCos(turn * M_PI_2), qSin(turn * M_PI_2));
        painter.drawLine(QPointF(50, 50) + way * 22, QPointF(50, 50) + way * 48);
      }
      painter.drawPoint(QPointF(50, 50));
      break;
    case Theme::RimProtectors:  // a raised hand
      for (int finger = 0; finger < 4; ++finger)
        painter.drawRoundedRect(QRectF(27 + finger * 15, finger % 3 ? 2 : 10, 12, 50), 6, 6);
      painter.drawRoundedRect(QRectF(27, 36, 57, 44), 16, 16);
      painter.translate(20, 62);
      painter.rotate(-42);
      painter.drawRoundedRect(QRectF(-8, -30, 14, 48), 7, 7);
      break;
    case Theme::Neon:  // a lightning bolt
      painter.drawPolygon(MakePolygon({60, 2, 18, 56, 46, 56, 36, 98, 82, 40, 54, 40}));
      break;
    case Theme::Aurora:
      SetStroke(painter, ink, 10);
      for (int y : {26, 50, 74}) {
        path = QPainterPath(QPointF(10, y));
        path.cubicTo(34, y - 30, 56, y + 30, 90, y - 6);
        painter.drawPath(path);
      }
      break;
    case Theme::Rookies:  // a seedling
      path.moveTo(50, 56);
      path.cubicTo(46, 24, 26, 18, 4, 20);
      path.cubicTo(8, 46, 26, 58, 50, 56);
      path.cubicTo(74, 56, 92, 38, 96, 8);
      path.cubicTo(70, 8, 52, 24, 50, 56);
      painter.drawPath(path);
      SetStroke(painter, ink, 9);
      painter.drawLine(QPointF(50, 56), QPointF(50, 92));
      break;
    case Theme::FanVote:  // a heart
      path.moveTo(50, 92);
      path.cubicTo(-8, 52, 2, 10, 28, 10);
      path.cubicTo(42, 10, 48, 20, 50, 26);
      path.cubicTo(52, 20, 58, 10, 72, 10);
      path.cubicTo(98, 10, 108, 52, 50, 92);
      painter.drawPath(path);
      break;
    case Theme::InMotion:  // a fast-forward symbol
      for (int x : {4, 48}) painter.drawPolygon(MakePolygon({x + 0.0, 16, x + 46.0, 50, x + 0.0, 84}));
      break;
    case Theme::Starlight:
      QPolygonF star;
      for (int i = 0; i < 10; ++i) {
        const double angle = i * M_PI / 5 - M_PI_2, radius = i % 2 ? 22 : 50;
        star << QPointF(50 + radius * qCos(angle), 53 + radius * qSin(angle));
      }
      painter.drawPolygon(star);
  }
}

// A player's appearance. It depends only on the player's ID, so that it is the same in every picture.
struct PlayerLook {
  enum Hairstyle { Shaved, Short, Afro, FlatTop, Dreadlocks, Mohawk, Bun, Spikes };
  enum Beard { NoBeard, Stubble, FullBeard, ChinBeard, Goatee };
  enum Jersey { Plain, DiagonalStripe, SideStripes };

  explicit PlayerLook(int player) {
    static const QColor skins[] = {"#f3cfb0", "#e0ab83", "#c68a5e", "#a5683f", "#7d4a2b", "#5c3420"};
    static const QColor hairColors[] = {"#15110f", "#2b1a12", "#4a2c17", "#15110f", "#8a5a2b", "#c9a14a"};
    // Keep the order of these calls. Otherwise, all players would look different.
    Dice dice(quint64(player) * 97 + 5);
    skin = skins[dice.Roll(6)];
    hairColor = hairColors[dice.Roll(skin.lightness() < 120 ? 3 : 6)];
    hairstyle = Hairstyle(dice.Roll(8));
    beard = Beard(dice.Roll(5));
    hasHeadband = dice.Roll(5) == 0;
    jersey = Jersey(dice.Roll(3));
    halfWidth = 40 + dice.Roll(9);
    tilt = dice.Roll(9) - 4;
    smileEnd = 14 - dice.Roll(2);
    smileDepth = 18 + dice.Roll(3);
  }

  QColor skin, hairColor;
  Hairstyle hairstyle;
  Beard beard;
  bool hasHeadband;
  Jersey jersey;
  double halfWidth;             // of the upper body
  double tilt;                  // of the head, in degrees
  double smileEnd, smileDepth;  // y-coordinates of the mouth
};

// The following functions draw the parts of a player. The origin is the middle of the face.

void DrawUpperBody(QPainter& painter, const PlayerLook& look) {
  const double halfWidth = look.halfWidth;
  QPainterPath body;
  body.moveTo(-9, 18);
  body.lineTo(9, 18);
  body.cubicTo(12, 32, 30, 32, halfWidth - 4, 40);
  body.cubicTo(halfWidth + 8, 48, halfWidth + 10, 76, halfWidth + 15, 110);
  body.lineTo(-halfWidth - 15, 110);
  body.cubicTo(-halfWidth - 10, 76, -halfWidth - 8, 48, -halfWidth + 4, 40);
  body.cubicTo(-30, 32, -12, 32, -9, 18);
  painter.setPen(Qt::NoPen);
  painter.setBrush(look.skin.darker(108));
  painter.drawPath(body);
  painter.setBrush(look.skin.darker(130));
  painter.drawPolygon(MakePolygon({-10, 20, 10, 20, 12, 32, 0, 38, -12, 32}));
}

void DrawJersey(QPainter& painter, const PlayerLook& look, const TeamArt& team, int number) {
  const double halfWidth = look.halfWidth;
  QPainterPath jersey;
  jersey.moveTo(-24, 31);
  jersey.cubicTo(-16, 54, 16, 54, 24, 31);
  jersey.lineTo(33, 35);
  jersey.cubicTo(30, 54, 34, 66, halfWidth - 2, 74);
  jersey.lineTo(halfWidth + 1, 110);
  jersey.lineTo(-halfWidth - 1, 110);
  jersey.lineTo(-halfWidth + 2, 74);
  jersey.cubicTo(-34, 66, -30, 54, -33, 35);
  jersey.closeSubpath();
  QLinearGradient cloth(-40, 30, 40, 110);
  cloth.setColorAt(0, team.color.lighter(122));
  cloth.setColorAt(0.55, team.color);
  cloth.setColorAt(1, team.color.darker(150));
  painter.setBrush(cloth);
  painter.setPen(QPen(look.jersey == PlayerLook::Plain ? QColor(Qt::white) : team.shade, 2.6));
  painter.drawPath(jersey);

  painter.save();
  painter.setPen(Qt::NoPen);
  painter.setClipPath(jersey, Qt::IntersectClip);
  painter.setBrush(QColor(255, 255, 255, 60));
  if (look.jersey == PlayerLook::DiagonalStripe)
    painter.drawPolygon(MakePolygon({-60, 92, 60, 68, 60, 74, -60, 98}));
  if (look.jersey == PlayerLook::SideStripes) {
    painter.drawRect(QRectF(-halfWidth - 3, 60, 9, 60));
    painter.drawRect(QRectF(halfWidth - 6, 60, 9, 60));
  }
  const QString digits = QString::number(number);
  DrawCaptionText(painter, QRectF(-34, 57, 70, 44), digits, 41, team.shade, Qt::AlignCenter);
  DrawCaptionText(painter, QRectF(-35, 55.5, 70, 44), digits, 41, Qt::white, Qt::AlignCenter);
  painter.restore();
}

void DrawHair(QPainter& painter, const PlayerLook& look) {
  painter.setPen(Qt::NoPen);
  painter.setBrush(look.hairColor);
  QPainterPath cap;
  cap.moveTo(-21, -2);
  cap.cubicTo(-24, -34, 24, -34, 21, -2);
  cap.cubicTo(18, -14, 10, -17, 0, -17);
  cap.cubicTo(-10, -17, -18, -14, -21, -2);
  switch (look.hairstyle) {
    case PlayerLook::Shaved:
      break;
    case PlayerLook::Short:
      painter.drawPath(cap);
      break;
    case PlayerLook::Afro:
      painter.drawEllipse(QPointF(0, -15), 29, 22);
      break;
    case PlayerLook::FlatTop:
      painter.drawPolygon(MakePolygon({-21, -4, -23, -36, 23, -36, 21, -4, 17, -16, -17, -16}));
      break;
    case PlayerLook::Dreadlocks:
      painter.drawPath(cap);
      for (int i = -3; i <= 3; ++i) {
        painter.drawRoundedRect(QRectF(i * 7.0 - 3.5, -30 + qAbs(i) * 3, 7, i == 3 || i == -3 ? 44 : 18), 3.5,
                                3.5);
      }
      break;
    case PlayerLook::Mohawk:
      painter.drawRoundedRect(QRectF(-7, -38, 14, 26), 6, 6);
      break;
    case PlayerLook::Bun:
      painter.drawPath(cap);
      painter.drawEllipse(QPointF(0, -33), 9, 8);
      break;
    case PlayerLook::Spikes:
      painter.drawPath(cap);
      for (int i = -2; i <= 2; ++i)
        painter.drawPolygon(MakePolygon({i * 8.0 - 6, -20, i * 9.0, -39.0 + qAbs(i) * 4, i * 8.0 + 6, -20}));
  }
}

void DrawBeard(QPainter& painter, const PlayerLook& look) {
  if (look.beard == PlayerLook::NoBeard) return;
  QColor color = look.hairColor;
  if (look.beard == PlayerLook::Stubble) color.setAlpha(110);
  painter.setBrush(color);
  if (look.beard == PlayerLook::Goatee) {
    painter.drawRoundedRect(QRectF(-7, 18, 14, 12), 5, 5);
    return;
  }
  const double cheeks = look.beard == PlayerLook::ChinBeard ? 12 : 2;
  QPainterPath beard;
  beard.moveTo(-21, cheeks);
  beard.cubicTo(-15, 14, -10, 11, 0, 11);
  beard.cubicTo(10, 11, 15, 14, 21, cheeks);
  beard.lineTo(21, 40);
  beard.lineTo(-21, 40);
  beard.closeSubpath();
  painter.drawPath(beard);
}

void DrawHead(QPainter& painter, const PlayerLook& look) {
  // An afro is behind the head, all other hair in front of it.
  if (look.hairstyle == PlayerLook::Afro) DrawHair(painter, look);
  painter.setPen(Qt::NoPen);
  painter.setBrush(look.skin.darker(115));
  painter.drawEllipse(QPointF(-20, 1), 4.5, 7);
  painter.drawEllipse(QPointF(20, 1), 4.5, 7);
  QPainterPath head;
  head.moveTo(-20, -6);
  head.cubicTo(-21, -32, 21, -32, 20, -6);
  head.cubicTo(20, 12, 13, 26, 0, 27);
  head.cubicTo(-13, 26, -20, 12, -20, -6);
  painter.setBrush(look.skin);
  painter.drawPath(head);
  painter.save();
  painter.setClipPath(head, Qt::IntersectClip);
  painter.setBrush(QColor(0, 0, 0, 26));
  painter.drawRect(QRectF(4, -40, 30, 80));
  DrawBeard(painter, look);
  painter.restore();
  if (look.hairstyle != PlayerLook::Afro) DrawHair(painter, look);
}

void DrawFace(QPainter& painter, const PlayerLook& look) {
  // Eyebrows
  painter.setPen(QPen(look.hairColor.darker(120), 2.4, Qt::SolidLine, Qt::RoundCap));
  painter.drawLine(QPointF(-13, -6), QPointF(-5, -5));
  painter.drawLine(QPointF(13, -6), QPointF(5, -5));
  // Eyes
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor("#1a1414"));
  painter.drawEllipse(QPointF(-8.5, -0.5), 2.1, 2.3);
  painter.drawEllipse(QPointF(8.5, -0.5), 2.1, 2.3);
  // Nose
  painter.setPen(QPen(look.skin.darker(155), 1.8, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter.drawPolyline(MakePolygon({0.5, 0, 3, 7, -1.5, 8}));
  // Mouth
  painter.setPen(QPen(look.skin.darker(190), 2, Qt::SolidLine, Qt::RoundCap));
  painter.setBrush(Qt::NoBrush);
  QPainterPath smile(QPointF(-6, 15));
  smile.cubicTo(-2, look.smileDepth, 3, 18, 7, look.smileEnd);
  painter.drawPath(smile);
}

// Draws a badge in one of four shapes, with a symbol that casts a shadow.
void DrawBadge(QPainter& painter, const QRectF& rect, int shape, const QColor& color, const QColor& shade,
               const std::function<void(bool isShadow)>& drawSymbol) {
  painter.save();
  painter.translate(rect.topLeft());
  painter.scale(rect.width() / 100, rect.height() / 100);
  QPainterPath badge;
  switch (shape) {
    case 0:
      badge.addEllipse(4, 4, 92, 92);
      break;
    case 1:  // a shield
      badge.moveTo(8, 10);
      badge.cubicTo(30, 12, 42, 8, 50, 3);
      badge.cubicTo(58, 8, 70, 12, 92, 10);
      badge.cubicTo(96, 54, 78, 84, 50, 98);
      badge.cubicTo(22, 84, 4, 54, 8, 10);
      break;
    case 2:
      badge.addPolygon(MakePolygon({50, 2, 92, 25, 92, 75, 50, 98, 8, 75, 8, 25, 50, 2}));
      break;
    default:
      badge.addRoundedRect(7, 7, 86, 86, 24, 24);
  }
  QLinearGradient light(0, 0, 0, 100);
  light.setColorAt(0, color.lighter(125));
  light.setColorAt(1, color.darker(115));
  painter.setPen(QPen(Qt::white, 5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter.setBrush(light);
  painter.drawPath(badge);
  painter.save();
  painter.setPen(QPen(shade, 2.5));
  painter.setBrush(Qt::NoBrush);
  painter.translate(4.5, 4.5);
  painter.scale(0.91, 0.91);
  painter.drawPath(badge);
  painter.restore();
  painter.translate(23, shape == 1 ? 19 : 23);
  painter.scale(0.54, 0.54);
  for (const bool isShadow : {true, false}) {
    painter.save();
    if (isShadow) painter.translate(2.5, 4);
    drawSymbol(isShadow);
    painter.restore();
  }
  painter.restore();
}

const QColor metals[] = {Palette::silver, Palette::green, Palette::gold,
                         Palette::cyan};  // indexed by CardKind

// Draws the frame of a card. Afterwards, the painter's coordinate system is 500 units wide and 700 high, and
// drawing is clipped to the inside of the frame.
void DrawFrame(QPainter& painter, const QRectF& rect, const QColor& metal) {
  painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
  painter.translate(rect.topLeft());
  painter.scale(rect.width() / 500, rect.height() / 700);
  QLinearGradient edge(0, 0, 500, 700);
  for (int i = 0; i <= 6; ++i)
    edge.setColorAt(i / 6.0, i % 2 ? metal.darker(165) : metal.lighter(i == 2 ? 150 : 112));
  painter.setPen(Qt::NoPen);
  painter.setBrush(edge);
  painter.drawRoundedRect(QRectF(0, 0, 500, 700), 38, 38);
  QPainterPath inside;
  inside.addRoundedRect(QRectF(16, 16, 468, 668), 26, 26);
  painter.setClipPath(inside);
}

// Returns the number on a player's jersey. Teammates always have different numbers.
int NumberOf(int player) { return (player * 11 + 4) % 56; }

}  // namespace

static const Team& TeamWithId(int id) { return teams[qMax(0, id - 1) % std::size(teams)]; }

TeamArt::TeamArt(int id, const QString& name)
    : id(id), name(name), color(TeamWithId(id).color), shade(TeamWithId(id).shade) {}

CardArt::CardArt(const Card& card)
    : team(card.team_id, card.team_name),
      player(card.player_global_id),
      rating(card.power_rank),
      multiplier(card.multiplier),
      pattern(card.group_id.toInt()),
      name(card.Card_Full_Name()),
      position(card.player_position) {
  static const QHash<ECardType, CardKind::Id> kinds = {{ECardType::Base, CardKind::Base},
                                                       {ECardType::BaseLimited, CardKind::Rookie},
                                                       {ECardType::UnLimitedInsert, CardKind::Rare},
                                                       {ECardType::LimitedInsert, CardKind::Limited}};
  kind = kinds[card.CardType()];
  if (kind == CardKind::Base || kind == CardKind::Rare) return;
  limit = card.card_limit;
  if (card.card_serial_number > 0) limit.prepend(QString::number(card.card_serial_number) + "/");
}

CardArt CardArt::Sample(int number) {
  static const struct {
    const char *name, *position, *team;
    int teamId;
  } players[] = {
      {"Jamal Reed", "PG", "River City Comets", 1},    {"T. Okoro", "SF", "Harbor Point Herons", 2},
      {"A. Varga", "C", "Cedar Hollow Owls", 4},       {"Leo Marsh", "SG", "Palm Hollow Geckos", 10},
      {"D. Castellan", "PF", "Iron Valley Anvils", 3}, {"Milo Drey", "PG", "Skyline Swifts", 11},
      {"K. Ostrander", "C", "Northgate Glaciers", 6},  {"Remy Vance", "SF", "Sunport Mantas", 5}};
  const int index = qAbs(number) % int(std::size(players));
  const auto& sample = players[index];
  CardArt card;
  card.team = TeamArt(sample.teamId, sample.team);
  card.player = 300 + index * 7;
  card.rating = 70 + number * 5 % 27;
  card.pattern = number;
  card.name = sample.name;
  card.position = sample.position;
  card.kind = number % 3 == 1 ? CardKind::Rare : number % 3 == 2 ? CardKind::Limited : CardKind::Base;
  if (card.kind == CardKind::Limited) card.limit = "14/99";
  return card;
}

QImage NewPicture(int width, int height) {
  QImage image(width, height, QImage::Format_ARGB32_Premultiplied);
  image.fill(Qt::transparent);
  return image;
}

QColor AccentColorOf(const QImage& picture) {
  if (picture.isNull()) return Qt::transparent;
  const QColor mean = picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixelColor(0, 0);
  return QColor::fromHsv(mean.hsvHue(), qMin(255, mean.hsvSaturation() * 2), 230);
}

void DrawCaptionText(QPainter& painter, const QRectF& rect, const QString& text, double size,
                     const QColor& color, int align) {
  DrawFittedText(painter, BebasNeue(size), rect, text.toUpper(), color, align);
}

void DrawWords(QPainter& painter, const QRectF& rect, const QString& text, double size, const QColor& color,
               int align) {
  QFont font("Roboto");
  font.setPixelSize(qMax(1, qRound(size)));
  DrawFittedText(painter, font, rect, text, color, align);
}

void DrawPatternedArea(QPainter& painter, const QRectF& rect, const QColor& color, const QColor& shade,
                       int pattern) {
  painter.save();
  painter.setClipRect(rect, Qt::IntersectClip);
  painter.translate(rect.topLeft());
  const double w = rect.width(), h = rect.height(), unit = qMax(w, h) / 10;
  QLinearGradient light(0, 0, w * 0.35, h);
  light.setColorAt(0, color.lighter(118));
  light.setColorAt(0.45, color);
  light.setColorAt(1, shade);
  painter.fillRect(QRectF(0, 0, w, h), light);
  const QColor faint(255, 255, 255, 18);
  painter.setPen(Qt::NoPen);
  painter.setBrush(faint);
  switch (pattern % 7) {
    case 0:  // diagonal stripes
      for (double x = -h; x < w + h; x += unit * 1.5)
        painter.drawPolygon(
            MakePolygon({x, 0, x + unit * 0.7, 0, x + unit * 0.7 - h * 0.5, h, x - h * 0.5, h}));
      break;
    case 1:  // rays from the center
      for (int i = 0; i < 12; ++i) {
        const double a = qDegreesToRadians(i * 30.0), b = qDegreesToRadians(i * 30.0 + 13);
        const double radius = 2 * (w + h);
        painter.drawPolygon(
            MakePolygon({w / 2, h * 0.55, w / 2 + radius * qCos(a), h * 0.55 + radius * qSin(a),
                         w / 2 + radius * qCos(b), h * 0.55 + radius * qSin(b)}));
      }
      break;
    case 2:  // halftone
      for (int row = 0; row * unit * 0.5 < h; ++row) {
        for (int i = 0; i * unit * 0.5 < w + unit; ++i) {
          const double size = unit * 0.2 * (1 - row * unit * 0.5 / h);
          painter.drawEllipse(QPointF((i + row % 2 * 0.5) * unit * 0.5, row * unit * 0.5), size, size);
        }
      }
      break;
    case 3:  // chevrons
      for (double y = -unit; y < h + w / 2; y += unit * 1.6) {
        painter.drawPolygon(MakePolygon({0, y, w / 2, y - w * 0.28, w, y, w, y + unit * 0.7, w / 2,
                                         y - w * 0.28 + unit * 0.7, 0, y + unit * 0.7}));
      }
      break;
    case 4:  // the lines of a basketball court
      painter.setBrush(Qt::NoBrush);
      painter.setPen(QPen(QColor(255, 255, 255, 34), unit * 0.14));
      for (double r : {1.6, 3.4, 5.2}) painter.drawEllipse(QPointF(w / 2, h * 0.42), r * unit, r * unit);
      painter.drawLine(QPointF(0, h * 0.42), QPointF(w, h * 0.42));
      painter.drawRect(QRectF(w * 0.25, h * 0.42, w * 0.5, h));
      break;
    case 5:  // facets
      for (int i = 0; i < 14; ++i) {
        Dice dice(quint64(pattern * 17 + i + 1));
        const double x = dice.Roll(100) * w / 100, y = dice.Roll(100) * h / 100;
        painter.setBrush(QColor(255, 255, 255, 8 + dice.Roll(18)));
        painter.drawPolygon(
            MakePolygon({x, y, x + (dice.Roll(60) - 30) * unit / 10, y + 4 * unit,
                         x + (dice.Roll(90) - 20) * unit / 10, y + dice.Roll(30) * unit / 10}));
      }
      break;
    default:  // a skyline
      for (double x = 0; x < w; x += unit * 0.55) {
        Dice dice(quint64(x * 7 + pattern + 3));
        const double top = h * (0.25 + dice.Roll(45) / 100.0);
        painter.drawRect(QRectF(x, top, unit * 0.42, h - top));
      }
  }
  QRadialGradient glow(w / 2, h * 0.36, qMax(w, h) * 0.5);
  glow.setColorAt(0, QColor(255, 255, 255, 70));
  glow.setColorAt(1, QColor(255, 255, 255, 0));
  painter.fillRect(QRectF(0, 0, w, h), glow);
  painter.restore();
}

void DrawEmblem(QPainter& painter, const QRectF& rect, const TeamArt& team) {
  DrawBadge(painter, rect, team.id % 4, team.color, team.shade, [&](bool isShadow) {
    const QColor ink = isShadow ? team.shade : Qt::white;
    painter.setPen(Qt::NoPen);
    painter.setBrush(ink);
    TeamWithId(team.id).drawSymbol(painter, ink, isShadow ? team.shade : team.color.darker(130));
  });
}

void DrawTheme(QPainter& painter, const QRectF& rect, Theme theme, const QColor& color, const QColor& shade) {
  DrawBadge(painter, rect, 0, color, shade,
            [&](bool isShadow) { DrawThemeSymbol(painter, theme, isShadow ? shade : Qt::white); });
}

void DrawPlayer(QPainter& painter, const QRectF& rect, const TeamArt& team, int player) {
  const PlayerLook look(player);
  painter.save();
  painter.setClipRect(rect, Qt::IntersectClip);
  painter.translate(rect.center().x(), rect.top());
  const double scale = rect.height() / 150;
  painter.scale(scale, scale);
  painter.translate(0, 46);
  DrawUpperBody(painter, look);
  DrawJersey(painter, look, team, NumberOf(player));
  painter.rotate(look.tilt);
  DrawHead(painter, look);
  if (look.hasHeadband) {
    painter.setBrush(team.id % 2 ? QColor(Qt::white) : team.shade);
    painter.drawRoundedRect(QRectF(-21, -17, 42, 8), 3, 3);
  }
  DrawFace(painter, look);
  painter.restore();
}

void DrawCard(QPainter& painter, const QRectF& rect, const CardArt& card) {
  static const char* const kindNames[] = {"BASE", "ROOKIE", "RARE", "LIMITED"};
  const QColor& metal = metals[card.kind];
  const bool limited = card.kind == CardKind::Limited;
  painter.save();
  DrawFrame(painter, rect, metal);

  const QColor background = limited ? card.team.color.darker(150) : card.team.color;
  const QColor shade = limited ? Palette::night : card.team.shade;
  DrawPatternedArea(painter, QRectF(16, 16, 468, 668), background, shade, card.pattern);
  DrawCaptionText(painter, QRectF(110, -20, 380, 400), QString::number(NumberOf(card.player)), 430,
                  QColor(255, 255, 255, limited ? 30 : 44), Qt::AlignRight | Qt::AlignTop);
  if (limited) {
    for (int ring = 0; ring < 4; ++ring) {
      painter.setBrush(Qt::NoBrush);
      painter.setPen(QPen(QColor(0, 229, 255, 150 - ring * 36), 5 + ring * 5));
      painter.drawEllipse(QPointF(250, 262), 178 + ring * 3, 178 + ring * 3);
    }
  }
  if (card.kind >= CardKind::Rare) {
    QLinearGradient foil(0, 80, 500, 520);
    const QColor shine = limited ? QColor("#c8f6ff") : Palette::sun;
    for (const auto& [at, alpha] :
         Stops{{0.0, 0}, {0.30, 0}, {0.38, 95}, {0.44, 10}, {0.50, 60}, {0.56, 0}, {1.0, 0}}) {
      foil.setColorAt(at, QColor(shine.red(), shine.green(), shine.blue(), alpha));
    }
    painter.fillRect(QRectF(0, 0, 500, 700), foil);
  }

  DrawPlayer(painter, QRectF(16, 92, 468, 480), card.team, card.player);

  // Nameplate
  QLinearGradient fade(0, 470, 0, 560);
  fade.setColorAt(0, QColor(11, 16, 32, 0));
  fade.setColorAt(1, QColor(11, 16, 32, 240));
  painter.fillRect(QRectF(16, 470, 468, 90), fade);
  painter.fillRect(QRectF(16, 559, 468, 130), QColor(11, 16, 32, 240));
  painter.fillRect(QRectF(16, 556, 468, 5), metal);
  DrawCaptionText(painter, QRectF(40, 572, 334, 60), card.name, 58, Qt::white);
  DrawWords(painter, QRectF(40, 632, 334, 34), card.position + "  •  " + card.team.name, 23,
            QColor("#9fb0dc"));
  DrawEmblem(painter, QRectF(384, 574, 88, 88), card.team);

  // Badges with the card's kind, multiplier and rating
  const QString kind = kindNames[card.kind] + (card.limit.isEmpty() ? QString() : " / " + card.limit);
  const double width = 34 + QFontMetricsF(BebasNeue(32)).horizontalAdvance(kind);
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor(11, 16, 32, 215));
  painter.drawRoundedRect(QRectF(32, 32, width, 46), 10, 10);
  DrawCaptionText(painter, QRectF(32, 34, width, 46), kind, 32, metal.lighter(112), Qt::AlignCenter);
  if (card.multiplier > 1) {
    painter.setPen(Qt::NoPen);
    painter.setBrush(Palette::sun);
    painter.drawRoundedRect(QRectF(40 + width, 32, 66, 46), 10, 10);
    DrawCaptionText(painter, QRectF(40 + width, 34, 66, 46), QString::number(card.multiplier) + 'x', 42,
                    Palette::night, Qt::AlignCenter);
  }
  painter.setPen(QPen(metal, 4));
  painter.setBrush(QColor(11, 16, 32, 225));
  painter.drawPolygon(MakePolygon({432, 30, 466, 50, 466, 90, 432, 110, 398, 90, 398, 50}));
  DrawCaptionText(painter, QRectF(400, 43, 64, 56), QString::number(card.rating), 44, Qt::white,
                  Qt::AlignCenter);
  painter.restore();
}

void DrawLight(QPainter& painter, const QRectF& rect, double at) {
  painter.save();
  painter.setCompositionMode(QPainter::CompositionMode_SourceAtop);
  const double middle = rect.left() + rect.width() * (at * 2.4 - 0.7), half = rect.width() * 0.35;
  QLinearGradient light(middle - half, rect.top(), middle + half, rect.top() + half * 0.7);
  for (const auto& [stop, alpha] : Stops{{0.0, 0}, {0.35, 60}, {0.5, 170}, {0.58, 70}, {1.0, 0}})
    light.setColorAt(stop, QColor(255, 255, 255, alpha));
  painter.fillRect(rect, light);
  painter.restore();
}

void DrawCardBack(QPainter& painter, const QRectF& rect, const CardArt& card) {
  const QColor& metal = metals[card.kind];
  painter.save();
  DrawFrame(painter, rect, metal);
  DrawPatternedArea(painter, QRectF(16, 16, 468, 668), card.team.shade.lighter(130), Palette::night,
                    card.pattern);
  DrawEmblem(painter, QRectF(150, 62, 200, 200), card.team);
  DrawCaptionText(painter, QRectF(40, 286, 420, 76), card.name, 72, Qt::white, Qt::AlignCenter);
  DrawWords(painter, QRectF(40, 362, 420, 40), BasicPosition(card.position) + "  •  " + card.team.name, 28,
            Palette::silver, Qt::AlignCenter);
  painter.fillRect(QRectF(16, 432, 468, 252), QColor(11, 16, 32, 200));
  painter.fillRect(QRectF(16, 430, 468, 5), metal);
  const auto number = [&](double x, const QString& text, const char* what) {
    DrawCaptionText(painter, QRectF(x, 460, 218, 130), text, 140, Qt::white, Qt::AlignCenter);
    DrawCaptionText(painter, QRectF(x, 600, 218, 50), what, 40, metal.lighter(112), Qt::AlignCenter);
  };
  number(28, QString::number(card.rating), "POWER RANK");
  number(254, QString::number(card.multiplier) + "x", "MULTIPLIER");
  painter.restore();
}

void DrawCoin(QPainter& painter, const QPointF& center, double radius, double degrees, double verticalScale) {
  painter.save();
  painter.translate(center);
  painter.rotate(degrees);
  painter.scale(radius / 50, radius / 50 * verticalScale);
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor("#a85a08"));
  painter.drawEllipse(QPointF(0, 5 + 9 * (1 - verticalScale) / verticalScale), 50, 50);
  painter.setBrush(Palette::gold);
  painter.drawEllipse(QPointF(0, 0), 50, 50);
  QLinearGradient face(-50, -50, 50, 50);
  face.setColorAt(0, QColor("#fff6c8"));
  face.setColorAt(0.4, QColor("#ffd95a"));
  face.setColorAt(1, QColor("#f09a1c"));
  painter.setBrush(face);
  painter.drawEllipse(QPointF(0, 0), 40, 40);
  DrawCaptionText(painter, QRectF(-50, -50, 100, 100), "Z", 58, QColor("#a85a06"), Qt::AlignCenter);
  painter.restore();
}

namespace {

// For a coin that lies flat: the height of its top face and of its edge, relative to its width.
constexpr double kCoinDepth = 0.42, kCoinEdge = 0.16;

// Draws a coin lying flat, one unit wide. `middle` is the center of its top face.
void DrawLyingCoin(QPainter& painter, const QPointF& middle) {
  const auto disc = [&](double y, double width, const QColor& color) {
    painter.setBrush(color);
    painter.drawEllipse(middle + QPointF(0, y), width / 2, width / 2 * kCoinDepth);
  };
  const QColor edge("#a0560a");
  disc(kCoinEdge, 1, edge);
  painter.fillRect(QRectF(middle.x() - 0.5, middle.y(), 1, kCoinEdge), edge);
  for (int i = 1; i < 12; ++i) {
    const double angle = i * M_PI / 12;
    painter.fillRect(QRectF(middle.x() + std::cos(angle) / 2 - 0.013,
                            middle.y() + std::sin(angle) / 2 * kCoinDepth, 0.026, kCoinEdge * 0.9),
                     QColor("#c97a12"));
  }
  disc(0, 1, Palette::gold);
  disc(0, 0.84, Palette::sun);
  disc(0.013, 0.5, QColor("#ffd04a"));
}

struct CoinStack {
  double x, y;  // center of the bottom coin
  int coins;
};
// The arrangements of one to six stacks of coins. Each lists its stacks in drawing order, from back to front.
const QList<CoinStack> kCoinHeaps[] = {
    {{0, 0, 4}},
    {{-0.52, -0.05, 4}, {0.52, 0.05, 3}},
    {{-0.64, -0.1, 4}, {0.64, -0.12, 5}, {0, 0.16, 4}},
    {{0.08, -0.34, 7}, {-0.8, -0.06, 4}, {0.84, -0.1, 6}, {0.02, 0.16, 4}},
    {{-0.42, -0.4, 7}, {0.52, -0.42, 8}, {-0.94, 0, 4}, {0.94, 0, 6}, {0, 0.16, 5}},
    {{-0.42, -0.5, 9},
     {0.52, -0.5, 10},
     {-1.04, -0.1, 7},
     {1.04, -0.1, 8},
     {-0.52, 0.16, 5},
     {0.47, 0.18, 6}},
};

}  // namespace

void DrawCoinHeap(QPainter& painter, const QRectF& rect, int stacks) {
  const QList<CoinStack>& heap = kCoinHeaps[qBound(1, stacks, 6) - 1];
  QRectF all;
  for (const CoinStack& stack : heap) {
    const double up = (stack.coins - 1) * kCoinEdge + kCoinDepth / 2;
    all |= QRectF(stack.x - 0.52, stack.y - up, 1.06, up + kCoinEdge + kCoinDepth / 2);
  }
  const double scale = qMin(rect.width() / all.width(), rect.height() / all.height());
  painter.save();
  painter.translate(rect.center().x(), rect.bottom());
  painter.scale(scale, scale);
  painter.translate(-all.center().x(), -all.bottom());
  painter.setPen(Qt::NoPen);
  for (const CoinStack& stack : heap)
    for (int i = 0; i < stack.coins; ++i)  // shift every other coin, so that the stack looks uneven
      DrawLyingCoin(painter, {stack.x + (i % 2 ? 0.02 : -0.02), stack.y - i * kCoinEdge});
  painter.restore();
}

void DrawPack(QPainter& painter, const QRectF& rect, const QColor& color, const QColor& shade, int pattern,
              const QString& name, int cards) {
  painter.save();
  painter.translate(rect.topLeft());
  painter.scale(rect.width() / 400, rect.height() / 560);
  // the pack's outline, with jagged edges at the top and bottom
  QPainterPath foil;
  foil.moveTo(0, 8);
  for (int x = 0; x < 400; x += 20) {
    foil.lineTo(x + 10, 0);
    foil.lineTo(x + 20, 8);
  }
  for (int x = 400; x > 0; x -= 20) {
    if (x == 400) foil.lineTo(400, 552);
    foil.lineTo(x - 10, 560);
    foil.lineTo(x - 20, 552);
  }
  foil.closeSubpath();
  painter.setClipPath(foil, Qt::IntersectClip);
  DrawPatternedArea(painter, QRectF(0, 0, 400, 560), color, shade, pattern);
  for (const QRectF& crimp : {QRectF(0, 0, 400, 46), QRectF(0, 514, 400, 46)}) {
    painter.fillRect(crimp, QColor(255, 255, 255, 70));
    for (int x = 4; x < 400; x += 12)
      painter.fillRect(QRectF(x, crimp.top(), 4, crimp.height()), QColor(0, 0, 0, 36));
  }
  painter.setPen(Qt::NoPen);
  painter.setBrush(QColor(11, 16, 32, 170));
  painter.drawPolygon(MakePolygon({0, 318, 400, 268, 400, 408, 0, 458}));
  painter.save();
  painter.translate(200, 363);
  painter.rotate(-7.1);
  DrawCaptionText(painter, QRectF(-182, cards ? -52 : -42, 364, 84), name, 78, Qt::white, Qt::AlignCenter);
  if (cards)
    DrawCaptionText(painter, QRectF(-182, 22, 364, 34),
                    QString::number(cards) + (cards == 1 ? " card" : " cards"), 28, Palette::sun,
                    Qt::AlignCenter);
  painter.restore();
  DrawCaptionText(painter, QRectF(0, 76, 400, 170), "ZKL", 168, QColor(255, 255, 255, 235), Qt::AlignCenter);
  QLinearGradient shine(0, 0, 400, 120);
  for (const auto& [at, alpha] :
       Stops{{0.0, 60}, {0.12, 0}, {0.30, 0}, {0.42, 70}, {0.5, 0}, {0.86, 0}, {1.0, 50}}) {
    shine.setColorAt(at, QColor(255, 255, 255, alpha));
  }
  painter.fillRect(QRectF(0, 0, 400, 560), shine);
  painter.restore();
}

void DrawBox(QPainter& painter, const QRectF& rect, const QColor& color, const QString& name, int packs) {
  const QColor shade = color.darker(320);
  const QRectF body(18, 130, 464, 250), rim(0, 62, 500, 76);
  painter.save();
  painter.translate(rect.topLeft());
  painter.scale(rect.width() / 500, rect.height() / 380);
  painter.setPen(Qt::NoPen);
  DrawPatternedArea(painter, body, color, shade, 3);
  QLinearGradient shadow(0, rim.bottom(), 0, rim.bottom() + 30);  // the lid's shadow
  shadow.setColorAt(0, QColor(0, 0, 0, 130));
  shadow.setColorAt(1, Qt::transparent);
  painter.fillRect(QRectF(body.left(), rim.bottom(), body.width(), 30), shadow);
  painter.setBrush(color.lighter(165));
  painter.drawPolygon(MakePolygon({58, 0, 442, 0, 500, 62, 0, 62}));
  DrawPatternedArea(painter, rim, color.lighter(125), color.darker(130), 0);
  painter.fillRect(QRectF(0, 62, 500, 4), QColor(255, 255, 255, 110));
  DrawCaptionText(painter, rim, "ZKL", 74, Qt::white, Qt::AlignCenter);
  painter.fillRect(QRectF(body.left(), 196, body.width(), 128), QColor(11, 16, 32, 170));
  DrawCaptionText(painter, QRectF(34, packs ? 200 : 216, 432, 84), name, 84, Qt::white, Qt::AlignCenter);
  if (packs)
    DrawCaptionText(painter, QRectF(34, 280, 432, 38),
                    QString::number(packs) + (packs == 1 ? " pack" : " packs"), 32, Palette::sun,
                    Qt::AlignCenter);
  painter.restore();
}
