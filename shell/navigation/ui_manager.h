#pragma once
#include <QObject>

#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/navigation_controller.h"

// The way to screens and alerts for the whole app. Made once, at the start.
class UIManager : public QObject {
 public:
  explicit UIManager(QObject* parent = nullptr);
  ~UIManager() override;
  static UIManager* Instance();

  NavigationController* const UINatigationController;
  AlertViewController* const alertViewController;

  // The opening scenes have no scene handler and name their bar and their canvas themselves.
  void SetNavigationalTopPanel(TopPanel* panel) { UINatigationController->topPanel = panel; }
  void SetNavigationalTopCanvas(QQuickItem* canvas) { UINatigationController->topCanvasTrans = canvas; }

  void CreateScreen(const QString& fullPath, ScreenId id, QQuickItem* parent, TopPanel* topPanel) {
    UINatigationController->LoadScreen(id, fullPath, parent, topPanel);
  }
  // Opens over the main screen, and hides the sub-screen below unless told otherwise; 2 as its index leaves
  // the main screen's last part above it. A feature offers it to others as an operation that fills it, too:
  // OtherUserProfileView::Open(userId).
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
