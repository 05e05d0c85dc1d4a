#pragma once
#include "api/models/card_back.h"
#include "engine/picture.h"
#include "engine/progress_bar.h"

// The back of a card: its attributes, and the player's statistics, which are loaded from the server.
class CardBackView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, teamLogo)
  PART(ProgressBar, skill)
  PART(ProgressBar, power)
  PART(ProgressBar, speed)
  PART(ProgressBar, hands)
  PART(ProgressBar, strength)
  Q_PROPERTY(QString playerName MEMBER playerName NOTIFY changed)        // escaped
  Q_PROPERTY(QString powerRankText MEMBER powerRankText NOTIFY changed)  // empty if the card has no rank
  Q_PROPERTY(QString noOfCardsText MEMBER noOfCardsText NOTIFY changed)  // empty if there's only one copy
  Q_PROPERTY(QString multiplier MEMBER multiplier NOTIFY changed)
  Q_PROPERTY(QString copyRightText MEMBER copyRightText NOTIFY changed)
  // Whether the player's statistics have been loaded. The properties below contain them.
  Q_PROPERTY(Status status MEMBER status NOTIFY changed)
  Q_PROPERTY(QStringList gameInfo MEMBER gameInfo NOTIFY changed)
  Q_PROPERTY(QStringList seasonInfo MEMBER seasonInfo NOTIFY changed)
  Q_PROPERTY(QString playerPositionText MEMBER playerPositionText NOTIFY changed)
  Q_PROPERTY(QString gameText MEMBER gameText NOTIFY changed)
  Q_PROPERTY(QString dateText MEMBER dateText NOTIFY changed)
  Q_PROPERTY(QString teamsText MEMBER teamsText NOTIFY changed)  // escaped
  Q_PROPERTY(QString gpValueText MEMBER gpValueText NOTIFY changed)
  Q_PROPERTY(QString gpAvgValueText MEMBER gpAvgValueText NOTIFY changed)

 public:
  enum Status { Unknown, Loading, Loaded, Failed };
  Q_ENUM(Status)

  using Node::Node;
  // Shows a card. Loads its statistics, unless the view already has them.
  void SetView(const Card& card);

 private:
  void GetDetails();
  void SetCardBackDetails(const CardBackDetail& detail);
  void SetStatus(Status now);

  QString playerName, powerRankText, noOfCardsText, multiplier, copyRightText;
  QString playerPositionText, gameText, dateText, teamsText, gpValueText, gpAvgValueText;
  QStringList gameInfo, seasonInfo;
  Status status = Unknown;
  QString cardId_;  // card_meta_id of the current card
};
