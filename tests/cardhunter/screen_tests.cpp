#include "engine/stage.h"
#include "gameserver/card_hunter.h"
#include "shell/game_manager.h"
#include "tests/hunter.h"

TEST(HuntScreen, UsersCanClaimFreeCoversEveryFourHours) {
  const struct {
    const char* name;
    std::function<void(Phone&)> claim;
    bool isGiven = true;
  } cases[] = {
      {"refused",
       [](Phone& phone) {
         phone.Server().BreakOnce("GET /covers-claim", Fault::Refuse, 400);
         phone.Tap("CLAIM COVERS").Tap("OK");
       },
       false},
      {"connection lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("GET /covers-claim", Fault::Disconnect);
         phone.Tap("CLAIM COVERS").Tap("RELOAD").Sees("YOU GOT 3 SLEEVES\n1 HARD COVER");
         phone.Wait(1).Picture("taken").Tap("OK");
       }},
      {"reply lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("GET /covers-claim", Fault::DropReply);
         phone.Tap("CLAIM COVERS").Tap("RELOAD").Sees("3 SLEEVES").Back();
       }},
      {"reply lost, no retry",
       [](Phone& phone) {
         phone.Server().BreakOnce("GET /covers-claim", Fault::DropReply);
         phone.Tap("CLAIM COVERS").Sees("RELOAD").Back();
       }},
  };
  Phone phone;
  const Hunter hunter(phone);
  for (const auto& [name, claim, isGiven] : cases) {
    SCOPED_TRACE(name);
    const int sleeves = hunter.Sleeves(), hardCovers = hunter.HardCovers();
    claim(phone);
    hunter.HasSettled();
    EXPECT_EQ(hunter.Sleeves(), sleeves + (isGiven ? kFreeSleeves : 0));
    EXPECT_EQ(hunter.HardCovers(), hardCovers + (isGiven ? kFreeHardCovers : 0));
    if (!isGiven) continue;
    phone.Sees("03:59:").DoesNotSee("CLAIM COVERS");
    phone.Server().WithDatabase([](Database& db) { db.Run("update user set covers_next = now() + 5"); });
    Stage::Get()->Pause();
    Stage::Get()->Resume();
    phone.Sees("00:00:0").Sees("CLAIM COVERS");
  }
  // The CLAIM COVERS button disappears even if the time of the next free covers can't be loaded.
  phone.Server().Break("GET /covers-store", Fault::Disconnect);
  phone.Tap("CLAIM COVERS").Sees("3 SLEEVES").Wait(1).DoesNotSee("CLAIM COVERS");
}

TEST(HuntScreen, UsersCanBuyCardCovers) {
  Phone phone;
  const Hunter hunter(phone);
  const int sleeves = hunter.Sleeves(), hardCovers = hunter.HardCovers(), coins = Me().score.coins;
  // Each kind of cover has a counter and an entry in the menu.
  const struct {
    const char *counter, *entry, *sold, *other;
  } kinds[] = {{"hard covers", "HARD COVERS", "HARD COVERS CASE", "SLEEVES POUCH"},
               {"sleeves", "SLEEVES", "SLEEVES POUCH", "HARD COVERS CASE"}};
  for (const auto& [counter, entry, sold, other] : kinds) {
    phone.Tap("menu").Wait(1).Tap(entry).Sees(sold).Wait(1).DoesNotSee(other).Back().Wait(1);
    phone.Tap(counter).Sees(sold).Wait(1).DoesNotSee(other).Back().Wait(1);
  }
  phone.Tap("sleeves").Tap("300", "Sleeves").Tap("CANCEL").Back();
  hunter.HasSettled();
  phone.Server().BreakOnce("POST /covers-purchase", Fault::Refuse, 400);
  phone.Tap("sleeves").Tap("300", "Sleeves").Tap("PROCEED").Tap("OK").Back();
  hunter.HasSettled();
  EXPECT_EQ(hunter.Sleeves(), sleeves);
  phone.Server().BreakOnce("POST /covers-purchase", Fault::DropReply);
  phone.Tap("sleeves").Tap("300", "Sleeves").Tap("PROCEED").Tap("RELOAD").Wait(10).Back();
  hunter.HasSettled();
  EXPECT_EQ(hunter.Sleeves(), sleeves + 5);
  EXPECT_EQ(hunter.HardCovers(), hardCovers);
  phone.Sees(QString::number(coins - 300));
}

