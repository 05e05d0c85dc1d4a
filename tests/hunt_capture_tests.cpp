#include "engine/files.h"
#include "engine/stage.h"
#include "shell/waiting.h"
#include "tests/found_card.h"
#include "tests/phone.h"

namespace {

// A collector who goes after the card of a place near him.
class Catcher {
 public:
  explicit Catcher(Phone& phone, int sleeves = 5) : phone_(phone) {
    phone.PlayAsDemo();
    Change("update user set b_cvrs = ?, i_cvrs = 2 where id = ?", sleeves);
    phone.Tap("Card Hunter").Wait(2);
  }

  // It is so many degrees to his right.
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
    phone_.Server().Visit([&](Database& db) { db.Run(sql, {value, Me().user_id.toInt()}); });
  }
  int Count(const char* sql) const {  // the question mark stands for him
    int count = 0;
    phone_.Server().Visit([&](Database& db) { count = int(db.Number(sql, {Me().user_id.toInt()})); });
    return count;
  }
  int Sleeves() const { return Count("select b_cvrs from user where id = ?"); }
  int Cards() const { return Count("select count(*) from copy where user = ?"); }

  // Whatever has become of it: he stands on a living map, and has the covers that he reads.
  void HasSettled() {
    phone_.Wait(3);
    EXPECT_FALSE(View());
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(Hunter()->uimanger->GetState(), CardHunterUiManager::Map);
    EXPECT_FALSE(Hunter()->uimanger->IsCovered());
    EXPECT_EQ(Hunter()->BaseCovers(), Sleeves());
  }

 private:
  Phone& phone_;
};

}  // namespace

int SecondsLeft() {
  const QString clock = Catcher::View()->property("countDownTimerText").toString();
  return clock.section(':', 0, 0).toInt() * 60 + clock.section(':', 1).toInt();
}

TEST(Capture, TwoMissesThenAHit) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  catcher.Find(100);
  phone.Picture("searching");
  EXPECT_TRUE(catcher.View()->captureController->property("rightArrow").toBool());
  phone.Press(Qt::Key_Right, 1).Wait(1).Picture("seen");
  for (int left : {4, 3}) {
    catcher.Until(true).Until(false);
    phone.Tap("CAPTURE").Wait(0.2).Picture("missed").Wait(1.5);
    EXPECT_EQ(catcher.Sleeves(), left);
  }
  catcher.Until(true);
  phone.Picture("green").Tap("CAPTURE").Wait(1).Picture("caught");
  EXPECT_TRUE(catcher.View()->IsCaught());
  EXPECT_EQ(catcher.Sleeves(), 2);
  EXPECT_EQ(catcher.Cards(), cards + 1);
  phone.Wait(4).Picture("details").Wait(3.6).Picture("to-the-others").Wait(1);
  catcher.HasSettled();

  catcher.Find(0, true).Until(true);
  const QString name = catcher.Hunter()->currentSelected.Card_Full_Name();
  phone.Tap("CAPTURE").Tap("MY CATCH").Sees("Search your catch").Sees(name).Back();
  catcher.HasSettled();
}

// The hall is drawn anew for each size of the window, and the card is as narrow as it has turned.
TEST(Capture, ShowsACardThatTurnsInAWindowOfAnySize) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find();
  const auto turn = [] { return Catcher::View()->captureController->property("cardTurn").toDouble(); };
  for (const int degrees : {120, 180, 250, 300, 355, 45}) {
    Stage::Get()->Window()->resize(degrees % 20 ? QSize(540, 960) : QSize(450, 800));
    ASSERT_TRUE(phone.Until([&] { return std::abs(turn() - degrees) < 4; },
                            QString("saw the card turned by %1 degrees").arg(degrees)));
    phone.Picture(QString::number(degrees));
    const CardFace* side = Catcher::View()->cardImages[degrees > 90 && degrees < 270];
    const QLineF across(side->mapToScene({0, 378}), side->mapToScene({540, 378})),
        down(side->mapToScene({270, 108}), side->mapToScene({270, 648}));
    EXPECT_TRUE(side->isVisible()) << degrees;
    EXPECT_NEAR(across.dx() / down.dy(), std::abs(qCos(qDegreesToRadians(turn()))), 0.06) << degrees;
  }
}

