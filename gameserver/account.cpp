#include "gameserver/account.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <QCryptographicHash>
#include <QRandomGenerator>
#include <QRegularExpression>

#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/core/backups.h"
#include "gameserver/home.h"
#include "gameserver/ledger.h"
#include "gameserver/pictures.h"
#include "gameserver/sign_in_services.h"

namespace {

constexpr int kRegistrationCoins = 1000;

// The balances of a new user. Must match the defaults in the table "user".
const QMap<QString, int> kStartingBalances = {
    {"coins", 2500}, {"sleeves", 5}, {"hard_covers", 1}, {"free_spin", 1}};

QByteArray RandomBytes(int count) {
  QByteArray bytes(count, 0);
  for (char& byte : bytes) byte = char(QRandomGenerator::system()->generate());
  return bytes;
}

// Session tokens and passwords are stored only as hashes, so that nobody can sign in with a stolen database.
QString HashToken(const QByteArray& token) {
  return QCryptographicHash::hash(token, QCryptographicHash::Sha256).toHex();
}

QByteArray DeriveKey(const QString& password, const QByteArray& salt) {
  const QByteArray text = password.toUtf8();
  QByteArray key(32, 0);
  PKCS5_PBKDF2_HMAC(text.constData(), int(text.size()),
                    reinterpret_cast<const unsigned char*>(salt.constData()), int(salt.size()), 20000,
                    EVP_sha256(), int(key.size()), reinterpret_cast<unsigned char*>(key.data()));
  return key;
}

QString HashPassword(const QString& password) {
  const QByteArray salt = RandomBytes(16);
  return salt.toHex() + ':' + DeriveKey(password, salt).toHex();
}

bool VerifyPassword(const QString& password, const QString& storedHash) {
  const QByteArray salt = QByteArray::fromHex(storedHash.section(':', 0, 0).toLatin1());
  const QByteArray key = QByteArray::fromHex(storedHash.section(':', 1).toLatin1());
  const QByteArray derived = DeriveKey(password, salt);
  return key.size() == derived.size() &&
         CRYPTO_memcmp(key.constData(), derived.constData(), size_t(key.size())) == 0;
}

int NewUser(ServerCall& call) {
  static const char* const first[] = {"Swift",  "Bold",  "Lucky", "Silent",
                                      "Golden", "Brave", "Rapid", "Clever"};
  static const char* const second[] = {"Falcon",   "Dribbler", "Comet",   "Rookie",
                                       "Hoopster", "Tiger",    "Shooter", "Fox"};
  call.db.Run(
      R"(insert into user (created, coins_spent, b_cvrs_spent, i_cvrs_spent, spins_spent)
         values (?, 0, 0, 0, 0))",
      {call.now});
  const int user = int(call.db.LastId());
  const QString name = QString(first[user % 8]) + second[user / 8 % 8] + QString::number(user);
  const QString picture = "{server}/pictures/avatar_" + QString::number(user % kAvatarCount + 1) + ".png";
  call.db.Run("update user set nick_name = ?, profile_picture = ? where id = ?", {name, picture, user});
  return user;
}

int UserOfLogin(ServerCall& call, const QString& provider, const QString& name) {
  return int(call.db.Number("select user from login where provider = ? and name = ?", {provider, name}));
}

void AddLogin(ServerCall& call, int user, const QString& provider, const QString& name,
              const QString& passwordHash = {}) {
  call.db.Run("insert into login (provider, name, lock, user) values (?, ?, ?, ?)",
              {provider, name, passwordHash, user});
}

// Disables the random key with which a guest's app signs in, once the guest has an account. The key stays in
// the table, so that the server can ask the user to sign in to that account instead of silently creating a
// new, empty one.
void RetireGuestKey(ServerCall& call, int guest, int account) {
  call.db.Run("update login set provider = 'former guest', user = ? where provider = 'guest' and user = ?",
              {account, guest});
}

int UserOfGuestKey(ServerCall& call, const QString& guestId) {
  if (UserOfLogin(call, "former guest", guestId)) Refuse("You already have an account. Please sign in.", 410);
  return UserOfLogin(call, "guest", guestId);
}

