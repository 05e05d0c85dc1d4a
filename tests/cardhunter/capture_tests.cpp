#include "engine/stage.h"
#include "shell/busy_indicator.h"
#include "tests/found_card.h"
#include "tests/last_event.h"
#include "tests/phone.h"

namespace {

// A user in the card hunt who tries to catch cards at nearby venues.
class Catcher {
 public:
  explicit Catcher(Phone& phone, int sleeves = 5) : phone_(phone) {
    phone.PlayAsDemo();
    Change("update user set b_cvrs = ?, i_cvrs = 2 where id = ?", sleeves);
    phone.Tap("Card Hunter").Wait(2);
  }

  // Opens the capture screen. `bearing` is the card's direction, in degrees clockwise from where the user is
  // facing.
  Catcher& Find(int bearing = 0, bool isInsert = false) {
    EXPECT_TRUE(FindCard(phone_.Server(), phone_.GetHand(), bearing, isInsert));
    phone_.Wait(0.5);
    return *this;
  }
  Catcher& Until(bool canCapture) {
    phone_.Until([&] { return View()->captureController->CanCapture() == canCapture; },
                 canCapture ? "could capture" : "was kept from capturing");
    return *this;
  }

  static CardHunterController* Hunter() { return CardHunterController::Get(); }
  static ARViewController* View() { return Hunter()->uimanger->CaptureView(); }
  void Change(const char* sql, int value) {
    phone_.Server().WithDatabase([&](Database& db) { db.Run(sql, {value, Me().user_id.toInt()}); });
  }
  int Sleeves() const { return phone_.Count("select b_cvrs from user where id = ?"); }
  int HardCovers() const { return phone_.Count("select i_cvrs from user where id = ?"); }
  int Cards() const { return phone_.Count("select count(*) from copy where user = ?"); }

  // Checks that the user is back on the map and can use it, and that the app has the same number of covers
  // and cards as the server.
  void HasSettled() {
    phone_.Wait(3);
    EXPECT_FALSE(View());
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(Hunter()->uimanger->GetState(), CardHunterUiManager::Map);
    EXPECT_FALSE(Hunter()->uimanger->IsCovered());
    EXPECT_EQ(Hunter()->BaseCovers(), Sleeves());
    EXPECT_EQ(Hunter()->InsertCovers(), HardCovers());
    EXPECT_EQ(Me().score.cards, Cards());
  }

 private:
  Phone& phone_;
};

}  // namespace

// Tests directions and times just below and just above each limit.
TEST(CaptureController, AllowsCaptureOnlyIfUserAndCardFaceEachOther) {
  const struct {
    int bearing;  // direction of the card, in degrees clockwise from where the user is facing
    // seconds since the card appeared; it starts at a rotation of 60 degrees and turns 40 degrees per second
    double seconds;
    bool isHidden, canCapture;
  } cases[] = {{0, 7.3, false, true},  {38, 7.3, false, true}, {39, 7.3, true, true},
               {47, 7.3, true, true},  {48, 7.3, true, false}, {0, 7.12, false, false},
               {0, 7.13, false, true}, {0, 7.87, false, true}, {0, 7.88, false, false},
               {0, 8, false, false}};
  for (const auto& [bearing, seconds, isHidden, canCapture] : cases) {
    SCOPED_TRACE(testing::Message() << bearing << " degrees, " << seconds << " s");
    RandomNumbers::Set({(bearing + 0.5) / 180});
    CaptureController controller;
    controller.Step(seconds);
    EXPECT_EQ(controller.CanCapture(), canCapture);
    EXPECT_EQ(controller.property("rightArrow").toBool(), isHidden);
  }
  RandomNumbers::Set({});
}

int SecondsLeft() {
  const QString clock = Catcher::View()->property("countDownTimerText").toString();
  return clock.section(':', 0, 0).toInt() * 60 + clock.section(':', 1).toInt();
}

