#pragma once
#include "gameserver/core/web_socket_server.h"

// The WebSocket service that matches two users with packs of the same kind and connects them during their
// battle. The first user in a room is the master, who creates the battle, and the second one is the guest.
//
//   {"token": "…", "pack": "17"}                    enters a room; with "own": true, a private one
//   {"LoadRoom": {"Nickname": "…", "UserId": "12", "ProfilePic": "…", "PackId": "9", "isMaster": true}}
//                                                   describes the opponent; the battle begins
//   {"SendBattleIdToClient": "5"}                   sent to the guest when the master has created the battle
//   {"SendConfirmedCardToOpponent": {…}}            a card that was played; recorded and forwarded
//   {"OnCardsExchaged": 2}                          the number of rounds that have been recorded
//   {"ask": true}                                   asks whether the opponent is still there. The reply is
//   {"StillThere": true} or {"PlayerLeft": true}    the latter is also sent when the opponent leaves
//   {"SendInfoToMaster": true}                      tells a user that they have been removed from the battle
//   {"taken": true}, {"refused": "…"}               acknowledges or rejects each played card and each "ask"
//
// Users can't return to a battle after their connection has closed, or after the server has received nothing
// from them for ten seconds. The server itself checks who they are, which cards they have and whose turn it
// is.
//
// A user without an opponent plays against a collector (a simulated user), who follows the same rules. The
// table "battle_arrival" stores, for each user, when the next collector will be ready to play. If a user
// enters after that time, the collector is already in the room.
void AddBattleRooms(WebSocketServer& server, Calls& calls);

constexpr int kHeartbeatTimeout = 10;  // in seconds
