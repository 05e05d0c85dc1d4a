#include "engine/stage.h"

#include <QGuiApplication>
#include <QKeyEvent>
#include <cmath>

#include "engine/button.h"
#include "engine/clock.h"
#include "engine/scroll_view.h"

static Stage* theStage = nullptr;

Stage::Stage(QSize windowSize) : window_(std::make_unique<QQuickWindow>()) {
  theStage = this;
  qml_.addImportPath(QStringLiteral("qrc:/qml"));
  canvas_ = new QQuickItem(window_->contentItem());
  canvas_->setTransformOrigin(QQuickItem::TopLeft);
  window_->setColor(QColor(0x05, 0x07, 0x0f));
  window_->setTitle(QGuiApplication::applicationDisplayName());
  window_->setMinimumSize({360, 480});  // the smallest text is unreadable in smaller windows
  window_->resize(windowSize);
  window_->installEventFilter(this);
  // The content item receives the key events that no other item has accepted, such as Enter for the default
  // button.
  window_->contentItem()->installEventFilter(this);
  connect(window_.get(), &QWindow::widthChanged, this, &Stage::Fit);
  connect(window_.get(), &QWindow::heightChanged, this, &Stage::Fit);
  // Pictures are redrawn when the canvas emits scaleChanged(). Check the device pixel ratio in every frame,
  // because Qt 6.4 has no signal for it.
  connect(window_.get(), &QQuickWindow::afterAnimating, this, [this] {
    const double pixelRatio = window_->effectiveDevicePixelRatio();
    if (std::exchange(pixelRatio_, pixelRatio) != pixelRatio) emit canvas_->scaleChanged();
  });
  connect(window_.get(), &QWindow::visibilityChanged, this,
          [this](QWindow::Visibility visibility) { visibility == QWindow::Minimized ? Pause() : Resume(); });
  connect(qApp, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
    if (state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden) Pause();
    if (state == Qt::ApplicationActive) Resume();
  });
  Fit();
}

Stage::~Stage() {
  Clear();
  // Repeaters leave the deletion of their items to the event loop. Delete these items now, because they must
  // not outlive the QML engine.
  QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
  theStage = nullptr;
}

void Stage::Clear() {
  for (QQuickItem* child : canvas_->childItems()) DestroyNow(child);
}

Stage* Stage::Get() { return theStage; }

void Stage::SetBackdrop(QQuickItem* backdrop) {
  backdrop_ = backdrop;
  backdrop_->setParentItem(window_->contentItem());
  backdrop_->setTransformOrigin(QQuickItem::TopLeft);
  backdrop_->setZ(-1);
  Fit();
}

void Stage::Fit() {
  const QSizeF window = window_->size();
  const double minHeight = qBound(kMinHeight, window.height() / kReadableScale, kFullHeight);
  const double scale = qMin(window.width() / kWidth, window.height() / minHeight);
  if (scale <= 0) return;
  const double margin = std::floor((window.width() - kWidth * scale) / 2);
  canvas_->setX(margin);
  canvas_->setScale(scale);
  canvas_->setSize({kWidth, window.height() / scale});
  canvas_->setClip(margin > 0);  // clips items outside the canvas, which would cover the backdrop
  if (!backdrop_) return;
  backdrop_->setVisible(margin > 0);
  backdrop_->setScale(scale);
  backdrop_->setSize(window / scale);
}

// Returns the button that the Enter key presses: the first default button that can be tapped, or nullptr.
Button* Stage::DefaultButton() const {
  const auto search = [this](auto& self, QQuickItem* below) -> Button* {
    if (!below->isVisible()) return nullptr;
    for (QQuickItem* child : below->childItems())
      if (Button* found = self(self, child)) return found;
    auto* button = qobject_cast<Button*>(below);
    if (!button || !button->isDefault) return nullptr;
    return HitTest(canvas_, button->mapToScene(button->boundingRect().center())) == button ? button : nullptr;
  };
  return search(search, canvas_);
}

// Pauses or resumes endless animations, and those that run only while the window is rendered. Other
// animations continue, because code may be waiting for them to finish.
static void PauseEndlessAnimations(QObject* object, bool pause) {
  const bool isEndless = object->inherits("QQuickAnimator") || (object->inherits("QQuickAbstractAnimation") &&
                                                                object->property("loops").toInt() < 0);
  if (isEndless && (!pause || object->property("running").toBool())) object->setProperty("paused", pause);
  for (QObject* child : object->children())
    if (!child->isQuickItemType()) PauseEndlessAnimations(child, pause);
  if (const auto* item = qobject_cast<QQuickItem*>(object))
    for (QQuickItem* child : item->childItems()) PauseEndlessAnimations(child, pause);
}

