#include "api/api_handler.h"
#include "engine/preferences.h"
#include "engine/stage.h"
#include "gameserver/mini_games.h"
#include "minigames/boxes/mystery_game_play.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/vip_manager.h"
#include "tests/shopper.h"

namespace {

constexpr char
    kPick[] = "PUT /achievements-host/achievements/mobile/api/user-mystery-game/levels",
    kFoulAnswer[] = "PUT /achievements-host/achievements/mobile/api/user-mystery-game/payForFumble",
    kClaim[] = "PUT /achievements-host/achievements/mobile/api/user-mystery-game/",
    kGameState[] = "GET /achievements-host/achievements/mobile/api/user-mystery-game",
    kWon[] =
        R"([{"typ": "coins", "cnt": 730}, {"typ": "sleeves", "cnt": 7}, {"typ": "hard_covers", "cnt": 2},
            {"typ": "vip", "cnt": 2}])";

// The demo user in a mystery box game with unclaimed rewards. `point` is their progress in the game, from 0
// to 50.
class Boxes {
 public:
  Boxes(Phone& phone, int point, int coins = 5000) : phone_(phone) {
    phone.PlayAsDemo();
    Preferences::Set("MysteryBoxTutorial", "true");
    phone.Server().WithDatabase([&](Database& db) {
      db.Run("update user set coins = ? where id = ?", {coins, Me().user_id});
      db.Run(R"(insert into mystery_game (user, paid, entries, until, point, rewards)
                values (?, 1, 1, now() + 86400, ?, ?))",
             {Me().user_id, point, kWon});
    });
    SceneController::Get()->SwitchScene(SceneType::HomeScene);
    phone.Wait(3);
    ResumeGame();
  }

  void ResumeGame() {
    SceneController::Get()->SwitchScene(SceneType::MysteryBoxScene);
    phone_.Tap("RESUME").Wait(2);
  }

  // Returns a column of the current game from the server's database.
  QString Column(const char* column) {
    return phone_.Server().WithDatabase([&](Database& db) {
      return db.Text(
          ("select " + std::string(column) + " from mystery_game where paid order by id desc limit 1")
              .c_str());
    });
  }
  int Coins() { return phone_.Count("select coins from user where id = ?"); }

  // Returns the name of a box that contains a foul, or a reward if `isFoul` is false. Opens a box to make the
  // server reveal the contents of all boxes, and then restores the game.
  QString Find(bool isFoul) {
    int found = 0;
    const auto look = [&](bool, const MysteryGameData& game) {
      for (const MysteryBasket& basket : game.levels.at(0).baskets)
        if ((basket.RewardType() == CommonRewardType::Fumble) == isFoul) found = basket.box_order;
    };
    const QString id = Column("id"), point = Column("point"), rewards = Column("rewards");
    APIHandler* api = APIHandler::GetInstance();
    api->MysteryBoxLevel({{point.toInt(), 1, id, Me().user_id}}, {api, look});
    phone_.Wait(0.5).Server().WithDatabase([&](Database& db) {
      db.Run(
          "update mystery_game set point = ?, picked = 0, foul = 0, boxes = '[]', rewards = ? where id = ?",
          {point.toInt(), rewards, id.toInt()});
    });
    return QString("box %1").arg(found);
  }

 private:
  Phone& phone_;
};

}  // namespace

// At first, two of the four boxes contain fouls. After the user opens one of these boxes and pays to
// continue, the other three contain only rewards.
TEST(MysteryBoxBoard, UsersCanPayToContinueAfterAFoul) {
  Phone phone;
  Boxes boxes(phone, 26, 100);  // 100 coins are enough to pay for one foul
  phone.Sees("730 0 9 2")
      .Tap("rewards")
      .Sees("730 COINS")
      .Sees("7 SLEEVES")
      .Sees("2 HARD COVERS")
      .Sees("2 VIP HOURS")
      .Back()
      .Wait(1);
  const QString foul = boxes.Find(true);
  phone.Tap(foul)
      .Wait(1.3)
      .Picture("light")
      .Wait(1)
      .Picture("red")
      .Sees("PAY 100 COINS TO KEEP PLAYING")
      .Sees("730 0 9 2")
      .Wait(0.5)
      .Picture("foul");
  phone.Tap("pay").Sees("PICK A BOX").Wait(2).DoesNotSee("FOUL!").Picture("paid");
  EXPECT_EQ(boxes.Coins(), 0);
  EXPECT_EQ(Me().score.coins, 0);
  EXPECT_FALSE(phone.GetHand().CanTap(foul));
  phone.Tap(foul == "box 1" ? "box 2" : "box 1").Sees("POINT 27").Sees("FOUL POSSIBLE").Wait(2);
  EXPECT_FALSE(boxes.Column("boxes").isEmpty());
  phone.Tap(boxes.Find(true)).Sees("PAY 300 COINS");  // continuing after the second foul costs more
}

