#include "shell/ui/remote_image_behaviour.h"

#include <QFileInfo>
#include <QImageReader>
#include <QQuickWindow>

#include "api/api_handler.h"
#include "engine/background.h"
#include "engine/files.h"

namespace {

// No larger than it is seen, and in the form in which it is drawn.
QImage Decode(const QString& file, const QSize& seen) {
  QImageReader reader(file);
  reader.setDecideFormatFromContent(true);
  const QSize size = reader.size(), fitting = size.scaled(seen, Qt::KeepAspectRatioByExpanding);
  if (!seen.isEmpty() && fitting.width() < size.width()) reader.setScaledSize(fitting);
  QImage image = reader.read();
  if (!image.isNull())
    image.convertTo(image.hasAlphaChannel() ? QImage::Format_ARGB32_Premultiplied : QImage::Format_RGB32);
  return image;
}

}  // namespace

QString RemoteImageBehaviour::CacheFile(const QString& imageURL) {
  const QString name = Files::NameInAddress(imageURL);
  return name.isEmpty() ? QString() : Files::Cache() + "/VEDaderi/" + name;
}

void RemoteImageBehaviour::Load(const QString& imageURL, Callback<bool, bool> onCompleted) {
  const int number = ++*latest_;
  if (!imageURL.isEmpty() && imageURL == shownURL_) return onCompleted(true, true);
  shownURL_.clear();
  SetSprite(_LoadingTexture);
  const QString file = CacheFile(imageURL);
  if (file.isEmpty()) return;
  const double pixels = window() ? window()->effectiveDevicePixelRatio() : 1;
  const QSize size = (mapRectToScene(boundingRect()).size() * pixels).toSize();
  const Request request{number, imageURL, file, size, std::move(onCompleted)};
  QFileInfo(file).isFile() ? Read(request) : Download(request);
}

void RemoteImageBehaviour::Read(const Request& request, const QImage& received) {
  InBackground(
      this,
      [latest = latest_, number = request.number, file = request.file, size = request.size] {
        return *latest == number ? Decode(file, size) : QImage();
      },
      [this, request, received](const QImage& read) {
        if (request.number != *latest_) return;
        const QImage& image = read.isNull() ? received : read;
        if (image.isNull()) {  // damaged: fetched again
          QFile::remove(request.file);
          return Download(request);
        }
        SetSprite(Sprite(image));
        shownURL_ = request.url;
        request.onCompleted(true, true);
      });
}

void RemoteImageBehaviour::Download(const Request& request) {
  APIHandler::GetInstance()->DownloadTexture(request.url, request.file,
                                             {this, [this, request](const QImage& image) {
                                                if (request.number == *latest_ && !image.isNull())
                                                  Read(request, image);
                                              }});
}
