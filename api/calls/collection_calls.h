#pragma once
#include "api/server_calls.h"

struct Album;
struct Collection;
struct CollectionCounter;
struct CollectionGroup;
struct GroupCounter;
struct NewCollection;
struct NewGroup;
struct Unlockbody;

// Albums, their collections and sub-collections, and how far the user has come in them.
class CollectionCalls : protected ServerCalls {
 public:
  // Another user's when an id is given.
  void GetAlbums(const QString& timeStamp, const QString& limit, const QString& user_id,
                 Callback<bool, const std::vector<Album>&, bool> callback);
  void GetAllCollectionForAlbumId(const QString& albumId, const QString& timeStamp, const QString& limit,
                                  Callback<bool, const std::vector<Collection>&> callback);
  // "all" for those of all albums. The number is the time at which the lists were made.
  void GetAllCollectionAndGroupForAlbumId(
      const QString& albumId,
      Callback<bool, qint64, const std::vector<NewCollection>&, const std::vector<NewGroup>&> callback);
  void GetCollectionGroupForCollectionId(const QString& collectionParentId, const QString& timeStamp,
                                         const QString& limit,
                                         Callback<bool, const std::vector<CollectionGroup>&, bool> callback);
  void GetCollectionAndSubCollectionCounter(
      Callback<bool, const std::vector<CollectionCounter>&, const std::vector<GroupCounter>&> callback);

  void UpdateSubCollectionLockStatus(const Unlockbody& body, Callback<bool> callback);
  void ClaimSubCollectionCompletionReward(const QString& group_id, const QString& rule_id,
                                          Callback<bool, const BaseResponse&> callback);
};
