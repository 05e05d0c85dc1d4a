#include "api/me.h"
#include "gameserver/core/database.h"
#include "home/home_module_cell.h"
#include "shell/busy_indicator.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "tests/phone.h"

namespace {

constexpr auto kUnlock = "PUT /user-details/updateInfo";

// A user at level 1, which unlocks three activities. Level 2 unlocks two more.
struct Beginner {
  Beginner() { phone.PlayAs("Rookie").Sees("PLAY NOW").Wait(8); }

  void Reach(int level) {
    phone.Server().WithDatabase(
        [=](Database& db) { db.Run("update user set level = ? where nick_name = 'Rookie'", {level}); });
    phone.Server().ForgetRequests();
  }
  // Leaves the home screen and opens it again.
  void Visit() { phone.Tap("STORE").Wait(1).Tap("HOME").Sees("PLAY NOW").Wait(8); }
  // Returns how many unlock requests the app has sent since this function was last called.
  int CountUnlockRequests() {
    int count = 0;
    for (const auto& request : phone.Server().Requests())
      count += request.verb == "PUT" && request.path.contains("updateInfo");
    phone.Server().ForgetRequests();
    return count;
  }
  void ExpectContestsOpen() {
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    phone.Tap("CONTESTS").Wait(3);
    EXPECT_EQ(SceneController::Get()->CurrentScene(), SceneType::ContestScene);
    phone.Tap("OK").Tap("HOME").Tap("YES").Sees("PLAY NOW").Wait(3);
  }

  Phone phone;
};

}  // namespace

TEST(HomeActivities, UnlockWhenTheUserReachesTheRequiredLevel) {
  Beginner rookie;
  EXPECT_EQ(rookie.CountUnlockRequests(), 3);
  rookie.phone.Sees("PLAY NOW PLAY NOW UNLOCKS AT LEVEL 2 UNLOCKS AT LEVEL 3")
      .Sees("PLAY NOW UNLOCKS AT LEVEL 2 UNLOCKS AT LEVEL 3 UNLOCKS AT LEVEL 4")
      .Picture("modules-locked");
  rookie.Reach(2);
  rookie.phone.Tap("STORE").Wait(1).Tap("HOME").Sees("PLAY NOW").Wait(1.6).Picture("modules-unlock");
  rookie.phone.Wait(4).DoesNotSee("UNLOCKS AT LEVEL 2");
  EXPECT_EQ(rookie.CountUnlockRequests(), 2);
  rookie.ExpectContestsOpen();
  EXPECT_EQ(rookie.CountUnlockRequests(), 0);
}

TEST(HomeActivities, UnlockWhenAGiftRaisesTheUsersLevel) {
  Beginner rookie;
  rookie.Reach(2);
  GameManager::GetInstance()->dataHandler->AddLocalUserScore(CommonRewardType::XP, 100 - Me().score.xp_points,
                                                             "DailyRewards");
  rookie.phone.Wait(8).DoesNotSee("UNLOCKS AT LEVEL 2");
  EXPECT_EQ(rookie.CountUnlockRequests(), 2);
}

class FailedActivityUnlocks : public testing::TestWithParam<Fault> {};
INSTANTIATE_TEST_SUITE_P(HomeActivities, FailedActivityUnlocks,
                         testing::Values(Fault::Refuse, Fault::Disconnect, Fault::DropReply));

TEST_P(FailedActivityUnlocks, AreRetriedWhenTheUserReturnsToTheHomeScreen) {
  Beginner rookie;
  rookie.Reach(2);
  rookie.phone.Server().Break(kUnlock, GetParam());
  rookie.Visit();
  EXPECT_EQ(rookie.CountUnlockRequests(), 2);
  if (GetParam() == Fault::Refuse) rookie.phone.Tap("OK").Wait(1);
  rookie.phone.Server().EndFaults();
  rookie.ExpectContestsOpen();  // activities can be opened even if the unlock request failed
  rookie.phone.Wait(5);
  EXPECT_EQ(rookie.CountUnlockRequests(), 2);
  rookie.Visit();
  EXPECT_EQ(rookie.CountUnlockRequests(), 0);
}

TEST(HomeActivities, DoNotUnlockWhileAPopUpIsOpen) {
  Beginner rookie;
  rookie.Reach(2);
  rookie.phone.Tap("STORE").Wait(1).Tap("HOME").Sees("PLAY NOW").Tap("level").Wait(5);
  EXPECT_EQ(rookie.CountUnlockRequests(), 0);
  rookie.phone.Back().Wait(5);
  EXPECT_EQ(rookie.CountUnlockRequests(), 2);
  rookie.Reach(3);
  rookie.phone.Quit().Server().WithDatabase(
      [](Database& db) { db.Run("delete from claimed where what like 'streak/%'"); });
  rookie.phone.Start().Sees("CLAIM").Wait(2);
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
  rookie.phone.Wait(3);
  EXPECT_EQ(rookie.CountUnlockRequests(), 0);
  rookie.phone.Tap("CLAIM").Wait(8);
  EXPECT_EQ(rookie.CountUnlockRequests(), 2);
}

TEST(HomeActivities, ShowTheRequiredLevelWhenLocked) {
  Beginner rookie;
  rookie.phone.Tap("CARD HUNTER").Sees("GET TO LEVEL 4 TO UNLOCK CARD HUNTER").Tap("OK").Wait(1);
  EXPECT_EQ(SceneController::Get()->CurrentScene(), SceneType::HomeScene);
  rookie.phone.Tap("CARD HUNTER").Sees("UNLOCK  TIP").Back().Wait(1).DoesNotSee("UNLOCK  TIP");
}

TEST(HomeActivities, ModuleIDsMapToTheCorrectScenes) {
  const std::map<int, SceneType> scenes = {{1, SceneType::CardHunterOrvel}, {3, SceneType::ContestScene},
                                           {4, SceneType::PackwarScene},    {6, SceneType::TradeScene},
                                           {9, SceneType::MysteryBoxScene}, {10, SceneType::QuestScene},
                                           {11, SceneType::AuctionScene},   {12, SceneType::MiniGamesScene}};
  for (int id = -1; id < 15; ++id)
    EXPECT_EQ(HomeModuleCell::GetModuleType(id), scenes.contains(id) ? scenes.at(id) : SceneType::None) << id;
}

TEST(HomeActivities, CanBeOpenedAfterTheHomeTour) {
  Phone phone;
  phone.PlayAsGuest().Sees("PLAY NOW").Wait(5).Tap("TRADING").Wait(2);
  EXPECT_EQ(SceneController::Get()->CurrentScene(), SceneType::TradeScene);
}

TEST(HomeActivities, AreAllUnlockedForTheDemoUser) {
  Phone phone;
  phone.PlayAsDemo().Sees("PLAY NOW").Wait(2).Picture("modules-open").DoesNotSee("UNLOCKS AT LEVEL");
  phone.Sees("QUESTS TRADING CONTESTS MYSTERY BOX").Sees("PACK WARS MINI GAMES AUCTIONS CARD HUNTER");
}
