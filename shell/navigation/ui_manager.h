#pragma once
#include <QObject>

#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/navigation_controller.h"

// Gives the whole app access to screens and alerts. Created once at startup.
class UIManager : public QObject {
 public:
  explicit UIManager(QObject* parent = nullptr);
  ~UIManager() override;
  static UIManager* Instance();

  NavigationController* const UINatigationController;
  AlertViewController* const alertViewController;

  // Scenes without a SceneHandler, such as the login scene, set their top bar and their canvas for pop-ups
  // here.
  void SetNavigationalTopPanel(TopPanel* panel) { UINatigationController->topPanel = panel; }
  void SetNavigationalTopCanvas(QQuickItem* canvas) { UINatigationController->topCanvasTrans = canvas; }

  void CreateScreen(const QString& fullPath, ScreenId id, QQuickItem* parent, TopPanel* topPanel) {
    UINatigationController->LoadScreen(id, fullPath, parent, topPanel);
  }
  // Opens a sub-screen on top of the main screen. Hides the previous sub-screen unless `canDisbleParent` is
  // false.
  //
  // If `indexFromLast` is 0, the sub-screen covers the whole main screen. If it's 2, the main screen's tabs
  // stay visible. Without tabs, the main screen's last child item stays in front instead.
  //
  // To let other modules open a sub-screen, wrap this call in a static function of the sub-screen's class.
  template <class T = BaseView>
  T* CreateSubScreen(const QString& fullPath, int indexFromLast = 0, bool canDisbleParent = true) {
    return qobject_cast<T*>(UINatigationController->LoadSubScreen(fullPath, indexFromLast, canDisbleParent));
  }
  void BackToPreviousScreen() { UINatigationController->GoToPreviousScreen(); }
  void DismissAllSubviews(const QVariant& data = {}) { UINatigationController->DismissAllSubviews(data); }
  int GetSubViewCount() const { return UINatigationController->GetSubviewCount(); }
  ScreenId GetCurrentScreenID() const { return UINatigationController->GetCurrentScreenID(); }
  BaseView* CurrentView() const { return UINatigationController->CurrentView(); }
  void LogoutAction() { UINatigationController->LogoutViews(); }
};
