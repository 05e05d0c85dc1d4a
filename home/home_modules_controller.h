#pragma once
#include <set>

#include "engine/tween.h"
#include "home/home_module_cell.h"
#include "shell/ui/grid_adapter.h"

// All activities, in a strip. Those that have just come within the user's reach are unlocked before his eyes,
// one after the other.
class HomeModulesController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  using Node::Node;
  void LoadModuleAlerts();
  // The user looks at them, perhaps with a new level.
  void UnlockActivities();
  // Something lies over them, or has gone: nobody would see a lock come off.
  void SetCovered(bool covered);

 protected:
  void OnCreated() override;

 private:
  void PopIn();
  void UnlockNext();
  Tween BringToMiddle(int index);

  GridAdapter<Modules, HomeModuleCell> modules;
  std::set<int> refused;  // they wait for the next visit
  bool isUnlocking = false, isCovered = false;
};
