#include <gtest/gtest.h>
#include <sqlite3.h>

#include <QDir>
#include <QTemporaryDir>
#include <map>

#include "engine/clock.h"
#include "gameserver/core/backups.h"
#include "tests/api_client.h"

TEST(DatabaseServer, RestoresACorruptDatabaseFromTheLatestBackup) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  const QString file = folder.filePath("league.db"), backupFile = file + ".copy";
  std::string token;
  {
    GameServer server(options);
    token = ApiClient{server}.PlayAsGuest().token;
  }
  ASSERT_FALSE(QFile::exists(backupFile)) << "no backup without users";
  GameServer(options).WithDatabase(
      [](Database& db) { db.Run("update user set coins = 77 where nick_name <> ''"); });
  const auto read = [](const QString& name) {
    QFile file(name);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
  };
  const QByteArray intact = read(file), backup = read(backupFile);
  ASSERT_FALSE(backup.isEmpty());
  GameServer(options).WithDatabase([](Database&) {});
  EXPECT_EQ(read(backupFile), backup) << "the backup is still recent";

  const auto startWith = [&](const QByteArray& content) {
    QFile database(file);
    ASSERT_TRUE(database.open(QFile::WriteOnly | QFile::Truncate));
    database.write(content);
    database.close();
    GameServer server(options);
    const bool isRestored = !server.DamagedFilePath().isEmpty();
    EXPECT_EQ(isRestored, server.RestoredBackupTime().isValid());
    if (isRestored) {
      EXPECT_EQ(read(server.DamagedFilePath()), content) << "the damaged file is kept";
    }
    EXPECT_EQ(ApiClient({server, token}).Coins(), isRestored ? 2500 : 77);
  };
  startWith({});
  const QString empty = folder.filePath("empty");
  Database(empty, nullptr);
  startWith(read(empty));
  startWith(QByteArray(50'000, 'x'));
  for (int i = 0; i < 20; ++i) {
    QByteArray content = intact;
    const qsizetype offset = i ? intact.size() * i / 20 + i : 47;
    content[offset] = char(~content[offset]);
    startWith(content);
    if (HasFailure()) FAIL() << "byte " << offset;
  }

  // If the latest backup is damaged, the previous one is used.
  ASSERT_TRUE(QFile::copy(backupFile, backupFile + ".old"));
  QFile(backupFile).resize(1000);
  startWith({});

  for (const QString& backup : Backups(file)) QFile::remove(backup);
  QFile(file).resize(0);
  // SQLite leaves an empty file and its journal behind if it is interrupted while creating a database.
  ASSERT_TRUE(QFile::copy(file, file + "-journal"));
  EXPECT_EQ(GameServer(options).DamagedFilePath(), "");
  QFile(file).resize(0);
  GameServer server(options);
  EXPECT_FALSE(server.DamagedFilePath().isEmpty());
  EXPECT_FALSE(server.RestoredBackupTime().isValid()) << "without a backup, there is a new database";
  EXPECT_EQ(ApiClient{server}.PlayAsDemo().Ask("GET", "/user/v4/user")["status"], 200);
}

// Returns the coins of the latest user in a backup, or 0 if the file isn't an intact backup.
static qint64 CoinsIn(const QString& backup) {
  if (!QFile::exists(backup)) return 0;
  try {
    return Database(backup, {}, true).Number("select coins from user order by id desc limit 1");
  } catch (const FileError&) {
    return 0;
  }
}

TEST(DatabaseServer, KeepsAnHourlyADailyAndAWeeklyBackup) {
  Clock::Simulate(QDateTime::currentMSecsSinceEpoch());  // restoring uses the real time, too
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  ApiClient client{*server};
  client.PlayAsGuest();
  const QString file = folder.filePath("league.db"), hourly = file + ".copy", daily = hourly + ".old",
                weekly = hourly + ".weekly";
  // Saves the number of hours played as the user's coins.
  int hours = 0;
  const auto playFor = [&](int count, int step = 1) {
    for (const int end = hours + count; hours < end;) {
      hours += step;
      server->WithDatabase([&](Database& db) { db.Run("update user set coins = ?", {hours}); });
      server->Advance(step * 3'600'000LL);
      client.Me();
    }
  };
  playFor(1);
  EXPECT_EQ(QFileInfo(file + "-wal").size(), 0) << "the file is complete";
  server->Advance(1'800'000);
  server->WithDatabase([](Database& db) { db.Run("update user set coins = 7"); });
  client.Me();
  EXPECT_EQ(CoinsIn(hourly), 1) << "the backup is still recent";
  playFor(24 * 16, 6);
  const qint64 dayOld = CoinsIn(daily), weekOld = CoinsIn(weekly);
  EXPECT_EQ(CoinsIn(hourly), hours);
  EXPECT_TRUE(dayOld < hours && dayOld >= hours - 36) << dayOld;
  EXPECT_TRUE(weekOld < dayOld && weekOld >= hours - 24 * 10) << weekOld;

  // New accounts are saved at once, but don't replace older backups.
  for (const char* email : {"ann@example.com", "bob@example.com", "cy@example.com"})
    ApiClient{*server}.Ask("POST", "/sign-in/register", {{"email", email}, {"password", "secret"}});
  EXPECT_EQ(Database(hourly, {}).Number("select count(*) from login where name = 'cy@example.com'"), 1);
  EXPECT_EQ(CoinsIn(daily), dayOld);

  // Damaged backups don't replace older ones.
  QFile(hourly).resize(5000);
  playFor(48, 48);
  EXPECT_EQ(CoinsIn(daily), dayOld);
  QFile(daily).resize(5000);
  playFor(24 * 9, 24 * 9);
  EXPECT_EQ(CoinsIn(weekly), weekOld);

  // A restore overwrites neither the older backups nor the one that was restored.
  const qint64 latest = CoinsIn(hourly), earlier = CoinsIn(daily);
  server.reset();
  QFile(file).resize(5000);
  server.emplace(options);
  ASSERT_TRUE(server->RestoredBackupTime().isValid());
  EXPECT_EQ(CoinsIn(daily), earlier);
  EXPECT_EQ(CoinsIn(weekly), weekOld);
  playFor(2);
  const auto kept = [&](const char* kind) { return QDir(folder.path()).entryList({kind}); };
  ASSERT_EQ(kept("league.db.copy.restored-*").size(), 1);
  EXPECT_EQ(CoinsIn(folder.filePath(kept("league.db.copy.restored-*")[0])), latest);
  playFor(24 * 28, 24 * 28);
  EXPECT_EQ(kept("league.db.damaged-*").size(), 1);
  playFor(24 * 3, 24 * 3);
  EXPECT_EQ(kept("*-*"), QStringList({"league.db-shm", "league.db-wal"})) << "deleted after a month";

  // Backups that can't be opened don't keep new ones from being saved.
  for (const QString& backup : {hourly, daily})
    ASSERT_TRUE(QFile::remove(backup) && QFile::link(folder.path(), backup));
  playFor(24, 24);
  EXPECT_EQ(CoinsIn(hourly), hours);
  playFor(24 * 8, 24 * 8);
  EXPECT_EQ(CoinsIn(hourly), hours);
  EXPECT_EQ(CoinsIn(daily), hours - 24 * 8);
}

TEST(DatabaseServer, ReportsIfADayOfPlayIsntBackedUp) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  const auto restartAfter = [&](int days, bool isPlaying) {
    server->Advance(days * 86'400'000LL);
    if (isPlaying) ApiClient{*server}.PlayAsGuest().Tell({{"first_name", std::to_string(days)}});
    server.emplace(options);
    return server->BackupError();
  };
  const QString obstacle = folder.filePath("league.db.copy.new");  // keeps the server from making backups
  ASSERT_TRUE(QDir().mkdir(obstacle));
  EXPECT_EQ(restartAfter(0, true), "") << "a new user";
  EXPECT_NE(restartAfter(1, true).indexOf(obstacle), -1);
  ASSERT_TRUE(QDir().rmdir(obstacle));
  EXPECT_EQ(restartAfter(1, true), "") << "the backup at the start succeeds";
  ASSERT_TRUE(QDir().mkdir(obstacle));
  EXPECT_EQ(restartAfter(7, false), "") << "nothing has changed since the last backup";
  EXPECT_NE(restartAfter(0, true), "");
}

