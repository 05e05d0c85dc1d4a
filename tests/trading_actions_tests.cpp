#include "api/api_handler.h"
#include "api/models/trade_requests.h"
#include "gameserver/trading.h"
#include "tests/shopper.h"

namespace {

// Somebody of the league bids with a card that the player lacks.
void BidAsSomebody(Phone& phone, int cards = 1) {
  phone.Server().Visit([&](Database& db) {
    db.Run(
        R"(insert into offer (trade, user, gives, takes, turn, updated)
             select t.id, c.user, (select json_group_array(id) from (select id from copy where user = c.user
             and locked_under is null and not vault limit ?)), t.gives, t.user, now()
             from trade t join copy c on c.user in collector and c.user
             not in (select user from offer where trade = t.id) where t.id = (select max(id) from trade)
             limit 1)",
        {cards});
  });
}

}  // namespace

TEST(Trading, OffersAreLookedAtAndAnswered) {
  Phone phone;
  phone.PlayAsDemo();
  DirectTradeCreateModel wish;
  wish.trade_type = "open";
  phone.Server().Visit([&](Database& db) {
    const QString me = GameManager::GetInstance()->dataHandler->User().user_id;
    wish.offered_cards << db.Text(
        "select id from copy where user = ? and locked_under is null and not vault limit 1", {me});
    wish.preferred_cards << "3";
  });
  APIHandler::GetInstance()->CreateTrade(wish, {});
  phone.Wait(1);
  BidAsSomebody(phone);
  BidAsSomebody(phone, 3);
  BidAsSomebody(phone, 9);
  phone.Tap("TRADING").Wait(2).Tap("MY TRADES").Wait(2).Picture("mine");
  phone.Tap("VIEW ALL OFFERS").Wait(2).Picture("offers").Tap("9 CARDS").Wait(1).Picture("nine");
  phone.Tap("offer")
      .Wait(1)
      .Tap("1 CARD")
      .Wait(1)
      .Picture("one")
      .Tap("DECLINE")
      .Wait(1)
      .Picture("sure")
      .Tap("YES")
      .Wait(2)
      .Picture("declined");
  phone.Tap("3 CARDS").Wait(1).Tap("ACCEPT").Tap("YES").Wait(2).Picture("accepted");
}
