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

// Loads and caches data about the signed-in user. For the user's record itself, see Me().
class DataHandler : public QObject {
 public:
  explicit DataHandler(QObject* parent);

  void SetLocalUserDetails(const UserDetailsResponseModel& user);
  Event<> OnUserDetails;  // a user record has arrived, possibly for a different user

  // Reloads the user's record. On failure, keeps the old record, and the callback gets nullptr. If
  // `isCoinsNeed` is set, also loads how many coins a guest would get for signing up. Set `isQuiet` to
  // suppress error alerts.
  void GetUpdatedUserDetails(bool isCoinsNeed, Callback<const UserDetailsResponseModel*> callback = {},
                             bool isQuiet = false);
  void UpdateUserDetailsToServer(int onBoarding, int stepCount, const QString& source,
                                 Callback<bool> callback = {});

  // Adds `value` to the local copy of the user's coins, XP or another total after a reward or a payment,
  // before the server sends the updated user record. `screenType` is the source of the change, for analytics.
  const Score& AddLocalUserScore(CommonRewardType type, int value, const QString& screenType,
                                 bool isCoinsDeduction = false);
  // the user's level, XP, coins or number of cards has changed; passes the type and the new total
  Event<CommonRewardType, int> OnScoreUpdate;

  // A change in the coin balance, which the top bar animates.
  struct CoinMove {
    int before, change;
    bool isDeduction;
  };
  Event<const CoinMove&> OnCoinMove;
  Event<> OnXPMove;
  Event<const QColor&> OnLevelUp;  // the user has reached a new level; passes the color of the previous one

  // Returns nullptr for an unknown level. Levels start at 1.
  const LevelsDetail* GetLevelInfo(int level) const;
  // Returns the color of the last completed level, or white if the user is at level 1.
  QColor GetLevelBadgeColor() const;
  void GetLevelDetails(int level, Callback<const LevelsDetail*> callback);
  void CheckForLevelUp();
  std::vector<LevelsDetail> levelDetails;

  // Loads the home screen's activities. On failure, the callback gets an empty list.
  void GetModules(Callback<const std::vector<Modules>&> callback);
  // Unlocks the activities that the server lists as unlocked for this user and, after the tutorial, all that
  // are available at the user's level. Then returns all loaded activities.
  const std::vector<Modules>& GetModuleList();
  // Unlocks the activities available at the user's level. Returns true if any of them was still locked.
  bool OpenModulesByLevel();
  void ResetHomeModules();

  // Loads the rewards for playing several days in a row, ordered by day. On failure, the callback gets an
  // empty list. The list is cached until the server's date changes, because each new day extends the streak.
  void OnStreakRewardAPI(Callback<const std::vector<StreakDailyRewardModel>&> callback);
  void ForgetStreakRewards() { streakRewards_.clear(); }
  static qint64 ServerDay();

  // Deletes all data about the user, because somebody else may sign in next.
  void ClearData();

  TimeStamps* const timestamps;

 private:
  void SetModuleName(const std::vector<UnlockedModule>& available);
  void OnNewLevel();
  Task CelebrateLevel();

  RunningTask celebration_;
  std::vector<Modules> modulesList_;
  std::vector<StreakDailyRewardModel> streakRewards_;
  qint64 streakDay_ = 0;  // server day on which streakRewards_ was loaded
};
