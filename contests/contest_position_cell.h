#pragma once
#include "contests/line_up.h"
#include "shell/ui/card_face.h"

// One place of the team, as it stands on the floor: its name, or the card that has it.
class ContestPositionCell : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  Q_PROPERTY(QString name READ Name NOTIFY changed)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY changed)  // of its card; 0: there is none
  Q_PROPERTY(bool isInFront READ IsInFront NOTIFY changed)

 public:
  void SetData(const LineUp* lineUp, int place);
  void SetInFront(bool inFront);
  bool IsInFront() const { return isInFront_; }

 signals:
  void changed();
  void landed();  // its card has just arrived

 private:
  QString Name() const { return teamPlaces[place_].name; }
  int Multiplier() const { return shown_.multiplier; }
  void Fill();

  const LineUp* lineUp_ = nullptr;
  int place_ = 0;
  Card shown_;
  bool isInFront_ = false;
};
