#include "api/me.h"
#include "collection/big_card_view.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "gameserver/collector_trades.h"
#include "gameserver/core/database.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"
#include "trading/new_cards.h"
#include "trading/trade_match_trade_cell.h"

namespace {

// Signs in as Ann, a user with three base cards, and gives access to her data on the server.
class Trader {
 public:
  explicit Trader(Phone& phone) : phone_(phone) {
    phone.PlayAs("Ann");
    id_ = Me().user_id;
    for (const char* design : {"4", "5", "6"})
      Run("insert into copy (card_meta_id, user, created) values (?2, ?1, now())", {design});
  }

  // The first placeholder in `sql` is Ann's user ID.
  void Run(const char* sql, const QVariantList& values = {}) const {
    phone_.Server().WithDatabase([&](Database& db) { db.Run(sql, QVariantList{id_} + values); });
  }
  QString NameOf(const QString& design) const {
    return phone_.Server().WithDatabase([&](Database& db) {
      return db.Text("select card_name from design where card_meta_id = ?", {design});
    });
  }
  int CountCopies(const QString& design) const {
    return phone_.Count("select count(*) from copy where user = ? and card_meta_id = ?", {design});
  }
  int LockedCards() const {
    return phone_.Count("select count(*) from copy where user = ? and locked_under is not null");
  }
  int Trades() const {
    return phone_.Count("select count(*) from trade where status = 'running' and user = ?");
  }
  int Bids() const {
    return phone_.Count("select count(*) from offer where status = 'running' and user = ?");
  }

  // Makes a collector (a user simulated by the server) bid this many cards on Ann's trade.
  void AddBid(int cards) const {
    Run(R"(insert into offer (trade, user, gives, takes, turn, updated)
             select t.id, c.user, (select json_group_array(id) from (select id from copy where user = c.user
             and locked_under is null and not vault limit ?2)), t.gives, t.user, now()
             from trade t join copy c on c.user in collector and c.user not in (select user from offer where
             trade = t.id) where t.user = ?1 and t.status = 'running' limit 1)",
        {cards});
  }

  // Adds a one-for-one trade between Ann and a collector, created by Ann if `isOwn` is true.
  void AddTrade(const char* type, bool isOwn) const {
    Run(R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
             select ?2, proposer, '', (select json_array(min(id)) from copy where user = proposer and
             locked_under is null and not vault), (select json_array(min(id)) from copy where user = partner
             and locked_under is null and not vault), now(), now(), now() + 86400
             from (select iif(?3, ?1 + 0, id) as proposer, iif(?3, id, ?1 + 0) as partner from (select min(id) as
             id from collector)))",
        {type, isOwn});
    Run(R"(insert into offer (trade, user, gives, takes, turn, updated)
             select id, partner, wants, gives, partner, now() from (select *, iif(user = ?1 + 0,
             (select min(id) from collector), ?1 + 0) as partner from trade order by id desc limit 1))");
  }
  // Returns the status of the latest offer, or an empty string if it was deleted.
  QString Outcome() const {
    return phone_.Server().WithDatabase([&](Database& db) {
      return db.Text(
          "select status from offer where trade = (select seq from sqlite_sequence where name = 'trade')",
          {});
    });
  }

  // Checks that the screen isn't blocked, that the app has the right number of cards, and that Ann can create
  // another trade.
  void ExpectSettled() const {
    phone_.Wait(2);
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_EQ(Me().score.cards, phone_.Count("select count(*) from copy where user = ?"));
    phone_.Tap("HOME").Tap("TRADING").Wait(1).Tap("OPEN TRADE").Sees("0/9");
  }

 private:
  Phone& phone_;
  QString id_;
};

// Returns a base card that a collector can trade and Ann doesn't have.
Card WantedCard(Phone& phone) {
  return phone.Server().WithDatabase([](Database& db) {
    return *FromJson<Card>(QByteArray::fromStdString(
        db.Row(R"(select * from design where multiplier = 1 and card_meta_id in (select card_meta_id from copy
                  where user in collector and locked_under is null and not vault)
                  and card_meta_id not in ('4', '5', '6') order by card_meta_id + 0 limit 1)")
            .dump()));
  });
}

}  // namespace

