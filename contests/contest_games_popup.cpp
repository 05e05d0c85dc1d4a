#include "contests/contest_games_popup.h"

#include "engine/markup.h"

void ContestGamesPopup::Open(const ContestData& contest) {
  auto* view = PopUpView::Open<ContestGamesPopup>("Prefabs/Contest/ContestGamesPopup");
  if (!view) return;
  view->contestName = Markup::Escape(contest.name.toUpper());
  view->count = int(contest.c_games.size());
  emit view->changed();
  view->games_.Show(view->table, [](ContestGameCell* cell, ContestGame& game) { cell->SetData(game); });
  view->games_.items = contest.c_games;
  view->games_.Refresh();
}
