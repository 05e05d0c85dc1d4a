#include "api/me.h"
#include "engine/label.h"
#include "engine/random_numbers.h"
#include "engine/stage.h"
#include "gameserver/mini_games.h"
#include "home/ads_banners_view.h"
#include "minigames/wheel/spin_controller.h"
#include "minigames/wheel/spin_wheel_panel.h"
#include "minigames/wheel/spinwheel_rewards_pop_up.h"
#include "minigames/wheel/wheel_art.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/push_service.h"
#include "shell/vip_manager.h"
#include "tests/shopper.h"

namespace {

constexpr auto kSpin = "POST /spin-wheel";

// The demo user on the prize wheel's screen. The wheel has prizes of every type.
class WheelUser {
 public:
  explicit WheelUser(Phone& phone, int spins = 1, const char* more = "") : phone_(phone) {
    phone.Server().WithDatabase([=](Database& db) {
      const int id = int(db.Number("select id from user where email_id = 'demo@example.com'"));
      db.Run("update user set spins = ? where id = ?", {spins, id});
      for (int number = 1; number <= kSegments; ++number)
        db.Run("insert into wheel_turn values (?, 0, ?, 1)", {id, number});
      if (*more) db.Run(more, {id});
    });
    phone.PlayAsDemo().Wait(2).Tap("spin wheel").Wait(1);
  }

  // Spins the wheel for the shortest possible time, stops it at this segment, and waits for the prize.
  void Spin(int segment) const {
    RandomNumbers::Set({0, (segment + 0.5) / kSegments, 0});
    phone_.Tap("SPIN").Wait(6);
  }
  int Spins() const { return phone_.Count("select spins from user where id = ?"); }
  int Coins() const { return phone_.Count("select coins from user where id = ?"); }
  // Checks that the wheel is ready for the next spin, and that the app shows the same balances as the server.
  void HasSettled() const {
    phone_.Wait(3);
    EXPECT_EQ(Shown("spins left"), QString("x%1").arg(Spins()));
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_FALSE(FindBelow<SpinWheelPanel>(Stage::Get()->Canvas())->isSpinning);
    EXPECT_EQ(Me().score.coins, Coins());
    EXPECT_EQ(Me().score.xp_points, phone_.Count("select xp from user where id = ?"));
    EXPECT_EQ(Me().score.cards, phone_.Count("select count(*) from copy where user = ?"));
  }
  static QString Shown(const char* label) {
    return static_cast<Label*>(FindNamedBelow(Stage::Get()->Canvas(), label))->PlainText();
  }

 private:
  Phone& phone_;
};

}  // namespace

