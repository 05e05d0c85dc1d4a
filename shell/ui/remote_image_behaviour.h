#pragma once
#include <atomic>
#include <memory>

#include "engine/callback.h"
#include "engine/picture.h"

// Shows the picture at an address, from the file cache if it is there. Cells are used again while their
// pictures are still on the way, so only what was asked for last is ever shown.
class RemoteImageBehaviour : public Picture {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Sprite loadingSprite MEMBER _LoadingTexture)
 public:
  explicit RemoteImageBehaviour(QQuickItem* parent = nullptr);
  ~RemoteImageBehaviour() override { ++*latest_; }

  // Told (true, true) once the picture is seen, and never for one that did not come or came too late. An
  // empty address shows the loading picture and tells nobody.
  void Load(const QString& imageURL, Callback<bool, bool> onCompleted = {});

  // Where the file of an address lies, fetched or not.
  static QString CacheFile(const QString& imageURL);

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  struct Request {
    int number;
    QString url, file;
    QSize size;  // no finer than this
    Callback<bool, bool> onCompleted;
  };
  void Read(const Request& request, const QImage& received = {});
  void Download(const Request& request);
  QSize Dots() const;
  void Sharpen();

  Sprite _LoadingTexture;
  QString shownURL_;
  QSize readFor_;  // empty: the picture has all that its file has
  // The number of the last request. Workers look at it too, to leave out what nobody waits for any more.
  const std::shared_ptr<std::atomic<int>> latest_ = std::make_shared<std::atomic<int>>(0);
};
