#include "shell/data_handler.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/day.h"
#include "engine/frames.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/scene_controller.h"
#include "shell/notification_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/time_stamps.h"

DataHandler::DataHandler(QObject* parent) : QObject(parent), timestamps(new TimeStamps(this)) {
  MyRecord().reset();
}

void DataHandler::SetLocalUserDetails(const UserDetailsResponseModel& user) {
  const auto& current = MyRecord();
  const bool hasNewLevel =
      current && current->user_id == user.user_id && current->score.level < user.score.level;
  const int bonus = current ? current->reg_coins : 0;
  MyRecord() = user;
  // keep the sign-up bonus, which the server sends only on request
  if (!user.reg_coins) MyRecord()->reg_coins = bonus;
  OnUserDetails();
  if (hasNewLevel) OnNewLevel();
}

void DataHandler::GetUpdatedUserDetails(bool isCoinsNeed, Callback<const UserDetailsResponseModel*> callback,
                                        bool isQuiet) {
  // Only guests are offered a bonus for signing up.
  const bool isBonusWanted = isCoinsNeed && (!MyRecord() || MyRecord()->source == SourceTypes::GUEST_SOURCE);
  const auto answered = [=, this](bool success, const UserDetailsResponseModel& user) {
    if (success) {
      SetLocalUserDetails(user);
      NotificationManager::Instance()->UploadDeviceTokenToServer();
    }
    callback(success ? &*MyRecord() : nullptr);
  };
  APIHandler::GetInstance()->GetUserDetails(isBonusWanted, {this, answered}, {}, isQuiet);
}

void DataHandler::UpdateUserDetailsToServer(int onBoarding, int stepCount, const QString& source,
                                            Callback<bool> callback) {
  const Json progress{
      {"on_boarding_v2", onBoarding}, {"on_boarding_step_count_v2", stepCount}, {"source", source}};
  APIHandler::GetInstance()->UpdateUserDetails({{"attributes", JsonText(progress)}}, callback);
}

const Score& DataHandler::AddLocalUserScore(CommonRewardType type, int value, const QString& screenType,
                                            bool isCoinsDeduction) {
  Score& score = Me().score;
  switch (type) {
    case CommonRewardType::XP:
      score.xp_points += value;
      Frames::After(this, 1.5, [this] { CheckForLevelUp(); });
      OnXPMove();
      AnalyticsManager::FireAnalyticsEvent("XPEarned", {{"Source", screenType}, {"Points", value}});
      OnScoreUpdate(type, score.xp_points);
      break;
    case CommonRewardType::Coins:
      if (value != 0) OnCoinMove({score.coins, value, isCoinsDeduction});
      score.coins += value;
      if (value > 0)
        AnalyticsManager::FireAnalyticsEvent("CoinsAcquisition", {{"Source", screenType}, {"Amount", value}});
      OnScoreUpdate(type, score.coins);
      break;
    case CommonRewardType::Pack:
      score.packs += value;
      break;
    case CommonRewardType::Box:
      score.box += value;
      break;
    case CommonRewardType::Level:
      score.level += value;
      break;
    case CommonRewardType::Cards:
      score.cards += value;
      OnScoreUpdate(type, score.cards);
      break;
    default:
      break;
  }
  return score;
}

const LevelsDetail* DataHandler::GetLevelInfo(int level) const {
  return level > 0 && level <= int(levelDetails.size()) ? &levelDetails[size_t(level) - 1] : nullptr;
}

QColor DataHandler::GetLevelBadgeColor() const {
  const LevelsDetail* completed = GetLevelInfo(Me().score.level - 1);
  return completed ? QColor(completed->level_color) : QColor(Qt::white);
}

void DataHandler::GetLevelDetails(int level, Callback<const LevelsDetail*> callback) {
  if (!levelDetails.empty()) return callback(GetLevelInfo(level));
  const auto answered = [=, this](bool, const std::vector<LevelsDetail>& levels) {
    levelDetails = levels;
    callback(GetLevelInfo(level));
  };
  APIHandler::GetInstance()->GetLevelsInfo({this, answered});
}

// Advances the user by one level at most. If they have enough XP for more, later calls catch up.
void DataHandler::CheckForLevelUp() {
  Score& score = Me().score;
  const LevelsDetail* level = GetLevelInfo(score.level);
  if (!level || score.level == int(levelDetails.size()) || score.xp_points <= level->end_xp) return;
  ++score.level;
  OnNewLevel();
}

