#include "gameserver/cards.h"

void AddCardTables(Database& db) {
  db.CreateTables(R"(
    create table if not exists copy (
      id integer primary key autoincrement, card_meta_id text, user integer, pack integer, serial integer,
      created integer, updated integer, showcase integer default 0, vault integer default 0,
      locked_under text, locked_by text);
    create index if not exists copy_user on copy (user, card_meta_id);
    create index if not exists copy_design on copy (card_meta_id);
    create index if not exists copy_pack on copy (pack);
    create index if not exists copy_lock on copy (locked_under, locked_by) where locked_under is not null;
    create view if not exists holding as
      select c.user, c.card_meta_id, d.group_id, d.group_cards_count, d.collection_id, d.album_id
      from copy c join design d on d.card_meta_id = c.card_meta_id;
    create table if not exists wish (
      user integer, card_meta_id text, created integer, primary key (user, card_meta_id)) without rowid;
  )");
  db.IncludeInMerge({"copy", "wish"});
  // The IDs of copies start after 100000, so that copies and designs never share an ID.
  db.Run(
      "insert into sqlite_sequence (name, seq) select 'copy', 100000 where not exists (select 1 from copy)");
}

void MarkCollectionChanged(ServerCall& call, int user) {
  // Date the change one second ahead. Otherwise, an app that has already loaded the cards during this second
  // would miss it.
  call.db.Run("update user set inv_cards_updated = ? where id = ?", {call.now + 1, user});
}

int PrintCard(ServerCall& call, const QString& design, int user, int pack) {
  const bool printed = call.db.Run(
      R"(insert into copy (card_meta_id, user, pack, serial, created, updated) select ?1, ?2, ?3, n, ?4, ?4
         from design d, (select count(*) + 1 as n from copy where card_meta_id = ?1)
         where d.card_meta_id = ?1 and n <= cast(d.card_limit as integer))",
      {design, user, pack, call.now});
  if (printed && user) {
    MarkCollectionChanged(call, user);
    call.db.Run("delete from wish where user = ? and card_meta_id = ?", {user, design});
  }
  return printed ? int(call.db.LastId()) : 0;
}

void TransferCard(ServerCall& call, int copy, int user) {
  MarkCollectionChanged(call, int(call.db.Number("select user from copy where id = ?", {copy})));
  MarkCollectionChanged(call, user);
  call.db.Run(
      R"(update copy
         set user = ?, updated = ?, showcase = 0, vault = 0, locked_under = null, locked_by = null
         where id = ?)",
      {user, call.now, copy});
  call.db.Run(
      "delete from wish where user = ? and card_meta_id = (select card_meta_id from copy where id = ?)",
      {user, copy});
}

void LockCard(ServerCall& call, int copy, int owner, const QString& lockType, const QString& source) {
  if (!call.db.Run(R"(
        update copy set locked_under = ?, locked_by = ?
        where id = ? and user = ? and locked_under is null and not vault)",
                   {lockType, source, copy, owner})) {
    Refuse("One of these cards is locked or in your vault.");
  }
  MarkCollectionChanged(call, owner);
}

void UnlockCards(ServerCall& call, const QString& lockType, const QString& source) {
  call.db.Run(
      R"(update user set inv_cards_updated = ? where id in (select user from copy where locked_under = ?
           and locked_by = ?))",
      {call.now + 1, lockType, source});
  call.db.Run(
      "update copy set locked_under = null, locked_by = null where locked_under = ? and locked_by = ?",
      {lockType, source});
}

Json Copies(ServerCall& call, const std::string& condition, const QVariantList& values) {
  const std::string sql =
      R"(select d.*, c.id || '' as _id, c.id || '' as card_id, c.serial as card_serial_number,
           c.user || '' as user_id, 1 as card_count, json_array(c.id || '') as "card_ids[]",
           c.showcase as "show_case?", c.vault as "keep_safe?",
           c.locked_under is not null as "lock_status?", coalesce(c.locked_under, 'none') as locked_under,
           iif(c.locked_under is null, '[]', json_array(json_object('card_id', c.id || '', 'source_type',
             c.locked_under, 'source_id', c.locked_by))) as "locked_card_ids[]",
           iso(c.created) as created_date_time, iso(c.updated) as updated_date_time, 1 as "haveIt?"
         from copy c join design d on d.card_meta_id = c.card_meta_id
         where )" +
      condition;
  return call.db.Rows(sql.c_str(), values);
}

Json CardsOnOffer(ServerCall& call, const CardIdList& ids) {
  Json cards = Copies(call, "c.id in (select value from json_each(?)) order by c.id", {ids});
  // A trade can request several copies of a design. The design's ID is then listed several times, and the
  // join returns one row for each.
  for (Json& design : call.db.Rows(R"(select d.*, card_meta_id as _id from json_each(?) join design d
       on card_meta_id = value || '' order by card_meta_id + 0)",
                                   {ids})) {
    cards.push_back(std::move(design));
  }
  for (Json& card : cards) {
    const qint64 copies = call.db.Number("select count(*) from copy where user = ? and card_meta_id = ?",
                                         {call.user, Text(card, "card_meta_id")});
    const bool isOwned = copies > 0;
    card["card_count"] = copies;
    card["haveIt"] = isOwned;
    card["card_status"] = isOwned ? 1 : 2;
  }
  return cards;
}