// Returns the ID of the guest who is signing up, or 0. If they signed up before but never signed in, for
// example because they mistyped their email address, deletes that earlier login.
int GuestToUpgrade(ServerCall& call, const QString& guestId) {
  const int guest = guestId.isEmpty() ? 0 : UserOfGuestKey(call, guestId);
  call.db.Run("delete from login where provider <> 'guest' and user = ?", {guest});
  return guest;
}

// Accepts the user's current password and the one that was last emailed to them. Using the emailed one
// replaces the current one. Until then, the current one stays valid, because anyone can request a new
// password for any email address.
bool VerifyAndUpdatePassword(ServerCall& call, const QString& email, const QString& password) {
  const auto matches = [&](const char* provider) {
    return VerifyPassword(
        password, call.db.Text("select lock from login where provider = ? and name = ?", {provider, email}));
  };
  // Always compares the entered password with both the current and the emailed one, so that the response time
  // doesn't reveal whether the address is registered.
  const bool isCurrent = matches("email"), isMailed = matches("mailed password");
  if (isMailed) {
    call.db.Run(
        "update or replace login set provider = 'email' where provider = 'mailed password' and name = ?",
        {email});
  }
  return isCurrent || isMailed;
}

// Records that a user has received the sign-up bonus. Returns false if they already had.
bool ClaimBonus(ServerCall& call, int user) {
  return call.db.Run("insert or ignore into claimed values (?, 'registration', ?)", {user, call.now});
}

// Pays the sign-up bonus once per user, no matter how they signed up.
void PayBonus(ServerCall& call, int user) {
  if (ClaimBonus(call, user)) Give(call, user, "coins", kRegistrationCoins);
}

Reply SignIn(ServerCall& call) {
  call.durability = Durability::OnDisk;
  const QString type = Text(call.body, "loginType"), guestId = Text(call.body, "guestId");
  if (type == "guest") {
    if (guestId.isEmpty()) Refuse("The guest ID is missing.");
    int user = UserOfGuestKey(call, guestId);
    if (!user) AddLogin(call, user = NewUser(call), "guest", guestId);
    return StartSession(call.db, user);
  }
  if (type == "byUserName") {
    const QString email = Text(call.body, "username").toLower();
    if (!VerifyAndUpdatePassword(call, email, Text(call.body, "password")))
      Refuse("Wrong email or password.");
    const int user = UserOfLogin(call, "email", email);
    RetireGuestKey(call, user, user);
    return StartSession(call.db, user);
  }
  const QString provider = Text(call.body, "oAuthProvider"), id = Text(call.body, "socialNetworkId");
  if (type != "byUserId") Refuse("This sign-in method isn't supported.");
  if (!IsCredentialValid(call.db, provider, id, Text(call.body, "at")))
    Refuse("We couldn't verify your sign-in.");
  int user = UserOfLogin(call, provider, id);
  if (!user) {
    call.durability = Durability::BackedUp;
    user = GuestToUpgrade(call, guestId);
    if (!user) user = NewUser(call);
    RetireGuestKey(call, user, user);
    AddLogin(call, user, provider, id);
  }
  PayBonus(call, user);
  return StartSession(call.db, user);
}

Reply Register(ServerCall& call) {
  const QString email = Text(call.body, "email").trimmed().toLower(), password = Text(call.body, "password");
  if (!email.contains('@') || password.isEmpty()) Refuse("Enter your email address and a password.");
  int user = GuestToUpgrade(call, Text(call.body, "guestId"));
  if (UserOfLogin(call, "email", email)) Refuse("This email address is already registered.");
  if (!user) user = NewUser(call);
  call.durability = Durability::BackedUp;
  AddEmailLogin(call.db, user, email, password);
  PayBonus(call, user);
  call.db.Run("update user set first_name = ?, last_name = ?, email_id = ? where id = ?",
              {Text(call.body, "firstName"), Text(call.body, "secondName"), email, user});
  return Reply().WithMessage("Your account is ready. Please sign in.");
}

