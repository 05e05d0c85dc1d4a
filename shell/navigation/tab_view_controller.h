#pragma once
#include "engine/toggle.h"
#include "shell/navigation/base_view.h"

// For tutorials: pages side by side on a strip. A screen with tabs takes a TabBarAnimationHandler.
class TabViewController : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, tabViewPanel)  // the strip
  PARTS(Toggle, tabs)
  PARTS(QQuickItem, tabViews)
  Q_PROPERTY(int tabViewWidth MEMBER tabViewWidth)
  Q_PROPERTY(int currentTab MEMBER currentTab)

 public:
  int tabViewWidth = 1536, currentTab = 0;
  Q_INVOKABLE void SelectTab(int index);

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void OnToggleAction(int index);
  Task Slide();
  QPointer<QQuickItem> previousSelectedTabView_;
  RunningTask slide_;
};
