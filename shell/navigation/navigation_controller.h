#pragma once
#include <QObject>
#include <QPointer>
#include <QVariantMap>

#include "shell/navigation/base_view.h"
#include "shell/navigation/screen_id.h"
#include "shell/navigation/top_panel.h"

// Manages the main screen of the current scene and the stack of sub-screens on top of it.
class NavigationController : public QObject {
 public:
  explicit NavigationController(QObject* parent) : QObject(parent) {}

  void LoadScreen(ScreenId id, const QString& path, QQuickItem* parent, TopPanel* topBar);
  BaseView* LoadSubScreen(const QString& path, int indexFromLast, bool canDisbleParent);
  void GoToPreviousScreen();
  void DismissAllSubviews(const QVariant& data);
  // Destroys all sub-screens without notifying the main screen.
  void DropSubviews();
  void LogoutViews();  // clears the stack without destroying the screens; unloading the scene destroys them

  ScreenId GetCurrentScreenID() const { return screenId_; }
  int GetSubviewCount() const { return int(subScreens_.size()); }
  BaseView* CurrentView() const { return currentView_; }
  BaseView* TopSubview() const { return subScreens_.isEmpty() ? nullptr : subScreens_.last().data(); }
  QList<BaseView*> SubScreens() const;  // including hidden ones, topmost first
  // Returns the screens whose ScreenRules currently apply: the topmost sub-screen, if any, followed by the
  // main screen.
  QList<BaseView*> ActiveScreens() const;
  // Marks the active screens as covered as long as the returned object exists; see ScreenRules::SetCovered().
  Hold Cover() const;

  // The parent of alerts and of everything else that must be in front of other pop-ups.
  QQuickItem* AlertCanvas() const { return alertCanvasTrans ? alertCanvasTrans : topCanvasTrans; }

  QPointer<TopPanel> topPanel;
  QPointer<QQuickItem> topCanvasTrans, alertCanvasTrans;

 private:
  void CreateMainScreen(const QString& path, QQuickItem* parent);
  void ReloadUser();
  void RemoveDestroyedSubviews();
  void ReturnToMainScreen();
  void ShowBackButton(bool back);

  ScreenId screenId_ = ScreenId::None;
  QPointer<QQuickItem> pendingParent_;
  QPointer<BaseView> currentView_;
  QList<QPointer<BaseView>> subScreens_;  // topmost last
};
