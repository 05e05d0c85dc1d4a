#include "api/api_handler.h"
#include "api/me.h"
#include "cardhunter/ar_view_controller.h"
#include "cardhunter/maps.h"
#include "engine/luck.h"
#include "gameserver/database.h"
#include "shell/waiting.h"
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
    std::vector<CardHunterPoints> venues;
    const Place here = Location::Last();
    APIHandler::GetInstance()->GetFeaturePoints(
        float(here.latitude), float(here.longitude),
        {qApp, [&](bool, bool, const std::vector<CardHunterPoints>& list) { venues = list; }});
    phone_.GetHand().PassUntil([&] { return !venues.empty(); });
    phone_.Server().Visit([&](Database& db) {
      db.Run(R"(insert into hunt (user, venue, design, until)
                select ?, ?, card_meta_id, now() + 600 from design
                where album_id = '1' and card_limit = '99999' and kind = ? limit 1)",
             {Me().user_id.toInt(), venues.front().id, isInsert ? "rare" : "base"});
    });
    Luck::Set({bearing / 180.0});
    Hunter()->uimanger->map()->LockCard(venues.front());
    EXPECT_TRUE(phone_.GetHand().PassUntil([&] { return View(); }));
    phone_.Wait(0.5);
    Luck::Set({});
    return *this;
  }
  Catcher& Until(bool canCapture) {
    EXPECT_TRUE(
        phone_.GetHand().PassUntil([&] { return View()->captureController->CanCapture() == canCapture; }));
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

 private:
  Phone& phone_;
};

}  // namespace

TEST(Capture, TwoMissesThenAHit) {
  Phone phone;
  Catcher catcher(phone);
  const int cards = catcher.Cards();
  catcher.Find(100);
  phone.Picture("hunt-capture-searching");
  EXPECT_TRUE(catcher.View()->captureController->property("rightArrow").toBool());
  phone.Press(Qt::Key_Right, 1).Wait(1).Picture("hunt-capture-seen");
  for (int left : {4, 3}) {
    catcher.Until(false);
    phone.Tap("CAPTURE").Sees("MISSED").Wait(1.5);
    EXPECT_EQ(catcher.Sleeves(), left);
  }
  catcher.Until(true);
  phone.Picture("hunt-capture-green").Tap("CAPTURE").Sees("CAPTURED").Wait(1).Picture("hunt-capture-caught");
  EXPECT_EQ(catcher.Sleeves(), 2);
  EXPECT_EQ(catcher.Cards(), cards + 1);
  phone.Wait(4).Picture("hunt-capture-details").Wait(8);
  EXPECT_FALSE(catcher.View());
}
