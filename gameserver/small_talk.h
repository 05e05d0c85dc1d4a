#pragma once
#include "gameserver/core/calls.h"

// Chat messages from collectors, the users that the server simulates. Collectors reply to messages, and
// follow their followers back. Call this before AddCollectorAnswers(), so that collectors reply to a message
// about an offer before they answer the offer.
void AddSmallTalk(Calls& calls);

// Lets collectors post in forums, and sometimes start a conversation. Call this after adding everything that
// can give them cards. Otherwise, they might ask for a card that they get during the same call.
void AddConversations(Calls& calls);

// Posts greetings from two of a contest's collectors in its chat.
void OpenContestChat(ServerCall& call, const QString& contest);

// Seconds until a collector answers a message or follows a user back.
constexpr int kAnswerTime = 4, kFollowTime = 180;
// Seconds between forum posts, and between the conversations that collectors start with a user. The table
// "small_talk" stores when each user's next conversation is due. Its column "player" is the user's ID, or 0
// for the next forum post.
constexpr int kForumPause = 600, kChatPause = kSecondsPerDay;

// Sends a chat message as if `sender` had written it at the given time. Does nothing if it is refused, for
// example because the recipient has blocked them. Private messages have a recipient, public ones a channel.
// `trade` is the trade's ID if the message belongs to a trade's chat.
void SendChatMessage(Database& db, qint64 time, qint64 sender, qint64 recipient, const QString& channel,
                     const QString& words, const QString& trade = {});
