#pragma once
#include "gameserver/lines.h"

// Where two people with packs of one kind meet for a battle:
//
//   {"token": "…", "pack": "17"}                    takes a seat; with "own": true in a room of his own
//   {"LoadRoom": {"Nickname": "…", "UserId": "12", "ProfilePic": "…", "PackId": "9", "isMaster": true}}
//                                                   somebody sits there, too: the battle begins
//   {"SendBattleIdToClient": "5"}                   to who isn't the master, who has created it
//   {"SendConfirmedCardToOpponent": {…}}            what one plays; it is noted, and passed on
//   {"OnCardsExchaged": 2}                          so many rounds stand in the league's book
//   {"ask": true}                                   whether the other one is still there:
//   {"StillThere": true}, {"PlayerLeft": true}      the second comes unasked, too, when he goes
//   {"SendInfoToMaster": true}                      to who was missing for too long: it goes on without him
//   {"taken": true}, {"refused": "…"}               answers each card, and each question
//
// A seat is left for good with its line, and by who isn't heard for ten seconds. Nobody is believed who he
// is, what he has brought, or that it is his turn.
//
// The league's collectors take part: they come to who waits, or are there before him, and play like anybody
// else.
void AddBattleRooms(Lines& lines, Calls& calls);

// When a collector is ready for somebody, the table "battle_arrival" tells, by player. One who is ready when
// the player comes has been there first.
constexpr int silenceOfWhoLeft = 10;  // seconds
