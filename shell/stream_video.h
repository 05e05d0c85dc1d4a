#pragma once
#include <QMediaPlayer>
#include <QVideoSink>

#include "engine/picture.h"

// An animated card. Shows a picture until the video has been downloaded, then plays the video in a loop,
// without sound.
class StreamVideo : public Picture {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Picture::Picture;
  void StartStreaming(const QString& url, const Sprite& placeholder);

 private:
  void Play(const QString& path);
  QMediaPlayer* player_ = nullptr;
};