Reply ChangePassword(ServerCall& call) {
  const QString email =
      call.db.Text("select name from login where provider = 'email' and user = ?", {call.user});
  if (!VerifyAndUpdatePassword(call, email, Text(call.body, "oldPassword")))
    Refuse("Your old password is incorrect.");
  if (Text(call.body, "newPassword").isEmpty()) Refuse("Enter a new password.");
  call.db.Run("update login set lock = ? where provider = 'email' and user = ?",
              {HashPassword(Text(call.body, "newPassword")), call.user});
  call.db.Run("delete from login where provider = 'mailed password' and user = ?", {call.user});
  call.db.Run("delete from session where user = ?", {call.user});
  return Reply().WithMessage("Your password has been changed. Please sign in again.");
}

// Anyone can make this call, so the reply doesn't reveal whether the address is registered. The password is
// sent only by email.
Reply SendNewPassword(ServerCall& call, const Calls::Mail& mail) {
  static const char characters[] = "abcdefghjkmnpqrstuvwxyz23456789";  // without characters that look alike
  QString password;
  while (password.size() < 10)
    password += characters[QRandomGenerator::system()->bounded(int(strlen(characters)))];
  const QString address = call.Query("q").trimmed().toLower();
  if (call.db.Run(R"(insert or replace into login
                       select 'mailed password', name, ?, user from login where provider = 'email' and name = ?)",
                  {HashPassword(password), address}))
    mail(address, password);
  return Reply().WithMessage("If this address is registered, a new password is on its way.");
}

const QMap<QString, std::pair<const char*, int>> kPromoCodes = {{"TIPOFF", {"coins", 500}},
                                                                {"OVERTIME", {"coins", 1500}},
                                                                {"COURTSIDE", {"vip", 24}},
                                                                {"BENCHMARK", {"sleeves", 10}}};

Reply Redeem(ServerCall& call) {
  const QString code = Text(call.body, "promo_code").trimmed().toUpper();
  if (!kPromoCodes.contains(code)) Refuse("This promo code isn't valid.");
  if (!call.db.Run("insert or ignore into promo values (?, ?, ?)", {call.user, code, call.now}))
    Refuse("You've already used this promo code.");
  const auto& [type, count] = kPromoCodes[code];
  Give(call, call.user, type, count);
  const QString gift = QString("%1 %2").arg(count).arg(type == QString("vip") ? "hours of VIP time" : type);
  return Reply().WithMessage("Promo code redeemed! You got " + gift + ". Enjoy!");
}

bool HasMergedGuests(ServerCall& call, int user) {
  return call.db.Number("select exists (select 1 from user where joined = ?)", {user});
}

// When a guest is merged into an account, takes back the guest's promo code rewards, daily coins and sign-up
// bonus if the account has received them, too. Also takes back what every new user starts with, unless this
// is the account's first guest. Otherwise, users could get it again and again by starting over as a guest.
// The account keeps what the guest has bought with it, such as cards.
void ReturnGifts(ServerCall& call, int guest) {
  // A guest into whom others were merged has the first one's starting balances, too.
  const int received = 1 + HasMergedGuests(call, guest), kept = HasMergedGuests(call, call.user) ? 0 : 1;
  QMap<QString, int> gifts = kStartingBalances;
  for (int& count : gifts) count *= received;
  gifts["coins"] += MergeDailyCoins(call, guest);
  if (call.db.Number("select count(*) from claimed where user = ? and what = 'registration'", {guest}) &&
      !ClaimBonus(call, call.user)) {
    gifts["coins"] += kRegistrationCoins;
  }
  for (const Json& code : call.db.Rows(
           "select code, time from promo where user = ? and code in (select code from promo where user = ?)",
           {guest, call.user})) {
    const auto& [type, count] = kPromoCodes[Text(code, "code")];
    if (type != QString("vip"))
      gifts[type] += count;
    else  // takes back only what is left of the gift, because the guest may have bought VIP time, too
      call.db.Run("update user set vip_until = vip_until - max(0, ? - ?) where id = ?",
                  {Number(code, "time") + count * 3600, call.now, guest});
  }
  for (auto gift = gifts.cbegin(); gift != gifts.cend(); ++gift)
    TakeBack(call, guest, gift.key(), gift.value(), kStartingBalances.value(gift.key()) * kept);
}

