#include "shell/stream_video.h"

#include <QFile>
#include <QVideoFrame>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "engine/files.h"

void StreamVideo::StartStreaming(const QString& url, const Sprite& placeholder) {
  SetSprite(placeholder);
  delete std::exchange(player_, nullptr);
  const QString folder = AppConfig::DownloadsPath(), name = Files::FileNameFromUrl(url);
  if (name.isEmpty()) return;
  setObjectName(name);
  const auto play = [=, this](bool success) {
    // A different video may have been requested during the download.
    if (success && objectName() == name) Play(folder + "/" + name);
  };
  APIHandler::GetInstance()->Download(url, folder, name, {this, play});
}

void StreamVideo::Play(const QString& path) {
  player_ = new QMediaPlayer(this);
  auto* sink = new QVideoSink(player_);
  player_->setVideoSink(sink);
  // The sink is the context object, so frames that are still queued are dropped when the sink is deleted.
  connect(sink, &QVideoSink::videoFrameChanged, sink, [this](const QVideoFrame& frame) {
    const QImage image = frame.toImage();
    if (!image.isNull()) SetSprite(Sprite(image));
  });
  // Restarts the video manually, because some of Qt's media backends don't support loops. Queued, because the
  // player can only be restarted after it has notified all listeners of the end.
  const auto restart = [player = player_](QMediaPlayer::MediaStatus status) {
    if (status == QMediaPlayer::EndOfMedia) player->play();
  };
  connect(player_, &QMediaPlayer::mediaStatusChanged, player_, restart, Qt::QueuedConnection);
  // Pass the video as a QIODevice, because the player can't open file URLs with non-ASCII characters in the
  // path.
  auto* file = new QFile(path, player_);
  file->open(QIODevice::ReadOnly);
  player_->setSourceDevice(file);
  player_->play();
}
