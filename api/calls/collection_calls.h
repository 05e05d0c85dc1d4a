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

// Calls for albums, their collections and sub-collections, and the user's progress in them.
class CollectionCalls : protected ServerCalls {
 public:
  // Loads the signed-in user's albums, or another user's if `user_id` is set.
  void GetAlbums(const QString& timeStamp, const QString& limit, const QString& user_id,
                 Callback<bool, const std::vector<Album>&, bool> callback);
  void GetAllCollectionForAlbumId(const QString& albumId, const QString& timeStamp, const QString& limit,
                                  Callback<bool, const std::vector<Collection>&> callback);
  // `albumId` can be "all". The callback's second argument is the reply's timestamp.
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
