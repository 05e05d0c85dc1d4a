#pragma once
#include "api/json.h"
#include "api/models/battle.h"
#include "api/models/store_item.h"
#include "engine/web_socket_connection.h"
#include "shell/countdown.h"

// The opponent in a battle. Both IDs are empty if the app simulates the opponent.
struct Opponent {
  QString userId, packId, nickName, picture;
};

// The connection to the server's battle rooms. It finds an opponent with the same kind of pack, and then
// exchanges messages with them. If the connection breaks during a battle, it isn't reopened, because the
// server takes over for the user.
class KorvexController : public QObject {
 public:
  // In seconds. If no opponent is found within kTimeToWait, the app simulates one. If the app is in the
  // background at that time, the user must return within another kMaxDelay, or no battle begins.
  static constexpr int kTimeToWait = 15, kMaxDelay = 30;

  explicit KorvexController(QObject* parent);
  void Init(const PackDetail& pack);
  void Disconnect();
  bool IsConnected() const { return connection_ && connection_->IsOpen(); }

  void OnMyCardConfirmed(const KorvexSelectedCardModel& card);
  // asks the server whether the opponent is still connected; the reply triggers onOpponent
  void CheckOpponent();
  bool HasUnacknowledged() const { return connection_ && connection_->HasUnacknowledged(); }

  // Events while waiting for an opponent
  Event<qint64> onWaiting;  // emitted every second with the number of seconds left
  Event<> onNoOpponent;     // no opponent was found in time; the connection is closed
  Event<> onExpired;        // the user returned to the app too late to start a battle
  // An opponent was found. The second argument is true if this app must create the battle.
  Event<const Opponent&, bool> onLoadRoom;
  // Events during a battle
  Event<const QString&> onBattleId;              // the opponent has created the battle
  Event<const KorvexSelectedCardModel&> onCard;  // the opponent has played a card
  Event<> onCardsExchanged;                      // the server has recorded the round
  Event<> onAllAcknowledged;                     // the server has acknowledged all messages
  Event<bool> onOpponent;  // true: the opponent is still connected; false: they have left for good
  // The connection was lost, or the server closed it. The argument is the server's reason if it refused the
  // user, otherwise an empty string.
  Event<const QString&> onLost;

 private:
  void OnMessage(const Json& message);
  void WaitForOpponent();
  void StopWaiting();
  void OnWaitTick(qint64 left);
  void SendReliably(const Json& message);

  std::unique_ptr<WebSocketConnection> connection_;
  bool hasOpponent_ = false;
  Countdown countdown_;
  // server time in seconds at which the search for an opponent ends; 0 if there is no search
  qint64 waitEnds_ = 0;
};
