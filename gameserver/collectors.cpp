#include "gameserver/collectors.h"

bool ActAs(ServerCall& call, qint64 user, qint64 time, const Calls::Action& action, const Json& attributes,
           const QMap<QString, QString>& pathParameters) {
  ServerCall userCall = {.db = call.db,
                         .now = time,
                         .user = int(user),
                         .body = {{"attributes", attributes}},
                         .pathParameters = pathParameters};
  call.db.RunScript("savepoint act");
  try {
    action(userCall);
  } catch (const Refusal&) {
    call.db.RunScript("rollback to act; release act");
    return false;
  }
  call.db.RunScript("release act");
  return true;
}

int ValueInBaseCards(ServerCall& call, const CardIdList& ids) {
  return int(call.db.Number(
      R"(select sum(multiplier * multiplier) from json_each(?) left join copy c on c.id = value
         join design d on d.card_meta_id = coalesce(c.card_meta_id, value || ''))",
      {ids}));
}

Json CardToSpare(ServerCall& call, int user) {
  return call.db.Row(
      R"(select max(c.id) as id, multiplier from copy c join design d using (card_meta_id)
           where user = ? and locked_under is null and not vault
           group by d.card_meta_id having count(*) > 1 order by multiplier desc, d.card_meta_id + 0 limit 1)",
      {user});
}

Json NextToOffer(ServerCall& call, const std::string& table, bool isBase) {
  const qint64 number = call.db.Number(("select max(id) from " + table).c_str());
  const std::string nextCollector =
      " order by (select max(id) from " + table + " where user = collector.id), id limit 1";
  // About 23 rows later, it's the same collector's turn again. The factor 9 then changes the order of their
  // cards enough for another one to come first. Without it, two cards would keep alternating.
  const std::string sql =
      R"(with free as not materialized (
           select c.id, c.user, d.multiplier, d.kind = 'base' as base
           from copy c join design d on d.card_meta_id = c.card_meta_id
           where locked_under is null and not vault and not showcase)
         select id, user, multiplier from free
         where base = ?1 and user = (
           select id from collector
           where exists (select 1 from free where user = collector.id and base = ?1))" +
      nextCollector + ") order by shuffled(id + 9 * ?2) limit 1";
  const Json card = call.db.Row(sql.c_str(), {isBase, number});
  if (!card.is_null()) return card;
  // All of these cards are taken. Give the next collector a new one, as if they had opened a pack.
  const qint64 collector = call.db.Number(("select id from collector" + nextCollector).c_str());
  if (!collector) return {};
  const QString design = call.db.Text(
      R"(select card_meta_id from design where card_limit = '99999' and (kind = 'base') = ?
         order by shuffled(card_meta_id + ?) limit 1)",
      {isBase, number});
  PrintCard(call, design, int(collector));
  return call.db.Row(sql.c_str(), {isBase, number});
}
