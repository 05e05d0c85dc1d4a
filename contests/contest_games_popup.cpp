#include "contests/contest_games_popup.h"

void ContestGamesPopup::Open(const ContestData&) {
  PopUpView::Open<ContestGamesPopup>("Prefabs/Contest/ContestGamesPopup");
}