// Moves everything that a guest collected and bought into the account they signed in to. This works only
// once, because the guest's own login is deleted.
void MergeGuest(const Calls& calls, ServerCall& call, int guest) {
  if (guest == call.user ||
      !call.db.Number("select count(*) from login where user = ? and provider = 'guest'", {guest})) {
    return;
  }
  call.durability = Durability::BackedUp;
  calls.RunRemovalTasks(call, guest);
  ReturnGifts(call, guest);
  call.db.Run("update copy set showcase = 0 where user = ?", {guest});
  for (const QString& table : call.db.includedInMerge)
    call.db.Run(qPrintable("update or ignore " + table + " set user = ? where user = ?"), {call.user, guest});
  call.db.Run(
      "delete from wish where user = ?1 and card_meta_id in (select card_meta_id from copy where user = ?1)",
      {call.user});
  MergeBalances(call, guest);
  call.db.Run("delete from session where user = ?", {guest});
  RetireGuestKey(call, guest, call.user);
  call.db.Run("delete from login where user = ?", {guest});
  call.db.Run("update user set active = 0, joined = ? where id = ?", {call.user, guest});
  MarkCollectionChanged(call, call.user);
}

// Matches invisible characters. The Unicode property "di" (default ignorable) must be in lowercase: the regex
// library lowercases property names, and with a Turkish locale, "I" doesn't become "i".
const QRegularExpression kInvisibleCharacters("[\\p{Cc}\\p{Cf}\\p{di}\\x{2800}]");

// Returns a nickname as others see it: on one line, without invisible characters.
QString VisibleNickName(const QString& name) {
  return name.simplified().remove(kInvisibleCharacters).simplified();
}

// Returns a key that is the same for all nicknames that look alike. It ignores spaces, letter case and
// Unicode variants of a character.
QString NickNameKey(const QString& name) {
  return VisibleNickName(name.normalized(QString::NormalizationForm_KC)).remove(' ').toCaseFolded();
}

// Returns the nickname to save, without invisible characters. Rejects the request if nothing is left, or if
// the nickname is too long or taken. The user's current nickname is always accepted.
QString NewNickName(ServerCall& call, const QString& wanted) {
  if (wanted.isEmpty() || wanted == call.db.Text("select nick_name from user where id = ?", {call.user}))
    return wanted;
  const QString name = VisibleNickName(wanted), key = NickNameKey(name);
  if (key.isEmpty()) Refuse("Your nickname needs at least one visible character.");
  if (name.toUcs4().size() > 30) Refuse("Nicknames can't be longer than 30 characters.");
  for (const Json& user : call.db.Rows("select nick_name from user where id <> ?", {call.user}))
    if (NickNameKey(Text(user, "nick_name")) == key) Refuse("That nickname is taken. Try another one.");
  return name;
}

// Saves which friend invited the user. Only the first invitation counts.
void SaveReferrer(ServerCall& call, const QString& code) {
  const int referrer = int(call.db.Number("select id from user where referral_code = ?", {code}));
  if (!referrer) Refuse("Nobody here has this referral code. Check it, or leave it out.");
  if (referrer == call.user) Refuse("You can't use your own referral code.");
  call.db.Run("update user set referred_user = ? where id = ? and referred_user is null",
              {referrer, call.user});
}

// Saves only the fields that the app may change, so it can't set the user's coins or level.
Reply UpdateUser(const Calls& calls, ServerCall& call) {
  const QString name = NewNickName(call, Text(call.body, "nick_name"));
  for (const char* key :
       {"nick_name", "first_name", "last_name", "email_id", "profile_picture", "fav_team", "team_id",
        "device_token", "on_boarding_v2", "on_boarding_step_count_v2", "is_pack_battle", "played_hot_shot"}) {
    const bool isName = QString(key) == "nick_name";
    if (!call.body.contains(key) || (isName && name.isEmpty())) continue;
    const QString value = isName ? name : Text(call.body, key);
    if (value.size() > 1000 && !isName) Refuse("That's too long.");
    call.db.Run(qPrintable(QString("update user set %1 = ? where id = ?").arg(key)), {value, call.user});
  }
  const QString source = Text(call.body, "source");
  if (source == "Email" || source == "Social") {
    call.db.Run("update user set source = ? where id = ?", {source, call.user});
  }
  const QString code = Text(call.body, "referred_uname").trimmed().toLower();
  if (!code.isEmpty()) SaveReferrer(call, code);
  const QString guest = Text(call.body, "kcolco6");
  if (!guest.isEmpty()) MergeGuest(calls, call, UserOfToken(call.db, guest.toUtf8()));
  return UserRecord(call, call.user);
}

