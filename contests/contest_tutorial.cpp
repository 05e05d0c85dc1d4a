#include "contests/contest_tutorial.h"

#include "engine/preferences.h"

static constexpr char kTeamMade[] = "contest_tutorial_completed",
                      kTeamsSeen[] = "contest_team_tutorial_completed";

ContestTutorial* ContestTutorial::Begin(const char* key, const QList<Step>& steps) {
  if (Preferences::Has(key) || BackHandler::Find(BackPriority::Lesson)) return nullptr;
  auto* lesson = Open<ContestTutorial>("Prefabs/Views/ContestTutorial");
  if (lesson) lesson->steps_ = steps;
  return lesson;
}

void ContestTutorial::ShowBuilder(int budgetLeft, QQuickItem* budget, QQuickItem* places, QQuickItem* next) {
  auto* lesson = Begin(
      kTeamMade, {{budget, QString("Select your cards within the multiplier value: %1").arg(budgetLeft)},
                  {places, "Scroll between positions"},
                  {next, "Select minimum of 4 cards to proceed further"}});
  if (lesson) lesson->Point();
}

void ContestTutorial::ShowCaptain(QQuickItem* row) {
  auto* lesson = Begin(kTeamMade, {{row, "Select your captain and get 2x more points"}});
  if (!lesson) return;
  lesson->isCaptain_ = true;
  lesson->Point();
}

void ContestTutorial::ShowTeams(QQuickItem* create) {
  auto* lesson =
      Begin(kTeamsSeen, {{create, "Increase your chance of winning the contest by creating multiple teams"}});
  if (!lesson) return;
  Preferences::Set(kTeamsSeen, 1);
  lesson->canSkip_ = false;
  lesson->Point();
}

// Points at the control of the current step. If the control is destroyed with its screen, the tutorial
// closes.
void ContestTutorial::Point() {
  const Step& step = steps_.first();
  if (!step.control) return Destroy(this);
  connect(step.control, &QObject::destroyed, this, [this] { Destroy(this); });
  emit pointed(step.control, step.hint, steps_.size() == 1, canSkip_);
}

void ContestTutorial::NextButtonAction() {
  if (steps_.isEmpty()) return;  // the tutorial is already being destroyed
  if (isCaptain_) Preferences::Set(kTeamMade, 1);
  steps_.removeFirst();
  steps_.isEmpty() ? Destroy(this) : Point();
}

void ContestTutorial::SkipButtonAction() {
  Preferences::Set(kTeamMade, 1);
  Preferences::Set(kTeamsSeen, 1);
  Destroy(this);
}
