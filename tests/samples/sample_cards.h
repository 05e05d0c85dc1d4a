#pragma once
#include "collection/small_card_cell.h"

// Generates sample cards. Together, they show every kind of mark that a card can have.
class SampleCards : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
 public:
  static constexpr int kPictures = 300;
  static QString Picture(int number) { return QStringLiteral("https://cards.invalid/%1.jpg").arg(number); }

  static Card Get(int number) {
    Card card;
    card.card_name = QStringLiteral("CARD %1").arg(number % kPictures);
    card.thumb_image_url = Picture(number % kPictures);
    card.haveIt = number % 4;
    card.wishIt = number % 8 == 0;
    card.card_count = number % 7;
    card.keep_safe = number % 5 == 0;
    card.show_case = number % 6 == 0;
    card.is_video = number % 11 == 0;
    return card;
  }

  // Shows a sample card in the cell. For cells that are created in QML.
  Q_INVOKABLE void Fill(SmallCardCell* cell, int number) { cell->LoadNew(Get(number), number); }
};
