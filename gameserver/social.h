#pragma once
#include "gameserver/core/calls.h"

// Followers, blocked users, chat messages and notifications. When a user blocks another one, `endTrades` ends
// the trades between the two. Trades depend on this file, so it can't call them directly.
void AddSocial(Calls& calls, void (*endTrades)(ServerCall& call, int other));

QString NickName(ServerCall& call, int user);

// Adds a notification to a user's list. The payload determines what opens when the user taps it, for example
// {"t": "trade_Bid", "tradeId": …}.
void Notify(ServerCall& call, int user, const QString& message, const Json& payload);
// Like Notify(), but replaces the user's last notification with the same payload, if there is one.
void UpdateNotification(ServerCall& call, int user, const QString& message, const Json& payload);

// Makes the calling user follow the user whose ID is the URL parameter "other".
Reply Follow(ServerCall& call);

// Returns whether the calling user has blocked `other`, or vice versa. In SQL, use the view "blocked_pair",
// which contains both (A, B) and (B, A) if either user has blocked the other.
bool IsBlocked(ServerCall& call, int other);

// Checks and saves a chat message: {"publish": channel, "text": …} or {"to": user, "text": …}. Returns an
// empty string. If the message only tells the recipient that the sender has blocked them, returns its text
// instead of saving it, and the caller must deliver it right away.
QString AcceptChatMessage(ServerCall& call);