Reply Teams(ServerCall& call) {
  Json list = call.db.Rows(
      R"(select id, id || '' as teamId, name, city as market, city, 'USA' as country, 0 as "hideInOb?",
           '{server}/pictures/' || id || '_logo.png' as logo
         from team order by city)");
  return Json{
      {"zip_url", "{server}/pictures/teams.zip"}, {"list", std::move(list)}, {"zip_last_modified_time", "1"}};
}

constexpr char kPrivacyPolicy[] = R"(<!doctype html><meta charset="utf-8"><title>Privacy policy</title>
<p><b>What we store</b><br>Your nickname, avatar and favorite team, the name and email address you signed up with,
your cards, trades and messages, and anything you sent to our support team. We store only a hash of your
password.</p>
<p><b>Who can see it</b><br>Other users can see your nickname, avatar, team, stats, showcase and wishlist, and the
cards you could trade. Only you can see your email address.</p>
<p><b>Where it is stored</b><br>On the game's server. On your device, the app stores your session, your settings,
pictures, and a log of what you tapped, which never leaves the device.</p>
<p><b>How to delete it</b><br>Delete your account in the settings. That removes your profile and messages from
the server, and your session from your device.</p>)";

Reply SaveSupportTicket(ServerCall& call) {
  call.RequireSelf(Text(call.body, "userid"));
  call.db.Run("insert into ticket values (?, ?, ?, ?)",
              {call.user, call.now, Text(call.body, "topicId"), Text(call.body, "message")});
  return Reply().WithMessage("Thanks! Your message was sent.");
}

// Deletes all personal data of a user. Their cards are kept, but no longer belong to anyone.
void ErasePersonalData(Database& db, qint64 user) {
  for (const char* sql :
       {"delete from session where user = ?", "delete from login where user = ?",
        "delete from wish where user = ?", "delete from note where user = ?",
        "delete from follow where user = ?1 or other = ?1", "delete from block where user = ?1 or other = ?1",
        "delete from message where sender = ?1 or recipient = ?1", "delete from ticket where user = ?",
        "delete from flag where json_extract(body, '$.report_uid') = ?",
        "update flag set body = json_remove(body, '$.reported_by_uname') where user = ?",
        "update answer set reply = null where user = ?",
        "update copy set user = -1, locked_under = null, locked_by = null where user = ?",
        R"(update user
           set active = 0, nick_name = '', first_name = '', last_name = '', email_id = '',
             profile_picture = '', device_token = '', referral_code = null
           where id = ?)"}) {
    db.Run(sql, {user});
  }
}

// Deletes the user's account, and all guests merged into it, from the database and its backups.
Reply DeleteAccount(const Calls& calls, ServerCall& call) {
  call.durability = Durability::OnDisk;
  calls.RunRemovalTasks(call, call.user);
  const Json users = call.db.Rows(
      R"(with recursive person(id) as (select ? union select u.id from user u join person p on u.joined = p.id)
         select id from person)",
      {call.user});
  const auto erase = [&](Database& db) {
    for (const Json& user : users) ErasePersonalData(db, Number(user, "id"));
  };
  erase(call.db);
  ChangeBackups(call.db, erase);
  return Reply().WithMessage("Your account has been deleted.");
}

}  // namespace

void AddEmailLogin(Database& db, int user, const QString& email, const QString& password) {
  db.Run("insert into login (provider, name, lock, user) values ('email', ?, ?, ?)",
         {email, HashPassword(password), user});
}

Json StartSession(Database& db, int user) {
  const QByteArray token = RandomBytes(24).toHex(), refresh = RandomBytes(24).toHex();
  db.Run("insert into session (token, user) values (?, ?)", {HashToken(token), user});
  db.Run("update user set active = 1 where id = ?", {user});
  return {{"token", token.toStdString()}, {"refreshToken", refresh.toStdString()}};
}

int UserOfToken(Database& db, const QByteArray& token) {
  return int(db.Number("select user from session where token = ?", {HashToken(token)}));
}

