#include <QClipboard>
#include <QGuiApplication>
#include <QMimeData>

#include "api/me.h"
#include "engine/files.h"
#include "gameserver/core/database.h"
#include "home/achievement_controller.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/ui_manager.h"
#include "tests/phone.h"

namespace {

// Signs in as the demo user, with the given number of opened packs, no other activities and no badges.
void PlayWithOpenedPacks(Phone& phone, int packs) {
  phone.PlayAsDemo();
  phone.Server().WithDatabase([=](Database& db) {
    db.Run("delete from claimed where what not like 'streak/%'");
    db.Run("delete from done where activity <> 'pack'");
    db.Run("update user set badges = 0");
    db.Run("update done set times = ? where activity = 'pack'", {packs});
  });
}

int StoredValue(Phone& phone, const char* column) {
  return phone.Count(qPrintable(QString("select %1 from user where id = ?").arg(column)));
}

// Checks that no spinner is left after a claim, and that the app shows the same coins and XP as the server.
void HasSettled(Phone& phone) {
  phone.Wait(3);
  EXPECT_FALSE(GameManager::GetInstance()->IsLoaderIsRunning());
  EXPECT_EQ(Me().score.coins, StoredValue(phone, "coins"));
  EXPECT_EQ(Me().score.xp_points, StoredValue(phone, "xp"));
  phone.Sees(QString::number(StoredValue(phone, "coins")));
}

}  // namespace

TEST(HomeBadges, CanBeClaimedWhenEarned) {
  Phone phone;
  PlayWithOpenedPacks(phone, 12);
  const int coins = StoredValue(phone, "coins"), xp = StoredValue(phone, "xp");
  phone.Tap("STORE").Wait(2).Tap("HOME");
  phone.Sees("BRONZE COLLECTOR").Wait(1).Picture("announced").DoesNotSee("CLAIM");
  phone.Back().Wait(1).DoesNotSee("BRONZE COLLECTOR").Tap("STORE").Wait(2).Tap("HOME");
  phone.Tap("GO TO PROFILE").Sees("ACHIEVEMENTS").Wait(2).Picture("rows");

  phone.Tap("bronze", "COLLECTOR").Sees("1/1").Sees("100 20").Wait(1).Picture("ready");
  phone.Server().BreakOnce("PUT /achievements", Fault::Refuse);
  phone.Tap("CLAIM", "SHARE").Tap("OK");
  HasSettled(phone);
  EXPECT_EQ(StoredValue(phone, "coins"), coins) << "the server refused the claim";
  phone.Tap("CLAIM", "SHARE").Sees("Congratulations").Sees("BADGE").Wait(1.6).Picture("flight");
  phone.Wait(3).Sees(QString::number(coins + 100)).Picture("celebration").Tap("OK").Sees("CLAIMED");
  HasSettled(phone);
  EXPECT_EQ(StoredValue(phone, "coins"), coins + 100);

  phone.Tap("SHARE").Sees("READY TO SHARE").Picture("shared").Tap("OK").Sees("SHARE");
  const QMimeData* shared = QGuiApplication::clipboard()->mimeData();
  EXPECT_TRUE(shared->hasImage());
  EXPECT_TRUE(shared->text().contains("BRONZE COLLECTOR"));
  EXPECT_FALSE(QImage(Files::Cache() + "/SharedImage.png").isNull());

  phone.Back().Wait(1).Tap("silver", "COLLECTOR").Wait(1);
  phone.Server().BreakOnce("PUT /achievements", Fault::DropReply);
  phone.Tap("CLAIM", "SHARE").Tap("RELOAD").Sees("Congratulations").Tap("OK").Sees("CLAIMED");
  HasSettled(phone);
  EXPECT_EQ(StoredValue(phone, "coins"), coins + 400) << "paid only once";
  EXPECT_EQ(StoredValue(phone, "xp"), xp + 20 + 50);
  EXPECT_EQ(StoredValue(phone, "badges"), 2);
  phone.Back().Wait(1).Tap("gold", "COLLECTOR").Sees("12/50").Wait(1).Picture("locked").Tap("CLOSE").Wait(1);
  phone.Picture("rows-claimed").Tap("VIEW ALL", "COLLECTOR").Sees("DIAMOND COLLECTOR").Wait(1).Picture("all");
  EXPECT_TRUE(phone.GetHand().CanTap("10/10", "SILVER COLLECTOR"));
  EXPECT_TRUE(phone.GetHand().CanTap("12/1000", "DIAMOND COLLECTOR"));
  phone.Tap("SILVER COLLECTOR").Sees("SHARE").Wait(1).DoesNotSee("DIAMOND COLLECTOR");

  // Swiping up on a badge scrolls the list of achievements, not the row of badges.
  phone.Back().Wait(1).DoesNotSee("AUCTIONEER");
  phone.GetHand().Drag({160, 1290}, {160, 400});
  phone.Wait(1).Sees("AUCTIONEER").Picture("scrolled");
  const auto emblem = [](const char* activity) { return AchievementController::GetEmblem(activity).Image(); };
  EXPECT_NE(emblem("auction_complete"), emblem("open_trade_complete"));
}

TEST(HomeBadges, AreNotAnnouncedWhileAPackIsBeingOpened) {
  Phone phone;
  PlayWithOpenedPacks(phone, 1);
  Hold opening = UIManager::Instance()->alertViewController->SuspendAlerts();
  AchievementController::CheckIfAchievementIsUnlocked();
  phone.Wait(3).DoesNotSee("GO TO PROFILE");
  opening = nullptr;
  phone.Sees("GO TO PROFILE").Back().Wait(1);

  opening = UIManager::Instance()->alertViewController->SuspendAlerts();
  AchievementController::CheckIfAchievementIsUnlocked();
  phone.Wait(1).Tap("STORE").Wait(2);
  opening = nullptr;
  AchievementController::CheckIfAchievementIsUnlocked();
  phone.Wait(3).DoesNotSee("GO TO PROFILE");
}
