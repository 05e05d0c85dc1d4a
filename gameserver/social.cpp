#include "gameserver/social.h"

#include "api/models/chat.h"
#include "gameserver/account.h"

namespace {

constexpr int kFlagsToHide = 3;
constexpr int kShownNotifications = 49;  // number of notifications that the app shows

// Returns a page of the users who match a condition, and how many there are in total.
Reply UserList(ServerCall& call, const std::string& condition) {
  const QString keyword = call.Query("keyword").trimmed();
  const std::string where =
      condition +
      R"( and u.id <> ?1 and nick_name <> '' and (?3 = '' or instr(lower(nick_name), lower(?3)))
           and u.id not in (select other from blocked_pair where user = ?1))";
  Json list = Users(
      call,
      where + " and (?4 = 0 or u.created < ?4) order by u.created desc, u.id desc limit ?5 offset ?5 * ?6",
      {keyword, ParseCursor(call.Query("t")), call.Limit(300), call.Page()});
  const qint64 count = call.db.Number(("select count(*) from user u where active and " + where).c_str(),
                                      {call.user, call.now, keyword});
  return Json{{"list", std::move(list)}, {"count", count}};
}

int OtherUserId(ServerCall& call) {
  const int other = call.PathParameter("other").toInt();
  if (other == call.user) Refuse("That's you!");
  if (!call.db.Number("select count(*) from user where id = ? and active", {other}))
    Refuse("User not found.", 404);
  return other;
}

void AddRelations(Calls& calls, void (*endTrades)(ServerCall& call, int other)) {
  calls.Get("{remoteConfigURLForUser}/v2/users", [](ServerCall& call) { return UserList(call, "1"); });
  // Users who follow each other are friends. They appear only in the list of friends, not in the lists of
  // followers and followed users.
  static const std::string followsMe = "u.id in (select user from follow where other = ?1)",
                           isFollowed = "u.id in (select other from follow where user = ?1)";
  calls.Get("{remoteConfigURLForUser}/v2/user/friends",
            [](ServerCall& call) { return UserList(call, followsMe + " and " + isFollowed); });
  calls.Get("{remoteConfigURLForUser}/v2/user/followers",
            [](ServerCall& call) { return UserList(call, followsMe + " and not " + isFollowed); });
  calls.Get("{remoteConfigURLForUser}/v2/user/followings",
            [](ServerCall& call) { return UserList(call, isFollowed + " and not " + followsMe); });
  calls.Get("{remoteConfigURLForUser}/v2/user/blocked-list", [](ServerCall& call) -> Reply {
    Json list = call.db.Rows(
        R"(select u.id || '' as user_id, nick_name, first_name, last_name, profile_picture,
             iso(b.created) as created_date_time
           from block b join user u on u.id = b.other
           where b.user = ?1 order by b.created desc limit ?2 offset ?2 * ?3)",
        {call.user, call.Limit(100), call.Page()});
    return Json{{"count", call.db.Number("select count(*) from block where user = ?", {call.user})},
                {"list", std::move(list)}};
  });
  calls.Get("{remoteConfigURLForUser}/v2/user/details",
            [](ServerCall& call) -> Reply { return Users(call, "u.id = ?3", {call.Query("id").toInt()}); });
  calls.Post("{remoteConfigURLForUser}/v3/user/:other/follow", Follow);
  calls.Put("{remoteConfigURLForUser}/v2/user/:other/unFollow", [](ServerCall& call) -> Reply {
    call.db.Run("delete from follow where user = ? and other = ?", {call.user, OtherUserId(call)});
    return {};
  });
  calls.Post("{remoteConfigURLForUser}/v2/user/:other/block", [endTrades](ServerCall& call) -> Reply {
    const int other = OtherUserId(call);
    call.db.Run("insert or ignore into block values (?, ?, ?)", {call.user, other, call.now});
    call.db.Run("delete from follow where user = ?1 and other = ?2 or user = ?2 and other = ?1",
                {call.user, other});
    endTrades(call, other);
    return {};
  });
  calls.Delete("{remoteConfigURLForUser}/v2/user/:other/unblock", [](ServerCall& call) -> Reply {
    // Doesn't use OtherUserId(), so that users can also unblock deactivated accounts.
    call.db.Run("delete from block where user = ? and other = ?",
                {call.user, call.PathParameter("other").toInt()});
    return {};
  });
}

Json MessageTexts(const Json& rows) {
  Json texts = Json::array();
  for (const Json& row : rows) texts.push_back(row["text"]);
  return texts;
}