TEST(CardCapture, EachAttemptUsesOneCover) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  catcher.Find(40);
  phone.Sees("DRAG OR USE ARROW KEYS").Tap("CAPTURE").Sees("SLEEVES").Picture("searching");
  const auto shown = [&](int covers) { return phone.GetHand().Texts().contains(QString::number(covers)); };
  EXPECT_TRUE(shown(5));
  EXPECT_EQ(SecondsLeft(), 120);
  const auto areArrowsShown = [&](const char* where) {
    const auto items = catcher.View()->findChildren<QQuickItem*>();
    return std::ranges::any_of(items, [&](const QQuickItem* item) { return item->property(where).toBool(); });
  };
  EXPECT_TRUE(areArrowsShown("toRight"));
  EXPECT_FALSE(areArrowsShown("toLeft"));
  phone.Press(Qt::Key_Right, 0.5).Wait(1).Picture("seen");
  for (int left : {4, 3}) {
    catcher.Until(true).Until(false);
    phone.Sees("CATCH IT WHEN THE RING TURNS GREEN")
        .Tap("CAPTURE")
        .Sees("MISSED!")
        .Picture("missed")
        .Wait(1.5);
    EXPECT_TRUE(shown(left));
    EXPECT_EQ(catcher.Sleeves(), left);
  }
  catcher.Until(true);
  phone.Sees("NOW!")
      .Picture("green")
      .Tap("CAPTURE")
      .Wait(1)
      .Sees("CAPTURED")
      .Sees("2 SLEEVES")
      .Picture("caught");
  EXPECT_TRUE(catcher.View()->IsCaught());
  EXPECT_EQ(catcher.Sleeves(), 2);
  EXPECT_EQ(catcher.Cards(), cards + 1);
  const Card& card = catcher.Hunter()->currentSelected;
  EXPECT_EQ(LastEvent("CardHunt"),
            QString(R"({"Attempts":3,"CardId":"%1","Status":"Success"})").arg(card.card_id));
  phone.Wait(4).Picture("details").Sees(card.Card_Full_Name()).Sees(card.group_name);
  for (const auto& [name, value] : {std::pair("SKILL", card.skill),
                                    {"HANDS", card.hands},
                                    {"POWER", card.power},
                                    {"STRENGTH", card.strength},
                                    {"SPEED", card.speed},
                                    {"POWER RANK ", card.power_rank},
                                    {"MULTIPLIER ", card.multiplier}})
    phone.Sees(QString("%1 %2").arg(name).arg(value));
  phone.Wait(2).Picture("to-the-others").Wait(1);
  catcher.HasSettled();

  // A rare card needs hard covers.
  catcher.Find(0, true).Until(true).Until(false);
  phone.Tap("CAPTURE").Wait(1.5).Sees("HARD COVER");
  EXPECT_EQ(catcher.HardCovers(), 1);
  catcher.Until(true);
  const QString name = catcher.Hunter()->currentSelected.Card_Full_Name();
  phone.Tap("CAPTURE").Tap("MY CATCHES").Sees("Search your catches").Sees(name).Back();
  catcher.HasSettled();
  EXPECT_EQ(catcher.HardCovers(), 0);
  EXPECT_EQ(catcher.Sleeves(), 2);

  // The venue disappears when its third and last card has been caught.
  const QString venue = catcher.Hunter()->currentSelctedPoint.id;
  const auto isThere = [&] {
    return std::ranges::any_of(catcher.Hunter()->uimanger->map()->Pins(),
                               [&](const VenuePin* pin) { return pin->point.id == venue; });
  };
  EXPECT_TRUE(isThere());
  catcher.Find().Until(true);
  phone.Tap("CAPTURE").Wait(1).Back();
  catcher.HasSettled();
  EXPECT_FALSE(isThere());
}

// The further the card turns away, the narrower it must look, even after the window has been resized.
TEST(CardCapture, CardLooksNarrowerAsItTurnsAway) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find();
  const auto rotation = [] {
    return Catcher::View()->captureController->property("cardRotation").toDouble();
  };
  for (const int degrees : {120, 180, 250, 300, 355, 45}) {
    Stage::Get()->Window()->resize(degrees % 20 ? QSize(540, 960) : QSize(450, 800));
    ASSERT_TRUE(phone.Until([&] { return std::abs(rotation() - degrees) < 4; },
                            QString("saw the card turned by %1 degrees").arg(degrees)));
    phone.Picture(QString::number(degrees));
    const CardFace* side = Catcher::View()->cardImages[degrees > 90 && degrees < 270];
    const QLineF across(side->mapToScene({0, 378}), side->mapToScene({540, 378})),
        down(side->mapToScene({270, 108}), side->mapToScene({270, 648}));
    EXPECT_TRUE(side->isVisible()) << degrees;
    EXPECT_NEAR(across.dx() / down.dy(), std::abs(qCos(qDegreesToRadians(rotation()))), 0.06) << degrees;
  }
}

