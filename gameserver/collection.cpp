#include "gameserver/collection.h"

#include "gameserver/cards.h"
#include "gameserver/league/league.h"
#include "gameserver/league/schedule.h"
#include "gameserver/ledger.h"
#include "gameserver/packs.h"

namespace {

Reply Albums(ServerCall& call) {
  // If the query names a user, lists only albums from which that user has cards.
  return call.db.Rows(
      R"(select _id, album_name, '2026-10-01T12:00:00Z' as created_date_time from album
         where ?1 = 0 or _id in (select album_id from holding where user = ?1)
         order by album_name desc limit ?2)",
      {call.Query("u_id").toInt(), call.Limit(20)});
}

Reply CollectionTree(ServerCall& call) {
  const QString album = call.Query("album_id");
  Json collections = call.db.Rows(
      R"(select _id, album_id, album_name, collection_name, order_of_listing,
           '{server}/pictures/collection_' || _id || '.png' as abs_collection_image_url,
           (select count(*) from design where collection_id = n._id) as no_of_cards,
           (select count(distinct card_meta_id) from holding where user = ?1 and collection_id = n._id)
             as collection_count
         from collection n
         where ?2 in ('all', album_id) order by order_of_listing)",
      {call.user, album});
  Json groups = call.db.Rows(
      R"(select g._id, group_name, collection_id, ord, group_cards_count, unlck_pct,
           '{server}/pictures/group_' || g._id || '.png' as abs_group_image_url,
           iif(needs = '', '[]', json_array(needs)) as "unlck_grps[]",
           needs <> '' and not exists (select 1 from unlocked where user = ?1 and grp = g._id) as is_lcked,
           (select count(distinct card_meta_id) from holding where user = ?1 and group_id = g._id)
             as user_group_count,
           group_cards_count as user_group_total_count,
           (select json_group_array(json_object('rule_id', rule_id, 'rule_desc', rule_desc, 'rule_desc2', rule_desc2,
               'is_expires', expires_at > 0, 'expires_at', expires_at, 'reward_on_end_date', reward_on_end_date,
               'rewards', json_array(json_object('type', type, 'count', count, 'meta_id', pack_id,
                 'desc', iif(pack = '', '', pack || iif(count > 1, ' packs', ' pack')),
                 'image_url', iif(pack_id is null, '', '{server}/pictures/pack_' || pack_id || '.png')))))
             from (select * from group_rule where grp = g._id order by expires_at)) as "rules[]"
         from grp g join collection n on n._id = collection_id
         where ?2 in ('all', album_id) order by ord)",
      {call.user, album});
  return Json{{"collections", std::move(collections)}, {"groups", std::move(groups)}};
}

Reply CompletionStats(ServerCall& call) {
  Json collections = call.db.Rows(
      R"(select collection_id as _id, count(distinct card_meta_id) as cnt, collection_id from holding
         where user = ? group by collection_id)",
      {call.user});
  // Includes sub-collections from which the user has no cards, because the app shows their rewards, too.
  Json groups = call.db.Rows(
      R"(select *, "rule_ids[]" <> '[]' as is_enabled, "com_rule_ids[]" <> '[]' as is_claimed
         from (select g._id, coalesce(cnt, 0) as cnt, g._id as group_id, collection_id,
             (select json_group_array(rule_id) from rule
               where grp = g._id and rule_id in (select rule_id from earned_rule where user = ?1)
                 and rule_id not in (select rule_id from rule_claim where user = ?1)) as "rule_ids[]",
             (select json_group_array(rule_id) from group_rule join rule_claim using (rule_id)
               where grp = g._id and user = ?1) as "com_rule_ids[]"
           from grp g
           left join (select group_id, count(distinct card_meta_id) as cnt from holding where user = ?1
             group by group_id) h on h.group_id = g._id
           order by g.ord))",
      {call.user});
  return Json{{"collection_counters", std::move(collections)}, {"group_counters", std::move(groups)}};
}

int CountOwnedCards(ServerCall& call, const QString& group) {
  return int(
      call.db.Number("select count(distinct card_meta_id) from holding where user = ? and group_id = ?",
                     {call.user, group}));
}

