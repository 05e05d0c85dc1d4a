#pragma once
#include "gameserver/web_socket_server.h"

// The WebSocket service that matches two users with packs of the same kind and connects them during their
// battle:
//
//   {"token": "…", "pack": "17"}                    enters a room; with "own": true, a private one
//   {"LoadRoom": {"Nickname": "…", "UserId": "12", "ProfilePic": "…", "PackId": "9", "isMaster": true}}
//                                                   describes the opponent; the battle begins
//   {"SendBattleIdToClient": "5"}                   sent to the guest when the master has created the battle
//   {"SendConfirmedCardToOpponent": {…}}            a card that was played; recorded and forwarded
//   {"OnCardsExchaged": 2}                          the number of rounds that have been recorded
//   {"ask": true}                                   asks whether the opponent is still there. The reply is
//   {"StillThere": true} or {"PlayerLeft": true}    the latter is also sent when the opponent leaves
//   {"SendInfoToMaster": true}                      tells a user who was away too long that they are out
//   {"taken": true}, {"refused": "…"}               confirms or rejects each card and question
//
// Users lose their place for good when their connection closes, or when the server receives nothing from them
// for ten seconds. The server itself checks who they are, which cards they have and whose turn it is.
//
// Collectors (simulated users) join users who are waiting for an opponent, or are in the room before them,
// and play by the same rules. The table "battle_arrival" stores for each user when the next collector is
// ready. If that is before the user enters, the collector is already in the room.
void AddBattleRooms(WebSocketServer& lines, Calls& calls);

constexpr int heartbeatTimeout = 10;  // seconds