TEST(CardCapture, EitherTheCardOrAnArrowIsVisible) {
  Phone phone;
  Catcher catcher(phone);
  for (const QSize size : {QSize(540, 960), QSize(1366, 768), QSize(360, 480)}) {
    Stage::Get()->Window()->resize(size);
    for (const int bearing : {20, 36, 40}) {
      catcher.Find(bearing);
      const auto property = [](const char* name) {
        return Catcher::View()->captureController->property(name);
      };
      const double ring = 470 * property("cardScale").toDouble(),
                   left = property("cardPosition").toPointF().x() - ring;
      EXPECT_TRUE(left < Stage::kWidth || property("rightArrow").toBool()) << size.width() << ' ' << bearing;
      phone.Back().Wait(1);
    }
  }
}

TEST(CardCapture, SupportsTouchAndKeyboardControls) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find(170);
  const auto property = [](const char* what) { return Catcher::View()->captureController->property(what); };
  EXPECT_TRUE(property("rightArrow").toBool());
  phone.Press(Qt::Key_Left, 0.5).Wait(0.5);
  EXPECT_LT(property("heading").toDouble(), -20);
  EXPECT_TRUE(property("leftArrow").toBool()) << "the card is now closer on the left";
  EXPECT_FALSE(property("rightArrow").toBool());

  // Dragging turns the view. Tapping anywhere on the screen or pressing a key is an attempt to catch the
  // card.
  const double heading = property("heading").toDouble();
  const QPointF point(768, 1100);
  phone.GetHand().Drag(point, point + QPointF(200, 0));
  EXPECT_LT(property("heading").toDouble(), heading - 5);
  EXPECT_EQ(catcher.View()->Attempts(), 0);
  const double headingAfterDrag = property("heading").toDouble();
  phone.Wait(1);
  EXPECT_LT(property("heading").toDouble(), headingAfterDrag - 3) << "the view keeps gliding";
  phone.Back().Wait(1);
  catcher.Find();
  phone.GetHand().TapAt(point);
  EXPECT_EQ(catcher.View()->Attempts(), 1);
  phone.Press(Qt::Key_B).Wait(0.5).Press(Qt::Key_B);
  EXPECT_EQ(catcher.View()->Attempts(), 1) << "no attempt is possible right after a miss";
  phone.Wait(1).Press(Qt::Key_B);
  EXPECT_EQ(catcher.View()->Attempts(), 2);
}

// While a pop-up or the drawer is open, key presses don't count as attempts to catch the card. Neither does a
// tap right after it has closed, because that could be the second half of a double tap.
TEST(CardCapture, IgnoresInputWhileAnOverlayIsOpen) {
  const std::pair<const char*, std::function<void(Phone&)>> cases[] = {
      {"covers", [](Phone& phone) { phone.Tap("more covers"); }},
      {"question", [](Phone& phone) { phone.Tap("HOME"); }},
      {"coins", [](Phone& phone) { phone.Tap(QString::number(Me().score.coins)); }},
      {"drawer",
       [](Phone& phone) {
         phone.GetHand().TapAt({1460, 83});
       }},
  };
  Phone phone;
  Catcher catcher(phone);
  catcher.Find();
  for (const auto& [name, open] : cases) {
    SCOPED_TRACE(name);
    const int attempts = catcher.View()->Attempts();
    open(phone);
    phone.Wait(1).Press(Qt::Key_B).Wait(1.5).Back();
    ASSERT_TRUE(catcher.View());
    ASSERT_TRUE(
        phone.Until([] { return !Catcher::Hunter()->uimanger->IsCovered(); }, "saw the hunt uncovered"));
    phone.GetHand().TapAt({768, 1100});
    EXPECT_EQ(catcher.View()->Attempts(), attempts);
    catcher.Until(true).Until(false);
    phone.Press(Qt::Key_Space).Wait(1.5);
    EXPECT_EQ(catcher.View()->Attempts(), attempts + 1);
  }
}

