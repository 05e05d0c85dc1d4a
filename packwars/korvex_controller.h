#pragma once
#include "api/json.h"
#include "api/models/battle.h"
#include "api/models/store_item.h"
#include "engine/line.h"
#include "shell/countdown.h"

// Whom the user fights.
struct Opponent {
  QString userId, packId, nickName, picture;
};

// Finds somebody who has brought a pack of the same kind, and is the line to him. Once they have met, a line
// that ends is never made anew: the league goes on without who has lost it.
class KorvexController : public QObject {
 public:
  static constexpr int kWait = 15,
                       kLatest = 30;  // seconds for an opponent to come, and for who was away meanwhile

  explicit KorvexController(QObject* parent);
  void Init(const PackDetail& pack);
  void Disconnect();
  bool IsConnected() const { return line_ && line_->IsOpen(); }

  void OnMyCardConfirmed(const KorvexSelectedCardModel& card);
  void AskForOpponent();  // whether he is still there
  bool IsDelivering() const { return line_ && line_->IsDelivering(); }

  // While he waits.
  Event<qint64> onWaiting;  // the seconds that are left
  Event<> onNobodyCame;     // the line has ended
  Event<> onExpired;        // the user returned to the app long after the wait had ended
  // Somebody has come, and whether the user creates the battle.
  Event<const Opponent&, bool> onLoadRoom;
  // In a battle.
  Event<const QString&> onBattleId;              // who hasn't created it learns it so
  Event<const KorvexSelectedCardModel&> onCard;  // the other one's
  Event<> onCardsExchanged;                      // the round stands in the league's book
  Event<> onDelivered;                           // all that was to be said to the other one
  Event<bool> onOpponent;                        // he is still there, or is gone for good
  // The line has ended, or the league goes on without the user, or doesn't let him in: then it says why.
  Event<const QString&> onLost;

 private:
  void Hear(const Json& said);
  void WaitForOpponent();
  void StopWaiting();
  void OnWait(qint64 left);
  void Deliver(const Json& what);

  std::unique_ptr<Line> line_;
  bool hasMet_ = false;
  Countdown wait_;
  qint64 waitEnds_ = 0;  // none while he doesn't wait
};
