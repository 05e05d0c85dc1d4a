#include <QDir>
#include <QFileInfo>
#include <QImage>
#include <map>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "api/hooks.h"
#include "engine/crash_reporter.h"
#include "engine/files.h"

namespace {

void Fetch(const QString& url, std::function<void(const WebReply&)> done) {
  Web::Send({.url = url}, [done = std::move(done), url](const WebReply& reply) {
    CrashReporter::Guard("download of " + url.section('?', 0, 0), [&] { done(reply); });
  });
}

// Loads an image from the file at `path`. If the file is missing or corrupted, downloads the image and saves
// it there. If saving fails, the callback still gets the image. File access and decoding happen on a
// background thread.
void LoadPicture(const QString& url, const QString& path, Callback<const QImage&> callback) {
  const auto download = [url, path, callback] {
    Fetch(url, [=](const WebReply& reply) {
      if (!reply.IsGood()) return callback({});
      RunInBackground(
          qApp,
          [body = reply.body, path] {
            const QImage image = QImage::fromData(body);
            // An incomplete PNG can't be decoded, so it is downloaded again. An incomplete JPEG can.
            const auto write = body.startsWith("\x89PNG") ? Files::WriteDownload : Files::Write;
            if (!image.isNull() && !path.isEmpty()) write(path, body);
            return image;
          },
          [callback](const QImage& image) { callback(image); });
    });
  };
  if (!QFileInfo(path).isFile()) return download();
  RunInBackground(
      qApp, [path] { return QImage::fromData(Files::Read(path).value_or(QByteArray())); },
      [callback, download](const QImage& image) { image.isNull() ? download() : callback(image); });
}

}  // namespace

void APIHandler::TrimDownloads() {
  constexpr qint64 kMaxCacheSize = 100'000'000;            // in bytes
  std::multimap<qint64, QFileInfo, std::greater<>> files;  // sorted by last access, newest first
  for (const QString& folder : {AppConfig::DownloadsPath(), AppConfig::Instance().SocialImagesPath()})
    for (const QFileInfo& file : QDir(folder).entryInfoList(QDir::Files, QDir::Unsorted))
      files.emplace(file.lastRead().toMSecsSinceEpoch(), file);
  qint64 totalSize = 0;
  for (const auto& [time, file] : files)
    if ((totalSize += file.size()) > kMaxCacheSize) QFile::remove(file.filePath());
}

void APIHandler::DownloadImage(const QString& url, const QString& folder, const QString& fileName,
                               Callback<const QImage&> callback) {
  if (url.isEmpty()) return callback({});
  const QString name = Files::SafeName(fileName);
  LoadPicture(url, name.isEmpty() ? QString() : folder + "/" + name, callback);
}

void APIHandler::DownloadTexture(const QString& url, const QString& filePath,
                                 Callback<const QImage&> callback) {
  LoadPicture(url, filePath, callback);
}

void APIHandler::DownloadZipTask(const QString& url, const QString& filePath, Callback<bool> callback) {
  Fetch(url, [filePath, callback](const WebReply& reply) {
    if (!reply.IsGood()) ShowAlert("No Internet", "Try Again later", {});
    callback(reply.IsGood() && Files::WriteDownload(filePath, reply.body));
  });
}

void APIHandler::Download(const QString& url, const QString& folder, const QString& fileName,
                          Callback<bool> callback) {
  const QString path = folder + "/" + Files::SafeName(fileName);
  if (QFileInfo(path).isFile()) return callback(true);
  Fetch(url, [path, callback](const WebReply& reply) {
    if (!reply.IsGood()) return callback(false);
    // Runs on a background thread, because the app can't detect an incomplete video, so Write() must wait for
    // the disk.
    RunInBackground(
        qApp, [path, body = reply.body] { return Files::Write(path, body); },
        [callback](bool success) { callback(success); });
  });
}
