#pragma once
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
  static void ShowCaptain(QQuickItem* row);
  // On the details: the button that makes another team.
  static void ShowTeams(QQuickItem* create);

  void OnBack() override {}
  Q_INVOKABLE void NextButtonAction();
  Q_INVOKABLE void SkipButtonAction();

 signals:
  void pointed(QQuickItem* control, const QString& hint, bool isLast, bool canSkip);

 private:
  struct Step {
    QPointer<QQuickItem> control;
    QString hint;
  };
  static ContestTutorial* Begin(const char* key, const QList<Step>& steps);
  void Point();

  QList<Step> steps_;       // those that are left
  bool isCaptain_ = false;  // after that one he knows how a team is made
  bool canSkip_ = true;
};
