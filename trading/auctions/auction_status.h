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
 public:
  enum State { Running, Validating, Expired, Completed };
  Q_ENUM(State)

  void Show(const AuctionData& auction);
  State GetState() const { return state_; }

 signals:
  void changed();

 private:
  void Set(State state, const QString& text);
  State state_ = Running;
  Countdown countdown_;
};