void Stage::Pause() {
  if (pausedAt_ >= 0) return;
  pausedAt_ = Clock::Now();
  // Pause the animations again every five seconds, because more of them may start while the app is paused.
  Frames::Every(this, 5, [this] { PauseEndlessAnimations(canvas_, true); });
  onPause();
}

void Stage::Resume() {
  if (pausedAt_ < 0) return;
  const double seconds = double(Clock::Now() - pausedAt_) / 1000;
  pausedAt_ = -1;
  Frames::StopAllOf(this);
  // Frames::Next() also restores the normal frame rate, which is reduced while the app is paused.
  Frames::Next(this, [this] { PauseEndlessAnimations(canvas_, false); });
  onResume(seconds);
}

static bool IsSamePlace(QPointF a, QPointF b) {
  return (a - b).manhattanLength() < ScrollView::dragThreshold;
}

// Returns the item that a tap hits, to check whether both taps of a double tap hit the same item. If it is in
// a list, returns the list instead, because its rows may have moved between the taps.
static QQuickItem* TapTargetAt(QQuickItem* canvas, QPointF onScene) {
  QQuickItem* touched = HitTest(canvas, onScene);
  for (QQuickItem* item = touched; item; item = item->parentItem())
    if (qobject_cast<ScrollView*>(item)) return item;
  return touched;
}

constexpr quint64 kDoubleTap = 500;  // in milliseconds; also applies to the Enter key

bool Stage::IsAccidentalTap(QPointF onScene, quint64 timestamp) const {
  return tappedTime_ && timestamp - *tappedTime_ < kDoubleTap && IsSamePlace(onScene, tappedAt_) &&
         TapTargetAt(canvas_, onScene) != tapped_;
}

// Records each press. Returns true if the event must be ignored, because it is the second tap of a double tap
// and the item that was tapped first is no longer there.
bool Stage::TrackTap(QEvent* event) {
  const QEvent::Type type = event->type();
  const bool isPress = type == QEvent::MouseButtonPress || type == QEvent::MouseButtonDblClick;
  if (!isPress && type != QEvent::MouseButtonRelease) return false;
  const auto* mouse = static_cast<QMouseEvent*>(event);
  const QPointF at = mouse->scenePosition();
  if (!isPress) {
    if (!IsSamePlace(at, tappedAt_)) tappedTime_.reset();
    return false;
  }
  if (IsAccidentalTap(at, mouse->timestamp())) return true;
  tapped_ = TapTargetAt(canvas_, at);
  tappedAt_ = at;
  tappedTime_ = mouse->timestamp();
  return false;
}

// Returns true if Enter was pressed twice quickly, and the button that was pressed first is no longer there.
// The second press could otherwise submit the text behind an alert that the first one has closed.
bool Stage::IsAccidentalEnter(quint64 timestamp) const {
  return enteredTime_ && timestamp - *enteredTime_ < kDoubleTap && (!entered_ || DefaultButton() != entered_);
}

// Pauses the app after the window has been hidden for two seconds, and resumes it when the window is visible
// again. On Wayland, minimizing a window changes only isExposed(). The delay is needed because a slow
// compositor can briefly do the same.
void Stage::OnExposed() {
  if (!window_->isExposed()) {
    Frames::Stop(pauseTimer_);
    pauseTimer_ = Frames::After(this, 2, [this] { Pause(); });
  } else if (pauseTimer_) {
    Frames::Stop(pauseTimer_);
    Resume();
  }
}

bool Stage::eventFilter(QObject* watched, QEvent* event) {
  if (watched == window_.get() && TrackTap(event)) return true;
  if (event->type() == QEvent::Expose) OnExposed();
  if (event->type() == QEvent::KeyPress) {
    auto* key = static_cast<QKeyEvent*>(event);
    if (watched == window_.get() && (key->key() == Qt::Key_Escape || key->key() == Qt::Key_Back)) {
      if (!key->isAutoRepeat()) onBack();
      return true;
    }
    if (key->key() == Qt::Key_Return || key->key() == Qt::Key_Enter) {
      if (watched == window_.get()) return IsAccidentalEnter(key->timestamp());
      Button* button = key->isAutoRepeat() ? nullptr : DefaultButton();
      if (!button) return false;
      entered_ = button;
      enteredTime_ = key->timestamp();
      button->Click();
      return true;
    }
  }
  return QObject::eventFilter(watched, event);
}
