#pragma once
#include "api/models/home.h"
#include "engine/animator.h"
#include "engine/callback.h"
#include "shell/navigation/scene_type.h"
#include "shell/ui/table_view_cell.h"

// A tile for an activity, such as trading. If the activity is locked, the tile shows the level at which it
// unlocks.
class HomeModuleCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Animator, animator)  // its clip "Unlock" calls OnAnimationCompleted() when the lock disappears
  Q_PROPERTY(QString moduleName READ ModuleName NOTIFY changed)
  Q_PROPERTY(int moduleId READ ModuleId NOTIFY changed)  // determines the tile's picture and colors
  Q_PROPERTY(QString playNowText READ PlayNowText NOTIFY changed)
  Q_PROPERTY(bool isLocked READ IsLocked NOTIFY changed)
  Q_PROPERTY(bool isNew MEMBER isNew NOTIFY changed)  // unlocked, but the unlock animation hasn't been played
 public:
  using TableViewCell::TableViewCell;
  void Load(const Modules& module, bool isStillNew);
  void PopIn(double delay);
  void PlayUnlockAnimation(Callback<> done);
  Q_INVOKABLE void OnAnimationCompleted();
  Q_INVOKABLE void OnSelectCell();
  Q_INVOKABLE void OnLockedButtonAction();
  static SceneType GetModuleType(int mod_id);

 private:
  QString ModuleName() const;
  int ModuleId() const { return model.mod_id; }
  QString PlayNowText() const;
  bool IsLocked() const { return model.isLocked; }

  Modules model;
  bool isNew = false;
  Callback<> onUnlocked;
};
