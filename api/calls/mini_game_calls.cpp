/*
 * Builds the requests of the mini-games as chains: a verb with an address and path, then options,
 * then Answer(), which comes last and takes the callback. Addresses come from two places, the
 * achievements host in the settings and separate entries of the configuration. Several calls that
 * pay for something or claim a reward offer a retry, while those that load data just report the
 * outcome. No state is kept between calls, so callers have to pass in the game's id where a path
 * needs one.
 */
#include "api/calls/mini_game_calls.h"

#include "api/models/kick_tac_toe.h"
#include "api/models/mystery_box.h"
#include "api/models/spin_wheel.h"
#include "api/settings.h"

// Timeout in seconds for calls during a game.
static constexpr double kGameTimeout = 10;

// Reads the host again for each request instead of storing it, so a changed setting applies from
// the next request on.
static QString HostUrl() { return AppConfig::FillPlaceholders(Settings::AchievementsHost()); }
static QString GamesUrl() { return HostUrl() + "/achievements/mobile/api"; }

void MiniGameCalls::GetAllActiveMiniGames(Callback<bool, bool> callback) {
  Get(GamesUrl(), "/mini-game").SetsClockAfterCallback().Answer(callback);
}

void MiniGameCalls::GetKickTacToeUserStatus(Callback<bool, const KickTacToeData&, bool> callback) {
  Get(GamesUrl(), "/user-kick-tac-toe").Answer(callback);
}

void MiniGameCalls::BuyEntryForKickTacToe(const QString& id, bool isFree, Callback<bool, bool> callback) {
  // The chain is split because the retry offer depends on `isFree`. Answer() still comes last,
  // after the option has been added.
  Call call = Put(GamesUrl(), "/user-kick-tac-toe/{}/pay", id).SetsClockAfterCallback();
  if (!isFree) call.OffersRetry(callback);
  call.Answer(callback);
}

// The retry period of 15 is longer than the timeout of 10, so a single attempt that times out
// doesn't use it up.
void MiniGameCalls::UpdateGameKicks(const UpdateKickTacToeBody& body,
                                    Callback<bool, const UpdateKickData&, bool> callback) {
  // Retries without asking the user, because an alert would interrupt the game.
  Post(GamesUrl(), "/user-kick-tac-toe/kicks")
      .Body(body)
      .SetsClockAfterCallback()
      .Timeout(kGameTimeout)
      .RetriesFor(15)
      .Answer(callback);
}

void MiniGameCalls::ClaimKickTacToeRewards(const QString& id,
                                           Callback<bool, const MysteryBoxClaimData&, bool> callback) {
  Put(GamesUrl(), "/user-kick-tac-toe/{}/claim", id)
      .SetsClockAfterCallback()
      .Timeout(kGameTimeout)
      .OffersRetry(callback)
      .Answer(callback);
}

void MiniGameCalls::GetMysteryBoxStatus(Callback<bool, const MysteryBoxStatusData&, bool> callback) {
  // This path has its own version prefix, so it is appended to the bare host and not to
  // GamesUrl().
  Get(HostUrl(), "/v3/user-mystery-game/status").Answer(callback);
}

void MiniGameCalls::CreateMysteryBox(Callback<bool, const MysteryGameData&, bool> callback) {
  // The game is created through a GET request, so Changes() has to mark it as more than a read.
  Get(GamesUrl(), "/user-mystery-game").Changes().SetsClockAfterCallback().Answer(callback);
}

void MiniGameCalls::GetMysteryJackPotRewards(
    const QString& type, Callback<bool, const std::vector<MysteryBoxJackpotRewardsData>&, bool> callback) {
  Get(Config().remoteConfigURLForMysteryGame, "/jackpotRewards?type={}", type)
      .SetsClockAfterCallback()
      .Answer(callback);
}

void MiniGameCalls::MysteryBoxLevel(const MysteryLevelBody& body,
                                    Callback<bool, const MysteryGameData&, bool> callback) {
  Put(GamesUrl(), "/user-mystery-game/levels")
      .Body(body)
      .Timeout(kGameTimeout)
      .OffersRetry(callback)
      .SetsClockAfterCallback()
      .Answer(callback);
}

void MiniGameCalls::MysteryBoxEntryPay(const QString& user_game_id, Callback<bool, bool> callback) {
  Put(GamesUrl(), "/user-mystery-game/{}/pay", user_game_id)
      .Timeout(kGameTimeout)
      .OffersRetry(callback)
      .SetsClockAfterCallback()
      .Answer(callback);
}

void MiniGameCalls::ClaimMysteryBox(const QString& user_game_id,
                                    Callback<bool, const MysteryBoxClaimData&, bool> callback) {
  Put(GamesUrl(), "/user-mystery-game/{}/claim", user_game_id)
      .Timeout(kGameTimeout)
      .OffersRetry(callback)
      .SetsClockAfterCallback()
      .Answer(callback);
}

void MiniGameCalls::PayForFumbleMysteryBox(const MysteryUpdateBody& body, Callback<bool, bool> callback) {
  Put(GamesUrl(), "/user-mystery-game/payForFumble")
      .Body(body)
      .Timeout(kGameTimeout)
      .OffersRetry(callback)
      .SetsClockAfterCallback()
      .Answer(callback);
}

void MiniGameCalls::GetSpinWheelData(Callback<bool, const WheelsData&> callback) {
  Get(Config().remoteConfigURLForSpinWheel).Answer(callback);
}

void MiniGameCalls::ClaimSpinReward(int section_number, int vip, const QString& id,
                                    Callback<bool, const WheelRewardsData&> callback) {
  ClaimSpinRewardBody body;
  // Filled by position: the section and `vip` are both integers, so swapping them would still
  // compile but send the wrong values.
  body.attributes = {section_number, vip, id};
  Post(Config().remoteConfigURLForSpinWheel).Body(body).OffersRetry(callback).Answer(callback);
}

void MiniGameCalls::ClaimFreeSpin(Callback<bool, int> callback) {
  Post(Config().remoteConfigURLForClaimFreeSpin).Answer<UserSpinInfo>([callback](auto& reply) {
    // The number is passed on even if the call failed, so the callback has to check the flag
    // before using it.
    callback(reply.success, reply.data.available_spins);
  });
}

void MiniGameCalls::PurchaseSpin(const QString& spin_id, Callback<bool, int> callback) {
  PurchaseSpinBody body;
  body.attributes.spin_wheel_id = spin_id;
  Post(Config().remoteConfigURLForPurchaseSpin).Body(body).OffersRetry(callback).Answer(callback);
}
