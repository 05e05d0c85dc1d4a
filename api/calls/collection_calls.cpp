/*
 * Requests albums, their collections and groups, and progress counters, and sends lock changes and
 * reward claims. Lists are loaded from the album down: an album ID leads to its collections, and a
 * collection ID to its groups. Replies that bundle several lists are parsed as one struct and
 * split into separate callback arguments. The full collection list of an album is also written to
 * a cache file.
 */
#include "api/calls/collection_calls.h"

#include "api/models/collection_tree.h"

void CollectionCalls::GetAlbums(const QString& timeStamp, const QString& limit, const QString& user_id,
                                Callback<bool, const std::vector<Album>&, bool> callback) {
  // The part in brackets is optional and applies only if `user_id` is set.
  Get(Config().remoteConfigURLForStaging, "/v3/latestAlbums?t={}&l={}&filter=0[&u_id={}]", timeStamp, limit,
      user_id)
      .NeverSetsClock()
      .Answer(callback);
}

void CollectionCalls::GetAllCollectionForAlbumId(const QString& albumId, const QString& timeStamp,
                                                 const QString& limit,
                                                 Callback<bool, const std::vector<Collection>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/albums/{}/collections?t={}&l={}", albumId, timeStamp, limit)
      .NeverSetsClock()
      .Answer(callback);
}

void CollectionCalls::GetAllCollectionAndGroupForAlbumId(
    const QString& albumId,
    Callback<bool, qint64, const std::vector<NewCollection>&, const std::vector<NewGroup>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/v5/getAllCollections?album_id={}", albumId)
      .NeverSetsClock()
      .ReadsInBackground()
      .Answer<NewCollectionData>([=](auto& reply) {
        // Saves the raw reply before the callback runs, in a file that depends on the album ID. A
        // failed call writes nothing, so it can't replace an earlier copy with an error reply.
        if (reply.success) Files::WriteDownload(CollectionsCachePath(albumId), reply.text);
        // toLongLong() gives 0 if the timestamp is empty or not a number, so callbacks must expect
        // 0.
        callback(reply.success, reply.timestamp.toLongLong(), reply.data.collections, reply.data.groups);
      });
}

void CollectionCalls::GetCollectionGroupForCollectionId(
    const QString& collectionParentId, const QString& timeStamp, const QString& limit,
    Callback<bool, const std::vector<CollectionGroup>&, bool> callback) {
  Get(Config().remoteConfigURLForStaging, "/collections/{}?t={}&l={}", collectionParentId, timeStamp, limit)
      .NeverSetsClock()
      .Answer<SubSubCollectionData>(
          [=](auto& reply) { callback(reply.success, reply.data.groups, reply.timedOut); });
}

void CollectionCalls::GetCollectionAndSubCollectionCounter(
    Callback<bool, const std::vector<CollectionCounter>&, const std::vector<GroupCounter>&> callback) {
  // Unlike the other calls here, this one uses the `remoteConfigURLForPurchaseWithCoin` base URL.
  Get(Config().remoteConfigURLForPurchaseWithCoin, "/v5/user/collection/sub/stats")
      .NeverSetsClock()
      .Answer<CollectionCounterData>([=](auto& reply) {
        callback(reply.success, reply.data.collection_counters, reply.data.group_counters);
      });
}

void CollectionCalls::UpdateSubCollectionLockStatus(const Unlockbody& body, Callback<bool> callback) {
  Put(Config().remoteConfigURLForStaging, "/v3/updateGroups").Body(body).NeverSetsClock().Answer(callback);
}

void CollectionCalls::ClaimSubCollectionCompletionReward(const QString& group_id, const QString& rule_id,
                                                         Callback<bool, const BaseResponse&> callback) {
  // A GET request that claims a reward, so it is marked with Changes() like other claims.
  Get(Config().remoteConfigURLForStaging, "/group/{}/rule/{}/claim", group_id, rule_id)
      .Changes()
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}
