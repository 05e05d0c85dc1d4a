#include "home/streak_days.h"

void StreakDays::Show(const StreakRewards& days) {
  for (int i = 0; i < int(days.size()) && i < cells.size(); ++i) cells[i]->SetData(days[i]);
}

void StreakDays::ShowClaimed(int day) {
  for (StreakRewardCell* cell : cells)
    if (cell->Day() == day) cell->ShowClaimed();
}
