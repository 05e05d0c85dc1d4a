#pragma once
#include "shell/navigation/pop_up_view.h"

// Explains contests to new users, step by step, with a hand that points at the controls. There are two
// tutorials: how to build a team, and why to create more teams. A tutorial that the user has completed or
// skipped isn't shown again.
class ContestTutorial : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  ContestTutorial() : PopUpView(BackPriority::Tutorial) {}
  // For the team builder: points at the budget, the positions and the button that opens the captain screen.
  static void ShowBuilder(int budgetLeft, QQuickItem* budget, QQuickItem* places, QQuickItem* next);
  // For the captain screen: points at the first row.
  static void ShowCaptain(QQuickItem* row);
  // For the details of a contest: points at the button that creates another team.
  static void ShowTeams(QQuickItem* create);

  void OnBack() override {}
  Q_INVOKABLE void NextButtonAction();
  Q_INVOKABLE void SkipButtonAction();

 signals:
  void stepShown(QQuickItem* control, const QString& hint, bool isLast, bool canSkip);

 private:
  struct Step {
    QPointer<QQuickItem> control;
    QString hint;
  };
  static ContestTutorial* Begin(const char* key, const QList<Step>& steps);
  void ShowStep();

  QList<Step> steps_;       // the remaining steps, starting with the current one
  bool isCaptain_ = false;  // true for the captain step, the last one of the tutorial about building a team
  bool canSkip_ = true;
};
