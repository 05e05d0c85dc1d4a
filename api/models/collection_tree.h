#pragma once
#include "api/models/album.h"
#include "api/models/request_body.h"
#include "engine/files.h"

// All collections and sub-collections. The app caches the server's reply in a file, and reloads it if the
// user's cards have changed since the reply's `timestamp`.
struct NewCollectionData {
  FIELD(std::vector<NewCollection>, collections)
  FIELD(std::vector<NewGroup>, groups)
};

inline QString CollectionsCachePath(const QString& albumId) {
  return Files::Persistent() + "/Collection/" + Files::SafeName(albumId);
}

struct SubSubCollectionData {
  FIELD(std::vector<CollectionGroup>, groups)
};

struct CollectionCounterData {
  FIELD(std::vector<CollectionCounter>, collection_counters)
  FIELD(std::vector<GroupCounter>, group_counters)
};

struct UnlockAttributes {
  FIELD(QStringList, groups)   // IDs of the locked sub-collections that the server should unlock
  FIELD(QStringList, coll_id)  // IDs of the collections that contain `groups`
};

struct Unlockbody : RequestBody<UnlockAttributes> {};
