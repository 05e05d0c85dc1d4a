#pragma once
#include "api/server_calls.h"

struct KickTacToeData;
struct MysteryBoxClaimData;
struct MysteryBoxJackpotRewardsData;
struct MysteryBoxStatusData;
struct MysteryGameData;
struct MysteryLevelBody;
struct MysteryUpdateBody;
struct UpdateKickData;
struct UpdateKickTacToeBody;
struct WheelRewardsData;
struct WheelsData;

// Calls for the mini-games: basketball, mystery boxes and the prize wheel.
class MiniGameCalls : protected ServerCalls {
 public:
  void GetAllActiveMiniGames(Callback<bool, bool> callback);
  void GetKickTacToeUserStatus(Callback<bool, const KickTacToeData&, bool> callback);
  // `isFree` only disables the retry after a timeout. The server decides whether the game is free.
  void BuyEntryForKickTacToe(const QString& id, bool isFree, Callback<bool, bool> callback);
  void UpdateGameKicks(const UpdateKickTacToeBody& body,
                       Callback<bool, const UpdateKickData&, bool> callback);
  void ClaimKickTacToeRewards(const QString& id, Callback<bool, const MysteryBoxClaimData&, bool> callback);

  void GetMysteryBoxStatus(Callback<bool, const MysteryBoxStatusData&, bool> callback);
  void CreateMysteryBox(Callback<bool, const MysteryGameData&, bool> callback);
  // `type` is "all", or "jackpot" to load only the rewards of the last level.
  void GetMysteryJackPotRewards(
      const QString& type, Callback<bool, const std::vector<MysteryBoxJackpotRewardsData>&, bool> callback);
  void MysteryBoxLevel(const MysteryLevelBody& body, Callback<bool, const MysteryGameData&, bool> callback);
  void MysteryBoxEntryPay(const QString& user_game_id, Callback<bool, bool> callback);
  void ClaimMysteryBox(const QString& user_game_id,
                       Callback<bool, const MysteryBoxClaimData&, bool> callback);
  void PayForFumbleMysteryBox(const MysteryUpdateBody& body, Callback<bool, bool> callback);

  void GetSpinWheelData(Callback<bool, const WheelsData&> callback);
  void ClaimSpinReward(int section_number, int vip, const QString& id,
                       Callback<bool, const WheelRewardsData&> callback);
  // The callbacks of the next two functions get the user's new number of spins.
  void ClaimFreeSpin(Callback<bool, int> callback);
  void PurchaseSpin(const QString& spin_id, Callback<bool, int> callback);
};
