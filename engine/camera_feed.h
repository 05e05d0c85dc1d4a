#pragma once
#include <QCamera>
#include <QMediaCaptureSession>
#include <QVideoSink>
#include <memory>

#include "engine/picture.h"

// Shows live video from a phone's rear camera while this item is visible. On desktop, the camera is never
// turned on.
class CameraFeed : public Picture {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isThere READ IsThere CONSTANT)
 public:
  explicit CameraFeed(QQuickItem* parent = nullptr) : Picture(parent) { SetFill(Crop); }

  static bool IsThere();

 protected:
  void OnActivated() override;
  void OnDeactivated() override { camera_.reset(); }
  void OnDestroyed() override { camera_.reset(); }

 private:
  struct Camera {
    QMediaCaptureSession session;
    QVideoSink sink;
    std::unique_ptr<QCamera> camera;
  };
  std::unique_ptr<Camera> camera_;
};
