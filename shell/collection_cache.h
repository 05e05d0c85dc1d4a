#pragma once
#include <QHash>
#include <QString>
#include <optional>
#include <vector>

#include "api/models/album.h"
#include "engine/callback.h"

// Caches the user's albums, collections and sub-collections, and how many cards of each the user has. The
// collections are saved in a file until the user's cards change. The counts are reloaded when the user's
// record says that the cards have changed.
class CollectionCache {
 public:
  std::vector<Album> albums;  // newest first
  std::vector<NewCollection> allCollections;
  std::vector<NewGroup> allgroups;
  qint64 lastCollectionApiTimeStamp = 0;
  Event<> OnCounterPercentage;  // the collections or the user's card counts have changed
  Event<> OnAlbumGrew;          // the user has cards that they didn't have before

  const NewGroup* Group(const QString& id) const;  // nullptr if there is no sub-collection with this ID
  int Owned(const QString& group) const;
  // Returns how many cards of a sub-collection the user has, and which of its rewards can be claimed or have
  // been claimed.
  GroupCounter Counter(const QString& group) const { return counters_.value(group); }
  bool IsCounted() const { return !counters_.isEmpty(); }
  // Reloads the card counts. Always calls back. After a failure, keeps the old counts and retries when the
  // next user record arrives.
  void ReloadCounts(Callback<> callback = {});
  void ReloadCountsIfOutdated();

  // On failure, the callback gets the previously loaded albums, or nullptr if there are none.
  void GetAlbum(Callback<const std::vector<Album>*> callback);
  // On failure, the callback gets nullptr.
  void GetFriendAlbum(const QString& userId, Callback<const std::vector<Album>*> callback);
  // Loads the collections and sub-collections. Always calls back. After a failure, keeps the old lists.
  void GetCollection(const QString& albumId, Callback<> callback = {});
  void UpdateCollectionDataInLocal();
  void DeletCollectionData();

  // For each locked sub-collection, by ID: how many cards counted toward unlocking it when the app last asked
  // the server to unlock it. The app asks again only when this number has grown.
  QHash<QString, int> cardCountAtUnlockRequest;

 private:
  void RequestCollections(const QString& albumId, int deletions, Callback<> callback);
  void SetCollections(qint64 timestamp, std::vector<NewCollection> collections, std::vector<NewGroup> groups);
  void DropFile();
  bool CopyCountsToLists();

  int deletions_ = 0;
  QHash<QString, GroupCounter> counters_;
  // value of the user's `inv_cards_updated` timestamp when the counts were last requested; empty if the
  // counts must be reloaded
  std::optional<qint64> countedFor_;
};
