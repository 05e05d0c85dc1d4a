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
  // `indexFromLast` is the sub-screen's position among the main screen's child items, counted from the
  // topmost (1). Pass 0 to cover the whole main screen, or 2 to keep its tabs visible (or its topmost child
  // item, if it has no tabs).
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
