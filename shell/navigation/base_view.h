#pragma once
#include <QVariantMap>

#include "engine/callback.h"
#include "engine/node.h"
#include "engine/task.h"
#include "shell/navigation/hold.h"
#include "shell/navigation/screen_rules.h"

class SceneHandler;

// Every screen, main screen or sub-screen.
class BaseView : public Node, public ScreenRules {
  Q_OBJECT
  QML_ELEMENT
  // Of a main screen: all that a sub-screen hides while it lies over it.
  OPTIONAL_PART(QQuickItem, body)
  // Of one whose tabs stay in sight: the place below them, for sub-screens that leave them there.
  OPTIONAL_PART(QQuickItem, belowTabs)

 public:
  BaseView() { KeepFingersOff(this); }

  // Of a main screen: the scene that it stands in.
  QPointer<SceneHandler> sceneHandler;

  // Shown and hidden in the next frame; it takes no touch in between.
  void Show(Callback<BaseView*> onShown = {});
  void Hide(Callback<BaseView*> onHidden = {});
  bool IsVisible() const { return isVisible_; }

  // A modal screen slides in from below, and out again to its end.
  void PresentModelViewController();
  Q_INVOKABLE void DismissModelViewController();

  // Something lies over the screen, until nobody holds the answer any more.
  Hold Cover();

  // To a main screen that is not yet seen: what SceneController::SwitchScene was given for it, "loadTab" and
  // all. To a sub-screen: what another room opens it with.
  virtual void OnOpened(const QVariantMap& /*data*/) {}
  // To a main screen: a sub-screen is about to open; the last one has gone; all were dismissed, with this
  // word.
  virtual void OnAddSubView() {}
  virtual void OnRemoveLastSubView() {}
  virtual void OnDismissedSubviews(const QVariant& /*data*/) {}
  // To a sub-screen: going back removes it; what it returns is for the one below, which is then uncovered.
  virtual QVariantMap OnViewDidUnload() { return {}; }
  virtual void OnViewDidReload(const QVariantMap& /*data*/) {}

 private:
  Task Slide(bool moveDown);
  bool isVisible_ = false;
  std::weak_ptr<void> cover_;
  RunningTask slideInTask_;
};
