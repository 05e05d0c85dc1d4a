#include "contests/contest_tutorial.h"

#include "engine/preferences.h"

static constexpr char kBuilderSeen[] = "contest_tutorial_completed",
                      kTeamsSeen[] = "contest_team_tutorial_completed";

ContestTutorial* ContestTutorial::Begin(const char* key, const QList<Step>& steps) {
  if (Preferences::Has(key) || BackHandler::Find(BackPriority::Tutorial)) return nullptr;
  auto* tutorial = Open<ContestTutorial>("Prefabs/Views/ContestTutorial");
  if (tutorial) tutorial->steps_ = steps;
  return tutorial;
}

void ContestTutorial::ShowBuilder(int budgetLeft, QQuickItem* budget, QQuickItem* places, QQuickItem* next) {
  auto* tutorial = Begin(
      kBuilderSeen, {{budget, QString("Select your cards within the multiplier value: %1").arg(budgetLeft)},
                     {places, "Scroll between positions"},
                     {next, "Select minimum of 4 cards to proceed further"}});
  if (tutorial) tutorial->ShowStep();
}

void ContestTutorial::ShowCaptain(QQuickItem* row) {
  auto* tutorial = Begin(kBuilderSeen, {{row, "Select your captain and get 2x more points"}});
  if (!tutorial) return;
  tutorial->isCaptain_ = true;
  tutorial->ShowStep();
}

void ContestTutorial::ShowTeams(QQuickItem* create) {
  auto* tutorial =
      Begin(kTeamsSeen, {{create, "Increase your chance of winning the contest by creating multiple teams"}});
  if (!tutorial) return;
  Preferences::Set(kTeamsSeen, 1);
  tutorial->canSkip_ = false;
  tutorial->ShowStep();
}

// Points to the control that the current step explains. Closes the tutorial if that control is destroyed.
void ContestTutorial::ShowStep() {
  const Step& step = steps_.first();
  if (!step.control) return Destroy(this);
  connect(step.control, &QObject::destroyed, this, [this] { Destroy(this); });
  emit stepShown(step.control, step.hint, steps_.size() == 1, canSkip_);
}

void ContestTutorial::NextButtonAction() {
  if (steps_.isEmpty()) return;  // the user tapped again while the tutorial was closing
  if (isCaptain_) Preferences::Set(kBuilderSeen, 1);
  steps_.removeFirst();
  steps_.isEmpty() ? Destroy(this) : ShowStep();
}

void ContestTutorial::SkipButtonAction() {
  Preferences::Set(kBuilderSeen, 1);
  Preferences::Set(kTeamsSeen, 1);
  Destroy(this);
}
