#pragma once
#include "api/models/auction.h"
#include "engine/label.h"
#include "shell/countdown.h"

// What is left of an auction's time, or how it has ended for who looks at it.
class AuctionStatus : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(AuctionStatusBase)
  PART(Label, word)
  Q_PROPERTY(State state READ GetState NOTIFY changed)
  Q_PROPERTY(bool isUrgent MEMBER isUrgent_ NOTIFY changed)  // its last hour
 public:
  enum State { Running, Validating, Expired, Completed };
  Q_ENUM(State)

  void Show(const AuctionData& auction);
  State GetState() const { return state_; }

 signals:
  void changed();
  void ticked();  // a second less

 private:
  void Set(State state, const QString& text, bool isUrgent = false);
  State state_ = Running;
  bool isUrgent_ = false;
  Countdown countdown_;
};