Json Users(ServerCall& call, const std::string& condition, const QVariantList& values) {
  // Private fields are included only in the calling user's own record.
  static const std::string columns =
      R"(select u.id || '' as user_id, nick_name, profile_picture, u.id || '' as _id, first_name,
           last_name, iif(u.id = ?1, email_id, null) as email_id, 'ACTIVE' as status, case
           when source = 'Guest' then 'GUEST' when vip_until > ?2 then 'VIP' else 'USER' end as type,
           (select count(*) from follow f join follow g on g.user = f.other and g.other = f.user
             where f.user = u.id) as friends,
           (select count(*) from follow where other = u.id) as followers,
           (select count(*) from follow where user = u.id) as following,
           coalesce((select city || ' ' || name from team
             where id = u.team_id and upper(city || ' ' || name) = u.fav_team), fav_team) as fav_team, team_id,
           json_object('level', level, 'xp_points', xp, 'coins', iif(u.id = ?1, coins, 0), 'cards',
             (select count(*) from copy where user = u.id), 'packs', packs, 'box', boxes, 'trades',
             trades, 'offer_wall_balence', offer_wall, '_id', u.id || '') as "score[]",
           video_ad as videoAd_balence, iso(u.created) as created_date_time, case
           when exists (select 1 from block where user = ?1 and other = u.id) then 4
           else (select iif(count(*) = 2, 1, coalesce(max(iif(user = ?1, 3, 2)), 0)) from follow
             where user = ?1 and other = u.id or user = u.id and other = ?1) end as relation,
           on_boarding_v2, on_boarding_step_count_v2, source,
           (select json_group_array(cast(substr(what, 8) as integer)) from claimed where user = u.id
             and what like 'module/%') as "modules_claimed[]", pft, is_chat_blocked, inv_cards_updated,
           badges as badge_count, played_hot_shot, is_pack_battle,
           iif(u.id = ?1, referral_code, null) as referral_code, referred_user || '' as referred_user,
           iif(u.id = ?1, json_object('_id', u.id || '', 'os_type', 'Android', 'device_token',
             device_token), null) as "device[]",
           iif(u.id = ?1, (select json_group_array(id || '') from user where joined = ?1), '[]')
             as "joined_guests[]"
         from user u
         where active and )";
  QVariantList parameters = {call.user, call.now};
  parameters += values;
  return call.db.Rows((columns + condition).c_str(), parameters);
}

Json UserRecord(ServerCall& call, int user) {
  Json found = Users(call, "u.id = ?3", {user});
  if (found.empty()) Refuse("User not found.", 404);
  Json record = found.front();
  if (user == call.user) {
    record["auctionBaseData"] = {
        {"feature_fees", kFeatureFee},      {"listing_fees", kListingFee},
        {"deduction_per", kSaleFeePercent}, {"no_bid_refund_per", kNoBidRefundPercent},
        {"per_day_limit", kAuctionsPerDay}, {"todays_count", DoneToday(call, user, "auction_create")}};
  }
  return record;
}