// Tapping the counter of the wrong kind of cover doesn't count as an attempt to catch the card.
TEST(CardCapture, AcceptsOnlyTheKindOfCoverThatTheCardNeeds) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find();
  phone.Tap("hard covers").Sees("THIS CARD NEEDS A SLEEVE").Wait(3).DoesNotSee("THIS CARD NEEDS A SLEEVE");
  EXPECT_EQ(catcher.View()->Attempts(), 0);
  phone.Back().Wait(1).Server().WithDatabase([](Database& db) { db.Run("delete from hunt"); });
  catcher.Find(0, true);
  phone.Tap("sleeves").Sees("THIS CARD NEEDS A HARD COVER");
  EXPECT_EQ(catcher.View()->Attempts(), 0);
}

// The app must not treat an unknown number of covers as zero.
TEST(CardCapture, AllowsAttemptsWhileTheNumberOfCoversIsUnknown) {
  Phone phone;
  phone.Server().Break("GET /user-details", Fault::Disconnect);
  Catcher catcher(phone);
  catcher.Find();
  phone.Tap("OK").Wait(1).Sees("–").DoesNotSee("GET COVERS").Picture("unknown").Server().EndFaults();
  phone.Wait(4).Sees("5").DoesNotSee("–");
  catcher.Until(true);
  phone.Tap("CAPTURE").Wait(1);
  EXPECT_TRUE(catcher.View()->IsCaught());
}

constexpr auto kCapture = "POST /hunt-capture";

TEST(CardCapture, CanBeRetriedAfterAServerError) {
  Phone phone;
  Catcher catcher(phone);
  phone.Server().BreakOnce(kCapture, Fault::Refuse);
  catcher.Find().Until(true);
  const int secondsLeft = SecondsLeft();
  phone.Tap("CAPTURE").Sees("The server says no.").Wait(20).Tap("OK");
  EXPECT_NEAR(SecondsLeft(), secondsLeft, 1);
  phone.Wait(2);
  EXPECT_LT(SecondsLeft(), secondsLeft - 1);
  EXPECT_EQ(catcher.Sleeves(), 5);
  catcher.Until(true);
  phone.Press(Qt::Key_B).Wait(1);  // keys work again after an alert
  EXPECT_TRUE(catcher.View()->IsCaught());
  phone.Wait(10);
  catcher.HasSettled();

  // The server rejects the catch, and then also refuses to reserve the card again.
  catcher.Find().Until(true);
  phone.Server().BreakOnce("GET /hunt-lock", Fault::Refuse);
  phone.Server().BreakOnce(kCapture, Fault::Refuse);
  phone.Tap("CAPTURE").Tap("OK");
  catcher.HasSettled();
}

TEST(CardCapture, AddsTheCardOnlyOnceIfTheReplyIsLost) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  phone.Server().BreakOnce(kCapture, Fault::DropReply);
  catcher.Find().Until(true);
  phone.Tap("CAPTURE").Tap("RELOAD").Wait(1);
  EXPECT_TRUE(catcher.View()->IsCaught());
  EXPECT_EQ(catcher.Cards(), cards + 1);
  EXPECT_EQ(catcher.Sleeves(), 4);
  // The user leaves while the app is still showing the caught card.
  phone.Back();
  catcher.HasSettled();

  // If the request fails and the user leaves without tapping RELOAD, they are still notified if they got the
  // card.
  for (const Fault fault : {Fault::Disconnect, Fault::DropReply}) {
    phone.Server().BreakOnce(kCapture, fault);
    catcher.Find().Until(true);
    phone.Tap("CAPTURE").Sees("RELOAD").Back().Wait(2);
    EXPECT_EQ(phone.IsSeeing("is now in your album"), fault == Fault::DropReply);
    if (fault == Fault::DropReply) phone.Tap("OK");
    catcher.HasSettled();
  }
  phone.Server().BreakOnce(kCapture, Fault::DropReply);
  catcher.Find().Until(true);
  EXPECT_EQ(catcher.Hunter()->uimanger->map()->Pins().first()->point.issued_cards_count, 2);
  phone.Tap("CAPTURE").Tap("RETURN HOME").Wait(3).Sees("is now in your album").Tap("OK").Sees("Card Hunter");
}