TEST(HuntScreen, LoadsMissingDataAfterReconnecting) {
  Phone phone;
  for (const char* call : {"GET /user-details", "GET /covers-store"})
    phone.Server().Break(call, Fault::Disconnect);
  const Hunter hunter(phone);
  phone.Wait(10).Sees("–").DoesNotSee("CLAIM COVERS").Server().EndFaults();
  phone.Sees("CLAIM COVERS").DoesNotSee("–");
  hunter.HasSettled();
}

// If the number of covers couldn't be loaded, the user must not be sent to the store as if they had none.
TEST(HuntScreen, ReloadsTheCoverCountIfItFailedToLoad) {
  Phone phone;
  phone.Server().Break("GET /user-details", Fault::Disconnect);
  const Hunter hunter(phone);
  phone.Sees("–").Picture("unknown");
  phone.Server().EndFaults();
  bool isEnough = false;
  CardHunterController::Get()->CheckCovers(CoverType::baseCove,
                                           {qApp, [&](bool enough) { isEnough = enough; }});
  hunter.HasSettled();
  EXPECT_TRUE(isEnough);
  phone.Server().WithDatabase([](Database& db) { db.Run("update user set b_cvrs = 0"); });
  CardHunterController::Get()->UpdateCovers();
  hunter.HasSettled();
  CardHunterController::Get()->CheckCovers(CoverType::baseCove,
                                           {qApp, [&](bool enough) { isEnough = enough; }});
  EXPECT_FALSE(isEnough);
  phone.Picture("no-sleeves");
}

TEST(HuntScreen, FitsWindowsOfAnySize) {
  for (const QSize size : {QSize(540, 960), QSize(500, 1250), QSize(800, 600), QSize(1600, 800)}) {
    Phone phone;
    phone.PlayAsDemo();
    Preferences::Delete("CardHunterTutorial");
    Stage::Get()->Window()->resize(size);
    const auto checkOverlay = [&](const char* what, const char* button) {
      phone.Wait(1.2).Picture(QString("%1-%2").arg(size.width()).arg(what));
      phone.Tap(button).Wait(1);
      EXPECT_FALSE(CardHunterController::Get()->uimanger->IsCovered()) << what;
    };
    phone.Tap("Card Hunter");
    checkOverlay("tips", "LET'S GO");
    CardHunterUiManager* manager = CardHunterController::Get()->uimanger;
    CardHunterPoints far = manager->map()->Pins().first()->point;
    far.geometry.coordinates = {0.1, 32.5};
    manager->ShowVenueView(far, false);
    checkOverlay("venue", "OK");
    manager->CreateCoversPopupalert(CoverType::insertCover);
    checkOverlay("no-covers", "CANCEL");
    manager->CreateCamerapermissionAlert();
    checkOverlay("no-camera", "OK");
    phone.Tap("CLAIM COVERS");
    checkOverlay("free-covers", "OK");
    manager->ShowToastMessage("Explore your location for cards around you");
    phone.Wait(2);
    checkOverlay("toast", "Explore");
  }
}