TEST(PrizeWheel, AwardsThePrizeUnderThePointer) {
  Phone phone;
  const WheelUser user(phone, 9);
  phone.Picture("at-rest");
  const SpinController* wheel = FindBelow<SpinController>(Stage::Get()->Canvas());
  const QQuickItem* pointer = FindBelow<WheelPointer>(Stage::Get()->Canvas());
  // Returns the text of the prize under the pointer, without the word "FREE", which the pop-up leaves out.
  const auto PrizeAtPointer = [&] {
    const QPointF tip(pointer->width() / 2, pointer->height());
    for (const WheelRewardData* prize : wheel->mWheelRewards) {
      const QPointF top = pointer->mapFromItem(prize, {prize->width() / 2, 0});
      if (QLineF(top, tip).length() < prize->width() / 4) return prize->Text().toUpper().remove("FREE ");
    }
    return QString();
  };
  const struct {
    int segment;
    const char *prize, *close, *has;
    int more;
  } prizes[] = {{0, "80 COINS", "OK", "select coins from user where id = ?", 80},
                {0, "50 COINS", "OK", "select coins from user where id = ?", 50},
                {1, "2 SLEEVES", "OK", "select b_cvrs from user where id = ?", 2},
                {2, "40 XP", nullptr, "select xp >= 6940 from user where id = ?", 1},
                {3, "ROOKIE PACK", "SKIP", "select count(*) from pack where user = ? and opened", 1},
                {4, "1 SPIN", "OK", "select spins from user where id = ?", 0},
                {5, "THEO LARKSPUR", "CLAIM", "select count(*) from copy where user = ?", 1},
                {6, "1 SPIN", "OK", "select spins from user where id = ?", 0},
                {7, "2 VIP HOURS", "OK", "select vip_until > now() from user where id = ?", 1}};
  for (const auto& [segment, prize, close, has, more] : prizes) {
    SCOPED_TRACE(prize);
    const int had = phone.Count(has);
    user.Spin(segment);  // after each spin, the segment gets a new prize
    phone.Picture(QString("prize-%1").arg(segment)).Sees(prize);
    EXPECT_EQ(PrizeAtPointer().toStdString(), prize);
    // Sees() may have found the text on the wheel, so check the pop-up itself.
    if (const auto* popUp = FindBelow<SpinwheelRewardsPopUp>(Stage::Get()->Canvas())) {
      const auto labels = popUp->findChildren<Label*>();
      EXPECT_TRUE(std::ranges::count(labels, prize, &Label::PlainText)) << "the pop-up must show the prize";
    }
    close ? phone.Tap(close) : phone.Back();
    user.HasSettled();
    EXPECT_EQ(phone.Count(has), had + more);
  }
  // The last prize was VIP time, so the user now gets the VIP wheel.
  phone.Tap("LET'S PLAY").Wait(1).Picture("vip");
  user.Spin(2);
  phone.Tap("OK");
  user.HasSettled();
}

TEST(PrizeWheel, OpensFromBannersQuestsAndPushNotifications) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("delete from deal"); });
  phone.PlayAsDemo().Restart().Sees("HOME").Wait(5);
  const std::function<void()> entries[] = {
      [&] { phone.Tap("spin wheel"); },
      [&] {
        FindBelow<ADSBannersView>(Stage::Get()->Canvas())->pageScroll->OnPageSelect(2);
        phone.Wait(1).Tap("banner");
      },
      [&] { phone.Tap("QUESTS").Tap("GO", "LUCKY SPIN"); },
      [&] {
        phone.Tap("STORE").Wait(3);
        PushService::Deliver(R"({"t": "spin_wheel"})");
      },
  };
  for (const auto& go : entries) {
    go();
    phone.Sees("spins left").Wait(1).Back().Wait(1).DoesNotSee("spins left").Wait(5);
  }
}

TEST(PrizeWheel, UsersCanBuyExtraSpins) {
  Phone phone;
  const WheelUser user(phone, 0, "update user set coins = 249 where id = ?");
  phone.Picture("sold").Sees("BUY 3 SPINS Z 250").Tap("BUY 3 SPINS").Sees("LOW COIN BALANCE").Back().Wait(1);
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set coins = 250"); });
  GameManager::GetInstance()->OnNewCards();
  phone.Wait(1).Tap("BUY 3 SPINS").Sees("buy 3 spins for 250 coins").Picture("question").Tap("CANCEL");
  user.HasSettled();
  phone.Server().BreakOnce("POST /spin-purchase", Fault::Refuse);
  phone.Tap("BUY 3 SPINS").Tap("BUY SPIN").Tap("OK");
  user.HasSettled();
  EXPECT_EQ(user.Coins(), 250);
  phone.Tap("BUY 3 SPINS").Tap("BUY SPIN");
  user.HasSettled();
  EXPECT_EQ(user.Coins(), 250 - kSpinsPrice);
  EXPECT_EQ(user.Spins(), kSpinsSold);
}

TEST(PrizeWheel, GivesAFreeSpinEachDay) {
  Phone phone;
  const WheelUser user(phone);
  user.Spin(1);
  phone.Tap("OK").Wait(1).Sees("BUY 3 SPINS").Sees("19:59:");
  // The first request for the free spin fails, and the app retries it.
  phone.Server().BreakOnce("POST /spin-free", Fault::Disconnect);
  phone.Server().WithDatabase([](Database& db) { db.Run("update free_game set next = now() + 5"); });
  phone.Back().Wait(2).Tap("spin wheel").Sees("00:00:0").Wait(10).Sees("BUY 3 SPINS");
  phone.Wait(30).Sees("SPIN").DoesNotSee("BUY 3 SPINS");
  user.HasSettled();
  EXPECT_EQ(user.Spins(), 1);
}

