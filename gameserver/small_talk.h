#pragma once
#include "gameserver/calls.h"

// Chat messages of the collectors, the users that the server simulates. They reply to messages, post in
// forums, and sometimes write to a user first. In the chat of a contest, a rival replies. They also follow
// their followers back.
void AddSmallTalk(Calls& calls);

// Lets two rivals post a message in the chat of a contest before its games begin.
void OpenContestChat(ServerCall& call, const QString& contest);

// Seconds until a collector answers a message or follows back.
constexpr int answerTime = 4, followTime = 180;
// Seconds between forum posts, and between the conversations that collectors start with a user. The table
// "small_talk" stores for each user when the next conversation is due, and for player 0 when the next forum
// post is.
constexpr int forumPause = 600, chatPause = 3600;

// Returns a chat message as JSON, in the format that the app sends. If `recipient` is 0, it is for a public
// channel.
QString ChatText(Database& db, qint64 now, int sender, int recipient, const QString& words,
                 const QString& trade = {});
