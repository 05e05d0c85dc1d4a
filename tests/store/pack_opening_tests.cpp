#include "api/json.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "store/store_pack_animation_handler.h"
#include "tests/phone.h"

namespace {

// Returns `count` cards in the server's format, with alternating rarities.
std::vector<Card> PackCards(Phone& phone, int count) {
  std::vector<Card> cards;
  phone.Server().WithDatabase([&](Database& db) {
    for (int i = 0; i < count; ++i) {
      static const char* const kKinds[] = {"base", "rare", "limited"};
      const std::string row =
          db.Row("select * from design where kind = ? order by team_id, player_global_id limit 1 offset ?",
                 {kKinds[i % 3], i * 5})
              .dump();
      Card card = *FromJson<Card>(
          QByteArray::fromStdString(row).replace("{server}", phone.Server().Address().toUtf8()));
      card.card_serial_number = 14;
      card.card_count = 40;
      card.skill = 501;
      card.power = 502;
      card.speed = 503;
      card.hands = 504;
      card.strength = 505;
      if (i % 4 == 3) card.card_limit = "500";
      cards.push_back(card);
    }
  });
  return cards;
}

PackDetail Pack(Phone& phone, const QString& picture) {
  PackDetail pack;
  pack.abs_pack_top_image_url = phone.Server().Address() + "/pictures/pack_" + picture + "_top.png";
  pack.abs_pack_bottom_image_url = phone.Server().Address() + "/pictures/pack_" + picture + "_bottom.png";
  return pack;
}

// Plays the pack opening animation on top of the store.
struct Opening {
  Opening() { phone.PlayAsDemo().Tap("STORE").Sees("ROOKIE PACK").Wait(1); }

  Phone& Begin(int count, int vipSeconds = 0, const QString& picture = "5003") {
    ended = 0;
    GameManager* game = GameManager::GetInstance();
    OpenPack({Pack(phone, picture), PackCards(phone, count), vipSeconds, {game, [this] { ++ended; }}});
    return phone;
  }
  static StorePackAnimationHandler* View() {
    return FindBelow<StorePackAnimationHandler>(Stage::Get()->Canvas());
  }
  void Swipe() { phone.Swipe("card", {0, 500}); }
  // Checks that the animation is gone, that its callback was called once, and that the store responds to
  // taps.
  void IsOver() {
    phone.Wait(1);
    EXPECT_FALSE(View());
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(GameManager::IsLoaderIsRunning());
    phone.Tap("BOXES").Wait(1).Tap("PACKS").Sees("ROOKIE PACK").Wait(1);
  }

  Phone phone;
  int ended = 0;
};

}  // namespace

class PacksOfAnySize : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(PackOpening, PacksOfAnySize, testing::Values(1, 3, 5, 7, 25));

TEST(PackOpening, DelaysTheLevelUpCelebrationUntilItIsOver) {
  int celebrations = 0;
  Opening opening;
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  data->OnLevelUp.Listen({data, [&] { ++celebrations; }});
  opening.phone.Server().WithDatabase([](Database& db) { db.Run("update user set level = level + 1"); });
  opening.Begin(3);
  GameManager::GetInstance()->OnNewCards();
  opening.phone.Sees("swipe to continue").Wait(2).Sees("13");
  EXPECT_EQ(celebrations, 0);
  opening.phone.Tap("SKIP").Wait(2);
  EXPECT_EQ(celebrations, 1);
  GameManager::GetInstance()->OnNewCards();
  opening.phone.Wait(2);
  EXPECT_EQ(celebrations, 1);
}

TEST_P(PacksOfAnySize, UsersCanSwipeThroughAllCards) {
  Opening opening;
  opening.Begin(GetParam(), 3600).Sees("swipe to continue");
  for (int i = 0; i < GetParam(); ++i) {
    EXPECT_FALSE(opening.View()->property("isOver").toBool());
    opening.Swipe();
    // Every other swipe starts before the previous card has left the screen.
    opening.phone.Wait(i % 2 ? 0.02 : 0.5);
  }
  opening.phone.Tap("LET'S PLAY").Wait(1).DoesNotSee("LET'S PLAY");
  opening.IsOver();
}

TEST(PackOpening, CanBeSkippedAtAnyTime) {
  Opening opening;
  for (int step = 1; step < 12; ++step) {
    opening.Begin(3).Wait(0.4 * step).Tap("SKIP");
    opening.IsOver();
  }
  opening.Begin(1).Sees("swipe to continue");
  opening.Swipe();
  opening.phone.Tap("SKIP");  // the last card is still leaving the screen
  opening.IsOver();
}

TEST(PackOpening, StartsEvenIfImagesAreMissing) {
  Opening opening;
  opening.Begin(3, 0, "missing").Sees("SKIP").Wait(1).Picture("without-art").Tap("SKIP");
  opening.IsOver();
  opening.phone.Server().BreakOnce("GET /pictures/pack_5002_top.png", Fault::Hang);
  opening.Begin(3, 0, "5002").Wait(6).Tap("SKIP");
  opening.IsOver();
  opening.Begin(0).Sees("Your cards are in your album").Tap("OK");
  opening.IsOver();
}

