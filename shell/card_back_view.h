#pragma once
#include "api/models/card_back.h"
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/progress_bar.h"

// The back of a card: its own numbers and, once the league has told them, its player's.
class CardBackView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, playerName)
  PART(Picture, teamLogo)
  PART(Label, powerRankText)  // this and the next one are empty when there is nothing to tell
  PART(Label, noOfCardsText)
  PART(Label, multiplier)
  PART(ProgressBar, skill)
  PART(ProgressBar, power)
  PART(ProgressBar, speed)
  PART(ProgressBar, hands)
  PART(ProgressBar, strength)
  PART(Label, copyRightText)
  PART(QQuickItem, statistics)  // all that follows, seen once it has come
  PART(Label, noStatistics)     // stands in its place when it didn't
  PART(Label, playerPositionText)
  PART(Label, gameText)
  PART(Label, dateText)
  PART(Label, teamsText)
  PART(Label, gpValueText)
  PART(Label, gpAvgValueText)
  Q_PROPERTY(QStringList gameInfo MEMBER gameInfo_ NOTIFY changed)
  Q_PROPERTY(QStringList seasonInfo MEMBER seasonInfo_ NOTIFY changed)

 public:
  using Node::Node;
  // Asks for the statistics of each card once, and again when they didn't come.
  void SetView(const Card& card);

 signals:
  void changed();

 private:
  void GetDetails();
  void SetCardBackDetails(const CardBackDetail& detail);
  QStringList gameInfo_, seasonInfo_;
  QString shown_;  // the card's card_meta_id
  enum { None, Asked, There } details_ = None;
};