Reply UnlockGroups(ServerCall& call) {
  for (const QString& group : Texts(call.Attributes(), "groups")) {
    const Json row = call.db.Row("select needs, unlck_pct from grp where _id = ?", {group});
    if (row.is_null()) Refuse("Sub-collection not found.", 404);
    const QString needs = Text(row, "needs");
    if (needs.isEmpty()) continue;
    const qint64 size = call.db.Number("select group_cards_count from grp where _id = ?", {needs});
    if (CountOwnedCards(call, needs) * 100 < Number(row, "unlck_pct") * size)
      Refuse("This sub-collection is still locked.");
    call.db.Run("insert or ignore into unlocked values (?, ?)", {call.user, group});
  }
  return {};
}

Reply ClaimCompletion(ServerCall& call) {
  const QString group = call.PathParameter("group"), id = call.PathParameter("rule");
  const Json rule = call.db.Row("select * from group_rule where grp = ? and rule_id = ?", {group, id});
  if (rule.is_null()) Refuse("Reward not found.", 404);
  if (!call.db.Number("select count(*) from earned_rule where user = ? and rule_id = ?", {call.user, id}))
    Refuse("This reward isn't available right now.");
  if (!call.db.Run("insert or ignore into rule_claim values (?, ?)", {call.user, id}))
    Refuse("You've already claimed this.");
  Give(call, call.user, Text(rule, "type"), int(Number(rule, "count")), Text(rule, "pack_id"));
  return {};
}

// Lists the designs that the user doesn't own. The app requests the next page either by its number or with
// "t", the creation time of the last design on the previous page.
Reply NeededCards(ServerCall& call) {
  const QString after = call.Page() ? QString() : call.Query("t");
  const int limit = call.Limit();
  Json rows = call.db.Rows(
      R"(select d.*, exists (select 1 from wish w where w.user = ?1 and w.card_meta_id = d.card_meta_id) as "wishIt?",
           0 as "haveIt?"
         from design d
         where not exists (select 1 from copy c where c.user = ?1 and c.card_meta_id = d.card_meta_id)
           and (?2 = '' or card_meta_id in (select value from json_each(?2)))
           and (?3 in ('', '0') or (multiplier * ?4, card_meta_id + 0) >
             (select multiplier * ?4, card_meta_id + 0 from design where created_date_time = ?3))
         order by multiplier * ?4, card_meta_id + 0 limit ?5 + 1 offset ?5 * ?6)",
      {call.user, FilteredDesigns(call), after, Number(call.Attributes(), "sortOrder") == 2 ? -1 : 1, limit,
       call.Page()});
  const bool hasMore = int(rows.size()) > limit;
  if (hasMore) rows.erase(rows.size() - 1);
  return Reply(Json{{"userNeedCards", std::move(rows)}}).With("next_page", hasMore);
}

Json Wishlist(ServerCall& call, int owner, int offset, qint64 before) {
  return call.db.Rows(
      R"(select d.*, d.card_meta_id as _id, 1 as "wishIt?",
           exists (select 1 from copy c where c.user = ?1 and c.card_meta_id = d.card_meta_id) as "haveIt?",
           iso(w.created) as created_date_time
         from wish w join design d on d.card_meta_id = w.card_meta_id
         where w.user = ?2 and (?3 = 0 or w.created < ?3) and (?4 = '' or instr(lower(d.card_name), lower(?4)))
         order by w.created desc, d.card_meta_id limit ?5 + 1 offset ?6)",
      {call.user, owner, before, call.Query("keyword"), call.Limit(), offset});
}

// Returns how many games each team has played this season, up to a date in days since 1970. The season begins
// on October 1, with a game every evening.
int GamesPlayed(qint64 date) {
  const QDate last = QDate(1970, 1, 1).addDays(date);
  return int(QDate(last.year() - (last.month() < 10), 10, 1).daysTo(last)) + 1;
}

