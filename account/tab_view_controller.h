#pragma once
#include "engine/toggle.h"
#include "shell/navigation/base_view.h"

// The tutorial's pages, side by side on a strip that scrolls to the selected page. Other screens with tabs
// use TabBarAnimationHandler.
class TabViewController : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, tabViewPanel)  // the strip that contains the pages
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