TEST(TradeActions, RetryingToAcceptABidExchangesTheCardsOnlyOnce) {
  Phone phone;
  Trader ann(phone);
  const Card wanted = WantedCard(phone);
  BigCardView::Open(wanted, {});
  phone.Tap("TRADE").Wait(2).Tap("OPEN TRADE").Wait(2).Tap("pick", ann.NameOf("4")).Wait(1).Picture("give");
  phone.Tap("go on").Wait(1).Picture("want").Tap("go on").Wait(1);
  // The server creates the trade, but its reply is lost. The retry must not create another one.
  phone.Server().BreakOnce("POST /trades/v5/trade", Fault::DropReply);
  phone.Tap("CONFIRM").Sees("RELOAD").Wait(1).Picture("silent").Tap("RELOAD").Wait(2).Picture("sent");
  EXPECT_EQ(ann.Trades(), 1);

  phone.Server().Advance((kThinkingTime + 1) * 1000);
  phone.Tap("TRADES").Wait(1).Tap("MY TRADES").Wait(2).Picture("mine");
  ann.AddBid(9);
  phone.Tap("VIEW ALL OFFERS").Wait(2).Sees("ANN 3 cards").Sees("2 OFFERS");
  phone.Picture("offers").Tap("9 CARDS").Wait(1).Picture("nine").Tap("DECLINE").Tap("NO").Wait(1);
  phone.Tap("DECLINE").Tap("YES").Wait(1).Sees("DECLINED").Picture("declined");
  // The first request doesn't reach the server, and the reply to the second one is lost.
  const char accept[] = "PUT /trades/v5/new_trade";
  phone.Server().BreakOnce(accept, Fault::Disconnect);
  phone.Tap("1 CARD").Wait(1).Tap("ACCEPT").Tap("YES").Sees("RELOAD");
  phone.Server().BreakOnce(accept, Fault::DropReply);
  phone.Tap("RELOAD")
      .Wait(1)
      .Tap("RELOAD")
      .Sees("YOUR NEW CARD")
      .Wait(1)
      .Picture("accepted")
      .DoesNotSee("RELOAD");
  const QByteArray log = Files::Read(Files::Persistent() + "/services.log").value_or("");
  for (const char* event :
       {R"(CreateTrade {"From":"Collection","Status":"Success")", R"(RespondToTrade {"Action":"Accept")",
        R"("Count_Bids":2,"Count_GiveCards":1,"Count_NeedCards":1,"Status":"Accepted")"})
    EXPECT_TRUE(log.contains(event)) << event << " in\n" << log.right(2000).data();
  EXPECT_TRUE(FindNamedBelow(FindBelow<NewCards>(Stage::Get()->Canvas()), wanted.Card_Full_Name()));
  EXPECT_EQ(ann.CountCopies(wanted.card_meta_id), 1);
  EXPECT_EQ(ann.CountCopies("4"), 0);
  phone.Back().Wait(1).Tap("ALBUM").Wait(1).Tap("ALL CARDS").Wait(2).Picture("album");
  phone.Sees(wanted.Card_Full_Name()).DoesNotSee(ann.NameOf("4"));
  ann.ExpectSettled();
}

