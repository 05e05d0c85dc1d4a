#pragma once
#include <QByteArray>
#include <QCache>
#include <functional>
#include <mutex>

#include "gameserver/database.h"

// The pictures and archives of the server, drawn when somebody asks for them. Names are unique, for the app
// keeps pictures by the last piece of their address:
//
//   card_12.png card_12_small.png film_12.avi · 3_logo.png 3_icon.png 3_helmet.png teams.zip · avatar_5.png
//   avatars.zip collection_101.png group_1001.png brand_….png pack_5001.png (_top, _bottom, _shelf, _small)
//   box_…_front.png box_…_side.png coins_….png covers_….png deal_….png dealbanner_….png dealpopup_….png
//   banner_….png news_40000.png
class Pictures {
 public:
  // The league is only looked at, never held while something is drawn.
  using Visit = std::function<void(const std::function<void(Database&)>&)>;
  // Whoever starts league after league keeps what was drawn in a folder; none: in memory.
  explicit Pictures(Visit visit, const QString& folder = {}) : visit(std::move(visit)), folder(folder) {}

  // Empty when there is no such picture.
  QByteArray Get(const QString& name);

 private:
  QByteArray Draw(const QString& name);
  Visit visit;
  const QString folder;
  std::mutex mutex;
  QCache<QString, QByteArray> cache{4 << 20};  // an app asks but once
};

constexpr int avatarCount = 24;
