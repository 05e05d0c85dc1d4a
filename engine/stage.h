#pragma once
#include <QPointer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <memory>
#include <optional>

#include "engine/callback.h"

class Button;

// The window and its canvas, which holds all screens. The canvas is 1536 units wide and as high as the
// window, but at least kFullHeight, or kMinHeight where texts would become too small. A window that is too
// wide for it shows the backdrop on both sides.
class Stage : public QObject {
 public:
  static constexpr double kWidth = 1536, kMinHeight = 2048, kFullHeight = 2731;
  static constexpr double kReadableScale = 540 / kWidth;  // pixels per unit, as in the default window

  explicit Stage(QSize windowSize);
  ~Stage() override;
  static Stage* Get();

  QQuickWindow* Window() const { return window_.get(); }
  QQmlEngine* Qml() { return &qml_; }
  QQuickItem* Canvas() const { return canvas_; }
  void SetBackdrop(QQuickItem* backdrop);
  // How many dots of the screen a unit of the canvas takes; its scaleChanged() tells when that changes.
  double Dots() const { return canvas_->scale() * window_->effectiveDevicePixelRatio(); }
  void Clear();  // every screen goes, while the services still live

  // The app left the screen (minimised, not merely unfocused) and came back after so many seconds.
  Event<> onPause;
  Event<double> onResume;
  void Pause();
  void Resume();
  bool IsPaused() const { return pausedAt_ >= 0; }

  // The back key: one event a press.
  Event<> onBack;

  // Whether a press then (in milliseconds) is the second half of a double tap that was meant for what lay
  // there before. Nothing hears of such a one.
  bool IsStray(QPointF onScene, quint64 when) const;

 protected:
  bool eventFilter(QObject* watched, QEvent* event) override;

 private:
  void Fit();
  bool FollowTap(QEvent* event);
  Button* DefaultButton() const;

  QQmlEngine qml_;
  std::unique_ptr<QQuickWindow> window_;
  QQuickItem *canvas_, *backdrop_ = nullptr;
  qint64 pausedAt_ = -1;
  // The last tap.
  QPointer<QQuickItem> tapped_;
  QPointF tappedAt_;
  std::optional<quint64> tappedWhen_;  // none: it became a drag
};
