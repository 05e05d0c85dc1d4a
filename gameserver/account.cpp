#include "gameserver/account.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <QCryptographicHash>
#include <QRandomGenerator>

namespace {

QByteArray RandomBytes(int count) {
  QByteArray bytes(count, 0);
  for (char& byte : bytes) byte = char(QRandomGenerator::system()->generate());
  return bytes;
}

// Sessions and passwords are kept only as what can be checked, never as what could be used.
QString Fingerprint(const QByteArray& token) {
  return QCryptographicHash::hash(token, QCryptographicHash::Sha256).toHex();
}

QByteArray Stretch(const QString& password, const QByteArray& salt) {
  const QByteArray text = password.toUtf8();
  QByteArray key(32, 0);
  PKCS5_PBKDF2_HMAC(text.constData(), int(text.size()),
                    reinterpret_cast<const unsigned char*>(salt.constData()), int(salt.size()), 20000,
                    EVP_sha256(), int(key.size()), reinterpret_cast<unsigned char*>(key.data()));
  return key;
}

QString Lock(const QString& password) {
  const QByteArray salt = RandomBytes(16);
  return salt.toHex() + ':' + Stretch(password, salt).toHex();
}

bool Opens(const QString& password, const QString& lock) {
  const QByteArray salt = QByteArray::fromHex(lock.section(':', 0, 0).toLatin1());
  const QByteArray key = QByteArray::fromHex(lock.section(':', 1).toLatin1());
  const QByteArray tried = Stretch(password, salt);
  return key.size() == tried.size() &&
         CRYPTO_memcmp(key.constData(), tried.constData(), size_t(key.size())) == 0;
}

Json StartSession(Call& call, int user) {
  const QByteArray token = RandomBytes(24).toHex(), refresh = RandomBytes(24).toHex();
  call.db.Run("insert into session (token, user) values (?, ?)", {Fingerprint(token), user});
  call.db.Run("update user set active = 1 where id = ?", {user});
  return {{"token", token.toStdString()}, {"refreshToken", refresh.toStdString()}};
}

int NewUser(Call& call) {
  static const char* const first[] = {"Swift",  "Bold",  "Lucky", "Silent",
                                      "Golden", "Brave", "Rapid", "Clever"};
  static const char* const second[] = {"Falcon",   "Dribbler", "Comet",   "Rookie",
                                       "Hoopster", "Tiger",    "Shooter", "Fox"};
  call.db.Run("insert into user (created) values (?)", {call.now});
  const int user = int(call.db.LastId());
  const QString name = QString(first[user % 8]) + second[user / 8 % 8] + QString::number(user);
  call.db.Run("update user set nick_name = ? where id = ?", {name, user});
  return user;
}

int UserOfLogin(Call& call, const QString& provider, const QString& name) {
  return int(call.db.Number("select user from login where provider = ? and name = ?", {provider, name}));
}

void AddLogin(Call& call, int user, const QString& provider, const QString& name, const QString& lock = {}) {
  call.db.Run("insert into login (provider, name, lock, user) values (?, ?, ?, ?)",
              {provider, name, lock, user});
}

// The guest who plays on this device, unless he has signed up already.
int GuestToUpgrade(Call& call, const QString& guestId) {
  const int guest = guestId.isEmpty() ? 0 : UserOfLogin(call, "guest", guestId);
  return call.db.Number("select count(*) from login where user = ? and provider <> 'guest'", {guest}) ? 0
                                                                                                      : guest;
}

Reply SignIn(Call& call) {
  const QString type = Text(call.body, "loginType"), guestId = Text(call.body, "guestId");
  if (type == "guest") {
    if (guestId.isEmpty()) Refuse("A guest needs an id.");
    int user = UserOfLogin(call, "guest", guestId);
    if (!user) AddLogin(call, user = NewUser(call), "guest", guestId);
    return StartSession(call, user);
  }
  if (type == "byUserName") {
    const QString email = Text(call.body, "username").toLower();
    const QString lock =
        call.db.Text("select lock from login where provider = 'email' and name = ?", {email});
    // An unknown address takes as long and reads the same as a wrong password.
    if (!Opens(Text(call.body, "password"), lock)) Refuse("The e-mail address or the password is wrong.");
    return StartSession(call, UserOfLogin(call, "email", email));
  }
  const QString provider = Text(call.body, "oAuthProvider"), id = Text(call.body, "socialNetworkId");
  if (type != "byUserId" || id.isEmpty() ||
      !QStringList{"Facebook", "GooglePlus", "Apple"}.contains(provider)) {
    Refuse("This way to sign in is not known.");
  }
  // The stand-in for the providers signs what it hands out with their name.
  if (Text(call.body, "at").isEmpty()) Refuse("The sign-in was not confirmed.", 400);
  int user = UserOfLogin(call, provider, id);
  if (!user) {
    user = GuestToUpgrade(call, guestId);
    if (!user) user = NewUser(call);
    AddLogin(call, user, provider, id);
  }
  return StartSession(call, user);
}

Reply Register(Call& call) {
  const QString email = Text(call.body, "email").trimmed().toLower(), password = Text(call.body, "password");
  if (!email.contains('@') || password.isEmpty()) Refuse("An e-mail address and a password are needed.");
  if (UserOfLogin(call, "email", email)) Refuse("This e-mail address is already registered.");
  int user = GuestToUpgrade(call, Text(call.body, "guestId"));
  if (!user) user = NewUser(call);
  AddLogin(call, user, "email", email, Lock(password));
  call.db.Run("update user set first_name = ?, last_name = ?, email_id = ? where id = ?",
              {Text(call.body, "firstName"), Text(call.body, "secondName"), email, user});
  return Reply().Saying("Your account is ready. Please sign in.");
}

Reply ChangePassword(Call& call) {
  const QString lock =
      call.db.Text("select lock from login where provider = 'email' and user = ?", {call.user});
  if (!Opens(Text(call.body, "oldPassword"), lock)) Refuse("The old password is wrong.");
  if (Text(call.body, "newPassword").isEmpty()) Refuse("The new password is empty.");
  call.db.Run("update login set lock = ? where provider = 'email' and user = ?",
              {Lock(Text(call.body, "newPassword")), call.user});
  call.db.Run("delete from session where user = ?", {call.user});
  return Reply().Saying("Your password has been changed. Please sign in again.");
}

// Takes over what the app may say about its user; his coins and his level are the server's own.
Reply UpdateUser(Call& call) {
  static const char* const changes[][2] = {
      {"nick_name", "update user set nick_name = ? where id = ?"},
      {"first_name", "update user set first_name = ? where id = ?"},
      {"last_name", "update user set last_name = ? where id = ?"},
      {"email_id", "update user set email_id = ? where id = ?"},
      {"profile_picture", "update user set profile_picture = ? where id = ?"},
      {"fav_team", "update user set fav_team = ? where id = ?"},
      {"team_id", "update user set team_id = ? where id = ?"},
      {"device_token", "update user set device_token = ? where id = ?"},
      {"on_boarding_v2", "update user set on_boarding_v2 = ? where id = ?"},
      {"on_boarding_step_count_v2", "update user set on_boarding_step_count_v2 = ? where id = ?"},
      {"is_pack_battle", "update user set is_pack_battle = ? where id = ?"},
      {"played_hot_shot", "update user set played_hot_shot = ? where id = ?"}};
  const QString name = Text(call.body, "nick_name");
  if (!name.isEmpty() &&
      call.db.Number("select count(*) from user where nick_name = ? collate nocase and id <> ?",
                     {name, call.user})) {
    Refuse("This nickname is taken. Please choose another one.");
  }
  for (const auto& [key, sql] : changes) {
    if (call.body.contains(key)) call.db.Run(sql, {Text(call.body, key), call.user});
  }
  const QString source = Text(call.body, "source");
  if (source == "Email" || source == "Social") {
    call.db.Run("update user set source = ? where id = ?", {source, call.user});
  }
  const QString referrer = Text(call.body, "referred_uname");
  if (!referrer.isEmpty()) {
    call.db.Run(
        "update user set referred_user = (select id from user where referral_code = ?1 and id <> ?2) "
        "where id = ?2 and referred_user is null",
        {referrer.toLower(), call.user});
  }
  return UserRecord(call, call.user);
}

}  // namespace

