#pragma once
#include <QHash>
#include <QString>
#include <optional>
#include <vector>

#include "api/models/album.h"
#include "engine/callback.h"

// The user's albums, the collections and sub-collections of all of them, and how far he has come with each.
// The lists are kept as a file until his cards change; the counts follow his record.
class CollectionCache {
 public:
  std::vector<Album> albums;  // the latest first
  std::vector<NewCollection> allCollections;
  std::vector<NewGroup> allgroups;
  qint64 lastCollectionApiTimeStamp = 0;
  Event<> OnCounterPercentage;  // the lists or the counts are new
  Event<> OnAlbumGrew;          // he has cards that he hadn't before

  const NewGroup* Group(const QString& id) const;  // none: it isn't known
  int Owned(const QString& group) const;
  GroupCounter Counter(const QString& group) const { return counters_.value(group); }  // and its rewards
  bool IsCounted() const { return !counters_.isEmpty(); }
  // Always calls back; after a failure the counts are what they were, until his record comes again.
  void Count(Callback<> callback = {});
  void FollowRecord();

  // After a failure the albums are what they were; none arrives when there weren't any.
  void GetAlbum(Callback<const std::vector<Album>*> callback);
  // None arrives after a failure.
  void GetFriendAlbum(const QString& userId, Callback<const std::vector<Album>*> callback);
  // Always calls back; after a failure the lists are what they were.
  void GetCollection(const QString& albumId, Callback<> callback = {});
  void UpdateCollectionDataInLocal();
  void DeletCollectionData();

  QHash<QString, int> unlockAskedAt;  // with how many cards the server was asked to open a sub-collection

 private:
  void DropFile();
  bool CountLists();

  int deletions_ = 0;
  QHash<QString, GroupCounter> counters_;
  std::optional<qint64> countedFor_;  // what his record said of his cards then
};