// Returns a player's averages in their team's last games, up to a date in days since 1970.
std::map<std::string, double> AveragesOf(Database& db, const Roster& roster, int player, int team,
                                         qint64 date, int games) {
  std::map<std::string, double> averages;
  int gamesWithGoals = 0;
  for (int i = 0; i < games; ++i) {
    const Game game = GameOf(db, team, date - i);
    const Json numbers = roster.Statistics(player, game, game.ends);
    for (const auto& [name, value] : numbers.items()) averages[name] += value.get<double>();
    gamesWithGoals += Number(numbers, "fgc") > 0;
  }
  for (auto& [name, value] : averages)
    value = qRound(100 * value / (name == "fgc" ? qMax(1, gamesWithGoals) : games)) / 100.0;
  return averages;
}

Reply CardBack(ServerCall& call) {
  const Json card = call.db.Row("select * from design where card_meta_id = ?", {call.Query("cardId")});
  if (card.is_null()) Refuse("Card not found.", 404);
  const int player = int(Number(card, "player_global_id")), team = int(Number(card, "team_id"));
  qint64 date = call.now / kSecondsPerDay;
  if (call.now < GameOf(call.db, team, date).begins) --date;
  const Game last = GameOf(call.db, team, date), next = GameOf(call.db, team, date + 1);
  const bool isLive = call.now < last.ends;

  const Roster roster(call.db, team);
  Json game = roster.Statistics(player, last, call.now);
  game["gameStatus"] = isLive ? "inprogress" : "closed";
  const qint64 lastFinished = isLive ? date - 1 : date;
  const int played = GamesPlayed(lastFinished);
  const auto season = AveragesOf(call.db, roster, player, team, lastFinished, played);

  const auto teamName = [&](int id) {
    return call.db.Text("select city || ' ' || name from team where id = ?", {id});
  };
  return Json{{"teamLogo", "{server}/pictures/" + std::to_string(team) + "_logo.png"},
              {"lastGameOpponent", teamName(last.home == team ? last.away : last.home)},
              {"lastGameTime", last.begins * 1000},
              {"season", season},
              {"game", std::move(game)},
              {"teamName", card["team_name"]},
              {"playerName", card["card_name"]},
              {"GP", played},
              {"averageGP", season.at("points")},
              {"position", card["player_position"]},
              {"next_game",
               {{"home_team_name", teamName(next.home)},
                {"away_team_name", teamName(next.away)},
                {"scheduled", next.begins * 1000}}}};
}

// Returns the user whose cards are requested: the one named in the query, or else the calling user. Nobody
// can request user 0, who owns the cards in unopened packs.
int RequestedUser(const ServerCall& call) {
  const int named = call.Query("u_id").toInt();
  return named ? named : call.user;
}

void AddVaultAndShowcase(Calls& calls) {
  const auto updateCopy = [](const char* sql) {
    return [sql](ServerCall& call) -> Reply {
      if (!call.db.Run(sql, {call.PathParameter("card").toInt(), call.user}))
        Refuse("This card isn't available.");
      MarkCollectionChanged(call, call.user);
      return {};
    };
  };
  // Cards in the vault can't be used in trades, auctions or contests, so a card that is locked for one of
  // these can't be moved to the vault.
  calls.Put("{remoteConfigURLForPurchaseWithCoin}/user-inventory/keepsafe/cards/:card",
            updateCopy("update copy set vault = 1 where id = ? and user = ? and locked_under is null"));
  calls.Delete("{remoteConfigURLForPurchaseWithCoin}/user-inventory/keepsafe/cards/:card",
               updateCopy("update copy set vault = 0 where id = ? and user = ?"));
  calls.Put("{remoteConfigURLForPurchaseWithCoin}/user-inventory/showcase/cards/:card",
            updateCopy("update copy set showcase = 1 where id = ? and user = ?"));
  calls.Delete("{remoteConfigURLForPurchaseWithCoin}/user-inventory/showcase/cards/:card",
               updateCopy("update copy set showcase = 0 where id = ? and user = ?"));
}

