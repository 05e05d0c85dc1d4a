#pragma once
#include <QByteArray>
#include <QCache>
#include <functional>
#include <mutex>

#include "gameserver/core/database.h"

// Draws the server's pictures on request, and packs some of them into archives. The app caches pictures by
// file name alone, so these names must be unique:
//
//   card_12.png card_12_small.png film_12.avi · 3_logo.png 3_icon.png 3_helmet.png teams.zip · avatar_5.png
//   avatars.zip collection_101.png group_1001.png brand_….png pack_5001.png (_top, _bottom, _shelf, _small)
//   box_…_front.png box_…_side.png coins_….png covers_….png deal_….png dealbanner_….png dealpopup_….png
//   banner_….png news_40000.png
class Pictures {
 public:
  // Runs a callback with access to the database, which is locked until the callback returns. Pictures are
  // drawn afterwards, so that they don't hold up other requests.
  using DatabaseAccess = std::function<void(const std::function<void(Database&)>&)>;
  // If `folder` is set, pictures are also cached there on disk. Tests use this so that each new server
  // doesn't have to redraw them.
  explicit Pictures(DatabaseAccess withDatabase, const QString& folder = {})
      : withDatabase(std::move(withDatabase)), folder(folder) {}

  // Returns an empty array if there is no such picture.
  QByteArray Get(const QString& name);

 private:
  QByteArray Draw(const QString& name);
  DatabaseAccess withDatabase;
  const QString folder;
  std::mutex mutex;
  // maximum size in bytes; small, because the app has its own cache and requests each picture only once
  QCache<QString, QByteArray> cache{4 << 20};
};

constexpr int kAvatarCount = 24;