TEST(Capture, IsSteeredByFingerAndKeys) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find(170);
  const auto says = [](const char* what) { return Catcher::View()->captureController->property(what); };
  EXPECT_TRUE(says("rightArrow").toBool());
  phone.Press(Qt::Key_Left, 0.5).Wait(0.5);
  EXPECT_LT(says("heading").toDouble(), -20);
  EXPECT_TRUE(says("leftArrow").toBool()) << "that way round it is nearer now";
  EXPECT_FALSE(says("rightArrow").toBool());

  // A finger that moves turns the view; one that doesn't tries, wherever it comes down, and so does a key.
  const double heading = says("heading").toDouble();
  const QPointF finger(768, 1100);
  phone.GetHand().Drag(finger, finger + QPointF(200, 0));
  EXPECT_LT(says("heading").toDouble(), heading - 5);
  EXPECT_EQ(catcher.View()->Attempts(), 0);
  const double left = says("heading").toDouble();
  phone.Wait(1);
  EXPECT_LT(says("heading").toDouble(), left - 3) << "it glides on";
  phone.GetHand().TapAt(finger);
  EXPECT_EQ(catcher.View()->Attempts(), 1);
  phone.Press(Qt::Key_B).Wait(0.5).Press(Qt::Key_B);
  EXPECT_EQ(catcher.View()->Attempts(), 1) << "one after the other";
  phone.Wait(1).Press(Qt::Key_B);
  EXPECT_EQ(catcher.View()->Attempts(), 2);
}

// Neither a key nor the second half of a double tap; and the back key closes only what lies on top.
TEST(Capture, TakesNoTryWhileItIsCovered) {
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
  catcher.Find(170);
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
    phone.Wait(1.5).Press(Qt::Key_Space).Wait(1.5);
    EXPECT_EQ(catcher.View()->Attempts(), attempts + 1);
  }
}

// The covers beside those that the card takes are no button for a try.
TEST(Capture, TakesOnlyTheCoverThatTheCardNeeds) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find();
  phone.Tap("hard covers").Sees("THIS CARD TAKES A SLEEVE").Wait(3).DoesNotSee("THIS CARD TAKES A SLEEVE");
  EXPECT_EQ(catcher.View()->Attempts(), 0);
}

// How many covers he has isn't known: that is not none, and he may try.
TEST(Capture, CountsNoCoversThatItDoesNotKnow) {
  Phone phone;
  phone.Server().Break("GET /user-details", Fault::Cut);
  Catcher catcher(phone);
  catcher.Find();
  phone.Tap("OK").Wait(1).Sees("–").DoesNotSee("GET COVERS").Picture("unknown").Server().Mend();
  phone.Wait(4).Sees("5").DoesNotSee("–");
  catcher.Until(true);
  phone.Tap("CAPTURE").Wait(1);
  EXPECT_TRUE(catcher.View()->IsCaught());
}

constexpr auto kCapture = "POST /hunt-capture";

TEST(Capture, WhoIsRefusedReadsWhyAndGoesOn) {
  Phone phone;
  Catcher catcher(phone);
  phone.Server().BreakOnce(kCapture, Fault::Refuse);
  catcher.Find().Until(true);
  const int time = SecondsLeft();
  phone.Tap("CAPTURE").Sees("The server says no.").Wait(20).Tap("OK");
  EXPECT_NEAR(SecondsLeft(), time, 1);
  phone.Wait(2);
  EXPECT_LT(SecondsLeft(), time - 1);
  EXPECT_EQ(catcher.Sleeves(), 5);
  catcher.Until(true);
  phone.Press(Qt::Key_B).Wait(1);  // keys work again after an alert
  EXPECT_TRUE(catcher.View()->IsCaught());
  phone.Wait(10);
  catcher.HasSettled();

  // The league doesn't keep it for him any more, and the place has no other.
  catcher.Find().Until(true);
  phone.Server().BreakOnce("GET /hunt-lock", Fault::Refuse);
  phone.Server().BreakOnce(kCapture, Fault::Refuse);
  phone.Tap("CAPTURE").Tap("OK").Tap("OK");
  catcher.HasSettled();
}

