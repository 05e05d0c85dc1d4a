#pragma once
#include "api/models/album.h"
#include "api/models/request_body.h"
#include "engine/files.h"

// The collections and sub-collections of all albums. The app caches the whole reply in a file. The reply's
// `timestamp` shows how old the cached data is.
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
  FIELD(QStringList, groups)   // sub-collections to unlock
  FIELD(QStringList, coll_id)  // the collections that contain `groups`
};

struct Unlockbody : RequestBody<UnlockAttributes> {};