TEST(MysteryBoxBoard, FoulDialogButtonsDoNotOverlapTheBoxes) {
  for (const QSize size : {QSize(540, 960), QSize(540, 720), QSize(460, 1000)}) {
    SCOPED_TRACE(size.height());
    Phone phone;
    Boxes boxes(phone, 26);
    Stage::Get()->Window()->resize(size);
    const auto bounds = [](const QString& name) {
      const QQuickItem* item = FindNamedBelow(Stage::Get()->Canvas(), name);
      return item->mapRectToScene(item->boundingRect());
    };
    const QString foul = boxes.Find(true);
    const QRectF boxesArea = bounds("box 1") | bounds("box 2") | bounds("box 3") | bounds("box 4");
    phone.Tap(foul).Sees("FOUL!").Wait(1).Picture(QString("foul-%1").arg(size.height()));
    // The PAY and QUIT buttons share a row. It must be below the boxes, so that an extra tap on a box can't
    // hit a button.
    EXPECT_GT(bounds("pay").top(), boxesArea.bottom());
    EXPECT_TRUE(phone.GetHand().CanTap("QUIT"));
  }
}

TEST(MysteryBoxBoard, UsersCanBuyCoinsToContinueAfterAFoul) {
  Phone phone;
  Boxes boxes(phone, 1, 99);
  phone.Tap(boxes.Find(true)).Tap("pay").Sees("LOW COIN BALANCE").Back();
  // the server refuses to start the purchase
  phone.Server().BreakOnce("POST /iap-reserve", Fault::Refuse, 400);
  phone.Sees("PAY 100 COINS").Tap("pay").Tap("$0.99").Tap("BUY").Tap("OK").Wait(1).Back();
  phone.Sees("PAY 100 COINS")
      .Tap("pay")
      .Tap("$0.99")
      .Tap("BUY")
      .Tap("CARD DECLINED")
      .Tap("OK")
      .Wait(1)
      .Back();
  phone.Sees("UH-OH, SOMETHING WENT WRONG").Picture("declined");
  phone.Tap("pay").Tap("$0.99").Tap("BUY").Tap("PAY $").Wait(3).Back();
  phone.Sees("COINS LOADED SUCCESSFULLY!").Picture("loaded").Tap("CONTINUE").Wait(2).DoesNotSee("FOUL!");
  EXPECT_EQ(boxes.Coins(), 999);
  phone.Tap(boxes.Column("picked") == "1" ? "box 2" : "box 1").Sees("POINT 2");
}

// After a foul, the user can leave the screen and continue the game later for the same price.
TEST(MysteryBoxBoard, AGameCanBeResumedAfterAFoul) {
  Phone phone;
  Boxes boxes(phone, 3);
  phone.Tap(boxes.Find(true)).Sees("PAY 100 COINS");
  SceneController::Get()->SwitchScene(SceneType::HomeScene);
  phone.Wait(3);
  boxes.ResumeGame();
  phone.Sees("PAY 100 COINS").Sees("730 0 9 2");
  // After many fouls, the price for continuing the game no longer increases.
  SceneController::Get()->SwitchScene(SceneType::HomeScene);
  phone.Wait(3).Server().WithDatabase([](Database& db) { db.Run("update mystery_game set entries = 7"); });
  boxes.ResumeGame();
  phone.Sees("PAY 800 COINS").Tap("QUIT").Wait(2).Sees("FREE TO PLAY");
  EXPECT_EQ(boxes.Column("ended"), "1");
  EXPECT_EQ(boxes.Coins(), 5000);
}

