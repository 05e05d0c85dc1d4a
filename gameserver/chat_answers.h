#pragma once
#include "api/models/chat.h"
#include "gameserver/core/calls.h"
#include "gameserver/trading.h"

// The context in which a collector (a simulated user) writes a message.
struct ChatContext {
  qint64 collector;
  qint64 user = 0;        // the other user; 0 in forums
  QString text = {};      // the user's message
  QString previous = {};  // the collector's last message if the user's message refers to it
  qint64 player = 0;      // the player whom they are talking about
};

// Replaces the placeholders in a collector's message. Returns an empty string if one of them has no true
// value.
//
// - {you} is the user's nickname, and {me} the collector's. {level} is the collector's level, and {count} the
//   number of their cards.
// - {him} is the player whom they are talking about, and {club} his team.
// - {best} is the player on the collector's best card, {spare} one whose card they have twice, and {wish} one
//   from their wishlist. They are auctioning off a card of {sale}, and somebody else one of {auction}.
// - {card} is a player whose card the user has and the collector doesn't.
// - {mine} and {yours} are a swap that the collector accepts: a card that they can spare for one of the same
//   value that they don't have. If they are already talking about one of the cards, the other one matches it.
// - {team} is the collector's favorite team, and {city} its home. If it won its last game, {beaten} is the
//   other team. Otherwise, {victor} is. {score} is the result.
// - {winner} and {loser} played the last game of the team that the user's message names.
// - {star} was the top scorer on the last evening with games, with {points} points.
QString FillIn(ServerCall& call, QString words, const ChatContext& context);

// Parses a chat message. Returns an empty one if the text is invalid.
ChatModel ReadMessage(const QString& text);

// Returns a collector's answer to a user's message, which is a row of the table "message". `previous` is the
// collector's last message to this user, if any.
QString AnswerTo(ServerCall& call, qint64 collector, const Json& row, const ChatModel& previous = {});

// A user's last message about an offer to a collector, in a private chat or in the trade's chat. In a match,
// messages to other partners who have to answer count, too. If there is none, `time` is when the offer was
// made.
struct LastWord {
  qint64 time;
  bool isInDoubt;  // the user may not want the trade anymore
};
LastWord LastWordOn(ServerCall& call, const Offer& offer);