TEST(HuntScreen, BackKeyClosesOnlyTheTopmostView) {
  Phone phone;
  phone.PlayAsDemo();
  Preferences::Delete("CardHunterTutorial");
  phone.Tap("Card Hunter").Sees("WELCOME TO THE HUNT").Wait(1).Picture("tips");
  phone.Back().Wait(1).DoesNotSee("WELCOME");
  phone.Tap("menu").Wait(1).Picture("menu").Back().Wait(1).DoesNotSee("MY CATCHES");
  // If the top bar's drawer is open above the MY CATCHES list, the back key closes only the drawer.
  phone.Tap("menu").Tap("MY CATCHES").Wait(1);
  phone.GetHand().TapAt({1460, 83});
  phone.Wait(1).Back().Wait(1).Sees("Search your catches").Back().Wait(1).Sees("sleeves");
  for (const char* button : {"back key", "back"}) {
    phone.Tap("menu").Tap("MY CATCHES").Sees("Search your catches").Wait(1).Picture("my-catch");
    QString(button) == "back" ? phone.Tap("back") : phone.Back();
    phone.Wait(1).Sees("sleeves").DoesNotSee("Search your catches");
  }
  // A message on the map stays for at least three seconds, even if the user taps it.
  CardHunterController::Get()->uimanger->ShowToastMessage("Hello, hunter");
  phone.Wait(2.5).Tap("Hello, hunter").Wait(0.5).Sees("Hello, hunter");
  phone.Tap("Hello, hunter").Wait(1).DoesNotSee("Hello, hunter");
  phone.Back().Sees("QUIT GAME").Tap("CANCEL").Tap("settings").Wait(2).Sees("HELP AND SUPPORT");
}

TEST(HuntScreen, ListsTheCaughtCards) {
  Phone phone;
  const Hunter hunter(phone);
  phone.Server().WithDatabase([](Database& db) {
    db.Run(
        "insert into copy (card_meta_id, user, pack, created, updated) "
        "select card_meta_id, ?, -1, now(), now() from design where album_id = '1' and (card_meta_id + 0) % "
        "5 = 0 limit 7",
        {Me().user_id});
  });
  phone.Tap("menu").Tap("MY CATCHES").Wait(1.5).Picture("cards");
  phone.GetHand().TapAt({300, 800});
  phone.Wait(1.5).Picture("card").Back().Wait(1).Picture("back").Sees("Search your catches").Tap("back");
  hunter.HasSettled();
}

// Base cards need sleeves, and all other cards need hard covers.
TEST(HuntScreen, PromptsUsersToBuyTheCoversTheyNeed) {
  Phone phone;
  const Hunter hunter(phone);
  phone.Tap("CLAIM COVERS").Tap("OK");  // otherwise, users without covers get the free ones first
  const VenuePin* pin = Hunter::Venue();
  const QString venue = Hunter::Name(pin);
  hunter.StandBefore(pin);
  const struct {
    const char *kind, *covers, *question, *price, *bought;
  } cases[] = {{"base", "b_cvrs = 0, i_cvrs = 4", "enough Sleeves to capture", "300", "5"},
               {"rare", "b_cvrs = 4, i_cvrs = 0", "enough Hard Covers to capture", "900", "3"}};
  for (const auto& [kind, covers, question, price, bought] : cases) {
    SCOPED_TRACE(kind);
    phone.Server().WithDatabase([&](Database& db) {
      db.Run(("update user set coins = 900, " + std::string(covers) + " where id = ?").c_str(),
             {Me().user_id});
      db.Run("delete from hunt");
      db.Run(R"(insert into hunt (user, venue, design, until)
                select ?, ?, card_meta_id, now() + 600 from design
                where album_id = '1' and card_limit = '99999' and kind = ? limit 1)",
             {Me().user_id, pin->point.id, kind});
    });
    Hunter::Scene()->UpdateCovers();
    GameManager::GetInstance()->OnNewCards();  // makes the app reload the coin balance
    phone.Wait(1).Tap(venue).Sees("NOT ENOUGH COVERS").Sees(question).Wait(1).Picture(kind).Tap("CANCEL");
    hunter.HasSettled();
    phone.Tap(venue).Tap("OK").Wait(1).Picture("store");
    phone.Tap(price).Tap("PROCEED").Wait(8).Back().Wait(1).Tap(venue).Sees("CAPTURE").Wait(1);
    EXPECT_TRUE(phone.GetHand().Texts().contains(bought));
    EXPECT_EQ(Hunter::Scene()->uimanger->GetState(), CardHunterUiManager::ArView);
    phone.Back();
    hunter.HasSettled();
  }
}
