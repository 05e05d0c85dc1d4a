#pragma once
#include <QObject>
#include <QPointer>
#include <QVariantMap>

#include "shell/navigation/base_view.h"
#include "shell/navigation/screen_id.h"
#include "shell/navigation/top_panel.h"

// The main screen of the scene, and the stack of sub-screens that lies over it.
class NavigationController : public QObject {
 public:
  explicit NavigationController(QObject* parent) : QObject(parent) {}

  void LoadScreen(ScreenId id, const QString& path, QQuickItem* parent, TopPanel* topBar);
  BaseView* LoadSubScreen(const QString& path, int indexFromLast, bool canDisbleParent);
  void GoToPreviousScreen();
  void DismissAllSubviews(const QVariant& data);
  // The main screen goes, too: it needn't hear that it is uppermost again.
  void DropSubviews();
  void LogoutViews();  // forgets them; the scene that goes takes them along

  ScreenId GetCurrentScreenID() const { return screenId_; }
  int GetSubviewCount() const { return int(subScreens_.size()); }
  BaseView* CurrentView() const { return currentView_; }
  BaseView* TopSubview() const { return subScreens_.isEmpty() ? nullptr : subScreens_.last().data(); }
  QList<BaseView*> SubScreens() const;  // also the hidden ones; the uppermost comes first
  // Those whose rules hold now: the uppermost sub-screen, then the main screen.
  QList<BaseView*> RulingScreens() const;
  // Something lies over them, until nobody holds the answer any more.
  Hold Cover() const;

  // For what lies over a screen without being a sub-screen.
  QQuickItem* PopUpCanvas() const { return alertCanvasTrans ? alertCanvasTrans : topCanvasTrans; }

  QPointer<TopPanel> topPanel;
  QPointer<QQuickItem> topCanvasTrans, alertCanvasTrans;

 private:
  void Enter(const QString& path, QQuickItem* parent);
  void AskForUser();
  void DropLostSubviews();
  void Uncover();
  void ShowBackButton(bool back);

  ScreenId screenId_ = ScreenId::None;
  QPointer<QQuickItem> loadingInto_;
  QPointer<BaseView> currentView_;
  QList<QPointer<BaseView>> subScreens_;  // the last one is on top
};