TEST(TradeActions, ATradeCanBeEditedAfterTheServerRejectsIt) {
  Phone phone;
  Trader ann(phone);
  phone.Tap("TRADING").Wait(1).Tap("OPEN TRADE").Wait(2).Tap("pick", ann.NameOf("4")).Wait(1);
  phone.Tap("go on").Wait(1).Tap("go on").Wait(1);
  ann.Run("update copy set locked_under = 'auction' where user = ? and card_meta_id = '4'");
  phone.Tap("CONFIRM").Sees("WARNING").Picture("refused").Tap("OK").Wait(1).DoesNotSee("WARNING");
  phone.Press(Qt::Key_Return).Wait(1).DoesNotSee("WARNING");
  phone.Tap("EDIT").Wait(1).Sees("1/9").Tap("CARDS I GIVE").Wait(2).Picture("edited");
  EXPECT_EQ(ann.Trades(), 0);

  // Switching to another tab discards the offer and unlocks its cards.
  phone.Tap("TRADES").Tap("CANCEL").Wait(1).Sees("1/9").Tap("TRADES").Tap("OK").Wait(1);
  EXPECT_EQ(ann.LockedCards(), 1) << "by the auction";
  ann.ExpectSettled();
}

TEST(TradeActions, UsersCanBidOnOpenTrades) {
  Phone phone;
  Trader ann(phone);
  // Find a trade whose card is worth no more than Ann's.
  QString card, trade, owner;
  phone.Server().WithDatabase([&](Database& db) {
    const Json row = db.Row(
        R"(select t.id, card_name, (select upper(nick_name) from user where id = t.user) as owner from trade t join copy c on c.id = json_extract(gives, '$[0]')
             join design using (card_meta_id) where status = 'running' and t.type = 'open' and multiplier = 1
             order by t.id desc)");
    card = Text(row, "card_name");
    trade = Text(row, "id");
    owner = Text(row, "owner");
  });
  const auto prepareBid = [&] {
    phone.Tap("TRADES").Wait(1).Type("Search by card", card).Wait(2).Picture("pool");
    phone.Tap("PLACE A BID").Wait(2).Tap("pick", ann.NameOf("4")).Wait(1).Tap("go on").Wait(1);
  };
  phone.Tap("TRADING").Wait(1);
  prepareBid();
  phone.Sees("IN RESPONSE TO " + owner + "'S TRADE")
      .Picture("bid")
      .Tap("EDIT")
      .Wait(1)
      .Sees("1/9")
      .Tap("go on")
      .Wait(1);
  phone.Server().BreakOnce("POST /trades/v5/new_trade", Fault::DropReply);
  phone.Tap("CONFIRM").Tap("RELOAD").Wait(2).Picture("placed");
  EXPECT_EQ(ann.Bids(), 1);
  phone.Server().BreakOnce("DELETE /trades/v5/trade", Fault::DropReply);
  phone.Tap("DELETE BID")
      .Wait(1)
      .Picture("delete")
      .Press(Qt::Key_Return)  // presses NO
      .Wait(1)
      .Tap("DELETE BID")
      .Tap("YES")
      .Tap("RELOAD")
      .Wait(2)
      .DoesNotSee("DELETE BID");
  EXPECT_EQ(ann.Bids() + ann.LockedCards(), 0);

  // The bid can also be deleted from the trade's details.
  prepareBid();
  phone.Tap("CONFIRM").Wait(2).Tap("VIEW ALL OFFERS").Wait(2).Tap("offer").Wait(1).Picture("own");
  phone.DoesNotSee("ACCEPT").DoesNotSee("DECLINE");
  phone.Tap("DELETE BID").Tap("YES").Wait(2).Sees("0 OFFERS").Picture("none").Back().Wait(1);
  EXPECT_EQ(ann.Bids() + ann.LockedCards(), 0);

  // The trade is closed when Ann sends her bid, but open again when she retries.
  prepareBid();
  ann.Run("update trade set status = 'closed' where ?1 and id = ?2", {trade});
  phone.Tap("CONFIRM").Sees("This trade is closed.").Tap("OK").Wait(1).Tap("EDIT").Wait(1).Sees("1/9");
  ann.Run("update trade set status = 'running' where ?1 and id = ?2", {trade});
  phone.Tap("go on").Wait(1).Tap("CONFIRM").Wait(2).Sees("DELETE BID");
  phone.Server().Advance((kThinkingTime + 1) * 1000);
  phone.Tap("TRADES").Wait(2).Tap("MY TRADES").Tap("TRADE STATUS").Wait(1).Picture("status");
  phone.Tap("COMPLETED")
      .Tap("APPLY")
      .Wait(2)
      .Tap("VIEW NEW CARDS")
      .Sees("YOUR NEW CARD")
      .Wait(1)
      .Picture("accepted");
  EXPECT_TRUE(FindNamedBelow(FindBelow<NewCards>(Stage::Get()->Canvas()), card));
  phone.Back().Wait(1).DoesNotSee("WANTS").Picture("completed");
  EXPECT_EQ(ann.CountCopies("4"), 0);
  ann.ExpectSettled();
}

