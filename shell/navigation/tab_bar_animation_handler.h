#pragma once
#include "engine/callback.h"
#include "engine/toggle.h"
#include "engine/tween.h"

// The tabs of a screen: take this one. The page of the tab that was turned on slides in:
//   TabBarAnimationHandler { tabs: [packs, boxes]; tabViews: [packPage, boxPage] }
// A tab with a `sound` of its own plays only that.
class TabBarAnimationHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(Toggle, tabs)
  PARTS(QQuickItem, tabViews)
  Q_PROPERTY(int currentTab READ CurrentTab NOTIFY currentTabChanged)

 public:
  // For the screen, as it is created: how many tabs it knows, and what it does on a new one.
  void SetTabAction(int known, Callback<int> action);
  int CurrentTab() const { return currentTab_; }

  // From code. The screen is told so even when the page is open already: it fills it anew.
  void OpenTab(int index);

 signals:
  void currentTabChanged();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void SelectTab(int index);
  Callback<int> tabAction_;
  int currentTab_ = -1;
  Tween slide_;
};
