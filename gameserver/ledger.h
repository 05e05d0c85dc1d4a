#pragma once
#include "gameserver/core/calls.h"

// These functions change what users own besides cards: coins, XP, VIP time and other balances. All changes go
// through them, except for the initial balances of collectors (simulated users).

// Returns the account that should receive rewards and refunds for `user`. Usually this is `user`, but if a
// guest has signed in to an existing account in the meantime, it is that account.
int CurrentAccountOf(ServerCall& call, int user);

// Deducts coins from the calling user. Rejects the request if they don't have enough.
void Pay(ServerCall& call, int coins);
// Gives back coins that a user has paid. Unlike Give(), also deducts them from the user's spent coins.
void Refund(ServerCall& call, int user, int coins);
// Deducts from one of the calling user's balances: "coins", "hard_covers", "sleeves" or "free_spin". If the
// balance is too low, deducts nothing and returns false.
bool Take(ServerCall& call, const QString& type, int count);
// Takes back rewards of a type that Take() accepts, except for the first `kept` of them. Takes only what the
// user hasn't spent. Rewards count as spent first, so that users keep what they have earned or bought.
void TakeBack(ServerCall& call, int user, const QString& type, int count, int kept);
// Gives a user a reward: "xp", "coins", "vip" (in hours), "hard_covers", "sleeves", "free_spin", "packs" or
// "boxes". For packs and boxes, `item` is their ID in the store.
void Give(ServerCall& call, int user, const QString& type, int count, const QString& item = {});

// Gives a user all rewards in a JSON list. Each has a "type" and a "count"; packs and boxes also have a
// "meta_id".
void GiveAll(ServerCall& call, int user, const Json& rewards);

// Coins earned from video ads and the offer wall are stored separately until the user claims them.
// ClaimAdCoins() returns false if there are none.
void AddUnclaimedAdCoins(ServerCall& call, int user, int coins, bool isForVideo);
bool ClaimAdCoins(ServerCall& call);

// Adds a guest's balances and XP to the calling user's.
void MergeBalances(ServerCall& call, int guest);

bool IsVip(ServerCall& call);

// Auction fees: coins for listing and featuring a card, the percentage of the price charged after a sale, and
// the percentage of the listing fee refunded if the card isn't sold. Users without a VIP membership can start
// `kAuctionsPerDay` auctions a day.
constexpr int kListingFee = 20, kFeatureFee = 70, kSaleFeePercent = 5, kNoBidRefundPercent = 50,
              kAuctionsPerDay = 5;
