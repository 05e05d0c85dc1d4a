#pragma once
#include <QQmlEngine>
#include <QQuickWindow>
#include <memory>

#include "engine/callback.h"

// The window and what stands in it: a canvas that is always 1536 units wide, whatever the window's size.
class Stage : public QObject {
 public:
  static constexpr double kWidth = 1536;

  explicit Stage(QSize windowSize);
  ~Stage() override;
  static Stage* Get();

  QQuickWindow* Window() const { return window_.get(); }
  QQmlEngine* Qml() { return &qml_; }
  QQuickItem* Canvas() const { return canvas_; }
  void Clear();  // every screen goes, while the services still live

  // The app left the screen (minimised, not merely unfocused) and came back after so many seconds.
  Event<> onPause;
  Event<double> onResume;
  void Pause();
  void Resume();

  // The back key: one event a press.
  Event<> onBack;

 protected:
  bool eventFilter(QObject* watched, QEvent* event) override;

 private:
  void Fit();

  QQmlEngine qml_;
  std::unique_ptr<QQuickWindow> window_;
  QQuickItem* canvas_;
  qint64 pausedAt_ = -1;
};
