#pragma once
#include <memory>

#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "contests/multi_contest_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/hold.h"

// A team's way into a contest: he says yes, a seat is held, its fee is paid, the team is sent. From each step
// there is a way back; what he has paid for stays his, and the next team needs no more than to be sent. It
// belongs to the app and goes on when the screen has gone on which he said yes. It lasts until it has ended,
// however it did, and holds `busy` so long.
class ContestEntry : public std::enable_shared_from_this<ContestEntry> {
 public:
  // A team that was saved before is only sent.
  static void Begin(QQuickItem* screen, const CreateTeamBody& team, const ContestData& contest, Hold busy);

 private:
  ContestEntry(QQuickItem* screen, const CreateTeamBody& team, const ContestData& contest, Hold busy);

  void Ask();
  void Reserve();
  void OnReserved(bool success, bool isPaid, bool timedOut);
  void Pay();
  void OnPaid(bool success, bool isUnknown, bool letsGo);
  void SendTeam();
  void OnTeam(bool success, bool timedOut);
  bool IsTooLate() const;                    // the games have begun
  void LetGo(MultiContestManager::Tab tab);  // of the seat
  void Leave(MultiContestManager::Tab tab) const;
  void ReportJoin(bool hasJoined) const;

  // How far his fee for this contest has come. It is written down on the device, because it can be paid there
  // for long before a team is in; the server, which knows best, is asked before anything follows from it.
  enum Fee { Open, UnderWay, Paid };
  Fee GetFee() const;
  void SetFee(Fee fee) const;
  // With it stand the cards that were last sent for it. A team that is in holds its own, so no other has any.
  QStringList Cards() const;
  bool WasSent() const;

  // What comes next, once it is answered; the entry lives so long.
  template <class Function>
  auto Then(Function next) {
    return Waiting(GameManager::GetInstance(),
                   [self = shared_from_this(), next](auto... args) { next(args...); });
  }

  const QPointer<QQuickItem> screen_;
  const CreateTeamBody team_;
  const ContestData contest_;
  const Hold busy_;
  const bool isForMoney_;
  const QString feeKey_, sentKey_;
};
