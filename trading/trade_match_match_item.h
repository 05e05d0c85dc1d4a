#pragma once
#include "shell/ui/table_view_cell.h"
#include "trading/tc_player_cell.h"

class TradeMatchSelectMatches;

// A collector who has the wanted card.
class TradeMatchMatchItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(TCPlayerCell, player)
  PART(Picture, mTeamIcon)
  PART(Label, mPlayerCards)
  Q_PROPERTY(bool isSelected READ IsSelected NOTIFY filled)

 public:
  using TableViewCell::TableViewCell;
  void SetData(const TradeMatchData& user, TradeMatchSelectMatches* screen);
  Q_INVOKABLE void OnClickSelected();
  bool IsSelected() const;

 signals:
  void filled();

 private:
  TradeMatchData mData;
  QPointer<TradeMatchSelectMatches> screen_;
};