namespace {

// Returns the collection IDs in a filter as a JSON list. Depending on the call, the app sends "collections"
// as a list or as a single ID, or a list named "collectionIds".
QString Collections(const Json& filter) {
  const Json value = filter.value("collections", Json());
  if (value.is_string() && value != "") return JsonText(Json::array({value}));
  return ListText(filter, value.is_array() ? "collections" : "collectionIds");
}

}  // namespace

QString FilteredDesigns(ServerCall& call) {
  const Json& filter = call.Attributes();
  const auto list = [&](const char* key) { return ListText(filter, key); };
  const QString keyword = Text(filter, "keyword").trimmed();
  const QVariantList values = {keyword,        list("albumNames"), list("teams"), Collections(filter),
                               list("groups"), list("positions")};
  if (values == QVariantList{"", "[]", "[]", "[]", "[]", "[]"}) return {};
  return call.db.Text(
      R"(select json_group_array(card_meta_id) from design
           where (?1 = '' or instr(lower(card_name || ' ' || team_name), lower(?1)))
           and (?2 = '[]' or album_name in (select value from json_each(?2)))
           and (?3 = '[]' or team_id || '' in (select value || '' from json_each(?3)))
           and (?4 = '[]' or collection_id in (select value from json_each(?4)))
           and (?5 = '[]' or group_id in (select value from json_each(?5)))
           and (?6 = '[]' or player_position in (select value from json_each(?6))))",
      values);
}

Reply OwnedCards(ServerCall& call, int owner, bool onlyShowcase, bool onlyVault) {
  const Json& filter = call.Attributes();
  const bool forTrade = Number(filter, "from_trade");
  const int limit = call.Limit(), source = Text(filter, "src_typ") == "card_hunter" ? kCaughtOnMap : 0;
  // "lock_type" normally lists the locks that a copy must have. When the user picks cards to give away
  // ("from_trade"), it lists the locks to exclude instead. Copies locked for a trade are still included,
  // because the user may be editing that trade. The app removes those that are locked for other trades, so
  // they don't count as duplicates.
  Json rows = call.db.Rows(
      R"(select d.*, d.card_meta_id as _id, :owner || '' as user_id, count(*) as card_count,
           iif(count(*) = 1, max(c.serial), 0) as card_serial_number,
           json_group_array(c.id || '') as "card_ids[]",
           json_group_array(json_object('card_id', c.id || '', 'source_type', c.locked_under, 'source_id', c.locked_by))
             filter (where c.locked_under is not null) as "locked_card_ids[]",
           json_group_array(c.id || '') filter (where c.vault) as "keep_safe_card_ids[]",
           json_group_array(c.id || '') filter (where c.showcase) as "show_case_card_ids[]",
           iso(max(c.created)) as created_date_time,
           iso(max(c.updated)) as updated_date_time,
           exists (select 1 from copy where user = :user and card_meta_id = d.card_meta_id) as "haveIt?",
           exists (select 1 from wish where user = :user and card_meta_id = d.card_meta_id) as "wishIt?"
         from copy c join design d on d.card_meta_id = c.card_meta_id
         where c.user = :owner and (not :onlyShowcase or c.showcase) and (not :onlyVault or c.vault)
           and (:designs = '' or d.card_meta_id in (select value from json_each(:designs)))
           and (:lockTypes = '[]' or :forTrade and c.locked_under in ('trade', 'bid')
             or (coalesce(c.locked_under, '') in (select value from json_each(:lockTypes))) <> :forTrade)
           and (not :forTrade or not c.vault)
           and c.id || '' not in (select value from json_each(:excludedCards))
           and (:source = 0 or c.pack = :source)
         group by d.card_meta_id
         having :filter <> 1 or count(*) filter (where not :forTrade or c.locked_under is null) > 1
         order by :direction * case :sortBy when 2 then d.multiplier
             when 4 then count(*) filter (where not :forTrade or c.locked_under is null)
             else max(c.updated) end,
           d.power_rank desc, d.card_meta_id + 0
         limit :limit + 1 offset :limit * :page)",
      {{"owner", owner},
       {"user", call.user},
       {"onlyShowcase", onlyShowcase},
       {"onlyVault", onlyVault},
       {"designs", FilteredDesigns(call)},
       {"lockTypes", ListText(filter, "lock_type")},
       {"forTrade", forTrade},
       {"excludedCards", ListText(filter, "exclude_card_ids")},
       {"source", source},
       {"filter", Number(filter, "filterBy")},
       {"sortBy", Number(filter, "sortBy")},
       {"direction", Number(filter, "sortOrder") == 1 ? 1 : -1},
       {"limit", limit},
       {"page", call.Page()}});
  const bool hasMore = int(rows.size()) > limit;
  if (hasMore) rows.erase(rows.size() - 1);
  for (Json& row : rows) row["card_status"] = row["haveIt"].get<bool>() ? 1 : 2;
  return Reply(std::move(rows)).With("next_page", hasMore);
}
