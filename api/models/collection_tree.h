#pragma once
#include "api/models/album.h"
#include "api/models/request_body.h"
#include "engine/files.h"

// All collections and sub-collections of all albums. The app keeps this reply as a file; `timestamp` is its
// age.
struct NewCollectionData {
  FIELD(std::vector<NewCollection>, collections)
  FIELD(std::vector<NewGroup>, groups)
};

inline QString FileOfCollections(const QString& albumId) {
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
  FIELD(QStringList, groups)   // the sub-collections to unlock...
  FIELD(QStringList, coll_id)  // ...and their collections
};

struct Unlockbody : RequestBody<UnlockAttributes> {};
