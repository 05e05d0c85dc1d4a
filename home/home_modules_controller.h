#pragma once
#include <set>

#include "engine/tween.h"
#include "home/home_module_cell.h"
#include "shell/ui/grid_adapter.h"

// The strip with all activities. When the user reaches a level that unlocks new ones, their locks disappear
// one after another.
class HomeModulesController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  using Node::Node;
  void LoadModuleAlerts();
  // Unlocks all activities available at the user's level, and plays their unlock animations.
  void UnlockActivities();
  // Prevents unlock animations from starting while another screen covers the home screen.
  void SetCovered(bool covered);

 protected:
  void OnCreated() override;

 private:
  // Returns whether the activity has been unlocked, but its unlock animation hasn't been played yet.
  bool IsWaitingForUnlock(const Modules& module) const;
  void PopIn();
  void UnlockWhenIdle(double delay = 0);
  void UnlockNext();
  Tween BringToMiddle(int index);

  GridAdapter<Modules, HomeModuleCell> modules;
  std::set<int> failedUnlocks;  // IDs of activities whose unlock request failed; retried on the next visit
  bool isUnlocking = false, isCovered = false;
};