// Another program, such as a backup tool, may have opened the game's files.
TEST(DatabaseServer, LeavesLockedFilesAlone) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  const QString file = folder.filePath("league.db");
  for (int i = 0; i < 2; ++i) GameServer(options).WithDatabase([](Database&) {});
  const auto files = [&] {
    QMap<QString, qint64> sizes;
    for (const QFileInfo& info : QDir(folder.path()).entryInfoList(QDir::Files))
      sizes[info.fileName()] = info.size();
    return sizes;
  };
  for (const QString& locked : {file, file + ".copy"}) {
    if (locked != file) QFile::remove(file);
    std::optional<Database> other(std::in_place, locked, nullptr);
    other->RunScript("pragma locking_mode = exclusive; begin exclusive; pragma user_version = 1; commit");
    const QMap<QString, qint64> before = files();
    try {
      GameServer server(options);
      ADD_FAILURE() << "the server started";
    } catch (const std::exception& error) {
      EXPECT_NE(QString(error.what()).indexOf("Another program"), -1) << error.what();
    }
    EXPECT_EQ(files(), before);
    other.reset();
    GameServer server(options);
    EXPECT_EQ(server.RestoredBackupTime().isValid(), locked != file);
    EXPECT_FALSE(ApiClient{server}.PlayAsDemo().token.empty());
  }
}