TEST(Capture, AfterSilenceItIsCaughtOnce) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  phone.Server().BreakOnce(kCapture, Fault::Lost);
  catcher.Find().Until(true);
  phone.Tap("CAPTURE").Tap("RELOAD").Wait(1);
  EXPECT_TRUE(catcher.View()->IsCaught());
  EXPECT_EQ(catcher.Cards(), cards + 1);
  EXPECT_EQ(catcher.Sleeves(), 4);
  // He leaves in the middle of the feast.
  phone.Back();
  catcher.HasSettled();

  // Who doesn't ask again is told all the same, but only of a card that is his.
  for (const Fault fault : {Fault::Cut, Fault::Lost}) {
    phone.Server().BreakOnce(kCapture, fault);
    catcher.Find().Until(true);
    phone.Tap("CAPTURE").Sees("RELOAD").Back().Wait(2);
    EXPECT_EQ(phone.IsSeeing("is in your album now"), fault == Fault::Lost);
    if (fault == Fault::Lost) phone.Tap("OK");
    catcher.HasSettled();
  }
  phone.Server().BreakOnce(kCapture, Fault::Lost);
  catcher.Find().Until(true);
  EXPECT_EQ(catcher.Hunter()->uimanger->map()->Pins().first()->point.issued_cards_count, 2);
  phone.Tap("CAPTURE").Tap("RETURN HOME").Wait(3).Sees("is in your album now").Tap("OK").Sees("Card Hunter");
}

TEST(Capture, WaitsWhileHeGetsCovers) {
  const struct {
    const char* name;
    std::function<void(Phone&)> go;
    bool isBought;
  } cases[] = {
      {"closed", [](Phone& phone) { phone.Sees("SLEEVES POUCH"); }, false},
      {"too few coins",
       [](Phone& phone) {
         Me().score.coins = 10;
         phone.Tap("300", "Sleeves").Sees("YOUR FAVORITE COVERS!").Back();
         Me().score.coins = 24350;
       },
       false},
      {"answer lost",
       [](Phone& phone) {
         phone.Server().BreakOnce("POST /covers-purchase", Fault::Lost);
         phone.Tap("300", "Sleeves").Tap("PROCEED").Tap("RELOAD").Wait(8);
       },
       true},
      {"bought", [](Phone& phone) { phone.Tap("300", "Sleeves").Tap("PROCEED").Wait(8); }, true},
  };
  Phone phone;
  Catcher catcher(phone);
  for (const auto& [name, go, isBought] : cases) {
    SCOPED_TRACE(name);
    if (!catcher.View()) {  // his last one misses
      catcher.Change("update user set b_cvrs = ? where id = ?", 1);
      catcher.Find().Until(true).Until(false);
      phone.Tap("CAPTURE").Wait(3).Picture("none");
    }
    const int time = SecondsLeft();
    phone.Tap("GET COVERS").Wait(1);
    go(phone);
    phone.Wait(10).Back().Wait(0.2);
    EXPECT_NEAR(SecondsLeft(), time, 2);
    EXPECT_EQ(catcher.Sleeves(), isBought ? 5 : 0);
    EXPECT_EQ(catcher.Hunter()->BaseCovers(), catcher.Sleeves());
    if (!isBought) continue;
    catcher.Until(true);
    phone.Tap("CAPTURE").Wait(1);
    EXPECT_TRUE(catcher.View()->IsCaught());
    phone.Back();
    catcher.HasSettled();
  }
}

TEST(Capture, EndsWhenTheTimeIsUp) {
  Phone phone;
  Catcher catcher(phone);
  catcher.Find().Until(false);
  phone.Tap("CAPTURE").Wait(91).Picture("urgent").Wait(30);
  EXPECT_EQ(catcher.View()->GetMoment(), ARViewController::TimeOver);
  phone.Picture("time-over").Tap("CAPTURE").Press(Qt::Key_B);
  EXPECT_EQ(catcher.View()->Attempts(), 1);
  catcher.HasSettled();
  const QByteArray log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  EXPECT_TRUE(log.contains(R"("Attempts":1)")) << log.constData();
}

// The capture is over, but what he has hit is his.
TEST(Capture, EndsWhenTheAppIsPutAside) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  const auto putAside = [&] {
    Stage::Get()->Pause();
    phone.Wait(1);
    Stage::Get()->Resume();
  };
  catcher.Find();
  putAside();
  catcher.HasSettled();
  EXPECT_EQ(catcher.Cards(), cards);

  phone.Server().Break(kCapture, Fault::Hang);
  catcher.Find().Until(true);
  phone.Tap("CAPTURE").Wait(0.2);
  putAside();
  phone.Server().Mend();
  phone.Sees("is in your album now").Wait(3).GetHand().TapAt({768, 1000});
  catcher.HasSettled();
  EXPECT_EQ(catcher.Cards(), cards + 1);
}