void AddWishlist(Calls& calls) {
  calls.Post("{remoteConfigURLForPurchaseWithCoin}/user/wishlist/:design", [](ServerCall& call) -> Reply {
    if (!call.db.Run(
            "insert or ignore into wish select ?, card_meta_id, ? from design where card_meta_id = ?",
            {call.user, call.now, call.PathParameter("design")}) &&
        !call.db.Number("select count(*) from design where card_meta_id = ?",
                        {call.PathParameter("design")})) {
      Refuse("Card not found.", 404);
    }
    return {};
  });
  calls.Delete("{remoteConfigURLForPurchaseWithCoin}/user/wishlist/:design", [](ServerCall& call) -> Reply {
    call.db.Run("delete from wish where user = ? and card_meta_id = ?",
                {call.user, call.PathParameter("design")});
    return {};
  });
  calls.Get("{remoteConfigURLForPurchaseWithCoin}/user/wishlist", [](ServerCall& call) -> Reply {
    // Unlike in other lists, page numbers start at 1, not 0.
    Json rows = Wishlist(call, call.user, qMax(0, call.Page() - 1) * call.Limit(), 0);
    const bool hasMore = int(rows.size()) > call.Limit();
    if (hasMore) rows.erase(rows.size() - 1);
    return Reply(std::move(rows)).With("next_page", hasMore);
  });
  calls.Get("{remoteConfigURLForPurchaseWithCoin}/wishlist/:user", [](ServerCall& call) -> Reply {
    Json rows = Wishlist(call, call.PathParameter("user").toInt(), 0, ParseCursor(call.Query("t")));
    if (int(rows.size()) > call.Limit()) rows.erase(rows.size() - 1);
    return rows;
  });
}

void AddPacks(Calls& calls) {
  calls.Get("{remoteConfigURLForPurchaseWithCoin}/v2/user/packs", [](ServerCall& call) -> Reply {
    Json rows = UnopenedPacks(call, "", ParseCursor(call.Query("t")), call.Limit(100));
    return Reply(std::move(rows))
        .With("count", call.db.Number(R"(
              select count(*) from pack p join pack_offer o on o._id = p.offer
              where user = ? and opened = 0 and pack_type <> 'pack_wars')",
                                      {call.user}));
  });
  calls.Put("{remoteConfigURLForPurchaseWithCoin}/v3/user/packs", [](ServerCall& call) -> Reply {
    Json cards = Json::array();
    for (const QString& pack : Texts(call.Attributes(), "pack_ids")) {
      for (Json& card : OpenPack(call, pack.toInt())) cards.push_back(std::move(card));
    }
    return cards;
  });
}

}  // namespace

void KeepRewards(ServerCall& call, int user) {
  call.db.Run("insert or ignore into kept_rule select user, rule_id from earned_rule where user = ?", {user});
}

void CreateCompletionRewards(Database& db) {
  if (db.Number("select count(*) from rule")) return;
  db.RunScript(R"(
    with earned (name, type, count, pack) as (values
      ('Base Set', 'coins', 1500, ''), ('Rim Royalty', 'packs', 2, 'Rim Royalty'),
      ('Night Lights', 'hard_covers', 5, ''), ('First Steps', 'sleeves', 10, ''), ('Fan Vote', 'coins', 14000, ''),
      ('In Motion', 'xp', 1000, ''))
    insert into rule
      select 'complete-' || g._id, g._id, 'COMPLETE THIS SET', 'COLLECT ALL ' || group_cards_count || ' CARDS',
        type, count, pack, 0, 0
      from grp g join collection n on n._id = collection_id join earned on name in (collection_name, group_name)
      order by ord;
    -- Two thirds of this season's teams have a second reward, with a deadline or a start date.
    insert into rule
      select 'early-' || _id, _id, 'EARLY BIRD', 'COMPLETE IT BEFORE TIME IS UP', 'packs', 1, 'Rim Royalty',
        now() + ord * 259200, 0
      from grp where collection_id = '101' and ord % 3 = 2;
    insert into rule
      select 'party-' || _id, _id, 'TEAM PARTY', 'BRING THE COMPLETE SET', 'coins', 1000, '',
        now() + ord * 36000, 1
      from grp where collection_id = '101' and ord % 3 = 0;
  )");
}