namespace {

// Counts how many times SQLite syncs a file to disk, and can simulate a full disk or a network drive.
struct Disk {
  Disk() {
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    static const auto open = system->xOpen;
    system->xOpen = [](sqlite3_vfs* vfs, const char* name, sqlite3_file* file, int flags, int* given) {
      const int result = open(vfs, name, file, flags, given);
      if (!file->pMethods) return result;
      static std::map<const sqlite3_io_methods*, sqlite3_io_methods> replaced;
      static const auto sync = file->pMethods->xSync;
      static const auto write = file->pMethods->xWrite;
      static const auto read = file->pMethods->xRead;
      static const auto mapShared = file->pMethods->xShmMap;
      sqlite3_io_methods& methods = replaced[file->pMethods] = *file->pMethods;
      methods.xSync = [](sqlite3_file* file, int flags) { return ++waits, sync(file, flags); };
      methods.xWrite = [](sqlite3_file* file, const void* data, int size, sqlite3_int64 offset) {
        return isFull ? SQLITE_FULL : write(file, data, size, offset);
      };
      methods.xRead = [](sqlite3_file* file, void* data, int size, sqlite3_int64 offset) {
        return --readsUntilFailure ? read(file, data, size, offset) : SQLITE_IOERR;
      };
      methods.xShmMap = [](sqlite3_file* file, int region, int size, int isWriting, void volatile** memory) {
        return hasSharedMemory ? mapShared(file, region, size, isWriting, memory) : SQLITE_IOERR_SHMMAP;
      };
      file->pMethods = &methods;
      return result;
    };
  }
  static inline int waits = 0, readsUntilFailure = 0;
  static inline bool isFull = false, hasSharedMemory = true;
};

}  // namespace

TEST(DatabaseServer, WritesPurchasesAndLoginsToDiskBeforeReplying) {
  const Disk disk;
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  ApiClient client{server};
  client.PlayAsGuest();
  const auto waitsFor = [&](const std::function<void()>& call) {
    const int before = disk.waits;
    call();
    return disk.waits - before;
  };
  EXPECT_GT(waitsFor([&] { client.BuyRookiePack(); }), 0);
  EXPECT_EQ(waitsFor([&] { client.Tell({{"first_name", "Ada"}}); }), 0) << "it would slow everything down";
  ApiClient owner{server};
  EXPECT_GT(waitsFor([&] { owner.PlayAsDemo(); }), 0);
  EXPECT_GT(waitsFor([&] { owner.Tell({{"kcolco6", client.token}}); }), 0) << "merging a guest";
  const Json account = {{"email", "ada@example.com"}, {"password", "secret"}};
  EXPECT_GT(waitsFor([&] { ApiClient{server}.Ask("POST", "/sign-in/register", account); }), 0);
}

TEST(DatabaseServer, ShowsCardsEvenIfTheDiskIsFull) {
  const Disk disk;
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  ApiClient client{server};
  client.PlayAsDemo();
  const int coins = client.Coins();
  disk.isFull = true;
  server.Advance(3 * 3'600'000);
  EXPECT_FALSE(client.Data("POST", "/user-cards?p=0&l=60", Json::object()).empty());
  EXPECT_NE(client.Buy("5001")["message"].get<std::string>().find("disk is full"), std::string::npos);
  EXPECT_EQ(client.Coins(), coins);
  disk.isFull = false;
  EXPECT_EQ(client.Buy("5001")["status"], 200);
}

TEST(DatabaseServer, WorksOnNetworkDrives) {
  const Disk disk;
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  disk.hasSharedMemory = false;
  std::optional<GameServer> server(std::in_place, options);
  const std::string token = ApiClient{*server}.PlayAsGuest().token;
  server.emplace(options);
  server.reset();
  disk.readsUntilFailure = 100;  // fails while the server checks whether the file is intact
  server.emplace(options);
  EXPECT_LE(disk.readsUntilFailure, 0);
  EXPECT_EQ(server->DamagedFilePath(), "") << "a failed read isn't damage";
  server.reset();
  QFile(folder.filePath("league.db")).resize(5000);
  server.emplace(options);
  EXPECT_TRUE(server->RestoredBackupTime().isValid());
  ApiClient client{*server, token};
  EXPECT_EQ(client.Coins(), 2500);
  EXPECT_EQ(client.Ask("DELETE", "/auth-host/api/auth/delete-user-account")["status"], 200);
}

