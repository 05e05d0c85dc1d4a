#pragma once
#include "gameserver/calls.h"

// Chat messages of the collectors, the users that the server simulates. They reply to messages, post in
// forums, and sometimes write to a user first. In the chat of a contest, a rival replies. They also follow
// their followers back.
void AddSmallTalk(Calls& calls);

// Two rivals post a message before the games of a contest begin.
void OpenContestChat(ServerCall& call, const QString& contest);

constexpr int answerTime = 4, followTime = 180, forumPause = 600, chatPause = 3600;  // seconds
// The table "small_talk" stores when a collector next writes to a user first, or posts in a forum (player 0).

// Returns a chat message as JSON, in the format that the app sends. If `recipient` is 0, it is for a public
// channel.
QString ChatText(Database& db, qint64 now, int sender, int recipient, const QString& words,
                 const QString& trade = {});
