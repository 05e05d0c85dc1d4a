#pragma once
#include "contests/line_up.h"
#include "shell/ui/card_face.h"

// One of the team's positions on the court. Shows its card, or its name if it is empty.
class ContestPositionCell : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  Q_PROPERTY(QString name READ Name NOTIFY changed)
  // multiplier of the card, or 0 if the position is empty
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY changed)
  Q_PROPERTY(bool isInFront READ IsInFront NOTIFY changed)

 public:
  void SetData(const LineUp* lineUp, int place);
  void SetInFront(bool inFront);
  bool IsInFront() const { return isInFront_; }

 signals:
  void landed();  // emitted when a new card has flown in from the list

 private:
  QString Name() const { return teamPlaces[place_].name; }
  int Multiplier() const { return shown_.multiplier; }
  void Fill();

  const LineUp* lineUp_ = nullptr;
  int place_ = 0;
  Card shown_;
  bool isInFront_ = false;
};
