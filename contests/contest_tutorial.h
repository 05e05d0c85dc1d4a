#pragma once
#include "shell/navigation/pop_up_view.h"

// Explains contests to new users, step by step, with a hand that points to the controls. There are two
// tutorials: how to build a team, and why it's worth creating more teams. Neither is shown again after the
// user has completed or skipped it.
class ContestTutorial : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  ContestTutorial() : PopUpView(BackPriority::Tutorial) {}
  // Explains the team builder and highlights the budget, the positions, and the button that opens the captain
  // screen.
  static void ShowBuilder(int budgetLeft, QQuickItem* budget, QQuickItem* places, QQuickItem* next);
  // Explains the captain screen and highlights its first row.
  static void ShowCaptain(QQuickItem* row);
  // Explains why it's worth creating more teams, and points out the button for it in the contest details.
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

  QList<Step> steps_;  // the remaining steps, starting with the current one
  // whether this is the captain step, which completes the tutorial on building a team
  bool isCaptain_ = false;
  bool canSkip_ = true;
};