// No matter how a request fails, retrying it never applies it twice, and the board still works afterward.
TEST(MysteryBoxBoard, RecoversFromFailedRequests) {
  Phone phone;
  Boxes boxes(phone, 1);
  const QString safe = boxes.Find(false), foul = boxes.Find(true);
  TestServer& server = phone.Server();

  server.BreakOnce(kPick, Fault::Refuse, 400);
  phone.Tap(safe).Tap("OK").Wait(1).Sees("POINT 1");
  server.BreakOnce(kPick, Fault::Disconnect);
  phone.Tap(safe).Sees("RELOAD").Back().Wait(1);  // the user closes the alert instead of tapping RELOAD
  server.BreakOnce(kPick, Fault::DropReply);
  phone.Tap(safe).Tap("RELOAD").Sees("YOU WON").Sees("POINT 2").Wait(2);
  EXPECT_EQ(boxes.Column("point"), "2");

  phone.Tap(boxes.Find(true)).Sees("PAY 100 COINS");
  for (const char* answer : {"pay", "QUIT"}) {
    server.BreakOnce(kFoulAnswer, Fault::Refuse, 400);
    phone.Tap(answer).Tap("OK").Sees("PAY 100 COINS");
  }
  server.BreakOnce(kFoulAnswer, Fault::DropReply);
  phone.Tap("pay").Tap("RELOAD").Wait(2).DoesNotSee("FOUL!");
  EXPECT_EQ(boxes.Coins(), 4900);

  server.BreakOnce(kClaim, Fault::Refuse, 400);
  phone.Tap("CLAIM").Wait(1).Tap("CLAIM", "CANCEL").Tap("OK").Wait(1);
  phone.Tap("CLAIM").Wait(1).Tap("CLAIM", "CANCEL").Sees("740 COINS");
  EXPECT_EQ(boxes.Column("ended"), "1");
}

// Claiming the rewards fails at first. Instead of tapping RELOAD, the user closes the alert or goes home. The
// rewards must still be shown.
TEST(MysteryBoxBoard, RewardsAreShownEvenIfTheClaimFailsAtFirst) {
  for (const auto& [fault, goesHome] :
       {std::pair(Fault::DropReply, false), {Fault::DropReply, true}, {Fault::Disconnect, false}}) {
    SCOPED_TRACE(testing::Message() << int(fault) << ' ' << goesHome);
    Phone phone;
    Boxes boxes(phone, 5);
    phone.Server().BreakOnce(kClaim, fault);
    phone.Tap("CLAIM")
        .Wait(1)
        .Tap("CLAIM", "CANCEL")
        .Sees("RELOAD")
        .Server()
        .BreakOnce(kGameState, Fault::Disconnect);
    (goesHome ? phone.Tap("RETURN HOME") : phone.Back()).Wait(5);
    if (fault == Fault::Disconnect)
      phone.DoesNotSee("YOUR REWARDS").Tap("CLAIM").Wait(1).Tap("CLAIM", "CANCEL");
    phone.Sees("YOUR REWARDS").Wait(1);
    const QRegularExpression isReward("^\\d+ (COINS|SLEEVES|HARD COVERS|HOURS OF VIP)$");
    EXPECT_EQ(phone.GetHand().Texts().filter(isReward),
              QStringList({"730 COINS", "2 HOURS OF VIP", "7 SLEEVES", "2 HARD COVERS"}));
    EXPECT_TRUE(GameManager::GetInstance()->vipManager->isUserVIPEnabled);
    EXPECT_EQ(boxes.Coins(), 5730);
    EXPECT_EQ(Me().score.coins, 5730);
  }
}

TEST(MysteryBoxBoard, ClosesWhenTheGameExpires) {
  Phone phone;
  Boxes boxes(phone, 5);
  phone.Server().WithDatabase([](Database& db) { db.Run("update mystery_game set until = now() + 8"); });
  phone.Tap("box 1").Sees("POINT 6").Sees("your game has expired").Back().Sees("FREE TO PLAY");
}

TEST(MysteryBoxBoard, TheLastLevelHoldsTheJackpot) {
  Phone phone;
  Boxes boxes(phone, 50);
  phone.Sees("JACKPOT POINT").Picture("closed").Tap("box 2").Wait(2.2).Picture("open");
  phone.Sees("730 COINS").Picture("claimed");
  EXPECT_EQ(boxes.Column("ended"), "1");
}
