#include "gameserver/league/league.h"

#include <QStringList>

#include "art/teams.h"
#include "gameserver/core/calls.h"

namespace {

const QStringList kFirstNames = {"Jamal", "Tobi",  "Andras", "Malik",  "Dario",  "Kofi",   "Lennart", "Marco",
                                 "Emeka", "Ruben", "Ismael", "Niko",   "Theo",   "Caleb",  "Bram",    "Yusuf",
                                 "Omar",  "Felix", "Dante",  "Elias",  "Mateus", "Pavel",  "Sefa",    "Tariq",
                                 "Jonah", "Keanu", "Silas",  "Wendel", "Amari",  "Corwin", "Zoltan",  "Quinn",
                                 "Renzo", "Idris", "Levan",  "Hugo"};
const QStringList kLastNames = {
    "Reedwell",    "Okoroji",    "Vargasov",      "Tamberlin",    "Quillon",     "Ashgrove",
    "Mbekwe",      "Lindquarn",  "Farrowby",      "Sandoval-Ruy", "Petrakos",    "Hollowell",
    "Drummane",    "Castellor",  "Nakatomi-Bell", "Oduyale",      "Brightwater", "Kestrelman",
    "Marchetto",   "Vandermoor", "Silvermane",    "Achterberg",   "Toussard",    "Galloway-Finn",
    "Iwuchuk",     "Stormgaard", "Pellegrand",    "Ravenscar",    "Montclaire",  "Ferreirinha",
    "Blackmoor",   "Okundaye",   "Winterbourne",  "Zabrinski",    "Halvarsen",   "Duskwood",
    "Moreauval",   "Trenholt",   "Adebanjor",     "Corrigane",    "Szentmary",   "Palmquist-Roe",
    "Bellweather", "Nwachuro",   "Larkspur"};
const QStringList kPositions = {"PG", "SG", "SF", "PF", "C", "G", "F", "G-F", "F-C"};

constexpr int kPlayersPerTeam = 15;

// Card designs are dated one minute apart, starting at this Unix time. The dates must differ, because each
// page of a list continues after the date of the last design on the previous page.
constexpr qint64 kFirstDesignTime = 1727784000;

class LeagueBuilder {
 public:
  explicit LeagueBuilder(Database& db) : db(db) {}

  void AddAlbums() {
    const QStringList seasons = {kCurrentSeason, kLastSeason, "2024-25"};
    for (const QString& season : seasons) {
      album = QString::number(++albums);
      albumName = season;
      db.Run("insert into album values (?, ?)", {album, season});
      AddBaseSet();
      if (albums < 3) AddRimRoyalty();
      if (albums < 3) AddNightLights();
      AddFirstSteps();
    }
    // Newer collections are added last, so that the IDs of existing designs don't change.
    album = "1", albumName = kCurrentSeason;
    AddFanFavorites();
  }

 private:
  void StartCollection(const QString& name) {
    collection = QString::number(++collections + 100);
    collectionName = name;
    db.Run("insert into collection values (?, ?, ?, ?, ?)",
           {collection, album, albumName, name, collections});
  }

  void StartGroup(const QString& name, int count, const QString& needs = {}, int percent = 0) {
    group = QString::number(++groups + 1000);
    groupName = name;
    groupSize = count;
    db.Run("insert into grp values (?, ?, ?, ?, ?, ?, ?)",
           {group, collection, name, groups, count, needs, percent});
  }

