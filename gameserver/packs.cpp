#include "gameserver/packs.h"

#include "gameserver/activities.h"
#include "gameserver/cards.h"

namespace {

// Returns a random card design from a pack's pool, excluding those in `drawn`. A `team` of 0 means any team.
// If no card of the requested kind is left, returns a rare card instead of a limited one, or else a card of
// any kind.
//
// Dynamic packs prefer cards that the user doesn't have yet: first those from the sub-collections in the JSON
// list `groups`, then those from sub-collections that the user has unlocked.
QString Draw(ServerCall& call, const Json& offer, const QString& kind, const QStringList& drawn, qint64 team,
             bool isWeak, const QString& groups) {
  const QString collections = Text(offer, "collection_ids"), allGroups = Text(offer, "group_ids");
  const QString drawnIds = '[' + drawn.join(',') + ']';
  for (const QString& wanted : {kind, kind == "limited" ? QString("rare") : kind, QString()}) {
    const QString design = call.db.Text(
        R"(select card_meta_id from design d
           where collection_id in (select value from json_each(?1))
             and (?2 = '[]' or group_id in (select value from json_each(?2))) and (?3 = '' or kind = ?3)
             and card_meta_id + 0 not in (select value from json_each(?4))
             and (select count(*) from copy c where c.card_meta_id = d.card_meta_id) < card_limit + 0
             and ?7 in (0, team_id)
           order by ?5
             and exists (select 1 from copy c where c.user = ?6 and c.card_meta_id = d.card_meta_id),
             ?5 and group_id not in (select value from json_each(?9)),
             ?5 and exists (select 1 from grp where _id = group_id and needs <> ''
               and _id not in (select grp from unlocked where user = ?6)),
             iif(?8, power_rank + abs(random() % 400), random())
           limit 1)",
        {collections, allGroups, wanted, drawnIds, Text(offer, "pack_type") == "Dynamic", call.user, team,
         isWeak, groups});
    if (!design.isEmpty()) return design;
  }
  throw std::runtime_error("no cards left for this pack");
}

}  // namespace

void AddPackTables(Database& db) {
  db.CreateTables(R"(
    create table if not exists pack_offer (
      _id text primary key, pack_name text, store_order integer, pack_count integer, pack_sold_count integer,
      no_of_cards integer, pack_price, price_type text, pack_type text, pack_description text,
      pack_long_description text, one_time_per_user integer, vip integer, disc_pct integer, collection_ids text,
      group_ids text, app_bundle_identifier text, brand_id text, weekly integer, reward_multiplier real,
      no_of_vip_hours integer, rares integer, luck integer);
    create table if not exists box_offer (
      _id text primary key, box_name text, box_description text, odds_description text,
      box_created_count integer, box_sold_count integer, packs integer, no_of_cards integer, price_type text,
      price, one_time_per_user integer, vip integer, disc_pct integer, app_bundle_identifier text,
      box_color text, store_order integer, brand_id text, reward_multiplier real, no_of_vip_hours integer,
      pack text);
    create table if not exists pack (
      id integer primary key autoincrement, offer text, user integer, created integer, opened integer default 0);
    create index if not exists pack_user on pack (user, opened);
    create view if not exists pack_info as
      select _id, _id as pack_meta_id, pack_name, store_order, pack_count, pack_sold_count, 0 as pack_used_count,
        no_of_cards, pack_price, price_type, pack_type, pack_description, pack_long_description,
        one_time_per_user as "one_time_per_user?", vip as "vip?", disc_pct > 0 as on_offer, disc_pct,
        collection_ids as "collection_ids[]", group_ids as "group_ids[]", app_bundle_identifier, brand_id,
        pack_type = 'Dynamic' as is_dynamic, no_of_cards as dynamic_no_of_cards, weekly as "is_expires?",
        (now() / 604800 + 1) * 604800 as expires_at, reward_multiplier, no_of_vip_hours,
        '{server}/pictures/pack_' || _id || '_top.png' as abs_pack_top_image_url,
        '{server}/pictures/pack_' || _id || '_bottom.png' as abs_pack_bottom_image_url,
        '{server}/pictures/pack_' || _id || '_shelf.png' as abs_shop_image_url,
        '{server}/pictures/pack_' || _id || '.png' as abs_shop_banner_image_url,
        '{server}/pictures/pack_' || _id || '.png' as abs_pack_image_url,
        '{server}/pictures/pack_' || _id || '_small.png' as abs_pack_thumb_image_url
      from pack_offer;
  )");
  db.IncludeInMerge({"pack"});
}

