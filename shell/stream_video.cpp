#include "shell/stream_video.h"

#include <QFile>
#include <QVideoFrame>

#include "api/api_handler.h"
#include "engine/files.h"

void StreamVideo::StartStreaming(const QString& url, const Sprite& meanwhile) {
  SetSprite(meanwhile);
  delete std::exchange(player_, nullptr);
  const QString folder = Files::Cache() + "/VEDaderi", name = Files::NameInAddress(url);
  if (name.isEmpty()) return;
  setObjectName(name);
  const auto play = [=, this](bool success) {
    // Another film may have been asked for since.
    if (success && objectName() == name) Play(folder + "/" + name);
  };
  APIHandler::GetInstance()->Download(url, folder, name, {this, play});
}

void StreamVideo::Play(const QString& path) {
  player_ = new QMediaPlayer(this);
  auto* sink = new QVideoSink(player_);
  player_->setVideoSink(sink);
  // Told to the sink: a frame that is still on its way goes with it.
  connect(sink, &QVideoSink::videoFrameChanged, sink, [this](const QVideoFrame& frame) {
    const QImage image = frame.toImage();
    if (!image.isNull()) SetSprite(Sprite(image));
  });
  // Not every player that Qt can use knows loops.
  // It can be started again once it has told everybody of its end.
  const auto restart = [player = player_](QMediaPlayer::MediaStatus status) {
    if (status == QMediaPlayer::EndOfMedia) player->play();
  };
  connect(player_, &QMediaPlayer::mediaStatusChanged, player_, restart, Qt::QueuedConnection);
  // By its address, Qt's player finds no file in a folder that is named in more than English letters.
  auto* film = new QFile(path, player_);
  film->open(QIODevice::ReadOnly);
  player_->setSourceDevice(film);
  player_->play();
}
