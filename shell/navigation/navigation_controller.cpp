#include "shell/navigation/navigation_controller.h"

#include "api/me.h"
#include "engine/frames.h"
#include "engine/templates.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/slide.h"

void NavigationController::LoadScreen(ScreenId id, const QString& path, QQuickItem* parent,
                                      TopPanel* topBar) {
  topPanel = topBar;
  // Don't create the same screen twice, unless its scene was reloaded, which destroyed the old screen.
  if (screenId_ == id && (pendingParent_ || currentView_)) return;
  screenId_ = id;
  pendingParent_ = parent;
  // Create the main screen in the next frame, because the calling scene is still being set up.
  Frames::Next(parent, [this, path, parent] { CreateMainScreen(path, parent); });
}

void NavigationController::CreateMainScreen(const QString& path, QQuickItem* parent) {
  pendingParent_ = nullptr;
  SceneHandler* scene = SceneHandler::Get();
  const Hold delay = scene ? scene->DelayReveal() : nullptr;
  if (scene) {
    topCanvasTrans = scene->topCanvas;
    if (scene->alertCanvas) alertCanvasTrans = scene->alertCanvas;
  }
  currentView_ = Templates::Create<BaseView>(path, parent);
  if (!currentView_) return;
  currentView_->sceneHandler = scene;
  FillParent(currentView_, parent);
  currentView_->OnOpened(SceneController::Get()->Data->data);
  ReloadUser();
  // keep the transition on the screen until the main screen's OnFirstActive() has run
  Frames::Next(currentView_, [delay] {});
}

// Reloads the user's record. Until the new record arrives, the main screen uses the cached one.
void NavigationController::ReloadUser() {
  const auto answered = [this] {
    if (!MyRecord()) ShowNetworkAlert("RELOAD", {currentView_, [this] { ReloadUser(); }});
  };
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true, {currentView_, answered});
}

BaseView* NavigationController::LoadSubScreen(const QString& path, int indexFromLast, bool canDisbleParent) {
  if (!currentView_) return nullptr;
  const Sprite before = GrabCanvas();
  if (canDisbleParent && TopSubview()) TopSubview()->setVisible(false);
  ShowBackButton(true);
  if (currentView_->body) currentView_->body->setVisible(false);
  currentView_->OnAddSubView();
  QQuickItem* parent = indexFromLast && currentView_->belowTabs ? currentView_->belowTabs : currentView_;
  const QList<QQuickItem*> siblings = currentView_->childItems();
  auto* screen = Templates::Create<BaseView>(path, parent);
  if (!screen) return nullptr;
  FillParent(screen, parent);
  const qsizetype position = siblings.size() + 1 - indexFromLast;
  if (parent == currentView_ && position >= 0 && position < siblings.size())
    screen->stackBefore(siblings[position]);
  subScreens_.append(screen);
  SlideIn(screen, before);
  return screen;
}

void NavigationController::GoToPreviousScreen() {
  if (subScreens_.isEmpty()) return;
  if (!subScreens_.last() && currentView_ && currentView_->OnSubviewDestroyed()) return;
  RemoveDestroyedSubviews();

  QVariantMap data;
  if (BaseView* closing = TopSubview()) {
    subScreens_.removeLast();
    data = closing->OnViewDidUnload();
    SlideOut(closing);
  }
  RemoveDestroyedSubviews();

  if (BaseView* uncovered = TopSubview()) {
    if (uncovered->isVisible()) return;
    uncovered->setVisible(true);
    uncovered->OnViewDidReload(data);
  } else {
    ReturnToMainScreen();
  }
}

void NavigationController::ReturnToMainScreen() {
  if (!currentView_) return;
  ShowBackButton(false);
  if (currentView_->body) currentView_->body->setVisible(true);
  currentView_->OnRemoveLastSubView();
}

// Removes already destroyed sub-screens from the top of the stack.
void NavigationController::RemoveDestroyedSubviews() {
  while (!subScreens_.isEmpty() && !subScreens_.last()) subScreens_.removeLast();
}

void NavigationController::DropSubviews() {
  while (!subScreens_.isEmpty()) {
    QPointer<BaseView> closing = subScreens_.takeLast();
    if (closing) closing->setVisible(false);
    Destroy(closing);
  }
}

void NavigationController::DismissAllSubviews(const QVariant& data) {
  const bool wasCovered = !subScreens_.isEmpty();
  DropSubviews();
  if (currentView_) currentView_->OnDismissedSubviews(data);
  if (wasCovered) ReturnToMainScreen();
}

void NavigationController::LogoutViews() {
  screenId_ = ScreenId::None;
  subScreens_.clear();
}

QList<BaseView*> NavigationController::SubScreens() const {
  QList<BaseView*> screens(subScreens_.rbegin(), subScreens_.rend());
  screens.removeAll(nullptr);
  return screens;
}

QList<BaseView*> NavigationController::ActiveScreens() const {
  QList<BaseView*> screens{TopSubview(), currentView_};
  screens.removeAll(nullptr);
  return screens;
}

Hold NavigationController::Cover() const {
  const auto covers = std::make_shared<QList<Hold>>();
  for (BaseView* screen : ActiveScreens()) covers->append(screen->Cover());
  return covers;
}

void NavigationController::ShowBackButton(bool back) {
  if (topPanel) topPanel->SetImage(ButtonSide::Left, back ? TopBarImages::Back : TopBarImages::Settings);
}
