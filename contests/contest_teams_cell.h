#pragma once
#include <QVariantList>

#include "api/models/contest_team.h"
#include "shell/ui/table_view_cell.h"

// One of the user's teams in a contest, and what each place takes from its budget.
class ContestTeamsCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int number READ Number NOTIFY changed)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY changed)
  Q_PROPERTY(int budget MEMBER budget_ NOTIFY changed)
  Q_PROPERTY(QVariantList places READ Places NOTIFY changed)  // 0: nobody plays there

 public:
  using TableViewCell::TableViewCell;
  void SetData(const ContestTeamData& team, int budget, Callback<> tapped);
  Q_INVOKABLE void OnEditTeamAction() { tapped_(); }

 signals:
  void changed();

 private:
  int Number() const { return team_.team_number; }
  int Multiplier() const { return team_.cards_multiplier; }
  QVariantList Places() const;

  ContestTeamData team_;
  int budget_ = 0;
  Callback<> tapped_;
};
