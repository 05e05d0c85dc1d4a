#include "shell/collection_cache.h"

#include <QFile>

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/background.h"
#include "engine/files.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

namespace {

struct Kept {
  FIELD(qint64, timestamp)
  FIELD(std::vector<NewCollection>, collections)
  FIELD(std::vector<NewGroup>, groups)
};

QString PathOf(const QString& albumId) {
  return Files::Persistent() + "/Collection/" + Files::SafeName(albumId);
}

std::vector<Album> LatestFirst(std::vector<Album> albums) {
  std::sort(albums.begin(), albums.end(),
            [](const Album& one, const Album& other) { return one.album_name > other.album_name; });
  return albums;
}

}  // namespace

void CollectionCache::GetAlbum(Callback<const std::vector<Album>*> callback) {
  const auto keep = [=, this](bool success, const std::vector<Album>& reply, bool) {
    if (success) albums = LatestFirst(reply);
    callback(success ? &albums : nullptr);
  };
  APIHandler* api = APIHandler::GetInstance();
  api->GetAlbums("", "20", "", {api, keep});
}

void CollectionCache::GetFriendAlbum(const QString& userId, Callback<const std::vector<Album>*> callback) {
  const auto pass = [=](bool success, const std::vector<Album>& reply, bool) {
    const std::vector<Album> theirs = LatestFirst(reply);
    callback(success ? &theirs : nullptr);
  };
  APIHandler* api = APIHandler::GetInstance();
  api->GetAlbums("", "20", userId, {api, pass});
}

void CollectionCache::GetCollection(const QString& albumId, Callback<> callback) {
  const auto use = [=, this](Kept kept) {
    lastCollectionApiTimeStamp = kept.timestamp;
    allCollections = std::move(kept.collections);
    allgroups = std::move(kept.groups);
    OnCounterPercentage();
    callback();
  };
  const QString path = PathOf(albumId);
  const auto keep = [=, this, deletions = deletions_](bool success, qint64 timestamp,
                                                      const std::vector<NewCollection>& collections,
                                                      const std::vector<NewGroup>& groups) {
    if (!success) return callback();
    // Out of date before it came, or another user's.
    if (deletions != deletions_) {
      if (GameManager::GetInstance()->IsTokenAvailable()) return GetCollection(albumId, callback);
      return callback();
    }
    Kept kept;
    kept.timestamp = timestamp;
    kept.collections = collections;
    kept.groups = groups;
    // The lists are long: they are put into words, and read again, beside the frames.
    InBackground(
        APIHandler::GetInstance(), [kept] { return ToJson(kept); },
        [=, this](const QByteArray& text) {
          if (deletions == deletions_) Files::Write(path, text);
        });
    use(std::move(kept));
  };
  const auto read = [path] {
    const auto text = Files::Read(path);
    return text ? FromJson<Kept>(*text) : std::nullopt;
  };
  InBackground(APIHandler::GetInstance(), read, [=, this](std::optional<Kept> kept) {
    if (kept && kept->timestamp >= Me().inv_cards_updated) return use(std::move(*kept));
    QFile::remove(path);
    APIHandler* api = APIHandler::GetInstance();
    api->GetAllCollectionAndGroupForAlbumId(albumId, {api, keep});
  });
}

// Without a file the next one who asks gets the server's lists anyway, and so does who is waiting for them.
void CollectionCache::UpdateCollectionDataInLocal() {
  const bool isKept = QFile::exists(PathOf("all"));
  DeletCollectionData();
  if (isKept) GetCollection("all");
}

void CollectionCache::DeletCollectionData() {
  ++deletions_;
  QFile::remove(PathOf("all"));
}
