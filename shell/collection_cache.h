#pragma once
#include <QString>
#include <vector>

#include "api/models/album.h"
#include "engine/callback.h"

// The user's albums, and the collections and sub-collections of all of them. These are kept as a file until
// the user's cards change.
class CollectionCache {
 public:
  std::vector<Album> albums;  // the latest first
  std::vector<NewCollection> allCollections;
  std::vector<NewGroup> allgroups;
  qint64 lastCollectionApiTimeStamp = 0;
  Event<> OnCounterPercentage;  // the lists are new

  // None arrives after a failure.
  void GetAlbum(Callback<const std::vector<Album>*> callback);
  void GetFriendAlbum(const QString& userId, Callback<const std::vector<Album>*> callback);
  // Always calls back; after a failure the lists are what they were.
  void GetCollection(const QString& albumId, Callback<> callback = {});
  void UpdateCollectionDataInLocal();
  void DeletCollectionData();

 private:
  int deletions_ = 0;
};