void AddAccount(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists user (
      id integer primary key autoincrement, created integer, active integer default 1,
      nick_name text default '', first_name text default '', last_name text default '', email_id text default '',
      profile_picture text default '', source text default 'Guest', fav_team text default '', team_id text default '',
      on_boarding_v2 integer default 0, on_boarding_step_count_v2 integer default 0, is_pack_battle integer default 0,
      played_hot_shot integer default 0, device_token text default '', referral_code text, referred_user integer,
      is_chat_blocked integer default 0, inv_cards_updated integer default 0,
      level integer default 1, xp integer default 0, coins integer default 2500, packs integer default 0,
      boxes integer default 0, trades integer default 0, badges integer default 0, offer_wall integer default 0,
      video_ad integer default 0, b_cvrs integer default 5, i_cvrs integer default 1, spins integer default 1,
      vip_until integer default 0, vip_multiplier real default 1.5, daily_next integer default 0,
      free_pack_next integer default 0, covers_next integer default 0, pft integer default 0,
      streak integer default 0, streak_day integer default 0, joined integer default 0,
      -- how much of a balance the user has spent; null for users of earlier versions, which didn't count it
      coins_spent integer, b_cvrs_spent integer, i_cvrs_spent integer, spins_spent integer);
    create table if not exists login (
      provider text, name text, lock text, user integer, primary key (provider, name)) without rowid;
    create table if not exists session (token text primary key, user integer) without rowid;
    create view if not exists collector as select id from user where active and id not in (select user from login);
    create table if not exists ticket (user integer, time integer, topic text, message text);
    create table if not exists promo (user integer, code text, time integer, primary key (user, code)) without rowid;
  )");
  calls.db.IncludeInMerge({"promo"});
  calls.db.ExcludeFromMerge({"login", "session", "ticket"});
  calls.db.Run(
      "insert into sqlite_sequence (name, seq) select 'user', 1000 where not exists (select 1 from user)");

  // Disables the sign-in keys of guests who have since signed up. Earlier builds left them valid.
  calls.db.Upgrade("former guests", [](Database& db) {
    db.Run(R"(update login set provider = 'former guest'
              where provider = 'guest' and user in (select id from user where source <> 'Guest'))");
  });

  calls.Post("{remoteConfigURLForLogin}/login", SignIn, Auth::Anonymous);
  calls.Post("{remoteConfigURLForLogin}/register", Register, Auth::Anonymous);
  calls.Post("{remoteConfigURLForLogin}/updatePassword", ChangePassword);
  calls.Get(
      "{remoteConfigURLForLogin}/forgot-pwd",
      [mail = calls.mail](ServerCall& call) { return SendNewPassword(call, mail); }, Auth::Anonymous);
  calls.Get("{remoteConfigURLForUser}/v4/user", [](ServerCall& call) -> Reply {
    Json record = UserRecord(call, call.user);
    if (call.query.contains("reg_coins")) record["reg_coins"] = kRegistrationCoins;
    return record;
  });
  const auto updateUser = [&calls](ServerCall& call) { return UpdateUser(calls, call); };
  calls.Put("{remoteConfigURLForUser}/v5/user", updateUser);
  calls.Post("{remoteConfigURLForUser}/v5/user", updateUser);
  calls.Delete("/auth-host/api/auth/delete-user-account",
               [&calls](ServerCall& call) { return DeleteAccount(calls, call); });
  calls.Delete("/auth-host/api/auth/deactivate-user-account", [](ServerCall& call) {
    // The account stays inactive until the user signs in again.
    call.db.Run("update user set active = 0 where id = ?", {call.user});
    call.db.Run("delete from session where user = ?", {call.user});
    return Reply().WithMessage("Your account has been deactivated.");
  });

  calls.Get("{remoteConfigURLForTeamsList}/mobile/teams", Teams, Auth::None);
  calls.Get(
      "{remoteConfigURLForAvatarPics}",
      [](ServerCall&) -> Reply {
        return Json{{{"updated_date_time", "2026-10-01T12:00:00Z"},
                     {"avatar_cloud_url", "{server}/pictures/avatars.zip"},
                     {"profile_bucket_cloud_url", "{server}/pictures"}}};
      },
      Auth::None);

  calls.Get("{remoteConfigURLForUser}/v4/dashboard/referral", [](ServerCall&) -> Reply {
    return Json{{{"price_from", kReferralPrice},
                 {"price_to", 100.0},
                 {"desc", "A friend's first purchase"},
                 {"bonus", {{{"ben_coins", kInvitedCoins}, {"ref_coins", kReferralCoins}}}}}};
  });
  calls.Get("/user-host/v4/addUserReferralLink", [](ServerCall& call) -> Reply {
    call.db.Run(
        R"(update user
           set referral_code = 'zkl' || id || substr(lower(hex(randomblob(2))), 1, 4)
           where id = ? and referral_code is null)",
        {call.user});
    return call.db.Row("select id || '' as user_id, referral_code from user where id = ?", {call.user});
  });
  calls.Get(
      "/privacy-policy", [](ServerCall&) { return Reply::File(kPrivacyPolicy, "text/html; charset=utf-8"); },
      Auth::None);
  calls.Post("{remoteConfigURLForPromoCode}", Redeem);
  calls.Post("{remoteTicketURL}", SaveSupportTicket, Auth::Ticket);
  calls.Get("{remoteConfigURLForPurchaseWithCoin}/user_role", [](ServerCall& call) -> Reply {
    return call.db.Rows("select vip_until as expires_at from user where id = ? and vip_until > ?",
                        {call.user, call.now});
  });
}
