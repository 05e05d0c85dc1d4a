#pragma once
#include <QColor>
#include <QObject>
#include <optional>

#include "api/models/daily_rewards.h"
#include "api/models/home.h"
#include "api/models/reward.h"
#include "api/models/user.h"
#include "engine/callback.h"
#include "engine/task.h"

class TimeStamps;

// Fetches and keeps what the app knows about the signed-in user; his record itself is Me().
class DataHandler : public QObject {
 public:
  explicit DataHandler(QObject* parent);

  void SetLocalUserDetails(const UserDetailsResponseModel& user);
  Event<> OnUserDetails;  // his record has come; he may have been somebody else before

  // Asks the server for the record; the callback gets none when that failed, and the old one stays.
  void GetUpdatedUserDetails(bool isCoinsNeed, Callback<const UserDetailsResponseModel*> callback = {});
  void UpdateUserDetailsToServer(int onBoarding, int stepCount, const QString& source,
                                 Callback<bool> callback = {});

  // Counts a reward, or a payment, before the server's next record brings it. `screenType` says where it came
  // from.
  const Score& AddLocalUserScore(CommonRewardType type, int value, const QString& screenType,
                                 bool isCoinsDeduction = false);
  Event<CommonRewardType, int> OnScoreUpdate;  // a counter's new total

  // For the top bar's animations.
  struct CoinMove {
    int before, change;
    bool isDeduction;
  };
  Event<const CoinMove&> OnCoinMove;
  Event<> OnXPMove;
  Event<const QColor&> OnLevelUp;  // the colour of the level that was completed

  // Levels count from 1.
  const LevelsDetail* GetLevelInfo(int level) const;
  void GetLevelDetails(int level, Callback<const LevelsDetail*> callback);
  void CheckForLevelUp();
  std::vector<LevelsDetail> levelDetails;

  // The activities of the home screen; empty when there are none to be had.
  void GetModules(Callback<const std::vector<Modules>&> callback);
  // Those are open that the user has claimed and, once he has been shown around, those that his level
  // reaches.
  const std::vector<Modules>& GetModuleList();
  // Opens what the user's level reaches, and says whether there was anything new.
  bool OpenModulesByLevel();
  void ResetHomeModules();

  // Ordered by day; empty when there are none to be had. The callback runs at once when they are already here
  // and the server's day is still the same: each new one goes on with the streak.
  void OnStreakRewardAPI(Callback<const std::vector<StreakDailyRewardModel>&> callback);
  void ForgetStreakRewards() { streakRewards_.clear(); }
  static qint64 ServerDay();

  // Another user may come.
  void ClearData();

  TimeStamps* const timestamps;

 private:
  void SetModuleName(const std::vector<UnlockedModule>& available);
  void OnNewLevel();
  Task CelebrateLevel();

  RunningTask celebrating_;
  std::vector<Modules> modulesList_;
  std::vector<StreakDailyRewardModel> streakRewards_;
  qint64 streakDay_ = 0;  // on which they were fetched
};
