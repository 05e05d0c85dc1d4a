#pragma once
#include "engine/callback.h"
#include "engine/toggle.h"
#include "engine/tween.h"

// Switches between the pages of a screen with tabs. The selected tab's page slides in:
//
//   TabBarAnimationHandler { tabs: [packs, boxes]; tabViews: [packPage, boxPage] }
//
// Several tabs can share a page. In that case, the tab action replaces its content.
// If a tab has its own `sound`, that replaces the default sound.
class TabBarAnimationHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(Toggle, tabs)
  PARTS(QQuickItem, tabViews)
  Q_PROPERTY(int currentTab READ CurrentTab NOTIFY changed)

 public:
  // Sets the function to call with the index of each newly selected tab. Call this when the screen is
  // created. If the screen's QML file doesn't have exactly `tabCount` tabs, an error is logged, and any extra
  // tabs are ignored.
  void SetTabAction(int tabCount, Callback<int> action);
  int CurrentTab() const { return currentTab_; }

  // Selects a tab programmatically. Calls the tab action even if the tab is already selected, so that the
  // screen can reload the page.
  void OpenTab(int index);

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void SelectTab(int index);
  void SlideIn(QQuickItem* page, double from);
  Callback<int> tabAction_;
  int currentTab_ = -1;
  Tween slide_;
};
