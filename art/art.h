#pragma once
#include <QColor>
#include <QImage>
#include <QPainter>
#include <QString>

struct Card;

// How the league looks. Every picture grows out of what it shows: a team's colours, a player's number and his
// face. Nothing is loaded from a file. Pictures can be drawn in any thread.
struct Ink {
  static inline const QColor night{"#0b1020"}, court{"#16213f"}, line{"#2c3a66"}, gold{"#f99d30"},
      sun{"#ffe673"}, cyan{"#00e5ff"}, green{"#35d07f"}, silver{"#d7deef"};
};

struct TeamArt {
  explicit TeamArt(int id = 1, const QString& name = {});  // "River City Comets"
  int id;
  QString name;
  QColor colour, shade;
};

struct CardArt {
  enum Kind { Base, Rookie, Rare, Limited };

  CardArt() = default;
  explicit CardArt(const Card& card);
  // Cards that are in no album, to show what a card is: any number gives one.
  static CardArt Sample(int number);

  TeamArt team;
  int player = 1, rating = 0, multiplier = 1, pattern = 0;
  QString name, position;
  Kind kind = Base;
  QString limit;  // "99", or "14/99" of a copy; none: there is no end to them
};

QImage NewPicture(int width, int height);
// A picture's colours, taken all in all and made strong; none: transparent.
QColor ToneOf(const QImage& picture);
void DrawCaps(QPainter& painter, const QRectF& where, const QString& text, double size, const QColor& colour,
              int align = Qt::AlignLeft | Qt::AlignVCenter);
void DrawWords(QPainter& painter, const QRectF& where, const QString& text, double size, const QColor& colour,
               int align = Qt::AlignLeft | Qt::AlignVCenter);
// A field with light from above and a pattern of its own.
void DrawField(QPainter& painter, const QRectF& where, const QColor& colour, const QColor& shade,
               int pattern);
void DrawEmblem(QPainter& painter, const QRectF& where, const TeamArt& team);
// What a sub-collection that is no team is about.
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
void DrawTheme(QPainter& painter, const QRectF& where, Theme theme, const QColor& colour,
               const QColor& shade);
void DrawPlayer(QPainter& painter, const QRectF& where, const TeamArt& team, int player);
void DrawCard(QPainter& painter, const QRectF& where, const CardArt& card);
void DrawCardBack(QPainter& painter, const QRectF& where, const CardArt& card);
// A light that passes over what is drawn there already, from 0 to 1.
void DrawLight(QPainter& painter, const QRectF& where, double at);
// It may be turned, and seen from the side: flat is 1 when one looks straight at it.
void DrawCoin(QPainter& painter, const QPointF& centre, double radius, double degrees = 0, double flat = 1);
// One to six stacks of coins, seen a little from above: as large as they fit, on the lower edge.
void DrawCoinHeap(QPainter& painter, const QRectF& where, int stacks);
void DrawPack(QPainter& painter, const QRectF& where, const QColor& colour, const QColor& shade, int pattern,
              const QString& name, int cards);
// A closed box of packs, seen from the front and a little from above.
void DrawBox(QPainter& painter, const QRectF& where, const QColor& colour, const QString& name, int packs);
