#pragma once
#include "contests/contest_team_view.h"
#include "shell/ui/table_view_cell.h"

// One of the user's teams in a contest: its cards with their multipliers, and its points.
class ContestTeamsCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int number READ Number NOTIFY changed)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY changed)
  Q_PROPERTY(int budget MEMBER budget_ NOTIFY changed)
  // the card multiplier of each position; 0 if the position is empty
  Q_PROPERTY(QVariantList places READ Places NOTIFY changed)
  Q_PROPERTY(QString points READ Points NOTIFY cardsLoaded)  // empty until the team has scored

 public:
  using TableViewCell::TableViewCell;
  void SetData(const ContestTeamData& team, int budget, Callback<> tapped);
  Q_INVOKABLE void Fill(CardFace* face, int place) const;
  Q_INVOKABLE bool IsCaptain(int place) const { return !cards_.empty() && cards_[place].isCaptain; }
  Q_INVOKABLE void OnEditTeamAction() { tapped_(); }

 signals:
  void cardsLoaded();

 private:
  void FetchCards();
  int Number() const { return team_.team_number; }
  int Multiplier() const { return team_.cards_multiplier; }
  QVariantList Places() const;
  QString Points() const;

  ContestTeamData team_;
  ScoredCards cards_;  // loaded separately, because the list of teams doesn't include them
  int budget_ = 0;
  Callback<> tapped_;
};
