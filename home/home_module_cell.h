#pragma once
#include "api/models/home.h"
#include "shell/navigation/scene_type.h"
#include "shell/ui/table_view_cell.h"

// One activity: open, or told from which level on it will be.
class HomeModuleCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString moduleName MEMBER moduleName NOTIFY changed)
  Q_PROPERTY(int moduleId MEMBER moduleId NOTIFY changed)  // picks its picture
  Q_PROPERTY(bool isLocked MEMBER isLocked NOTIFY changed)
  Q_PROPERTY(int level MEMBER level NOTIFY changed)
 public:
  using TableViewCell::TableViewCell;
  void Load(const Modules& module);
  Q_INVOKABLE void OnSelectCell();
  static SceneType GetModuleType(int mod_id);

 signals:
  void changed();

 private:
  QString moduleName;
  int moduleId = 0, level = 0;
  bool isLocked = true;
};