void AddChat(Calls& calls) {
  calls.Get("{GetChatHistoryPrivate}:me/:other", [](ServerCall& call) -> Reply {
    return MessageTexts(call.db.Rows(R"(
              select text from message
              where channel = '' and hidden_for <> ?1 and (sender = ?1 and recipient = ?2 or sender = ?2 and recipient = ?1)
              order by id)",
                                     {call.user, call.PathParameter("other").toInt()}));
  });
  calls.Delete("{GetChatHistoryPrivate}:me/:other", [](ServerCall& call) -> Reply {
    // Deleting a conversation only hides it from the user who deleted it. Messages that both users have
    // deleted are removed from the database.
    const QVariantList pair = {call.user, call.PathParameter("other").toInt()};
    call.db.Run(
        R"(delete from message
           where hidden_for = ?2 and (sender = ?1 and recipient = ?2 or sender = ?2 and recipient = ?1))",
        pair);
    call.db.Run(
        R"(update message set hidden_for = ?1
           where sender = ?1 and recipient = ?2 or sender = ?2 and recipient = ?1)",
        pair);
    return {};
  });
  calls.Get("{GetChatHistoryPublic}:channel", [](ServerCall& call) -> Reply {
    return MessageTexts(call.db.Rows(
        R"(select text
           from (select id, text from message where channel = ? order by id desc limit 400) order by id)",
        {call.PathParameter("channel")}));
  });
  calls.Get("{GetFriendsList}:me", [](ServerCall& call) -> Reply {
    Json list = call.db.Rows(
        R"(select iif(sender = ?1, recipient, sender) || '' as fr_id, text as last_msg, max(id) as id
           from message
           where channel = '' and hidden_for <> ?1 and (sender = ?1 or recipient = ?1) group by fr_id
           order by id desc)",
        {call.user});
    const size_t count = list.size();
    return Json{{"content", std::move(list)},
                {"totalElements", count},
                {"last", true},
                {"first", true},
                {"totalPages", 1}};
  });
  calls.Post("{SendPushNotification}", [](ServerCall& call) -> Reply {
    const Json& push = call.Attributes();
    call.RequireSelf(Text(push, "s_id"));
    const QString message = Text(push, "message");
    for (const QString& name : Texts(push, "r_id")) {
      const int recipient = name.toInt();
      // Skips users who weren't sent this chat message in the last 24 hours, so that nobody can send
      // notifications with made-up messages. Also skips users who have already been notified of it.
      if (IsBlocked(call, recipient) ||
          !call.db.Run(R"(update message set is_told = 1 where sender = ? and time > ? and recipient = ?
               and not is_told and json_extract(text, '$.message') = ?)",
                       {call.user, call.now - kSecondsPerDay, recipient, message}))
        continue;
      // The sender can't choose the payload: tapping the notification always opens the chat with them.
      Notify(call, recipient, NickName(call, call.user) + ": " + message.left(100),
             {{"t", "chat_message"}, {"chat_id", std::to_string(call.user)}});
    }
    return {};
  });
  calls.Post("{PostChatFlag}", [](ServerCall& call) -> Reply {
    call.RequireSelf(Text(call.body, "reported_by_uid"));
    call.db.Run("insert into flag values (?, ?, ?)",
                {Text(call.body, "channel_name"), call.user, JsonText(call.body)});
    return {};
  });
  // Flagged messages are hidden from the user who flagged them, and from everybody once enough users have
  // flagged them.
  calls.Get("{GetFlaggedMessages}:channel", [](ServerCall& call) -> Reply {
    Json list = Json::array();
    for (const Json& row : call.db.Rows(
             R"(select body as "body[]" from flag where channel = ?1
                group by json_extract(body, '$.full_message')
                having sum(user = ?2) or count(distinct user) >= ?3)",
             {call.PathParameter("channel"), call.user, kFlagsToHide})) {
      list.push_back(row["body"]);
    }
    return list;
  });
}

void AddNotifications(Calls& calls) {
  calls.Get("{remoteNotificationURL}vornic/notification/:me/count", [](ServerCall& call) -> Reply {
    // Returns the number of unread notifications, or 0 if the user has read all that the app shows. Also
    // counts notifications that are too old to be shown or have been replaced. Otherwise, the number might
    // not increase when a new one arrives, and the app wouldn't notice it.
    return Json(call.db.Number(
        R"(select sum(1 + replaced) from note where user = ?1 and not is_read
             and 0 in (select is_read from note where user = ?1 order by sent_time desc, id desc limit ?2))",
        {call.user, kShownNotifications}));
  });
  calls.Get("{remoteNotificationURL}vornic_quarv/notification/:me/page/:page/limit/:limit",
            [](ServerCall& call) -> Reply {
              return call.db.Rows(
                  R"(select id || '' as id, is_read, message, others as "others[]", sent_time from note
                     where user = ?1 order by sent_time desc, id desc limit ?2 offset ?2 * ?3)",
                  {call.user, qBound(1, call.PathParameter("limit").toInt(), 100),
                   call.PathParameter("page").toInt()});
            });
  calls.Put("{remoteNotificationURL}vornic/notification/update", [](ServerCall& call) -> Reply {
    call.RequireSelf(Text(call.body, "user_id"));
    if (!call.db.Run("update note set is_read = 1 where id = ? and user = ?",
                     {Text(call.body, "notification_id").toInt(), call.user})) {
      Refuse("Notification not found.", 404);
    }
    return {};
  });
}

}  // namespace

QString NickName(ServerCall& call, int user) {
  return call.db.Text("select nick_name from user where id = ?", {user});
}

