#pragma once
#include "api/models/auction.h"
#include "engine/node.h"
#include "shell/countdown.h"

// Shows the time left in an auction, or its result for the user.
class AuctionStatus : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(AuctionStatusBase)
  Q_PROPERTY(QString text MEMBER text_ NOTIFY ticked)
  Q_PROPERTY(AuctionStatus::State state READ GetState NOTIFY changed)
  Q_PROPERTY(bool isUrgent MEMBER isUrgent_ NOTIFY changed)  // no more than an hour is left
 public:
  enum State { Running, Validating, Expired, Completed };
  Q_ENUM(State)

  void Show(const AuctionData& auction);
  State GetState() const { return state_; }

 signals:
  void ticked();  // the text has changed; emitted every second while the auction runs

 private:
  void Set(State state, const QString& text, bool isUrgent = false);
  QString text_;
  State state_ = Running;
  bool isUrgent_ = false;
  Countdown countdown_;
};
