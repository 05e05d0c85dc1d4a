/*
 * Declares requests whose outcome reaches the caller through a callback, where one is taken, with
 * a success flag first and any loaded data after it. The model types are only forward declared
 * here, so code that reads their fields has to include the model headers itself. Inheritance is
 * protected, so outside code can use the methods declared here but not what the base class offers.
 */
#pragma once
#include "api/server_calls.h"

struct BannerDetailsModel;
struct Card;
struct DailyRewardsResponseData;
struct DealsData;
struct FreePackModel;
struct LevelsDetail;
struct Modules;
struct PackDetail;
struct RemainingTimerModel;
struct StreakDailyRewardModel;
struct UnlockedModule;
struct XPInfoModel;

// Calls for the daily gifts, and for data on the home screen, the landing screen and the top bar.
class HomeCalls : protected ServerCalls {
 public:
  void GetBannersData(const QString& type, Callback<bool, const std::vector<BannerDetailsModel>&> callback);
  void GetDealsData(Callback<bool, const DealsData&> callback);

  void GetDailyRewardsRemainingTime(Callback<bool, const DailyRewardsResponseData&> callback);
  void UpdateDailyRewards(const QString& deviceToken,
                          Callback<bool, const DailyRewardsResponseData&> callback);
  void UpdateFreePackStatus(Callback<bool, const FreePackModel&> callback);
  void GetFreePackRemainingTime(Callback<bool, const RemainingTimerModel&> callback);

  void GetUnlockedModules(
      Callback<bool, const std::vector<Modules>&, const std::vector<UnlockedModule>&> callback);
  void UpdateModuleInfo(int mod_Id, Callback<bool> callback);
  void GetLevelsInfo(Callback<bool, const std::vector<LevelsDetail>&> callback);
  void GetXPInfo(Callback<bool, const std::vector<XPInfoModel>&> callback);
  // Takes no callback, so the caller can't learn from this method whether the update succeeded.
  void UpdateVideoStatus(const QString& type);

  void GetStreakRewards(Callback<bool, const std::vector<StreakDailyRewardModel>&> callback);
  // The callback gets nullptr if the reward isn't a pack.
  void UpdateStreakReward(int order, Callback<bool, const PackDetail*, const std::vector<Card>&> callback);
};
