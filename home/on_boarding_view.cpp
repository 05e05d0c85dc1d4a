#include "home/on_boarding_view.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"

bool OnBoardingView::IsOver() { return GameManager::GetInstance()->dataHandler->User().on_boarding_v2 != 0; }

bool OnBoardingView::Allows(Step step) {
  return IsOver() || GameManager::GetInstance()->dataHandler->User().on_boarding_step_count_v2 == step;
}

void OnBoardingView::OnDone(Step) {}
