#pragma once
#include <QString>

struct Card;
struct Position;

// A contest's team holds its cards by places: "PG", "SG", … up to "FLEX2".
class LineUp {
 public:
  // The server's word for a place: "point_guard". What it doesn't know is "flex1".
  static QString GetPositionString(const QString& place);
  // Makes the card in a place whole.
  static void ConvertPositionToCard(Card& card, const Position& position);
};