int UserOfToken(Database& db, const QByteArray& token) {
  return int(db.Number("select user from session where token = ?", {Fingerprint(token)}));
}

Json UserRecord(Call& call, int user) {
  Json record = call.db.Row(
      "select id || '' as user_id, nick_name, profile_picture, id || '' as _id, first_name, last_name, "
      "email_id, "
      "'ACTIVE' as status, iif(source = 'Guest', 'GUEST', 'USER') as type, fav_team, team_id, "
      "json_object('level', level, 'xp_points', xp, 'coins', coins) as \"score[]\", "
      "strftime('%Y-%m-%dT%H:%M:%SZ', created, 'unixepoch') as created_date_time, on_boarding_v2, "
      "on_boarding_step_count_v2, source, is_pack_battle, played_hot_shot, referral_code, "
      "referred_user || '' as referred_user, inv_cards_updated, "
      "json_object('_id', id || '', 'os_type', 'Android', 'device_token', device_token) as \"device[]\" "
      "from user where id = ?",
      {user});
  if (record.is_null()) Refuse("This user is not known.", 404);
  return record;
}

void AddAccount(Calls& calls) {
  calls.db.Script(R"(
    create table if not exists user (
      id integer primary key autoincrement, created integer, active integer default 1,
      nick_name text default '', first_name text default '', last_name text default '', email_id text default '',
      profile_picture text default '', source text default 'Guest', fav_team text default '', team_id text default '',
      on_boarding_v2 integer default 0, on_boarding_step_count_v2 integer default 0, is_pack_battle integer default 0,
      played_hot_shot integer default 0, device_token text default '', referral_code text, referred_user integer,
      inv_cards_updated integer default 0, level integer default 1, xp integer default 0, coins integer default 5000);
    create table if not exists login (
      provider text, name text, lock text, user integer, primary key (provider, name)) without rowid;
    create table if not exists session (token text primary key, user integer) without rowid;
  )");

  calls.Post("{remoteConfigURLForLogin}/login", SignIn, Door::Stranger);
  calls.Post("{remoteConfigURLForLogin}/register", Register, Door::Stranger);
  calls.Post("{remoteConfigURLForLogin}/updatePassword", ChangePassword);
  calls.Get("{remoteConfigURLForUser}/v4/user",
            [](Call& call) -> Reply { return UserRecord(call, call.user); });
  calls.Put("{remoteConfigURLForUser}/v5/user", UpdateUser);
  calls.Post("{remoteConfigURLForUser}/v5/user", UpdateUser);
}
