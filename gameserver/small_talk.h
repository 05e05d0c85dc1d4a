#pragma once
#include "gameserver/calls.h"

// What the league's collectors do for company, a while after it was due: they answer whoever writes to them,
// follow back who follows them, say something in a forum now and then, and write to a player first, rarely.
// Who talks about a contest is answered by a rival.
void AddSmallTalk(Calls& calls);

// Two rivals have a word before the games.
void OpenContestChat(ServerCall& call, const QString& contest);

constexpr int answerTime = 4, followTime = 180, forumPause = 600, chatPause = 3600;  // seconds
// When it is time again to say something first, the table "small_talk" tells: to a player, or in a forum
// (player 0).

// The text of a chat message as the app writes it. Without a recipient it is for everybody.
QString ChatText(Database& db, qint64 now, int sender, int recipient, const QString& words,
                 const QString& trade = {});
