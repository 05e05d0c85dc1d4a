#include "engine/stage.h"

#include <QGuiApplication>
#include <QKeyEvent>

#include "engine/clock.h"
#include "engine/node.h"

static Stage* theStage = nullptr;

Stage::Stage(QSize windowSize) : window_(std::make_unique<QQuickWindow>()) {
  theStage = this;
  qml_.addImportPath(QStringLiteral("qrc:/qml"));
  canvas_ = new QQuickItem(window_->contentItem());
  canvas_->setTransformOrigin(QQuickItem::TopLeft);
  window_->setColor(QColor(0x05, 0x07, 0x0f));
  window_->resize(windowSize);
  window_->installEventFilter(this);
  connect(window_.get(), &QWindow::widthChanged, this, &Stage::Fit);
  connect(window_.get(), &QWindow::heightChanged, this, &Stage::Fit);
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
  theStage = nullptr;
}

void Stage::Clear() {
  for (QQuickItem* child : canvas_->childItems()) DestroyNow(child);
}

Stage* Stage::Get() { return theStage; }

void Stage::Fit() {
  const double scale = window_->width() / kWidth;
  if (scale <= 0) return;
  canvas_->setScale(scale);
  canvas_->setSize({kWidth, window_->height() / scale});
}

void Stage::Pause() {
  if (pausedAt_ >= 0) return;
  pausedAt_ = Clock::Now();
  onPause();
}

void Stage::Resume() {
  if (pausedAt_ < 0) return;
  const double away = double(Clock::Now() - pausedAt_) / 1000;
  pausedAt_ = -1;
  onResume(away);
}

bool Stage::eventFilter(QObject* watched, QEvent* event) {
  if (event->type() == QEvent::KeyPress) {
    auto* key = static_cast<QKeyEvent*>(event);
    if (key->key() == Qt::Key_Escape || key->key() == Qt::Key_Back) {
      if (!key->isAutoRepeat()) onBack();
      return true;
    }
  }
  return QObject::eventFilter(watched, event);
}
