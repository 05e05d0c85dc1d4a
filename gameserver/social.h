#pragma once
#include "api/models/chat.h"
#include "gameserver/calls.h"

// Users and how they stand to each other, what they wrote, and what they are told.
void AddSocial(Calls& calls);

QString NickName(ServerCall& call, int user);

// A line in a user's notification list. Where a tap leads is told by the payload: {"t", "trade_Request"},
// {"tradeId", …}.
void Notify(ServerCall& call, int user, const QString& message, const Json& payload);

// The user follows the one whom the address names as "other".
Reply Follow(ServerCall& call);

// One of the two has blocked the other.
bool IsBlocked(ServerCall& call, int other);

// Takes what a user says in the chat, or refuses it: {"publish": channel, "text": …} or {"to": user, "text":
// …}. What is returned is passed on without being kept: the notice that he has blocked the recipient.
QString TakeMessage(ServerCall& call);

// A message's text, which bears the names and pictures that the league knows the two by.
QString SignedText(Database& db, ChatModel message, int sender, int recipient);

// Keeps a chat message. Private ones go to a user, the others to a channel.
void KeepMessage(Database& db, qint64 now, int sender, int recipient, const QString& channel,
                 const QString& text);
