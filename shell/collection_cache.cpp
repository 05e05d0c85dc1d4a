#include "shell/collection_cache.h"

#include <QFile>
#include <QRegularExpression>

#include "api/api_handler.h"
#include "api/app_config.h"
#include "api/me.h"
#include "api/models/collection_tree.h"
#include "engine/background.h"
#include "engine/files.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

namespace {

// The contents of the cache file: the server's reply, with the lists in `data`. Earlier versions stored the
// lists at the top level, alongside the timestamp.
struct SavedCollections : NewCollectionData {
  FIELD(qint64, timestamp)
  FIELD(std::optional<NewCollectionData>, data)
};

// Returns nullopt if the file is missing or damaged. `server` is the current URL of the game server.
std::optional<SavedCollections> ReadCacheFile(const QString& path, const QString& server) {
  // The built-in server uses a new port each time it starts, so update the picture URLs.
  static const QRegularExpression oldServer("http://127\\.0\\.0\\.1:\\d+/");
  const QString text = QString::fromUtf8(Files::Read(path).value_or(QByteArray())).replace(oldServer, server);
  auto saved = FromJson<SavedCollections>(text.toUtf8());
  if (saved && saved->data) static_cast<NewCollectionData&>(*saved) = std::move(*saved->data);
  return saved;
}

std::vector<Album> SortNewestFirst(std::vector<Album> albums) {
  std::ranges::sort(albums, std::greater(), &Album::album_name);
  return albums;
}

}  // namespace

const NewGroup* CollectionCache::Group(const QString& id) const {
  const auto found = std::ranges::find(allgroups, id, &NewGroup::_id);
  return found == allgroups.end() ? nullptr : &*found;
}

int CollectionCache::Owned(const QString& group) const {
  const auto counter = counters_.constFind(group);
  if (counter != counters_.constEnd()) return counter->cnt;
  const NewGroup* known = Group(group);
  return known ? known->user_group_count : 0;
}

void CollectionCache::ReloadCounts(Callback<> callback) {
  countedFor_ = Me().inv_cards_updated;
  const auto answered = [=, this, user = Me().user_id](bool success, const std::vector<CollectionCounter>&,
                                                       const std::vector<GroupCounter>& counters) {
    if (user != Me().user_id) return callback();
    if (success) {
      counters_.clear();
      for (const GroupCounter& counter : counters) counters_[counter.group_id] = counter;
      const bool hasGrown = CopyCountsToLists();
      OnCounterPercentage();
      if (hasGrown) OnAlbumGrew();
    } else {
      countedFor_.reset();
    }
    callback();
  };
  APIHandler* api = APIHandler::GetInstance();
  api->GetCollectionAndSubCollectionCounter({api, answered});
}

void CollectionCache::ReloadCountsIfOutdated() {
  if (countedFor_ != Me().inv_cards_updated) ReloadCounts();
}

// Copies the current card counts to the sub-collections, whose own counts may be outdated. Returns true if
// the user has gained cards in any sub-collection.
bool CollectionCache::CopyCountsToLists() {
  bool hasGrown = false;
  QHash<QString, int> collectionCounts;
  for (NewGroup& group : allgroups) {
    const auto counter = counters_.constFind(group._id);
    if (counter != counters_.constEnd()) {
      hasGrown |= counter->cnt > group.user_group_count;
      group.user_group_count = counter->cnt;
    }
    collectionCounts[group.collection_id] += group.user_group_count;
  }
  for (NewCollection& collection : allCollections)
    collection.collection_count = collectionCounts.value(collection._id, collection.collection_count);
  return hasGrown;
}

void CollectionCache::GetAlbum(Callback<const std::vector<Album>*> callback) {
  const auto answered = [=, this](bool success, const std::vector<Album>& reply) {
    if (success) albums = SortNewestFirst(reply);
    callback(albums.empty() && !success ? nullptr : &albums);
  };
  APIHandler* api = APIHandler::GetInstance();
  api->GetAlbums("", "20", "", {api, answered});
}

void CollectionCache::GetFriendAlbum(const QString& userId, Callback<const std::vector<Album>*> callback) {
  const auto answered = [=](bool success, const std::vector<Album>& reply) {
    const std::vector<Album> friendAlbums = SortNewestFirst(reply);
    callback(success ? &friendAlbums : nullptr);
  };
  APIHandler* api = APIHandler::GetInstance();
  api->GetAlbums("", "20", userId, {api, answered});
}

void CollectionCache::GetCollection(const QString& albumId, Callback<> callback) {
  const QString path = CollectionsCachePath(albumId);
  // Runs on a background thread, because the file is large.
  const auto read = [path, server = AppConfig::FillPlaceholders("{server}/")] {
    return ReadCacheFile(path, server);
  };
  const auto useOrReload = [=, this, deletions = deletions_](std::optional<SavedCollections> saved) {
    if (saved && saved->timestamp >= Me().inv_cards_updated) {
      SetCollections(saved->timestamp, std::move(saved->collections), std::move(saved->groups));
      return callback();
    }
    QFile::remove(path);
    RequestCollections(albumId, deletions, callback);
  };
  RunInBackground(APIHandler::GetInstance(), read, useOrReload);
}

// Loads the collections from the server, and saves them in the cache file. `deletions` is the value of
// `deletions_` when GetCollection() was called.
void CollectionCache::RequestCollections(const QString& albumId, int deletions, Callback<> callback) {
  const auto answered = [=, this](bool success, qint64 timestamp,
                                  const std::vector<NewCollection>& collections,
                                  const std::vector<NewGroup>& groups) {
    if (!success) return callback();
    // The cache was deleted after the request was sent, so the reply is outdated or belongs to the previous
    // user.
    if (deletions != deletions_) {
      QFile::remove(CollectionsCachePath(albumId));
      if (GameManager::GetInstance()->IsTokenAvailable()) return GetCollection(albumId, callback);
      return callback();
    }
    SetCollections(timestamp, collections, groups);
    callback();
  };
  APIHandler* api = APIHandler::GetInstance();
  api->GetAllCollectionAndGroupForAlbumId(albumId, {api, answered});
}

void CollectionCache::SetCollections(qint64 timestamp, std::vector<NewCollection> collections,
                                     std::vector<NewGroup> groups) {
  lastCollectionApiTimeStamp = timestamp;
  QHash<QString, int> oldCounts;
  for (const NewGroup& group : allgroups) oldCounts[group._id] = group.user_group_count;
  allCollections = std::move(collections);
  allgroups = std::move(groups);
  CopyCountsToLists();
  OnCounterPercentage();
  // The reloaded lists contain card counts, too, and may arrive before ReloadCounts() has finished. So check
  // here as well whether the user has gained cards.
  if (std::ranges::any_of(allgroups, [&](const NewGroup& group) {
        return group.user_group_count > oldCounts.value(group._id, group.user_group_count);
      }))
    OnAlbumGrew();
}

// Deletes the cache file. If there was one, also reloads the collections. Otherwise, they are being loaded
// already, or will be when a screen needs them.
void CollectionCache::UpdateCollectionDataInLocal() {
  const bool isCached = QFile::exists(CollectionsCachePath("all"));
  DropFile();
  countedFor_.reset();
  if (isCached) GetCollection("all");
}

void CollectionCache::DeletCollectionData() {
  DropFile();
  countedFor_.reset();
  counters_.clear();
  cardCountAtUnlockRequest.clear();
  allCollections.clear();
  allgroups.clear();
}

void CollectionCache::DropFile() {
  ++deletions_;
  QFile::remove(CollectionsCachePath("all"));
}