TEST(PrizeWheel, CanSpinAgainAfterAFailedClaim) {
  Phone phone;
  const WheelUser user(phone, 2);
  phone.Server().BreakOnce(kSpin, Fault::Refuse);
  user.Spin(0);
  phone.Tap("OK");
  user.HasSettled();
  EXPECT_EQ(user.Spins(), 2);
  // The server's reply is lost. The user closes the RELOAD dialog instead of retrying, but still gets the
  // prize.
  phone.Server().BreakOnce(kSpin, Fault::DropReply);
  user.Spin(0);
  phone.Sees("RELOAD").Back();
  user.HasSettled();
  EXPECT_EQ(user.Spins(), 1);
  user.Spin(3);
  phone.Tap("SKIP");
  user.HasSettled();
}

// The connection fails while a prize is being claimed, and is restored only after the user has closed the
// RELOAD dialog.
TEST(PrizeWheel, SyncsWithTheServerAfterAConnectionLoss) {
  Phone phone;
  const WheelUser user(phone, 3);
  const auto giveUp = [&](int segment, Fault fault) {
    phone.Server().BreakOnce(kSpin, fault);
    user.Spin(segment);
    phone.Sees("RELOAD").Server().Break("GET /", Fault::Disconnect);
    phone.Back().Wait(4).Server().EndFaults();
  };
  giveUp(0, Fault::Disconnect);
  user.HasSettled();
  EXPECT_EQ(user.Spins(), 3);
  // Even if the user spins again right after a lost reply, they win the prize that the wheel shows.
  giveUp(0, Fault::DropReply);
  const int coins = user.Coins();
  user.Spin(0);
  phone.Sees(QString("%1 COINS").arg(user.Coins() - coins)).Tap("OK");
  user.HasSettled();
  giveUp(7, Fault::DropReply);
  user.HasSettled();
  EXPECT_TRUE(GameManager::GetInstance()->vipManager->isUserVIPEnabled);
}

TEST(PrizeWheel, ShowsThePrizeEvenIfTheUserLeavesTheScreen) {
  Phone phone;
  const WheelUser user(phone);
  phone.Server().Break(kSpin, Fault::Hang);
  user.Spin(7);
  SceneController::Get()->SwitchScene(SceneType::SocialScene);
  phone.Wait(3).Server().EndFaults();
  phone.Sees("YOU WON 2 VIP HOURS").Wait(1);
  EXPECT_TRUE(GameManager::GetInstance()->vipManager->isUserVIPEnabled);
}

TEST(PrizeWheel, PreviewsTheVIPPrizes) {
  Phone phone;
  const WheelUser user(phone, 3);
  phone.Tap("VIP").Wait(1).Picture("preview").Tap("GET VIP").Sees("VIP ACCESS RESTRICTED").Back().Wait(1);
  phone.Tap("CLOSE").Sees("SPIN");
  phone.Tap("ROOKIE PACK").Wait(1).Picture("pack").Swipe("Swipe down to close", {0, 300}).Wait(1);
  phone.DoesNotSee("Swipe down to close").Tap("THEO LARKSPUR").Wait(2).Picture("card").Back().Wait(1);
  // If VIP time starts during a spin, the VIP wheel appears only after the spin.
  RandomNumbers::Set({0, 0, 0});
  phone.Tap("SPIN").Wait(1);
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set vip_until = now() + 3600"); });
  GameManager::GetInstance()->vipManager->CheckUserVIP();
  phone.Wait(1).Sees("80 COINS").Back().Tap("HOME").Wait(4).Tap("OK").Wait(2).Sees("RIM ROYALTY");
  phone.DoesNotSee("ROOKIE PACK");
  user.HasSettled();
}
