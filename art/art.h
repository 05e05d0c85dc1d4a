#pragma once
#include <QColor>
#include <QImage>
#include <QPainter>
#include <QString>

#include "art/card_kind.h"

struct Card;

// Functions that draw the images of the fictional league: teams, players, cards, packs and coins. Everything
// is drawn programmatically, so no image files are needed. All functions can be called on any thread.

struct Palette {
  static inline const QColor night{"#0b1020"}, court{"#16213f"}, line{"#2c3a66"}, gold{"#f99d30"},
      sun{"#ffe673"}, cyan{"#00e5ff"}, green{"#35d07f"}, silver{"#d7deef"};
};

struct TeamArt {
  // `name` is the full name, such as "River City Comets"
  explicit TeamArt(int id = 1, const QString& name = {});
  int id;
  QString name;
  QColor color, shade;
};

struct CardArt {
  CardArt() = default;
  explicit CardArt(const Card& card);
  // Returns an example card for illustrations. It isn't part of any album. Any `number` gives a valid card.
  static CardArt Sample(int number);

  TeamArt team;
  int player = 1, rating = 0, multiplier = 1, pattern = 0;
  QString name, position;
  CardKind::Id kind = CardKind::Base;
  QString limit;  // print run, such as "99", or "14/99" for a numbered copy; empty if unlimited
};

QImage NewPicture(int width, int height);
// Returns a saturated color with the image's average hue, or transparent for a null image.
QColor AccentColorOf(const QImage& picture);
void DrawCaptionText(QPainter& painter, const QRectF& rect, const QString& text, double size,
                     const QColor& color, int align = Qt::AlignLeft | Qt::AlignVCenter);
void DrawWords(QPainter& painter, const QRectF& rect, const QString& text, double size, const QColor& color,
               int align = Qt::AlignLeft | Qt::AlignVCenter);
// Fills a rectangle with a color gradient, and draws one of seven patterns on top.
void DrawPatternedArea(QPainter& painter, const QRectF& rect, const QColor& color, const QColor& shade,
                       int pattern);
void DrawEmblem(QPainter& painter, const QRectF& rect, const TeamArt& team);
// The themes of sub-collections that aren't about a team.
enum class Theme {
  Playmakers,
  Sharpshooters,
  RimProtectors,
  Neon,
  Starlight,
  Aurora,
  Rookies,
  FanVote,
  InMotion
};
void DrawTheme(QPainter& painter, const QRectF& rect, Theme theme, const QColor& color, const QColor& shade);
void DrawPlayer(QPainter& painter, const QRectF& rect, const TeamArt& team, int player);
void DrawCard(QPainter& painter, const QRectF& rect, const CardArt& card);
void DrawCardBack(QPainter& painter, const QRectF& rect, const CardArt& card);
// Draws a streak of light across an existing image. `at` is the streak's position, from 0 (left) to 1
// (right).
void DrawLight(QPainter& painter, const QRectF& rect, double at);
// Draws a coin, rotated by `degrees`. A `verticalScale` of 1 shows it from the front. Smaller values flatten
// it, as if it were seen at an angle.
void DrawCoin(QPainter& painter, const QPointF& center, double radius, double degrees = 0,
              double verticalScale = 1);
// Draws one to six stacks of coins, seen slightly from above. They are as large as the rectangle allows, and
// stand on its bottom edge.
void DrawCoinHeap(QPainter& painter, const QRectF& rect, int stacks);
void DrawPack(QPainter& painter, const QRectF& rect, const QColor& color, const QColor& shade, int pattern,
              const QString& name, int cards);
// Draws a closed box of packs, seen from the front and slightly from above.
void DrawBox(QPainter& painter, const QRectF& rect, const QColor& color, const QString& name, int packs);
