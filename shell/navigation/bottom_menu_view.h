#pragma once
#include "engine/node.h"
#include "shell/navigation/screen_id.h"

// The tab bar at the bottom of the screen. A tab's index is the ScreenId of its main screen.
class BottomMenuView : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int selectedTab READ SelectedTab NOTIFY changed)

 public:
  int SelectedTab() const { return selectedTab_; }
  Q_INVOKABLE void TapAction(int index);

 protected:
  void OnCreated() override;

 private:
  void OnSceneLoaded();
  void SwitchModule(int index);
  int selectedTab_ = -1;
};
