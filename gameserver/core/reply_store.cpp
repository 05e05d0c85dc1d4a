#include "gameserver/core/reply_store.h"

#include <QCryptographicHash>

void ReplyStore::CreateTable() {
  db.CreateTables(R"(
    create table if not exists answer (
      nonce text primary key, request text, time integer, user integer, reply text) without rowid;
    create index if not exists answer_kept on answer (time) where reply is not null;
  )");
  db.ExcludeFromMerge({"answer"});
}

std::optional<Reply> ReplyStore::Find(const HttpRequest& request, const QByteArray& nonce) {
  if (nonce.isEmpty()) return {};
  const QByteArray text =
      request.verb + ' ' + request.target.toUtf8() + ' ' + request.headers.value("signature");
  const QByteArray requestHash = QCryptographicHash::hash(text, QCryptographicHash::Md5).toHex();
  const Json first = db.Row("select request, reply from answer where nonce = ?", {nonce});
  const QByteArray firstHash =
      first.is_null() ? requestHashes.value(nonce, requestHash) : QByteArray::fromStdString(first["request"]);
  if (firstHash != requestHash || (!first.is_null() && !first.contains("reply")))
    Refuse("This request has already been made.", 403);
  requestHashes[nonce] = requestHash;
  if (first.is_null()) return {};
  const Json stored = Json::parse(first["reply"].get<std::string>());
  Reply reply = stored["data"];
  reply.extraFields = stored["beside"];
  return std::move(reply).WithMessage(Text(stored, "message"));
}

void ReplyStore::Add(const ServerCall& call, const QByteArray& nonce, const Reply& reply) {
  const Json stored = {{"data", reply.data}, {"beside", reply.extraFields}, {"message", reply.message}};
  // Sign-in replies aren't stored, because they contain a session token. If one is lost, the app has to sign
  // in again.
  db.Run("insert into answer (nonce, request, time, user, reply) values (?, ?, ?, ?, ?)",
         {nonce, requestHashes[nonce], call.now, call.user,
          call.user || reply.data.is_null() ? QVariant(JsonText(stored)) : QVariant()});
}

void ReplyStore::DeleteOld(qint64 now) {
  db.Run("update answer set reply = null where time < ? and reply is not null", {now - kSecondsPerDay});
}