void Notify(ServerCall& call, int user, const QString& message, const Json& payload) {
  // Collectors (simulated users) don't read notifications.
  if (call.db.Number("select ? in collector", {user})) return;
  call.db.Run("insert into note (user, message, others, sent_time) values (?, ?, ?, ?)",
              {user, message, JsonText(payload), call.now});
}

void UpdateNotification(ServerCall& call, int user, const QString& message, const Json& payload) {
  if (!call.db.Run(R"(update note set message = ?, sent_time = ?, is_read = 0, replaced = replaced + 1
                      where id = (select max(id) from note where user = ? and others = ?))",
                   {message, call.now, user, JsonText(payload)}))
    Notify(call, user, message, payload);
}

Reply Follow(ServerCall& call) {
  const int other = OtherUserId(call);
  if (IsBlocked(call, other)) Refuse("You can't follow this user.");
  if (call.db.Run("insert or ignore into follow values (?, ?, ?)", {call.user, other, call.now})) {
    // The app's list of followers doesn't include friends.
    const bool areFriends =
        call.db.Number("select count(*) from follow where user = ? and other = ?", {other, call.user});
    Notify(call, other, NickName(call, call.user) + " started following you.",
           {{"t", areFriends ? "friend" : "follow"}, {"friend_id", std::to_string(call.user)}});
  }
  return {};
}

bool IsBlocked(ServerCall& call, int other) {
  return call.db.Number("select count(*) from blocked_pair where user = ? and other = ?", {call.user, other});
}

// Returns a message as JSON. Takes the nicknames and pictures of both users from the database, so that the
// sender can't forge them.
static QString SignedText(Database& db, ChatModel message, int sender, int recipient) {
  const auto person = [&](int id) {
    return db.Row("select nick_name, profile_picture from user where id = ?", {id});
  };
  const Json from = person(sender), to = person(recipient);
  message.otheruserId = QString::number(sender);
  message.friendNickName = Text(from, "nick_name");
  message.friendProfilePicture = Text(from, "profile_picture");
  message.userid = recipient ? QString::number(recipient) : QString();
  message.userNickName = Text(to, "nick_name");
  message.userProfilePicture = Text(to, "profile_picture");
  return QString::fromUtf8(ToJson(message));
}

QString AcceptChatMessage(ServerCall& call) {
  const Json& request = call.Attributes();
  const QString channel = Text(request, "publish");
  const int recipient = channel.isEmpty() ? Text(request, "to").toInt() : 0;
  const auto message = FromJson<ChatModel>(Text(request, "text").toUtf8());
  if (!message) Refuse("This message can't be sent.");
  if (message->userBlocked) {
    if (!message->message.isEmpty() ||
        !call.db.Number("select count(*) from block where user = ? and other = ?", {call.user, recipient}))
      Refuse("You haven't blocked this user.");
    return SignedText(call.db, *message, call.user, recipient);
  }
  if (call.db.Number("select is_chat_blocked from user where id = ?", {call.user}))
    Refuse("Chat privileges have been deactivated by the administrator.", 403);
  if (message->otheruserId.toInt() != call.user) Refuse("This isn't your message.", 403);
  if (channel.isEmpty()) {
    if (!call.db.Number("select count(*) from user where id = ? and active", {recipient}))
      Refuse("User not found.", 404);
    if (IsBlocked(call, recipient)) Refuse("You can't message this user.", 403);
  }
  const QString text = SignedText(call.db, *message, call.user, recipient);
  if (text.toUtf8().size() > kLongestChatText) Refuse("This message can't be sent.");
  // Saves a message only once, even if the app sends it again because it wasn't acknowledged.
  if (!call.db.Number(R"(select count(*) from message
         where sender = ? and time > ? and recipient = ? and channel = ? and text = ?)",
                      {call.user, call.now - kSecondsPerDay, recipient, channel, text}))
    call.db.Run("insert into message (sender, recipient, channel, text, time) values (?, ?, ?, ?, ?)",
                {call.user, recipient, channel, text, call.now});
  return {};
}

void AddSocial(Calls& calls, void (*endTrades)(ServerCall& call, int other)) {
  calls.db.CreateTables(R"(
    create table if not exists follow (
      user integer, other integer, created integer default 0, primary key (user, other)) without rowid;
    create index if not exists follow_other on follow (other);
    create table if not exists block (user integer, other integer, created integer, primary key (user, other)) without rowid;
    create view if not exists blocked_pair as
      select user, other from block union all select other, user from block;
    create table if not exists message (
      id integer primary key autoincrement, sender integer, recipient integer, channel text, text text, time integer,
      hidden_for integer default 0, is_told integer default 0);
    create index if not exists message_channel on message (channel);
    create index if not exists message_time on message (channel, time);
    create table if not exists flag (channel text, user integer, body text);
    create table if not exists note (
      id integer primary key autoincrement, user integer, message text, others text, sent_time integer, is_read integer default 0,
      replaced integer default 0);  -- number of earlier notifications that this one has replaced
    create index if not exists note_user on note (user);
  )");
  calls.db.ExcludeFromMerge({"follow", "block", "flag", "note"});
  AddRelations(calls, endTrades);
  AddChat(calls);
  AddNotifications(calls);
}
