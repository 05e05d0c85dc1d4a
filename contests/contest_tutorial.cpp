#include "contests/contest_tutorial.h"

void ContestTutorial::ShowBuilder(int, QQuickItem*, QQuickItem*, QQuickItem*) {}
void ContestTutorial::ShowCaptain(const Position&, bool, QQuickItem*) {}
void ContestTutorial::ShowTeams(QQuickItem*) {}