TEST(DatabaseServer, ErasesDeletedAccountsFromBackups) {
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  ApiClient guest{server}, owner{server};
  guest.PlayAsGuest().Tell({{"nick_name", "Secret Ada"}});
  server.WithDatabase([](Database& db) {
    db.RunScript(R"(
      insert into message (sender, recipient, channel, text) select max(id), 0, 'tolmGroup', 'Secret' from user;
      insert into flag select 'tolmGroup', 1, json_object('report_uid', max(id), 'message', 'Secret') from user;
      insert into flag select 'tolmGroup', max(id), '{"reported_by_uname": "Secret Ada"}' from user)");
  });
  server.Advance(61'000);
  owner.PlayAsDemo().Tell({{"kcolco6", guest.token}});
  const auto secrets = [](Database& db) {
    return db.Number(R"(
      select count(*) from (select nick_name as text from user union all select text from message union all
        select body from flag union all select reply from answer) where text like '%Secret%')");
  };
  const QString file = folder.filePath("league.db"), backup = file + ".copy";
  {
    Database original(backup, nullptr);
    EXPECT_EQ(secrets(original), 5);
    // makes the backup look like one from an earlier build
    original.RunScript("drop table ticket; alter table user drop column referral_code");
  }
  ASSERT_TRUE(QFile::copy(backup, backup + ".weekly"));
  // The game can't erase anything from damaged files, so it deletes them.
  const QString notOurs = file + ".damaged-by-dog";
  for (const QString& name : {backup + ".old", file + ".damaged-1798506537189", notOurs}) {
    ASSERT_TRUE(QFile::copy(backup, name));
    QFile(name).resize(5000);
  }
  EXPECT_EQ(owner.Ask("DELETE", "/auth-host/api/auth/delete-user-account")["status"], 200);
  EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files),
            QStringList({"league.db", "league.db-shm", "league.db-wal", "league.db.copy",
                         "league.db.copy.weekly", "league.db.damaged-by-dog"}));
  for (const QString& name : {backup, backup + ".weekly"}) {
    Database changed(name, nullptr);
    EXPECT_EQ(secrets(changed), 0);
    EXPECT_GT(changed.Number("select count(*) from message"), 0) << "other messages are kept";
  }
  server.WithDatabase([&](Database& db) { EXPECT_EQ(secrets(db), 0); });
}

TEST(DatabaseServer, ReportsWhichDatabaseFileCantBeOpened) {
  const QTemporaryDir folder;
  // If the server can't restore a backup, it must not start with a new database instead.
  for (const char* name : {"league.db.copy", "league.db"}) {
    QDir(folder.path()).mkdir(name);
    try {
      GameServer server(OnDisk(folder));
      ADD_FAILURE() << "the server started";
    } catch (const std::exception& error) {
      EXPECT_NE(QString(error.what()).indexOf(folder.filePath(name)), -1) << error.what();
    }
  }
}

TEST(DatabaseServer, UpgradesDatabasesFromEarlierBuilds) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::string token;
  qint64 time = 0;
  {
    GameServer server(options);
    token = ApiClient{server}.PlayAsGuest().token;
    time = server.Now() / 1000 * 1000;
    server.WithDatabase([](Database& db) {
      db.RunScript(
          "drop table upgrade; drop table time; insert into trade (created) values (now() + 200000);"
          "alter table user drop column spins; alter table user drop column coins;"
          "alter table design drop column is_video; update design set speed = 80, created_date_time = '';"
          "drop view pack_info; create view pack_info as select _id from pack_offer");
    });
  }
  std::optional<GameServer> server(std::in_place, options);
  EXPECT_GE(server->Now(), time + 200'000'000) << "the time continues after the latest trade";
  EXPECT_EQ(ApiClient({*server, token}).Coins(), 2500);
  server->WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select min(speed) from design where not is_video"), 800);
    EXPECT_GT(db.Number("select max(no_of_cards) from pack_info"), 0) << "views are replaced";
    EXPECT_EQ(db.Number("select count(distinct created_date_time) = count(*) from design"), 1);
    db.Run("update design set speed = 80");
  });
  server.emplace(options);
  server->WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select max(speed) from design"), 80) << "each upgrade runs only once";
  });
}
