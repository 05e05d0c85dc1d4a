/*
 * Sends the requests for the home screen's banners, deals, daily and streak rewards, free packs,
 * modules and levels. Rewards tend to come in pairs on one URL: a GET request reads the current
 * state, and a POST request or a `/claim` path updates it. Updates that can hand out a reward also
 * offer a retry. Replies are passed on as parsed, except for modules and streak claims, which are
 * split into separate arguments.
 */
#include "api/calls/home_calls.h"

#include "api/device_info.h"
#include "api/models/daily_rewards.h"
#include "api/models/home.h"
#include "api/settings.h"

void HomeCalls::GetBannersData(const QString& type,
                               Callback<bool, const std::vector<BannerDetailsModel>&> callback) {
  // The "login" banners are requested with Basic headers, and those of any other type with Generic
  // ones.
  Get(Config().remoteConfigURLForBanners, "?type={}", type)
      .Headers(type == "login" ? EHeaderType::Basic : EHeaderType::Generic)
      .AlwaysSetsClock()
      .Answer(callback);
}

void HomeCalls::GetDealsData(Callback<bool, const DealsData&> callback) {
  Get(Config().remoteConfigURLForDeals).NeverSetsClock().Answer(callback);
}

void HomeCalls::GetDailyRewardsRemainingTime(Callback<bool, const DailyRewardsResponseData&> callback) {
  Get(Config().remoteConfigURLForPurchaseWithCoin, "/v6/user/rewards").Answer(callback);
}

void HomeCalls::UpdateDailyRewards(const QString& deviceToken,
                                   Callback<bool, const DailyRewardsResponseData&> callback) {
  // The server gets the device's UTC offset along with the token, both wrapped in an `attributes`
  // object.
  const Json attributes{{"timeZone", DeviceInfo::UtcOffset()}, {"d_id", deviceToken}};
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/v6/user/rewards")
      .Body(Json{{"attributes", attributes}})
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void HomeCalls::UpdateFreePackStatus(Callback<bool, const FreePackModel&> callback) {
  Post(Config().remoteConfigURLForUser, "/v3/reward-pack").OffersRetry(callback).Answer(callback);
}

void HomeCalls::GetFreePackRemainingTime(Callback<bool, const RemainingTimerModel&> callback) {
  Get(Config().remoteConfigURLForUser, "/v3/reward-pack").Answer(callback);
}

void HomeCalls::GetUnlockedModules(
    Callback<bool, const std::vector<Modules>&, const std::vector<UnlockedModule>&> callback) {
  Get(Config().GetUnlockedModules).Answer<HomeUnlockedModulesData>([callback](auto& reply) {
    callback(reply.success, reply.data.modules, reply.data.available_modules);
  });
}

void HomeCalls::UpdateModuleInfo(int mod_Id, Callback<bool> callback) {
  // With a `mod_Id` of 3, the body is {"attributes": {"module_locked": 3}}.
  Put(Config().GetUserDetails, "/updateInfo")
      .Body(Json{{"attributes", {{"module_locked", mod_Id}}}})
      .Answer(callback);
}

void HomeCalls::GetLevelsInfo(Callback<bool, const std::vector<LevelsDetail>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/levels").Answer(callback);
}

void HomeCalls::GetXPInfo(Callback<bool, const std::vector<XPInfoModel>&> callback) {
  Get(Config().remoteXPInfoURL).Answer(callback);
}

void HomeCalls::UpdateVideoStatus(const QString& type) {
  // The host comes from Settings and not from Config(), so its placeholders are filled in here.
  // The callback is empty, so callers don't learn the outcome.
  Get(AppConfig::FillPlaceholders(Settings::UserHost()), "/user/video-status?type={}", type)
      .Changes()
      .Answer(Callback<bool>());
}

void HomeCalls::GetStreakRewards(Callback<bool, const std::vector<StreakDailyRewardModel>&> callback) {
  Get(Config().GetStreakRewards).Answer(callback);
}

void HomeCalls::UpdateStreakReward(int order,
                                   Callback<bool, const PackDetail*, const std::vector<Card>&> callback) {
  // The reward's `order` is part of the path, so 3 requests `/3/claim`.
  Get(Config().GetStreakRewards, "/{}/claim", order)
      .Changes()
      .OffersRetry(callback)
      .Answer<StreakUpdateData>([callback](auto& reply) {
        // Must come before `pack[0]` is read. The callback then gets a null pointer and no cards,
        // so it has to check the pointer even on success.
        if (reply.data.pack.empty()) return callback(reply.success, nullptr, {});
        // Only the first pack is passed on. The pointer leads into the reply, so a callback that
        // needs the pack later must copy it.
        callback(true, &reply.data.pack[0].pack_info, reply.data.pack[0].cards);
      });
}