void DataHandler::OnNewLevel() {
  const int level = Me().score.level;
  OnScoreUpdate(CommonRewardType::Level, level);
  AnalyticsManager::FireAnalyticsEvent("LevelUp", {{"NewLevel", level}});
  celebration_.Stop();
  celebration_ = RunTask(this, CelebrateLevel());
}

// Waits until the top bar is no longer covered, for example by a pack opening or a loading scene, and then
// plays the level-up animation there.
Task DataHandler::CelebrateLevel() {
  while (BackHandler::Find(BackPriority::Busy) || BackHandler::Find(BackPriority::VIP) ||
         BackHandler::Find(BackPriority::Bonus) || LoadingSpinner::IsLoaderIsRunning() ||
         SceneController::Get()->IsSceneLoading())
    co_await Seconds(0.2);
  GetLevelDetails(Me().score.level - 1, {this, [this](const LevelsDetail* completed) {
                                           if (!completed) return;
                                           PlaySoundManager::PlaySound(ESoundEffect::level_Up);
                                           OnLevelUp(QColor(completed->level_color));
                                         }});
}

void DataHandler::GetModules(Callback<const std::vector<Modules>&> callback) {
  const auto answered = [=, this](bool success, const std::vector<Modules>& modules,
                                  const std::vector<UnlockedModule>& available) {
    if (!success) return callback({});
    modulesList_ = modules;
    SetModuleName(available);
    std::ranges::stable_sort(modulesList_, {}, &Modules::ord);
    callback(modulesList_);
  };
  APIHandler::GetInstance()->GetUnlockedModules({this, answered});
}

// Gives the activities in `modulesList_` the names from the server's list of available ones. Removes those
// without a name.
void DataHandler::SetModuleName(const std::vector<UnlockedModule>& available) {
  for (Modules& module : modulesList_) {
    const auto known = std::ranges::find(available, module.mod_id, &UnlockedModule::uniq_no);
    // Available activities have the status 1, 2 or 5. The built-in server always sends 1.
    if (known != available.end() && (known->status == 1 || known->status == 2 || known->status == 5))
      module.nm = known->nm;
  }
  std::erase_if(modulesList_, [](const Modules& module) { return module.nm.isEmpty(); });
}

const std::vector<Modules>& DataHandler::GetModuleList() {
  for (int id : Me().modules_claimed)
    for (Modules& module : modulesList_)
      if (module.mod_id == id) module.isLocked = false;
  if (Me().HasFinishedTour()) OpenModulesByLevel();
  return modulesList_;
}

bool DataHandler::OpenModulesByLevel() {
  bool hasNew = false;
  for (Modules& module : modulesList_)
    if (module.isLocked && module.level <= Me().score.level) {
      module.isLocked = false;
      hasNew = true;
    }
  return hasNew;
}

void DataHandler::ResetHomeModules() {
  for (const Modules& module : modulesList_) Preferences::Delete("ModuleWasUnlocked" + module.nm);
}

qint64 DataHandler::ServerDay() { return Day::Of(ServerClock::Now()).number; }

void DataHandler::OnStreakRewardAPI(Callback<const std::vector<StreakDailyRewardModel>&> callback) {
  if (streakDay_ != ServerDay()) ForgetStreakRewards();
  if (!streakRewards_.empty()) return callback(streakRewards_);
  const auto answered = [=, this](bool success, const std::vector<StreakDailyRewardModel>& days) {
    if (success) streakRewards_ = days;
    streakDay_ = ServerDay();
    std::ranges::stable_sort(streakRewards_, {}, &StreakDailyRewardModel::order);
    callback(streakRewards_);
  };
  APIHandler::GetInstance()->GetStreakRewards({this, answered});
}

void DataHandler::ClearData() {
  modulesList_.clear();
  streakRewards_.clear();
  // Earlier versions saved the times when chats were last read under one key for all users. Move them to the
  // current user's key.
  const QString readChats = Preferences::Text("unreadMessage"), userKey = "unreadMessage" + Me().user_id;
  if (!readChats.isEmpty() && !Preferences::Has(userKey)) Preferences::Set(userKey, readChats);
  MyRecord().reset();
  celebration_.Stop();
  for (const char* key : {"QuestTutorial", "unreadMessage", "ShowCollectionsNotifications"})
    Preferences::Delete(key);
}