  // Adds a card design. Its five stats are random, but depend on the player's skill. `bonus` is added to each
  // of them.
  void AddCard(int player, const QString& kind, int limit, int bonus, bool isVideo = false) {
    const Json& info = players[size_t(player - 1)];
    Dice dice(quint64(++designs * 31 + 7));
    const int skill = int(Number(info, "skill"));
    int values[5];
    int sum = 0;
    for (int& value : values) sum += value = qMin(99, skill + bonus + dice.Between(-14, 10));
    for (int& value : values) value = value * 10 + dice.Roll(10);
    const QString id = QString::number(designs), first = Text(info, "first"), last = Text(info, "last");
    const QString picture = "{server}/pictures/card_" + id;
    db.Run(
        "insert into design values (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, "
        "?, ?, ?, ?, iso(?), ?, ?)",
        {id,
         picture + ".png",
         picture + "_small.png",
         group,
         groupName,
         groupSize,
         collection,
         collectionName,
         album,
         albumName,
         QString::number(limit),
         player,
         Text(info, "position"),
         first + " " + last,
         collectionName + ", " + groupName,
         1 + bonus / 4,
         Number(info, "team"),
         Text(info, "teamName"),
         values[0],
         values[1],
         values[2],
         values[3],
         values[4],
         sum / 5,
         kind == "base" ? "base" : "insert",
         first,
         last,
         kind,
         kFirstDesignTime + designs * 60,
         isVideo,
         isVideo ? "{server}/pictures/film_" + id + ".avi" : QString()});
  }

  // Returns the size of each team in the album's season. The last player in each team is a rookie, who has no
  // cards from earlier seasons.
  int TeamSize() const { return kPlayersPerTeam + 1 - albums; }

  // Returns the IDs of the season's players who match an SQL condition, best first. Their form changes from
  // season to season.
  QList<int> BestPlayers(const std::string& condition) {
    const std::string sql =
        R"(select id from (select *, (id - 1) % ?1 + 1 as place, ?2 as size from player)
           where place <= size and )" +
        condition + " order by skill + id * ?3 % 11 desc, id";
    QList<int> ids;
    for (const Json& row : db.Rows(sql.c_str(), {kPlayersPerTeam, TeamSize(), albums}))
      ids << int(Number(row, "id"));
    return ids;
  }

  void AddBaseSet() {
    StartCollection("Base Set");
    for (int team = 1; team <= int(std::size(teams)); ++team) {
      StartGroup(teams[team - 1].FullName(), TeamSize());
      for (int i = 0; i < TeamSize(); ++i) AddCard((team - 1) * kPlayersPerTeam + i + 1, "base", 99999, 0);
      // Skips the IDs of missing cards, because the IDs determine which cards the first users own.
      designs += kPlayersPerTeam - TeamSize();
    }
  }

  void AddRimRoyalty() {
    StartCollection("Rim Royalty");
    QString previousGroup;
    for (const auto& [name, condition] : {std::pair("Playmakers", "position in ('PG', 'G')"),
                                          {"Sharpshooters", "position in ('SG', 'SF', 'G-F')"},
                                          {"Rim Protectors", "position in ('PF', 'C', 'F', 'F-C')"}}) {
      StartGroup(name, 8, previousGroup, previousGroup.isEmpty() ? 0 : 50);
      previousGroup = group;
      for (int player : BestPlayers(condition).first(8)) AddCard(player, "rare", 99999, 8);
    }
  }

  void AddNightLights() {
    StartCollection("Night Lights");
    QList<int> stars = BestPlayers("true").first(15);
    for (const auto& [name, limit] :
         {std::pair("Neon", 199), std::pair("Starlight", 99), std::pair("Aurora", 25)}) {
      StartGroup(name, 5);
      for (int i = 0; i < 5; ++i) AddCard(stars.takeLast(), "limited", limit, 14);
    }
  }

  void AddFirstSteps() {
    StartCollection("First Steps");
    StartGroup("Rookies", 10);
    for (int player : BestPlayers("place = size").first(10)) AddCard(player, "base", 999, 2);
  }

  // Adds a large sub-collection that spans several pages, and a small one whose cards are videos.
  void AddFanFavorites() {
    StartCollection("Fan Favorites");
    StartGroup("Fan Vote", 140);
    for (int player = 1; player <= int(players.size()); ++player)
      if (player % 3) AddCard(player, "base", 99999, 4);
    StartGroup("In Motion", 5);
    for (int player : BestPlayers("true").first(5)) AddCard(player, "rare", 99999, 12, true);
  }

  Database& db;
  Json players = db.Rows(
      "select p.*, t.city || ' ' || t.name as teamName from player p join team t on t.id = p.team order by "
      "p.id");
  int albums = 0, collections = 0, groups = 0, designs = 0, groupSize = 0;
  QString album, albumName, collection, collectionName, group, groupName;
};