void AddCollection(Calls& calls) {
  AddCardTables(calls.db);
  calls.db.CreateTables(R"(
    create table if not exists unlocked (user integer, grp text, primary key (user, grp)) without rowid;
    create table if not exists rule (
      rule_id text primary key, grp text, rule_desc text, rule_desc2 text, type text, count integer, pack text,
      expires_at integer, reward_on_end_date integer);
    create table if not exists rule_claim (user integer, rule_id text, primary key (user, rule_id)) without rowid;
    create view if not exists group_rule as
      select *, (select min(_id) from pack_offer where pack_name = pack) as pack_id,
        expires_at = 0 or (now() >= expires_at) = reward_on_end_date as is_open
      from rule;
    -- Rewards that users had earned before they gave away a card of the sub-collection.
    create table if not exists kept_rule (
      user integer, rule_id text, primary key (user, rule_id)) without rowid;
    -- Rewards that users can claim or have already claimed. Once a reward has expired, only users who had all
    -- cards less than a day after its deadline can claim it, because the app rounds up the days left.
    create view if not exists earned_rule as
      select user, rule_id from kept_rule
      union all
      select u.id, rule_id from user u join group_rule
      where (is_open or not reward_on_end_date)
        and not exists (select 1 from design d where group_id = grp
          and not exists (select 1 from copy c
            where c.user = u.id and c.card_meta_id = d.card_meta_id
              and (is_open or c.updated < expires_at + 86400)));
  )");
  calls.db.IncludeInMerge({"unlocked", "rule_claim", "kept_rule"});
  calls.db.Upgrade("coins for Fan Vote", [](Database& db) {
    db.RunScript(R"(update rule set type = 'coins', count = 14000
                    where type = 'xp' and grp = (select _id from grp where group_name = 'Fan Vote'))");
  });
  calls.Get("{remoteConfigURLForStaging}/v3/latestAlbums", Albums);
  calls.Get("{remoteConfigURLForStaging}/v5/getAllCollections", CollectionTree);
  calls.Get("{remoteConfigURLForPurchaseWithCoin}/v5/user/collection/sub/stats", CompletionStats);
  calls.Get("{remoteConfigURLForStaging}/albums/:album/collections", [](ServerCall& call) -> Reply {
    return call.db.Rows(
        R"(select album_id, album_name, _id as collection_id, collection_name, order_of_listing,
             '{server}/pictures/collection_' || _id || '.png' as abs_collection_image_url,
             (select count(distinct card_meta_id) from holding where user = ?1 and collection_id = n._id)
               as collection_count,
             (select count(*) from design where collection_id = n._id) as collection_total_count
           from collection n
           where album_id = ?2 order by order_of_listing limit ?3)",
        {call.user, call.PathParameter("album"), call.Limit(100)});
  });
  calls.Get("{remoteConfigURLForStaging}/collections/:collection", [](ServerCall& call) -> Reply {
    Json groups = call.db.Rows(
        R"(select _id, group_name, group_cards_count, collection_id,
             '{server}/pictures/group_' || _id || '.png' as abs_group_image_url,
             (select count(distinct card_meta_id) from holding where user = ?1 and group_id = g._id)
               as user_group_count,
             group_cards_count as user_group_total_count
           from grp g
           where collection_id = ?2 order by ord limit ?3)",
        {call.user, call.PathParameter("collection"), call.Limit(100)});
    return Json{{"groups", std::move(groups)}};
  });
  calls.Post("{remoteConfigURLForStaging}/v3/fetchCardMetas", NeededCards);
  calls.Put("{remoteConfigURLForStaging}/v3/updateGroups", UnlockGroups);
  calls.Get("{remoteConfigURLForStaging}/group/:group/rule/:rule/claim", ClaimCompletion);
  calls.Post("{remoteConfigURLForUserCardMeta}", [](ServerCall& call) {
    return OwnedCards(call, RequestedUser(call), call.Query("show_case") == "true",
                      call.Query("keep_safe") == "true");
  });
  calls.Post("{remoteConfigURLForPurchaseWithCoin}/v7/user/cards", [](ServerCall& call) -> Reply {
    return Copies(call, "c.user = ?1 and (c.card_meta_id = ?2 or c.id = ?3) order by c.id limit ?4",
                  {RequestedUser(call), Text(call.Attributes(), "card_meta_id"),
                   Number(call.Attributes(), "card_id"), call.Limit()});
  });
  calls.Get("{remoteConfigURLForCardBack}/api/cardback/details", CardBack);
  AddVaultAndShowcase(calls);
  AddWishlist(calls);
  AddPacks(calls);
}
