#pragma once
#include <QPointer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <memory>
#include <optional>

#include "engine/callback.h"
#include "engine/frames.h"

class Button;

// The window and its canvas, which holds all screens. The canvas is always 1536 units wide and fills the
// window's height. It is normally at least kFullHeight units high, but can shrink to kMinHeight in short
// windows, so that text stays readable. A wide window shows the backdrop on both sides of the canvas.
class Stage : public QObject {
 public:
  static constexpr double kWidth = 1536, kMinHeight = 2048, kFullHeight = 2731;
  // the scale of the default window, in pixels per canvas unit; text is hard to read at smaller scales
  static constexpr double kReadableScale = 540 / kWidth;

  explicit Stage(QSize windowSize);
  ~Stage() override;
  static Stage* Get();

  QQuickWindow* Window() const { return window_.get(); }
  QQmlEngine* Qml() { return &qml_; }
  QQuickItem* Canvas() const { return canvas_; }
  void SetBackdrop(QQuickItem* backdrop);
  // Physical pixels per canvas unit. The canvas emits scaleChanged() when this changes.
  double PixelsPerUnit() const { return canvas_->scale() * window_->effectiveDevicePixelRatio(); }
  void Clear();  // destroys all screens; call it before destroying the services that they use

  // onPause is emitted when the app is minimized or hidden, but not when it only loses focus. onResume is
  // emitted when the app is visible again, with the length of the pause in seconds.
  Event<> onPause;
  Event<double> onResume;
  void Pause();
  void Resume();
  bool IsPaused() const { return pausedAt_ >= 0; }

  // The user pressed Escape, or the back button on a phone. Emitted only once if the key is held down.
  Event<> onBack;

  // Returns whether a press at this time (in milliseconds) is the second tap of a double tap on an item that
  // is no longer there. Such presses are ignored.
  bool IsAccidentalTap(QPointF onScene, quint64 timestamp) const;

 protected:
  bool eventFilter(QObject* watched, QEvent* event) override;

 private:
  void Fit();
  void OnExposed();
  bool TrackTap(QEvent* event);
  Button* DefaultButton() const;
  bool IsAccidentalEnter(quint64 timestamp) const;

  QQmlEngine qml_;
  std::unique_ptr<QQuickWindow> window_;
  QQuickItem *canvas_, *backdrop_ = nullptr;
  double pixelRatio_ = window_->effectiveDevicePixelRatio();  // in the last frame
  qint64 pausedAt_ = -1;
  Frames::Id pauseTimer_ = 0;  // 0 while the window is visible
  // The item, position and time (in milliseconds) of the last press.
  QPointer<QQuickItem> tapped_;
  QPointF tappedAt_;
  std::optional<quint64> tappedTime_;  // empty if the press became a drag
  // The last button that the Enter key has pressed, and the time (in milliseconds).
  QPointer<Button> entered_;
  std::optional<quint64> enteredTime_;
};
