#pragma once
#include <QMediaPlayer>
#include <QVideoSink>

#include "engine/picture.h"

// A card that moves: shows a picture until its silent film is there, then that, again and again.
class StreamVideo : public Picture {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Picture::Picture;
  void StartStreaming(const QString& url, const Sprite& meanwhile);

 private:
  void Play(const QString& path);
  QMediaPlayer* player_ = nullptr;
};