void CreateTeamsAndPlayers(Database& db) {
  Dice dice(77);
  QStringList taken;
  int id = 0;
  for (int team = 1; team <= int(std::size(teams)); ++team) {
    const Team& t = teams[team - 1];
    db.Run("insert into team values (?, ?, ?)", {team, t.city, t.name});
    for (int i = 0; i < kPlayersPerTeam; ++i) {
      QString first, last;
      do {
        first = kFirstNames[dice.Roll(int(kFirstNames.size()))];
        last = kLastNames[dice.Roll(int(kLastNames.size()))];
      } while (taken.contains(first + last));
      taken << first + last;
      // The first five players of each team are its stars.
      const int skill = i < 5 ? dice.Between(68, 84) : dice.Between(48, 70);
      db.Run("insert into player values (?, ?, ?, ?, ?, ?)",
             {++id, team, first, last, i < 5 ? kPositions[i] : kPositions[dice.Roll(int(kPositions.size()))],
              skill});
    }
  }
}

// Upgrades card designs created by older versions: their stats only went up to 99, and they all had the same
// creation date.
void UpgradeDesigns(Database& db) {
  db.Run(
      R"(update design
         set speed = speed * 10, skill = skill * 10, power = power * 10, hands = hands * 10,
           strength = strength * 10, created_date_time = iso(?1 + card_meta_id * 60)
         where speed <= 99)",
      {kFirstDesignTime});
}

// Renames a collection or pack in all tables, because rewards and unfinished games refer to packs by name.
// Doesn't change text that users have written.
void Rename(Database& db, const QString& oldName, const QString& newName) {
  const Json statements = db.Rows(
      R"(select printf('update "%w" set "%w" = replace("%w", ?1, ?2) where instr("%w", ?1)',
                       t.name, c.name, c.name, c.name) as sql
         from sqlite_master t join pragma_table_info(t.name) c
         where t.type = 'table' and lower(c.type) = 'text'
           and t.name not in ('user', 'message', 'trade', 'ticket', 'flag'))");
  for (const Json& statement : statements)
    db.Run(statement["sql"].get<std::string>().c_str(), {oldName, newName});
}

// Updates the names of collections and packs in leagues created by older versions.
void UpdateNames(Database& db) {
  const QString rimRoyalty = db.Text(
      R"(select collection_name from collection join grp on collection_id = collection._id
         where group_name = 'Playmakers')");
  Rename(db, rimRoyalty, "Rim Royalty");
  Rename(db, "Fan Favourites", "Fan Favorites");
  Rename(db, "Daily Pack", "Free Pack");
}

}  // namespace

void GenerateLeague(Database& db) {
  db.CreateTables(R"(
    create table if not exists team (id integer primary key, city text, name text);
    create table if not exists player (
      id integer primary key, team integer, first text, last text, position text, skill integer);
    create table if not exists album (_id text primary key, album_name text);
    create table if not exists collection (
      _id text primary key, album_id text, album_name text, collection_name text, order_of_listing integer);
    create table if not exists grp (
      _id text primary key, collection_id text, group_name text, ord integer, group_cards_count integer,
      needs text, unlck_pct integer);
    create table if not exists design (
      card_meta_id text primary key, image_url text, thumb_image_url text, group_id text, group_name text,
      group_cards_count integer, collection_id text, collection_name text, album_id text, album_name text,
      card_limit text, player_global_id integer, player_position text, card_name text, card_desc text,
      multiplier integer, team_id integer, team_name text, speed integer, skill integer, power integer, hands integer,
      strength integer, power_rank integer, card_type text, player_first_name text, player_last_name text,
      kind text, created_date_time text, is_video integer default 0, video_url text default '');
    create index if not exists design_group on design (group_id);
  )");
  db.Upgrade("three-digit stats", UpgradeDesigns);
  db.Upgrade("collection and pack names", UpdateNames);
  if (db.Number("select count(*) from team")) return;
  CreateTeamsAndPlayers(db);
  LeagueBuilder(db).AddAlbums();
}
