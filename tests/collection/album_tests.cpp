#include <QQmlComponent>
#include <QTest>

#include "api/server_clock.h"
#include "collection/album_view.h"
#include "collection/collection_group_view.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/push_service.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"
#include "tests/phone.h"
#include "tests/samples/sample_cell.h"

TEST(Carousel, AlwaysSnapsToAnEntry) {
  Hand hand;
  Stage stage{{540, 960}};
  stage.Window()->show();
  QQmlComponent component(stage.Qml());
  component.setData(
      "import Ui; Carousel { width: 1536; height: 600; cell: 'Samples/SampleCell'; cellWidth: height }", {});
  auto* carousel = qobject_cast<Carousel*>(component.create());
  ASSERT_TRUE(carousel) << component.errorString().toStdString();
  carousel->setParentItem(stage.Canvas());
  GridAdapter<QString, SampleCell> entries;
  entries.Show(carousel, [](SampleCell* cell, const QString& name) { cell->nameText->SetText(name); });
  QList<int> stops;
  QObject::connect(carousel, &Carousel::restedOn, [&](int index) { stops << index; });
  const auto isInMiddle = [&](int index) {
    const TableViewCell* cell = carousel->CellAt(index);
    return carousel->Middle() == index && cell && cell->scale() == 1 &&
           cell->mapToItem(carousel, {cell->width() / 2, 0}).x() == carousel->width() / 2;
  };
  entries.Begin({"one", "two"}, false);
  EXPECT_TRUE(isInMiddle(0));
  EXPECT_EQ(carousel->CellAt(1)->scale(), carousel->sideScale);

  const struct {
    std::function<void()> move;
    int index;
  } moves[] = {
      {[&] {
         hand.Swipe("one", {-500, 0});
       },
       1},
      {[&] {
         hand.Swipe("two", {-500, 0});
       },
       1},
      {[&] { hand.Tap("one"); }, 0},
      {[&] { carousel->MoveTo(1); }, 1},
      {[&] {
         hand.Swipe("two", {100, 0});
       },
       0},  // even a short flick moves by one entry
      {[&] {
         carousel->MoveTo(1);
         hand.Wait(0.1);
         carousel->setHeight(400);  // resizes the entries while the carousel is still moving
       },
       1},
  };
  for (const auto& [move, index] : moves) {
    const int step = int(&stops.emplace_back(-1) - stops.data());
    move();
    hand.Wait(1.5);
    EXPECT_TRUE(isInMiddle(index)) << step;
    EXPECT_EQ(stops.last(), index) << step;
  }
  carousel->setHeight(600);
  EXPECT_TRUE(isInMiddle(1));
  carousel->MoveTo(0);
  hand.Wait(0.1);
  entries.Begin({"alone"}, false);
  EXPECT_TRUE(isInMiddle(0));
  hand.Swipe("alone", {-500, 0});
  hand.Wait(1.5);
  EXPECT_TRUE(isInMiddle(0));
  entries.Begin({}, false);
  EXPECT_EQ(carousel->Middle(), -1);
}

namespace {

// Gives the demo user `count` cards from the sub-collection named `group`, and notifies the app.
void GiveCards(Phone& phone, const QString& group, int count) {
  phone.Server().WithDatabase([&](Database& db) {
    db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated)
              select card_meta_id, u.id, 1, now(), now() from design d, user u
              where group_id = (select min(_id) from grp where group_name = ?) and email_id = 'demo@example.com'
                and not exists (select 1 from copy where user = u.id and card_meta_id = d.card_meta_id)
              limit ?)",
           {group, count});
    db.Run("update user set inv_cards_updated = now() + 1 where email_id = 'demo@example.com'");
  });
  GameManager::GetInstance()->OnNewCards();
}

int CountRequestsTo(Phone& phone, const QString& path) {
  const auto requests = phone.Server().Requests();
  return int(
      std::ranges::count_if(requests, [&](const auto& request) { return request.path.contains(path); }));
}

}  // namespace

