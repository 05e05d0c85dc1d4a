#pragma once
#include <QHash>
#include <optional>

#include "gameserver/core/calls.h"
#include "gameserver/core/http_server.h"

// If the app gets no reply, it sends the same request again, with the same nonce. The reply store keeps the
// replies to requests that have changed something, so that no change is made twice.
class ReplyStore {
 public:
  explicit ReplyStore(Database& db) : db(db) {}
  void CreateTable();
  // Returns the stored reply if an earlier attempt has already changed something. Rejects other requests with
  // the same nonce: the signature doesn't cover the URL, so it could be copied from one call to another.
  std::optional<Reply> Find(const HttpRequest& request, const QByteArray& nonce);
  // Call this in the same transaction as the change, and after Find().
  void Add(const ServerCall& call, const QByteArray& nonce, const Reply& reply);
  // Deletes replies after a day. The rest of the row is kept, so that an old request can't be replayed.
  void DeleteOld(qint64 now);

 private:
  Database& db;
  QHash<QByteArray, QByteArray> requestHashes;  // by nonce; includes requests that changed nothing
};