// The other user asks for more cards while Ann is still looking at the offer.
TEST(TradeActions, AChangedOfferIsShownBeforeItCanBeAccepted) {
  Phone phone;
  Trader ann(phone);
  const auto revise = [&](int cards) {
    ann.Run(R"(update offer set revisions = revisions + 1, gives = (select json_group_array(id) from
                 (select id from copy where user = ?1 limit ?2)) where user = ?1)",
            {cards});
  };
  const auto givenCards = [] {
    const auto* row = FindBelow<TradeMatchTradeCell>(Stage::Get()->Canvas());
    return row ? row->sides->gives->Count() : 0;
  };
  ann.AddTrade("direct", false);
  phone.Tap("TRADING").Wait(1).Tap("MY TRADES").Wait(2).Picture("offer");
  const QString design = phone.Server().WithDatabase([](Database& db) {
    return db.Text(R"(select card_meta_id from trade t join copy c on c.id = json_extract(t.gives, '$[0]')
                      order by t.id desc)");
  });
  const QString offered = ann.NameOf(design);
  phone.Tap(offered).Sees("YOU NEED IT").Wait(1).DoesNotSee("COPIES").Back().Wait(1);
  // Both users get copies of the same card.
  ann.Run("insert into copy (card_meta_id, user, created) values (?2, ?1, now()), (?2, ?1, now())", {design});
  ann.Run("insert into copy (card_meta_id, user) select ?2, min(id) from collector where ?1", {design});
  ann.Run("update offer set takes = json_insert(takes, '$[#]', (select max(id) from copy)) where user = ?1");
  revise(2);
  phone.Tap("ACCEPT").Tap("YES").Sees("THIS OFFER HAS CHANGED.").Picture("refused").Tap("OK").Wait(1);
  EXPECT_EQ(givenCards(), 2);
  // Opening the chat reloads the offer, which also updates the trade in the list.
  revise(3);
  phone.Picture("changed").Tap("chat").Wait(1).Back().Wait(1).Picture("read");
  EXPECT_EQ(givenCards(), 3);
  // The trade stays in the list until its cards have changed sides.
  phone.Tap("ACCEPT").Tap("YES").Wait(0.7).DoesNotSee("You have no active trades.");
  phone.Sees("YOUR NEW CARDS").Wait(3);
  EXPECT_EQ(ann.CountCopies(design), 2);
  phone.Tap(offered).Sees("COPIES 2").Wait(1).Back().Wait(1).Tap("DONE").Wait(1);
  EXPECT_EQ(phone.Count("select count(*) from copy where user = ?"), 4);
  phone.Tap("VIEW NEW CARDS").Sees("YOUR NEW CARDS").Wait(1).Back().Wait(1).Picture("completed");
  EXPECT_EQ(givenCards(), 3);
  ann.ExpectSettled();
}

