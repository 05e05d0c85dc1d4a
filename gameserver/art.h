#pragma once
#include <QColor>
#include <QImage>
#include <QPainter>
#include <QString>

// How the league looks. Every picture grows out of what it shows: a team's colours, a player's number, the
// seed that gives him his face. Nothing is loaded from a file.
namespace Art {

const QColor night("#0b1020"), court("#16213f"), line("#2c3a66"), gold("#f99d30"), sun("#ffe673"),
    cyan("#00e5ff"), green("#35d07f"), red("#ff4d5e"), silver("#d7deef");

struct Team {
  int id = 1;
  QString city, name;
  QColor colour = gold, shade = night;
};

struct Card {
  Team team;
  int player = 1, number = 0, rating = 0, pattern = 0;
  QString name, position, set, kind, limit;  // kind: "base", "rare" or "limited"
};

QImage Canvas(int width, int height);
void Caps(QPainter& painter, const QRectF& where, const QString& text, double size, const QColor& colour,
          int align = Qt::AlignLeft | Qt::AlignVCenter);
void Running(QPainter& painter, const QRectF& where, const QString& text, double size, const QColor& colour,
             int align = Qt::AlignLeft | Qt::AlignVCenter);
// A field with light from above and a pattern of its own.
void Field(QPainter& painter, const QRectF& where, const QColor& colour, const QColor& shade, int pattern);
void Emblem(QPainter& painter, const QRectF& where, const Team& team);
void Player(QPainter& painter, const QRectF& where, const Team& team, int player, int number);
void CardFace(QPainter& painter, const QRectF& where, const Card& card);
void Coin(QPainter& painter, const QPointF& centre, double radius);
void Pack(QPainter& painter, const QRectF& where, const QColor& colour, const QColor& shade, int pattern,
          const QString& name, int cards);

}  // namespace Art
