#pragma once
#include <QColor>
#include <QImage>
#include <QPainter>
#include <QString>

// How the league looks. Every picture grows out of what it shows: a team's colours, a player's number, the
// seed that gives him his face. Nothing is loaded from a file.
struct Ink {
  static inline const QColor night{"#0b1020"}, court{"#16213f"}, line{"#2c3a66"}, gold{"#f99d30"},
      sun{"#ffe673"}, cyan{"#00e5ff"}, green{"#35d07f"}, silver{"#d7deef"};
};

struct TeamArt {
  int id = 1;
  QString city, name;
  QColor colour = Ink::gold, shade = Ink::night;
};

struct CardArt {
  TeamArt team;
  int player = 1, number = 0, rating = 0, pattern = 0;
  QString name, position, kind, limit;  // kind: "base", "rare" or "limited"
};

QImage NewPicture(int width, int height);
void DrawCaps(QPainter& painter, const QRectF& where, const QString& text, double size, const QColor& colour,
              int align = Qt::AlignLeft | Qt::AlignVCenter);
void DrawWords(QPainter& painter, const QRectF& where, const QString& text, double size, const QColor& colour,
               int align = Qt::AlignLeft | Qt::AlignVCenter);
// A field with light from above and a pattern of its own.
void DrawField(QPainter& painter, const QRectF& where, const QColor& colour, const QColor& shade,
               int pattern);
void DrawEmblem(QPainter& painter, const QRectF& where, const TeamArt& team);
void DrawPlayer(QPainter& painter, const QRectF& where, const TeamArt& team, int player, int number);
void DrawCard(QPainter& painter, const QRectF& where, const CardArt& card);
void DrawCoin(QPainter& painter, const QPointF& centre, double radius);
void DrawPack(QPainter& painter, const QRectF& where, const QColor& colour, const QColor& shade, int pattern,
              const QString& name, int cards);