// Ann is looking at a bid of three cards when the bidder reduces it to one.
TEST(TradeActions, UsersMustReviewAChangedBidBeforeAcceptingIt) {
  Phone phone;
  Trader ann(phone);
  ann.Run(R"(insert into trade (type, user, message, gives, wants, created, updated, expires)
               select 'open', ?1, '', json_array(min(id)), '[]', now(), now(), now() + 86400
               from copy where user = ?1)");
  ann.AddBid(3);
  phone.Tap("TRADING")
      .Wait(1)
      .Tap("MY TRADES")
      .Wait(2)
      .Tap("VIEW ALL OFFERS")
      .Wait(2)
      .Sees("1 OFFER")
      .Tap("3 CARDS")
      .Wait(1);
  ann.Run(R"(update offer set revisions = 1, gives = json_array(json_extract(gives, '$[0]'))
               where trade in (select id from trade where user = ?))");
  phone.Tap("ACCEPT").Tap("YES").Sees("THIS OFFER HAS CHANGED.").Tap("OK").Wait(1).Tap("1 CARD").Wait(1);
  phone.Tap("ACCEPT").Tap("YES").Sees("YOUR NEW CARD");
}

// The other user has already completed or deleted the trade that Ann still sees.
TEST(TradeActions, TappingAButtonOnAnEndedTradeRemovesTheTrade) {
  Phone phone;
  Trader ann(phone);
  const struct {
    bool isOwn;
    const char *type, *button;
    bool isGone;  // true if the trade was deleted, false if it was completed
  } cases[] = {{true, "direct", "DELETE", false},     {true, "matching", "DELETE", false},
               {true, "direct", "REVISE", false},     {true, "matching", "REVISE", true},
               {false, "direct", "COUNTER", false},   {false, "matching", "COUNTER", true},
               {false, "matching", "DECLINE", false}, {false, "direct", "chat", true}};
  phone.Tap("TRADING").Wait(1);
  for (const auto& [isOwn, type, button, isGone] : cases) {
    SCOPED_TRACE(QString("%1 %2").arg(type, button).toStdString());
    ann.AddTrade(type, isOwn);
    phone.Tap("TRADES").Wait(1).Tap("MY TRADES").Wait(2).Sees(button);
    if (isGone) {
      ann.Run("delete from offer where ?1 and trade = (select max(id) from trade)");
      ann.Run("delete from trade where ?1 and id = (select max(id) from trade)");
    } else {
      ann.Run("update offer set status = 'successful' where ?1 and trade = (select max(id) from trade)");
      ann.Run("update trade set status = 'successful' where ?1 and id = (select max(id) from trade)");
    }
    phone.Tap(button);
    if (phone.IsSeeing("YES")) phone.Tap("YES");
    phone.Tap("OK").Sees("You have no active trades.").DoesNotSee("CARDS I");
  }
  ann.ExpectSettled();
}

// Ann answers offers and deletes her own. The reply to each request is lost, so she retries.
TEST(TradeActions, RetryingDoesNotAnswerAnOfferTwice) {
  Phone phone;
  Trader ann(phone);
  const struct {
    bool isOwn;
    const char *type, *button, *request, *outcome;
  } cases[] = {{false, "direct", "ACCEPT", "PUT", "successful"},
               {false, "direct", "DECLINE", "PUT", "rejected"},
               {false, "matching", "DECLINE", "PUT", "rejected"},
               {true, "matching", "DELETE", "PUT", ""},
               {true, "direct", "DELETE", "DELETE", ""}};
  phone.Tap("TRADING").Wait(1);
  for (const auto& [isOwn, type, button, request, outcome] : cases) {
    SCOPED_TRACE(QString("%1 %2").arg(type, button).toStdString());
    ann.AddTrade(type, isOwn);
    phone.Tap("TRADES").Wait(1).Tap("MY TRADES").Wait(2);
    phone.Server().BreakOnce(QString("%1 /trades/v5/").arg(request), Fault::DropReply);
    phone.Tap(button)
        .Sees("YOU WANT TO " + QString(button))
        .Tap("YES")
        .Tap("RELOAD")
        .Wait(2)
        .DoesNotSee("RELOAD")
        .DoesNotSee(button);
    EXPECT_EQ(ann.Outcome(), outcome);
    if (phone.IsSeeing("DONE")) phone.Picture("received").Tap("DONE").Wait(1);
  }
  ann.ExpectSettled();
}
