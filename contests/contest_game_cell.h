#pragma once
#include "api/models/contest.h"
#include "engine/picture.h"
#include "shell/countdown.h"
#include "shell/ui/table_view_cell.h"

// A league game that counts toward a contest: both teams, and either the score or the time until the game
// begins.
class ContestGameCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, homeLogo)
  PART(Picture, awayLogo)
  Q_PROPERTY(QString homeName MEMBER homeName NOTIFY changed)
  Q_PROPERTY(QString awayName MEMBER awayName NOTIFY changed)
  Q_PROPERTY(bool isScheduled MEMBER isScheduled NOTIFY changed)
  Q_PROPERTY(double homePoints MEMBER homePoints NOTIFY changed)
  Q_PROPERTY(double awayPoints MEMBER awayPoints NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY ticked)

 public:
  void SetData(const ContestGame& game);

 signals:
  void ticked();

 private:
  void ShowLogo(Picture* logo, int team);

  QString homeName, awayName, timerText;
  bool isScheduled = false;
  double homePoints = 0, awayPoints = 0;
  int match_ = 0;
  Countdown countdown_;
};