TEST(Album, UsersCanBrowseSubCollections) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Tap("ALBUM").Sees("BASE SET").Wait(1).Picture("album");
  phone.Tap("2025-26").Wait(1.5).Swipe("Base Set", {-500, 0});
  EXPECT_FALSE(phone.GetHand().CanTap("River City Comets")) << "the row is still changing";
  phone.Sees("RIM ROYALTY").Wait(1);
  phone.Sees("PLAYMAKERS").Picture("rim-royalty");
  Stage::Get()->Window()->resize(640, 960);
  phone.Wait(1).Picture("rim-royalty-wide");
  EXPECT_TRUE(phone.GetHand().CanTap("Playmakers")) << "after a resize";

  phone.Tap("Rim Royalty").Sees("SHARPSHOOTERS").Wait(1).Picture("list");
  phone.Type("Search sub-collections", "rim").Wait(1).Sees("RIM PROTECTORS").DoesNotSee("SHARPSHOOTERS");
  phone.Tap("Rim Protectors")
      .Sees("COMPLETE 50% OF \"Sharpshooters\" TO UNLOCK")
      .Tap("OK")
      .Wait(1)
      .Back()
      .Wait(1);

  GiveCards(phone, "Playmakers", 1);
  phone.Wait(2).Sees("RIM ROYALTY").Tap("Playmakers").Wait(1).DoesNotSee("2025-26").Picture("cards");
}

TEST(Album, FindsCollectionsByName) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    const auto me = db.Number("select id from user where nick_name = 'DemoPlayer'");
    db.Run("delete from copy where user = ?", {me});
    db.Run("update user set fav_team = 'Cedar Hollow Owls' where id = ?", {me});
  });
  phone.PlayAsDemo();
  phone.Tap("ALBUM").Sees("BASE SET").Wait(1).Tap("search").Type("Search collections", " night").Wait(1);
  phone.Sees("NIGHT LIGHTS").Sees("NEON").DoesNotSee("RIVER CITY COMETS");
  phone.Type("Search collections", "nothing").Wait(1).Sees("No collections found.").Picture("none");
  phone.Tap("close search").Wait(1).Sees("BASE SET").Sees("RIVER CITY COMETS");
  phone.Tap("search").Wait(1).Back().Wait(1).Sees("2025-26").DoesNotSee("QUIT GAME");
  QTest::keyClick(Stage::Get()->Window(), 'x');  // the hidden search field must ignore this
  phone.Wait(1).Sees("BASE SET");
  // If the user has no cards from any team, their favorite team comes first.
  phone.Tap("Base Set").Sees("Search sub-collections").Wait(1);
  const auto* list = FindBelow<CollectionGroupView>(Stage::Get()->Canvas());
  EXPECT_EQ(list->tableView->CellAt(0)->objectName(), "Cedar Hollow Owls");
}

TEST(Album, UnlocksASubCollectionWhenThePreviousOneIsHalfComplete) {
  Phone phone;
  phone.PlayAsDemo();
  GiveCards(phone, "Playmakers", 4);
  phone.Server().BreakOnce("PUT /catalogue/v3/updateGroups", Fault::Refuse);
  phone.Tap("ALBUM").Sees("BASE SET").Wait(1).Swipe("Base Set", {-500, 0}).Sees("PLAYMAKERS").Wait(1);
  phone.Sees("WARNING").Picture("refused").Tap("OK").Wait(1).DoesNotSee("OK");
  phone.Swipe("Playmakers", {-500, 0}).Wait(1).Sees("LOCKED").Tap("ALL CARDS").Wait(1).Tap("ALBUM").Wait(2);
  EXPECT_EQ(CountRequestsTo(phone, "updateGroups"), 1)
      << "after a refusal, the app doesn't try again until the user has more cards";

  // If the reply to the unlock request is empty, the app must send the request again.
  phone.Server().Break("PUT /catalogue/v3/updateGroups", Fault::Empty);
  GiveCards(phone, "Playmakers", 1);
  phone.Wait(2).Tap("Sharpshooters").Tap("OK").Wait(1).Server().EndFaults();
  phone.Tap("Sharpshooters");
  phone.Sees("\"Sharpshooters\" COLLECTION & PACK IS NOW UNLOCKED").Tap("OK").Wait(1).DoesNotSee("OK");
  phone.Sees("SHARPSHOOTERS").Picture("unlocked").Tap("Sharpshooters").Wait(1).DoesNotSee("UNLOCK TIP");
}