int AddPack(ServerCall& call, int user, const QString& item, PackCards choice, const QString& groups) {
  const Json offer = call.db.Row("select * from pack_offer where _id = ?", {item});
  if (offer.is_null()) throw std::runtime_error("no such pack: " + item.toStdString());
  call.db.Run("insert into pack (offer, user, created) values (?, ?, ?)", {item, user, call.now});
  const int pack = int(call.db.LastId());
  qint64 rares = Number(offer, "rares"), luck = Number(offer, "luck"), team = 0;
  const bool isWeak = choice == PackCards::Weak;
  if (isWeak) luck = 0;
  if (choice == PackCards::Welcome) {
    rares = qMax<qint64>(rares, 1);
    team = call.db.Number("select t.id from team t join user u on u.team_id = t.id || '' where u.id = ?",
                          {user});
  }
  QStringList drawn;
  for (int i = 0; i < Number(offer, "no_of_cards"); ++i) {
    // A card that is rare or better has a 10% chance of being a limited card.
    const bool isGood = i < rares || call.db.Number("select abs(random() % 100)") < luck;
    const QString kind = !isGood                                            ? "base"
                         : call.db.Number("select abs(random() % 10)") == 0 ? "limited"
                                                                            : "rare";
    drawn << Draw(call, offer, kind, drawn, i == rares ? team : 0, isWeak, groups);
    PrintCard(call, drawn.last(), 0, pack);
  }
  return pack;
}

void AddMissingRares(ServerCall& call) {
  const Json packs = call.db.Rows(
      R"(select p.id as pack, o.*, rares - sum(kind <> 'base') as missing, group_concat(card_meta_id) as cards
         from pack p join pack_offer o on o._id = p.offer join copy c on c.pack = p.id
         join design d using (card_meta_id)
         where not opened and brand_id <> '' group by p.id having missing > 0)");
  for (const Json& pack : packs) {
    const int id = int(Number(pack, "pack"));
    QStringList drawn = Text(pack, "cards").split(',');
    for (qint64 i = 0; i < Number(pack, "missing"); ++i) {
      // The base card stays in the database without an owner, because serial numbers are counted.
      call.db.Run(
          R"(update copy set pack = 0 where id = (
               select max(id) from copy join design using (card_meta_id) where pack = ? and kind = 'base'))",
          {id});
      drawn << Draw(call, pack, "rare", drawn, 0, false, "[]");
      PrintCard(call, drawn.last(), 0, id);
    }
  }
}

QList<int> AddBox(ServerCall& call, int user, const QString& item) {
  const Json box = call.db.Row("select packs, pack from box_offer where _id = ?", {item});
  if (box.is_null()) throw std::runtime_error("no such box: " + item.toStdString());
  QList<int> packs;
  for (int i = 0; i < Number(box, "packs"); ++i) packs << AddPack(call, user, Text(box, "pack"));
  call.db.Run("update user set boxes = boxes + 1 where id = ?", {user});
  return packs;
}

Json OpenPack(ServerCall& call, int pack) {
  if (call.db.Text("select pack_type from pack p join pack_offer o on o._id = p.offer where p.id = ?",
                   {pack}) == "pack_wars")
    Refuse("This pack opens in battle.");
  if (!call.db.Run("update pack set opened = 1 where id = ? and user = ? and opened = 0",
                   {pack, call.user})) {
    Refuse("This pack has already been opened.");
  }
  call.db.Run("update copy set user = ?, created = ?, updated = ? where pack = ?",
              {call.user, call.now, call.now, pack});
  call.db.Run(
      "delete from wish where user = ? and card_meta_id in (select card_meta_id from copy where pack = ?)",
      {call.user, pack});
  call.db.Run("update user set packs = packs + 1 where id = ?", {call.user});
  RecordActivity(call, call.user, "pack");
  MarkCollectionChanged(call, call.user);
  return CardsInPack(call, pack);
}

// Sorted by rarity, so that the best card is revealed last.
Json CardsInPack(ServerCall& call, int pack) {
  Json cards = Copies(call, "c.pack = ? order by d.kind = 'limited', d.kind = 'rare', c.id", {pack});
  // A pack that has just been bought is still unopened, so its cards don't belong to the user yet. Count them
  // anyway, and also those of other packs from the same purchase, but not of older unopened packs.
  for (Json& card : cards)
    card["card_count"] = call.db.Number(
        R"(select count(*) from copy c left join pack p on p.id = c.pack
           where c.card_meta_id = ?1 and c.user in (0, ?2)
             and (c.user or p.user = ?2 and p.created = ?3))",
        {Text(card, "card_meta_id"), call.user, call.now});
  return cards;
}

Json UnopenedPacks(ServerCall& call, const QString& type, qint64 before, int limit) {
  return call.db.Rows(
      R"(select i.*, p.id || '' as pack_id, p.user || '' as user_id, 0 as is_opened,
           iso(p.created) as created_date_time
         from pack p join pack_info i on i._id = p.offer
         where p.user = ?1 and opened = 0 and (?2 = '' and pack_type <> 'pack_wars' or pack_type = ?2)
           and (?3 = 0 or p.created < ?3)
         order by p.created desc, p.id desc limit ?4)",
      {call.user, type, before, limit});
}

Json PackInfo(ServerCall& call, const QString& offer, int pack) {
  return call.db.Row("select *, iif(?1 = 0, null, ?1 || '') as pack_id from pack_info where _id = ?2",
                     {pack, offer});
}
