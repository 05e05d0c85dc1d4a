#pragma once
#include <QVariantMap>

#include "engine/callback.h"
#include "engine/node.h"
#include "engine/task.h"
#include "shell/navigation/hold.h"
#include "shell/navigation/screen_rules.h"

class SceneHandler;

// Base class of all screens. A scene has one main screen; sub-screens are stacked on top of it.
class BaseView : public Node, public ScreenRules {
  Q_OBJECT
  QML_ELEMENT
  // In a main screen: the content to hide while a sub-screen covers it.
  OPTIONAL_PART(QQuickItem, body)
  // In a main screen with tabs: the area below the tabs, for sub-screens that leave the tabs visible.
  OPTIONAL_PART(QQuickItem, belowTabs)

 public:
  BaseView() { IgnoreTapsBriefly(this); }

  // The scene that contains this screen. Set for main screens only.
  QPointer<SceneHandler> sceneHandler;

  // Show or hide the screen and call back in the next frame. Until then, the screen ignores taps.
  void Show(Callback<BaseView*> onShown = {});
  void Hide(Callback<BaseView*> onHidden = {});

  // Slide a modal screen in from the bottom, or back out. Dismissing it also destroys it.
  void PresentModelViewController();
  Q_INVOKABLE void DismissModelViewController();

  // Marks the screen as covered as long as the returned object exists; see SetCovered().
  Hold Cover();

  // Receives the data that the screen is opened with. A main screen gets the map passed to
  // SceneController::SwitchScene(), with keys such as "loadTab", before it is visible. For a sub-screen, the
  // code that opens it calls this if necessary.
  virtual void OnOpened(const QVariantMap& /*data*/) {}
  // These functions notify a main screen. OnAddSubView() is called before a sub-screen opens, and
  // OnRemoveLastSubView() after the last one has closed. OnDismissedSubviews() is called when all sub-screens
  // are dismissed at once, and receives the data passed to DismissAllSubviews().
  virtual void OnAddSubView() {}
  virtual void OnRemoveLastSubView() {}
  virtual void OnDismissedSubviews(const QVariant& /*data*/) {}
  // These functions notify sub-screens when the user goes back. OnViewDidUnload() is called for the
  // sub-screen that closes. Its return value is passed to OnViewDidReload() of the sub-screen below, which
  // becomes visible again.
  virtual QVariantMap OnViewDidUnload() { return {}; }
  virtual void OnViewDidReload(const QVariantMap& /*data*/) {}

 private:
  Task Slide(bool moveDown);
  std::weak_ptr<void> cover_;
  RunningTask slideInTask_;
};