TEST(Album, UpdatesWhenTheUserGetsNewCards) {
  Phone phone;
  phone.PlayAsDemo().Tap("NEWS").Wait(2);
  const auto hasDot = [] { return SceneHandler::Get()->topPanel->redNotificationsIcon; };
  EXPECT_FALSE(hasDot());
  GiveCards(phone, "Playmakers", 2);
  GiveCards(phone, "Rim Protectors", 4);
  phone.Wait(1).Picture("dot");
  EXPECT_TRUE(hasDot());
  phone.Tap("ALBUM").Sees("BASE SET").Wait(1);
  EXPECT_FALSE(hasDot());

  phone.Swipe("Base Set", {-500, 0}).Sees("PLAYMAKERS").Wait(1);
  phone.Tap("Rim Royalty").Sees("SHARPSHOOTERS").Wait(1).Picture("list");
  // The most complete sub-collection comes first. All cells switch between percentage and count every five
  // seconds.
  const auto showsProgress = [&](const char* rim, const char* playmakers) {
    return phone.GetHand().CanTap(rim, "RIM PROTECTORS") && phone.GetHand().CanTap(playmakers, "PLAYMAKERS");
  };
  phone.Until([&] { return showsProgress("63%", "25%"); }, "the percentages", 6);
  phone.Until([&] { return showsProgress("5/8", "2/8"); }, "the counts", 6);
  const auto* list = FindBelow<CollectionGroupView>(Stage::Get()->Canvas());
  EXPECT_EQ(list->tableView->CellAt(0)->objectName(), "Rim Protectors");
  phone.Tap("Playmakers").Sees("NEED").Wait(1);
  GiveCards(phone, "Playmakers", 99);
  phone.Wait(1).Back().Sees("\"Sharpshooters\" COLLECTION & PACK IS NOW UNLOCKED").Tap("OK").Wait(1);
  phone.Sees("100%").Sees("CLAIM").Picture("whole");
  phone.Tap("Playmakers").Tap("NEED").Sees("You've got them all!").DoesNotSee("BUY PACK");
  phone.Tap("ALBUM").Wait(1).Sees("2026-27");

  // The next user on this device must not see the previous user's notification dot.
  phone.Tap("NEWS").Wait(2);
  GiveCards(phone, "Sharpshooters", 1);
  phone.Wait(1);
  EXPECT_TRUE(hasDot());
  GameManager::GetInstance()->Logout();
  phone.PlayAs("Ann").Wait(2);
  EXPECT_FALSE(hasDot());
}

TEST(Album, OffersToReloadAfterAnError) {
  Phone phone;
  // The home screen already loads the albums, so this request must fail from the start.
  const char albums[] = "GET /catalogue/v3/latestAlbums";
  phone.Server().Break(albums, Fault::Empty);
  phone.Server().Break("GET /catalogue/v5/getAllCollections", Fault::Empty);
  phone.Server().Break("GET /inventory/v5/user/collection", Fault::Empty);
  phone.PlayAsDemo().Wait(2).Tap("ALBUM").Sees("RELOAD").Wait(1).Picture("not-loaded");
  phone.DoesNotSee("empty").DoesNotSee("No cards here").DoesNotSee("RETURN HOME");
  phone.Server().Break(albums, Fault::Refuse);
  phone.Tap("RELOAD").Tap("OK").Wait(2).Sees("RELOAD").DoesNotSee("TAKING LONGER");
  phone.Server().EndFaults();
  phone.Tap("RELOAD").Wait(2).Sees("BASE SET").DoesNotSee("RELOAD");

  // If reloading fails, the app shows the albums that it already has.
  phone.Tap("NEWS").Wait(1).Server().BreakOnce(albums, Fault::Empty);
  phone.Tap("ALBUM").Sees("BASE SET").Wait(1).DoesNotSee("RELOAD");
}