TEST(CardCapture, PausesWhileTheUserGetsCovers) {
  const struct {
    const char* name;
    std::function<void(Phone&)> act;
    int sleeves;
  } cases[] = {
      {"free", [](Phone& phone) { phone.Sees("YOU GOT 3 SLEEVES"); }, 3},
      {"closed", [](Phone& phone) { phone.Sees("SLEEVES POUCH"); }, 0},
      {"too few coins",
       [](Phone& phone) {
         Me().score.coins = 10;
         phone.Tap("300", "Sleeves").Sees("YOUR FAVORITE COVERS!").Back();
         Me().score.coins = 24350;
       },
       0},
      {"reply lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /covers-purchase", Fault::DropReply);
         phone.Tap("300", "Sleeves").Tap("PROCEED").Tap("RELOAD").Wait(8);
       },
       5},
      {"bought", [](Phone& phone) { phone.Tap("300", "Sleeves").Tap("PROCEED").Wait(8); }, 5},
  };
  Phone phone;
  Catcher catcher(phone);
  for (const auto& [name, act, sleeves] : cases) {
    SCOPED_TRACE(name);
    if (!catcher.View()) {  // uses up the last cover with a missed attempt
      catcher.Change("update user set b_cvrs = ? where id = ?", 1);
      catcher.Find().Until(true).Until(false);
      phone.Tap("CAPTURE").Wait(3).Picture("none");
    }
    const int secondsLeft = SecondsLeft();
    phone.Tap("GET COVERS").Wait(1);
    act(phone);
    phone.Wait(10).Back().Wait(0.2);
    EXPECT_NEAR(SecondsLeft(), secondsLeft, 2);
    EXPECT_EQ(catcher.Sleeves(), sleeves);
    EXPECT_EQ(catcher.Hunter()->BaseCovers(), catcher.Sleeves());
    if (!sleeves) continue;
    catcher.Until(true);
    phone.Tap("CAPTURE").Wait(1);
    EXPECT_TRUE(catcher.View()->IsCaught());
    phone.Back();
    catcher.HasSettled();
  }
}

TEST(CardCapture, EndsWhenTimeRunsOut) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find().Until(false);
  phone.Tap("CAPTURE");
  const auto isUrgent = [] { return Catcher::View()->property("isUrgent").toBool(); };
  phone.Wait(SecondsLeft() - 31).Sees("00:31");
  EXPECT_FALSE(isUrgent());
  phone.Sees("00:30").Picture("urgent");
  EXPECT_TRUE(isUrgent());
  phone.Wait(29).Sees("00:01");
  EXPECT_EQ(catcher.View()->GetPhase(), ARViewController::Aiming) << "one second is left";
  phone.Sees("TIME'S UP").Sees("00:00");
  EXPECT_EQ(catcher.View()->GetPhase(), ARViewController::TimeOver);
  phone.Picture("time-over").Tap("CAPTURE").Press(Qt::Key_B);
  EXPECT_EQ(catcher.View()->Attempts(), 1);
  EXPECT_EQ(LastEvent("CardHunt"), R"({"Attempts":1,"Status":"Fail"})");
  catcher.HasSettled();

  // Leaving after a missed attempt also counts as a failure.
  catcher.Find();
  phone.Back();
  EXPECT_EQ(LastEvent("CardHunt"), R"({"Status":"No Try"})");
  catcher.Find().Until(false);
  phone.Tap("CAPTURE").Back();
  EXPECT_EQ(LastEvent("CardHunt"), R"({"Attempts":1,"Status":"Fail"})");
}

// If the server is already processing a catch when the app goes to the background, the user still gets the
// card.
TEST(CardCapture, EndsWhenTheAppGoesToTheBackground) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  const auto sendToBackground = [&] {
    Stage::Get()->Pause();
    phone.Wait(1);
    Stage::Get()->Resume();
  };
  catcher.Find();
  sendToBackground();
  catcher.HasSettled();
  EXPECT_EQ(catcher.Cards(), cards);

  phone.Server().Break(kCapture, Fault::Hang);
  catcher.Find().Until(true);
  phone.Tap("CAPTURE").Wait(0.2);
  sendToBackground();
  phone.Server().EndFaults();
  phone.Sees("is now in your album").Wait(3).GetHand().TapAt({768, 1000});
  catcher.HasSettled();
  EXPECT_EQ(catcher.Cards(), cards + 1);
}
