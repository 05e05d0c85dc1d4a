#include "shell/ui/remote_image_behaviour.h"

#include <QCryptographicHash>
#include <QFileInfo>
#include <QImageReader>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "engine/background.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "engine/stage.h"

namespace {

// Decodes an image in a format that needs no conversion for drawing. If the image is larger than its display
// size, it is scaled down.
QImage Decode(const QString& file, const QSize& displaySize) {
  QImageReader reader(file);
  reader.setDecideFormatFromContent(true);
  const QSize size = reader.size(), fitting = size.scaled(displaySize, Qt::KeepAspectRatioByExpanding);
  if (!displaySize.isEmpty() && fitting.width() < size.width()) reader.setScaledSize(fitting);
  QImage image = reader.read();
  // Qt's software renderer skips the area behind opaque images. For small images, that costs more time than
  // it saves, so they are given an alpha channel.
  const bool isOpaque = !image.hasAlphaChannel() && image.width() > 100;
  image.convertTo(isOpaque ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied);
  return image;
}

}  // namespace

// Images from the game server have unique file names, so they are cached by name. That way, they stay cached
// if the server's URL changes. Other images are cached by a hash of the whole URL, because names such as
// "header.jpg" aren't unique.
QString RemoteImageBehaviour::CacheFile(const QString& imageURL) {
  const bool isFromServer = imageURL.startsWith(AppConfig::FillPlaceholders("{server}/"));
  const QString name = isFromServer || imageURL.isEmpty()
                           ? Files::FileNameFromUrl(imageURL)
                           : QCryptographicHash::hash(imageURL.toUtf8(), QCryptographicHash::Sha256).toHex();
  return name.isEmpty() ? QString() : AppConfig::DownloadsPath() + "/" + name;
}

RemoteImageBehaviour::RemoteImageBehaviour(QQuickItem* parent) : Picture(parent) {
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &RemoteImageBehaviour::ReloadIfEnlarged);
}

void RemoteImageBehaviour::geometryChange(const QRectF& now, const QRectF& before) {
  Picture::geometryChange(now, before);
  ReloadIfEnlarged();
}

// The display size in pixels. Ignores temporary scaling by carousels and card animations.
QSize RemoteImageBehaviour::PixelSize() const { return (size() * Stage::Get()->PixelsPerUnit()).toSize(); }

// Decodes the image again if the item has become larger.
void RemoteImageBehaviour::ReloadIfEnlarged() {
  const QSize pixelSize = PixelSize();
  if (decodedSize_.isEmpty() || pixelSize.boundedTo(decodedSize_) == pixelSize) return;
  decodedSize_ = pixelSize;
  Read({++*latest_, shownURL_, CacheFile(shownURL_), pixelSize});
}

void RemoteImageBehaviour::Load(const QString& imageURL, Callback<bool, bool> onCompleted) {
  if (!imageURL.isEmpty() && imageURL == shownURL_) return onCompleted(true, true);
  const int number = ++*latest_;
  shownURL_.clear();
  decodedSize_ = {};
  const QString file = CacheFile(imageURL);
  isLoading_ = !file.isEmpty();
  SetSprite(_LoadingTexture);
  emit spriteChanged();  // `isMissing` may have changed even if the sprite hasn't
  if (file.isEmpty()) return;
  const Request request{number, imageURL, file, PixelSize(), std::move(onCompleted)};
  QFileInfo(file).isFile() ? Read(request) : Download(request);
}

void RemoteImageBehaviour::Read(const Request& request, const QImage& received) {
  RunInBackground(
      this,
      [latest = latest_, number = request.number, file = request.file, size = request.size] {
        return *latest == number ? Decode(file, size) : QImage();
      },
      [this, request, received](const QImage& read) {
        if (request.number != *latest_) return;
        const QImage& image = read.isNull() ? received : read;
        if (image.isNull()) {  // damaged file: download it again
          QFile::remove(request.file);
          return Download(request);
        }
        isLoading_ = false;
        SetSprite(Sprite(image));
        shownURL_ = request.url;
        const bool isOriginalSize = request.size.boundedTo(image.size()) != request.size;
        decodedSize_ = isOriginalSize ? QSize() : request.size;
        ReloadIfEnlarged();  // the item may have grown since the request
        request.onCompleted(true, true);
      });
}

void RemoteImageBehaviour::Download(const Request& request) {
  const auto showPlaceholder = [this, number = request.number] {
    if (number != *latest_) return;
    isLoading_ = false;
    emit spriteChanged();
  };
  constexpr double kPlaceholderDelay = 1;  // on a slow connection, a placeholder is better than an empty area
  Frames::After(this, kPlaceholderDelay, showPlaceholder);
  APIHandler::GetInstance()->DownloadTexture(request.url, request.file,
                                             {this, [=, this](const QImage& image) {
                                                if (image.isNull()) return showPlaceholder();
                                                if (request.number == *latest_) Read(request, image);
                                              }});
}
