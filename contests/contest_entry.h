#pragma once
#include <memory>

#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "contests/multi_contest_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/hold.h"

// Enters a team in a contest: asks the user to confirm, reserves a seat, charges the entry fee and sends the
// team. If a step fails after the payment, the paid seat is kept, and the next attempt only has to send the
// team.
//
// An entry continues even if the user leaves the screen that started it. Until its last callback has run, it
// keeps itself alive, and `busy` keeps the CONFIRM button disabled.
class ContestEntry : public std::enable_shared_from_this<ContestEntry> {
 public:
  // Enters the team in the contest. If it was entered before, just saves the changes, without another fee.
  static void Begin(QQuickItem* screen, const CreateTeamBody& team, const ContestData& contest, Hold busy);

  // Returns the team for which the user last began to pay in this contest: a design ID and a player's name
  // for each position, or an empty string if the position was empty. Returns an empty list if no payment is
  // recorded on this device.
  static QStringList SavedLineUp(const ContestData& contest);

 private:
  ContestEntry(QQuickItem* screen, const CreateTeamBody& team, const ContestData& contest, Hold busy);

  void AskToConfirm();
  void Reserve();
  void OnReserved(bool success, bool isPaid, bool timedOut);
  void Pay();
  void OnPaid(bool success, bool hasTimedOut, bool releasesSeat);
  void SendTeam();
  void OnTeamSent(bool success, bool timedOut);
  // cancels the seat reservation and, if that succeeds, shows the given tab
  void ReleaseSeat(MultiContestManager::Tab tab);
  void Leave(MultiContestManager::Tab tab) const;
  void ReportJoin(bool hasJoined) const;

  // The payment status of the entry fee. It is saved on the device, because the user may pay long before the
  // server accepts a team. Reserve() always checks with the server before anything is charged.
  enum Fee { Unpaid, PaymentStarted, Paid };
  static QString FeeKey(const ContestData& contest);
  Fee GetFee() const;
  void SetFee(Fee fee) const;
  QStringList Cards() const;  // IDs of the team's cards
  // Returns whether this is the team that was last sent with a paid entry fee, even if the user has edited it
  // since. One card in common is enough to tell, because a card can't be on two teams.
  bool WasSent() const;

  // Wraps a request's callback. Blocks the screen and keeps this object alive until the reply has been
  // handled.
  template <class Function>
  auto Then(Function next) {
    return WithScreenBlocked(GameManager::GetInstance(),
                             [self = shared_from_this(), next](auto... args) { next(args...); });
  }

  const QPointer<QQuickItem> screen_;
  const CreateTeamBody team_;
  const ContestData contest_;
  const Hold busy_;
  const bool isForMoney_;
  const QString feeKey_, sentKey_, lineUpKey_;
  bool hasConfirmed_ = false;  // whether the user has agreed to pay the entry fee
};
