#include "engine/camera_feed.h"

#include <QMediaDevices>
#include <QVideoFrame>

#include "engine/device.h"

bool CameraFeed::IsThere() { return kIsPhone; }

void CameraFeed::OnActivated() {
  if (!IsThere() || camera_) return;
  const QList<QCameraDevice> devices = QMediaDevices::videoInputs();
  const auto rearCamera = std::ranges::find(devices, QCameraDevice::BackFace, &QCameraDevice::position);
  if (rearCamera == devices.end()) return;
  camera_ = std::make_unique<Camera>();
  camera_->camera = std::make_unique<QCamera>(*rearCamera);
  for (const QCameraFormat& format : rearCamera->videoFormats())
    if (format.resolution() == QSize(1280, 720) && format.maxFrameRate() >= 30) {
      camera_->camera->setCameraFormat(format);
      break;
    }
  camera_->session.setCamera(camera_->camera.get());
  camera_->session.setVideoSink(&camera_->sink);
  connect(&camera_->sink, &QVideoSink::videoFrameChanged, this, [this](const QVideoFrame& frame) {
    const QImage image = frame.toImage();  // toImage() corrects for the camera's rotation
    if (!image.isNull()) SetSprite(Sprite(image));
  });
  camera_->camera->start();
}
