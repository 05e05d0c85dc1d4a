#pragma once
#include "api/models/contest_team.h"
#include "shell/navigation/pop_up_view.h"

// What a newcomer to contests is told, step by step, with a hand that points at the thing itself. Nothing
// happens once he has seen it.
class ContestTutorial : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  ContestTutorial() : PopUpView(BackOrder::Lesson) {}
  // On the team builder: the budget, the places, and the way on.
  static void ShowBuilder(int budgetLeft, QQuickItem* budget, QQuickItem* places, QQuickItem* next);
  // On the captain screen: the first row.
  static void ShowCaptain(const Position& position, bool isFlex, QQuickItem* row);
  // On the details: the button that makes another team.
  static void ShowTeams(QQuickItem* create);
};
