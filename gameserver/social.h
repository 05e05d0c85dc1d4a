#pragma once
#include "api/models/chat.h"
#include "gameserver/calls.h"

// Relations between users, chat messages and notifications.
void AddSocial(Calls& calls);

QString NickName(ServerCall& call, int user);

// Adds a notification to a user's list. The payload says what a tap on it opens: {"t": "trade_Bid",
// "tradeId": …}
void Notify(ServerCall& call, int user, const QString& message, const Json& payload);

// The calling user follows the one given by the URL part "other".
Reply Follow(ServerCall& call);

// Returns whether either of the two users has blocked the other.
bool IsBlocked(ServerCall& call, int other);

// Checks and saves a chat message, {"publish": channel, "text": …} or {"to": user, "text": …}. Only the
// notice that the sender has blocked the recipient isn't saved, but returned, so that it can be sent on.
QString TakeMessage(ServerCall& call);

// Returns a message as JSON. The nicknames and pictures of both users come from the database, whatever the
// sender claims.
QString SignedText(Database& db, ChatModel message, int sender, int recipient);

// Saves a chat message. Private messages have a recipient, public ones a channel.
void KeepMessage(Database& db, qint64 now, int sender, int recipient, const QString& channel,
                 const QString& text);
