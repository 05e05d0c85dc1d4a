#pragma once
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "contests/captain_item.h"
#include "shell/navigation/general_base.h"

// The last step in building a team. The user picks the captain, who scores double points, and saves the team.
// A new team is also entered in the contest.
class ContestCaptainSelection : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, content)
  PART(CardFace, captainCard)
  Q_PROPERTY(QString captainName MEMBER captainName NOTIFY changed)  // empty until a captain is picked
  Q_PROPERTY(bool canConfirm READ CanConfirm NOTIFY changed)

 public:
  static void Open(const CreateTeamBody& team, const ContestData& contest);
  Q_INVOKABLE void ConfirmAction();

  LeaveQuestion AskBeforeLeaving(BarPart part) override;

 signals:
  void captainChosen();

 protected:
  void OnFirstActive() override;

 private:
  void SetData(const CreateTeamBody& team, const ContestData& contest);
  void SetNewItem(CaptainItem* item, std::optional<Position> CreateTeamBody::*place);
  bool CanConfirm() const { return !captainName.isEmpty() && busy_.expired(); }

  CreateTeamBody team_;
  ContestData contest_;
  QList<CaptainItem*> items_;
  QString captainName;
  std::weak_ptr<void> busy_;  // valid while the team is being saved
};
