#pragma once
#include <QByteArray>
#include <QCache>
#include <functional>
#include <mutex>

#include "gameserver/database.h"

// Draws the server's pictures on request, and packs some of them into archives. File names must be unique,
// because the app caches pictures by their file name alone:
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
  // If `folder` isn't empty, pictures are also saved there. Tests use this, because they start many servers.
  explicit Pictures(DatabaseAccess withDatabase, const QString& folder = {})
      : withDatabase(std::move(withDatabase)), folder(folder) {}

  // Returns an empty array if there is no such picture.
  QByteArray Get(const QString& name);

 private:
  QByteArray Draw(const QString& name);
  DatabaseAccess withDatabase;
  const QString folder;
  std::mutex mutex;
  // size in bytes; small, because the app requests each picture only once
  QCache<QString, QByteArray> cache{4 << 20};
};

constexpr int avatarCount = 24;