TEST(PackOpening, CachesVideosButNotPackImages) {
  Opening opening;
  std::vector<Card> cards = PackCards(opening.phone, 3);
  cards[2].is_video = true;
  cards[2].video_url = opening.phone.Server().Address() + "/pictures/film_1.avi";
  opening.phone.Server().ForgetRequests();
  for (int i = 0; i < 2; ++i) {
    OpenPack({Pack(opening.phone, "5003"), cards});
    opening.phone.Sees("swipe to continue").Wait(1).Tap("SKIP").Wait(1);
  }
  const auto fetched = [&](const char* picture) {
    return std::ranges::count(opening.phone.Server().Requests(), picture, &TestServer::Request::path);
  };
  EXPECT_EQ(fetched("/pictures/pack_5003_top.png"), 2);
  EXPECT_EQ(fetched("/pictures/pack_5003_bottom.png"), 2);
  EXPECT_EQ(fetched("/pictures/film_1.avi"), 1);
}

TEST(PackOpening, ContinuesWhenTheAppResumes) {
  Opening opening;
  for (double seconds : {0.5, 2.5, 5.0}) {
    opening.Begin(3).Wait(seconds);
    Stage::Get()->Pause();
    opening.phone.Wait(90);
    Stage::Get()->Resume();
    opening.phone.Sees("swipe to continue");
    for (int i = 0; i < 3; ++i) opening.Swipe();
    opening.IsOver();
  }
}

TEST(PackOpening, EndsWhenTheSceneChanges) {
  Opening opening;
  for (double seconds : {0.0, 0.5, 2.5, 5.0}) {
    opening.Begin(3).Wait(seconds);
    // Switches scenes, as tapping a push notification would.
    SceneController::Get()->SwitchScene(SceneType::HomeScene);
    opening.phone.Wait(5).Sees("Your cards are in your album").Tap("OK").Tap("STORE").Sees("ROOKIE PACK");
    opening.IsOver();
  }
  opening.Begin(3, 3600).Wait(1);
  GameManager::GetInstance()->Logout();
  opening.phone.Sees("EXISTING USER").Wait(3);
  EXPECT_EQ(opening.ended, 1);
}

TEST(PackOpening, DelaysAlertsUntilItIsOver) {
  Opening opening;
  opening.Begin(3).Wait(1);
  Inform("INFORMATION", "Something has come up");
  opening.phone.Wait(1)
      .DoesNotSee("has come up")
      .Back()
      .Sees("SKIP")
      .Tap("SKIP")
      .Sees("has come up")
      .Tap("OK");
  opening.IsOver();
}

TEST(PackOpening, ShowsEachCardFaceUp) {
  const char* titles[] = {"", "RARE CARD", "SUPER RARE CARD", "BASE LIMITED", "RARE CARD", "SUPER RARE CARD",
                          ""};
  Opening opening;
  const std::vector<Card> cards = PackCards(opening.phone, 7);
  opening.Begin(7).Sees("swipe to continue");
  for (int i = 0; i < 7; ++i) {
    SCOPED_TRACE(i);
    const Card& card = cards[size_t(i)];
    opening.phone.Wait(0.6);
    EXPECT_FALSE(opening.View()->Front()->property("isFlipped").toBool());
    const QStringList texts = opening.phone.GetHand().Texts();
    for (const char* title : {"RARE CARD", "SUPER RARE CARD", "BASE LIMITED"})
      EXPECT_EQ(texts.contains(title), titles[i] == QString(title)) << title;
    if (card.card_limit == "99999")
      opening.phone.DoesNotSee("SERIAL NUMBER");
    else
      opening.phone.Sees(QString("SERIAL NUMBER 14/%1 PRINT RUN %1 COPIES 40").arg(card.card_limit));
    opening.phone.Picture(QString("card-%1").arg(i)).Tap("card");
    opening.phone.Sees("SKILL").Wait(0.5);
    const QString back = opening.phone.GetHand().Texts().join(' ');
    EXPECT_TRUE(back.contains(QString("MULTIPLIER %1x COPIES 40").arg(card.multiplier))) << qPrintable(back);
    EXPECT_TRUE(back.contains("SKILL 501 POWER 502 SPEED 503 HANDS 504 STRENGTH 505")) << qPrintable(back);
    if (i < 3) opening.phone.Picture(QString("back-%1").arg(i));
    opening.Swipe();
  }
  opening.IsOver();
}

// Saves frames of the animation for visual inspection.
TEST(PackOpening, DISABLED_SavesEachFrameAsAnImage) {
  Opening opening;
  opening.Begin(7);
  int frame = 0;
  const auto saveFrames = [&](int count) {
    for (int i = 0; i < count; ++i)
      opening.phone.Wait(0.1).Picture(QString("film-%1").arg(++frame, 3, 10, QChar('0')));
  };
  saveFrames(45);
  for (int i = 0; i < 3; ++i) {
    opening.Swipe();
    saveFrames(9);
  }
}