TEST(Album, PushNotificationsCanOpenThePacksTab) {
  Phone phone;
  phone.PlayAsDemo();
  const auto isOnPacksTab = [&] {
    phone.Wait(3);
    auto* album = qobject_cast<AlbumView*>(UIManager::Instance()->CurrentView());
    return album && album->tabBarAnimationHandler->CurrentTab() == AlbumTab::Inventory;
  };
  PushService::Deliver(R"({"t": "inventory"})");
  EXPECT_TRUE(isOnPacksTab()) << "right after signing in";
  phone.Quit();
  PushService::Tap(R"({"t": "inventory"})");
  phone.Start();
  EXPECT_TRUE(isOnPacksTab());
  phone.Tap("HOME").Wait(3);
  EXPECT_FALSE(isOnPacksTab());
  PushService::Deliver(R"({"t": "inventory"})");
  EXPECT_TRUE(isOnPacksTab());
}

TEST(Album, RoundsCompletionPercentages) {
  using Cell = CompletionCell;
  const struct {
    int owned, total, down, up;
  } cases[] = {{0, 300, 0, 0}, {1, 400, 1, 1}, {299, 300, 99, 100}, {7, 5, 100, 100}, {0, 0, 0, 0}};
  for (const auto& [owned, total, down, up] : cases) {
    EXPECT_EQ(Cell::Percent(owned, total, Cell::Down), down) << owned << "/" << total;
    EXPECT_EQ(Cell::Percent(owned, total, Cell::Up), up) << owned << "/" << total;
  }
}

TEST(Album, ShowsWhetherCompletionRewardsCanBeClaimed) {
  using Cell = CollectionGroupCell;
  const int now = int(Clock::NowSeconds()), day = 86400;
  ServerClock::Set(now);
  const auto group = [](std::initializer_list<int> dates) {  // the rewards' deadlines; 0 means no deadline
    NewGroup group;
    for (int date : dates) {
      group.rules.emplace_back().expires_at = date;
      group.rules.back().is_expires = date != 0;
    }
    return group;
  };
  const struct {
    NewGroup group;
    int enabled, claimed;
    Cell::Reward reward;
    bool isExpiring = false;
  } cases[] = {
      {group({}), 1, 0, Cell::NoReward},
      {group({0}), 0, 0, Cell::NotEarned},
      {group({0}), 1, 0, Cell::Claimable},
      {group({0, now + day}), 1, 0, Cell::Claimable, true},
      {group({0}), 0, 1, Cell::Claimed},
      {group({now + day}), 0, 0, Cell::NotEarned, true},
      {group({now - day}), 0, 0, Cell::Expired},
      {group({0, now + day}), 0, 1, Cell::NotEarned, true},
      {group({0, now - day}), 0, 1, Cell::Claimed},
  };
  for (const auto& c : cases) {
    GroupCounter counter;
    counter.is_enabled = c.enabled;
    counter.is_claimed = c.claimed > 0;
    for (int i = 0; i < c.claimed; ++i) counter.com_rule_ids << QString::number(i);
    EXPECT_EQ(Cell::RewardOf(c.group, counter), c.reward) << &c - cases;
    EXPECT_EQ(Cell::IsExpiring(c.group), c.isExpiring) << &c - cases;
  }
}
