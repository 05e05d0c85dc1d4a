#pragma once
#include "home/home_module_cell.h"
#include "shell/ui/grid_adapter.h"

// All activities, in a strip.
class HomeModulesController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  using Node::Node;
  void LoadModuleAlerts();
  void UnlockActivities();

 protected:
  void OnCreated() override;

 private:
  GridAdapter<Modules, HomeModuleCell> modules;
};
