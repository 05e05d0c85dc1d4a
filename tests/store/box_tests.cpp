#include "api/me.h"
#include "gameserver/core/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"
#include "store/box.h"
#include "store/store_item.h"
#include "tests/phone.h"

static CollectionRewards Reward(const char* type, int count) {
  CollectionRewards reward;
  reward.type = type;
  reward.count = count;
  return reward;
}

// After the animation, the screen behind the box must work again.
TEST(BoxAnimation, EndsEvenIfItsImagesFailToLoad) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Wait(2);
  int ended = 0;
  const Callback<> count{GameManager::GetInstance(), [&] { ++ended; }};
  const std::pair<const char*, std::function<void()>> boxes[] = {
      {"5 PACKS",
       [] { Box::Open(std::vector<PackDetail>(5), "{server}/pictures/nothing.png", "no colour", 0); }},
      {"HARD COVERS", [] { Box::OpenCovers(CoverType::insertCover); }},
      {"SLEEVES", [] { Box::OpenCovers(CoverType::baseCove); }},
      {"1 PACK", [&] { Box::OpenReward(Reward("packs", 1), "1 PACK", count); }},
      {"2 BOXES", [&] { Box::OpenReward(Reward("boxes", 2), "2 BOXES", count); }},
      {"3 CARDS", [&] { Box::OpenReward(Reward("cards", 3), "3 CARDS", count); }},
  };
  for (const auto& [title, open] : boxes) {
    open();
    phone.Wait(0.3).Back().Wait(2.7).Sees(title).Picture(title);
    EXPECT_EQ(phone.IsSeeing("in your album"), QChar(*title).isDigit()) << "covers don't go into the album";
    phone.Tap("BOXES").Wait(1).Tap("PACKS").Wait(1);
  }
  EXPECT_EQ(ended, 3);
  Box::Open(std::vector<PackDetail>(1), {}, "FF8800", 36000);
  phone.Wait(2).DoesNotSee("VIP LOUNGE").Sees("VIP LOUNGE");
}

// A scene change removes the box. Its callback is still called once.
TEST(BoxAnimation, RunsItsCallbackEvenIfTheSceneChanges) {
  Phone phone;
  phone.PlayAsDemo();
  int ended = 0;
  Box::OpenReward({}, "1 PACK", {GameManager::GetInstance(), [&] { ++ended; }});
  Box::Open(std::vector<PackDetail>(5), {}, "FF8800", 3600);
  phone.Wait(0.5);
  SceneController::Get()->SwitchScene(SceneType::AlbumScene);
  phone.Wait(6);
  EXPECT_EQ(ended, 1);
  phone.Picture("after").Tap("STORE").Sees("BOXES");
}

TEST(BoxAnimation, ParsesColors) {
  const std::pair<const char*, QColor> colors[] = {
      {"FF8800", {255, 136, 0}},
      {"#FF8800", {255, 136, 0}},
      {"0xFF8800", {255, 136, 0}},
      {"FF880080", {255, 136, 0, 128}},
      {"FF88001", {255, 136, 0}},
      {"", {}},
      {"FFF", {}},
      {"orange", {}},
      {"FF8800xy", {}},
  };
  for (const auto& [text, color] : colors) EXPECT_EQ(Box::hexToColor(text), color) << text;
}

TEST(Coins, DisplayedBalanceUpdatesAfterTheCoinAnimation) {
  Phone phone;
  phone.PlayAsDemo().Tap("STORE").Wait(3);
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  const int before = Me().score.coins;
  data->AddLocalUserScore(CommonRewardType::Coins, 5000, "IAP");
  CoinsMovingAnimation::Play(FindBelow<StoreItem>(UIManager::Instance()->CurrentView()));
  phone.Wait(0.4).Picture("flight").Sees(QString::number(before));
  phone.Wait(1).Sees(QString::number(before + 5000));
}
