#pragma once
#include "api/models/card_back.h"
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/progress_bar.h"

// The back of a card: its attributes, and the player's statistics, which are loaded from the server.
class CardBackView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, playerName)
  PART(Picture, teamLogo)
  PART(Label, powerRankText)  // empty if the card has no rank
  PART(Label, noOfCardsText)
  PART(Label, multiplier)
  PART(ProgressBar, skill)
  PART(ProgressBar, power)
  PART(ProgressBar, speed)
  PART(ProgressBar, hands)
  PART(ProgressBar, strength)
  PART(Label, copyRightText)
  // contains playerPositionText and all labels declared after it; hidden until the statistics are loaded
  PART(QQuickItem, statistics)
  PART(Label, noStatistics)  // shown if the statistics couldn't be loaded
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
  // Shows a card. Loads its statistics, unless the view already has them.
  void SetView(const Card& card);

 signals:
  void changed();

 private:
  void GetDetails();
  void SetCardBackDetails(const CardBackDetail& detail);
  QStringList gameInfo_, seasonInfo_;
  QString cardId_;  // card_meta_id of the current card
  enum { None, Loading, Loaded } details_ = None;
};
