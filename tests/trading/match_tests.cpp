#include "api/me.h"
#include "collection/consolidated_cards_view.h"
#include "engine/stage.h"
#include "tests/shopper.h"
#include "trading/new_cards.h"
#include "trading/trade_match_select_matches.h"
#include "trading/trade_match_trade_cell.h"

namespace {

using Designs = QList<int>;

// Users who trade with one another, each on their own device. Cards are identified by their design numbers.
class Traders {
 public:
  explicit Traders(Phone& phone) : phone_(phone) {}

  void AddUser(const QString& name, const Designs& cards) {
    phone_.Take(name).PlayAs(name);
    phone_.Server().WithDatabase([&](Database& db) {
      for (int card : cards)
        db.Run(
            R"(insert into copy (card_meta_id, user, created)
                 select ?, id, now() from user where nick_name = ?)",
            {QString::number(card), name});
    });
  }
  // Switches to this user's device and opens their trades.
  Phone& SwitchTo(const QString& name) {
    return phone_.Take(name).Tap("TRADING").Wait(1).Tap("MY TRADES").Wait(2);
  }
  QString Name(int card) const {
    return Text("select card_name from design where card_meta_id = ?", {QString::number(card)});
  }
  // Returns the design numbers of the user's cards, separated by commas. `condition` is an SQL condition that
  // filters the cards.
  QString CardsOf(const QString& name, const char* condition = "1") const {
    return Text(
        qPrintable(QString(R"(select group_concat(card) from (select card_meta_id + 0 as card from copy
                  where user = (select id from user where nick_name = ?) and %1 order by card))")
                       .arg(condition)),
        {name});
  }
  QString Text(const char* sql, const QVariantList& values = {}) const {
    return phone_.Server().WithDatabase([&](Database& db) { return db.Text(sql, values); });
  }
  // Uses the filter to find and select a card that the user needs, then taps the button to continue.
  void PickNeededCard(int card) const {
    const QVariantList id{QString::number(card)};
    const QString collection = Text("select collection_name from design where card_meta_id = ?", id),
                  group = Text("select group_name from design where card_meta_id = ?", id);
    phone_.Tap("FILTER").Tap("COLLECTION").Tap(collection).Tap("SUB-COLLECTION").ScrollTo(group).Tap(group);
    phone_.Tap("APPLY").Wait(2).Picture("needed").ScrollTo(Name(card)).Tap("pick", Name(card)).Wait(1);
    phone_.Picture("want").Tap("go on").Wait(1);
  }
  void RunSql(const char* sql, const QVariantList& values) const {
    phone_.Server().WithDatabase([&](Database& db) { db.Run(sql, values); });
  }

  // Checks that the confirmation pop-up shows these cards.
  void ExpectConfirmation(const Designs& gives, const Designs& gets) const {
    const auto* sides = FindBelow<TradeSides>(FindBelow<PopUpView>(Stage::Get()->Canvas()));
    ASSERT_TRUE(sides);
    EXPECT_EQ(CardsOn(sides->gives), gives);
    EXPECT_EQ(CardsOn(sides->wants), gets);
  }
  // Checks that the first trade in the list shows these cards, and that no request is pending.
  void ExpectFirstTrade(const Designs& gives, const Designs& gets) const {
    phone_.Wait(1).Sees("YOU GIVE").Sees("YOU GET");
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    const auto* row = FindBelow<TradeMatchTradeCell>(Stage::Get()->Canvas());
    ASSERT_TRUE(row);
    EXPECT_EQ(CardsOn(row->sides->gives), gives);
    EXPECT_EQ(CardsOn(row->sides->wants), gets);
  }

 private:
  static Designs CardsOn(const TradeCards* side) {
    Designs cards;
    for (QQuickItem* item : side->childItems())
      if (auto* cell = qobject_cast<TCCardCell*>(item); cell && cell->isVisible())
        cards << cell->Item().card_meta_id.toInt();
    std::ranges::sort(cards);
    return cards;
  }
  Phone& phone_;
};

}  // namespace

TEST(DirectTrade, CanBeCounteredUntilBothUsersAgree) {
  Phone phone;
  Traders traders(phone);
  traders.AddUser("Bob", {7, 8, 9});
  traders.AddUser("Ann", {4, 5, 6});
  traders.RunSql(
      "insert into follow (user, other) select a.id, b.id from user a, user b where a.id <> b.id and "
      "a.nick_name in "
      "('Ann', 'Bob') and b.nick_name in ('Ann', 'Bob')",
      {});

  // Ann wants two of Bob's cards for one of hers.
  phone.Restart().Tap("TRADING").Tap("TRADE WITH FRIENDS").Tap("BOB").Wait(1);
  const QString search = "Search cards to trade for";
  phone.Type(search, traders.Name(9))
      .Wait(2)
      .DoesNotSee(traders.Name(7))
      .Type(search, "")
      .Sees(traders.Name(7));
  phone.Tap("pick", traders.Name(7)).Tap("pick", traders.Name(8)).Wait(1).Picture("want");
  phone.Tap("go on").Wait(1).Tap("pick", traders.Name(4)).Wait(1).Picture("give").Tap("go on").Wait(1);
  phone.Type("Add a comment", "Two for my captain?").Picture("confirm");
  phone.Sees("THIS DIRECT TRADE WILL AUTO EXPIRE IN 24 HOURS").Sees("1  CARD 2 CARDS");
  traders.ExpectConfirmation({4}, {7, 8});
  phone.Server().BreakOnce("POST /trades/v5/trade", Fault::Refuse, 400);
  phone.Tap("CONFIRM").Tap("OK").Tap("EDIT").Wait(1).Tap("go on").Wait(1).Picture("comment-kept");
  phone.Tap("CONFIRM").Wait(2).Picture("sent");
  traders.ExpectFirstTrade({4}, {7, 8});
  EXPECT_EQ(traders.Text("select message from trade order by id desc"), "Two for my captain?");

  // Bob makes a counteroffer with only one card. Ann declines, so Bob offers both cards.
  traders.SwitchTo("Bob").Picture("asked");
  traders.ExpectFirstTrade({7, 8}, {4});
  phone.Tap("COUNTER").Wait(2).Picture("counter").DoesNotSee("CARDS I WANT");
  phone.Server().BreakOnce("PUT /trades/v5/direct_trade/update", Fault::DropReply);
  phone.Tap("pick", traders.Name(8)).Wait(1).Tap("go on").Wait(1).Picture("counter-confirm");
  traders.ExpectConfirmation({7}, {4});
  phone.Tap("CONFIRM").Tap("RELOAD");
  phone.Sees("YOUR COUNTER OFFER HAS BEEN SENT!").Tap("OK");
  traders.ExpectFirstTrade({7}, {4});
  traders.SwitchTo("Ann");
  traders.ExpectFirstTrade({4}, {7});
  for (const QString button : {"ACCEPT", "DECLINE", "DELETE"})
    phone.Tap(button).Sees("YOU WANT TO " + button).Tap("NO").Wait(1);
  traders.ExpectFirstTrade({4}, {7});
  phone.Tap("DECLINE").Tap("YES").Wait(2).Picture("declined");
  EXPECT_EQ(traders.CardsOf("Ann", "locked_under is not null"), "");
  EXPECT_EQ(traders.CardsOf("Bob", "locked_under is not null"), "");

  traders.SwitchTo("Bob").Tap("TRADE STATUS").Tap("DECLINED").Tap("APPLY").Wait(1).Picture("declined-bob");
  phone.Tap("COUNTER").Wait(2).Tap("pick", traders.Name(8)).Wait(1).Tap("go on").Tap("CONFIRM").Tap("OK");
  traders.ExpectFirstTrade({7, 8}, {4});

  // Ann can't accept while her card is locked by an auction.
  traders.SwitchTo("Ann");
  traders.ExpectFirstTrade({4}, {7, 8});
  const char* setLock =
      "update copy set locked_under = ? where card_meta_id = '4' and user in (select id from user where "
      "nick_name = 'Ann')";
  traders.RunSql(setLock, {"auction"});
  phone.Tap("ACCEPT").Tap("YES").Sees(traders.Name(4) + " is in another trade or in an auction.").Tap("OK");
  EXPECT_EQ(traders.CardsOf("Ann"), "4,5,6");
  traders.RunSql(setLock, {QVariant()});

  // The reply is lost, but retrying doesn't exchange the cards twice.
  phone.Server().BreakOnce("PUT /trades/v5/new_trade/", Fault::DropReply);
  phone.Tap("ACCEPT").Tap("YES").Tap("RELOAD").Sees("YOUR NEW CARDS").Wait(1).Picture("new-cards");
  auto* received = FindBelow<NewCards>(Stage::Get()->Canvas());
  for (int card : {4, 7, 8}) EXPECT_EQ(bool(FindNamedBelow(received, traders.Name(card))), card != 4) << card;
  phone.Tap("DONE").Wait(1).Picture("completed");
  EXPECT_EQ(traders.CardsOf("Ann"), "5,6,7,8");
  EXPECT_EQ(traders.CardsOf("Bob"), "4,9");
  EXPECT_EQ(Me().score.cards, 4);
  traders.SwitchTo("Bob").Sees("You have no active trades.");
}

TEST(TradeMatch, FindsUsersWhoHaveTheWantedCard) {
  Phone phone;
  Traders traders(phone);
  const int wanted = 182;
  traders.RunSql("delete from copy where card_meta_id = ?", {QString::number(wanted)});
  traders.AddUser("Bob", {7, 8, wanted, wanted});
  traders.AddUser("Cat", {10, 11, wanted});
  traders.AddUser("Ann", {4, 5, 6});
  phone.Restart().Tap("TRADING").Tap("MATCH & TRADE").Wait(1).Picture("empty");
  traders.PickNeededCard(wanted);

  // The server's reply to the first search is empty.
  phone.Server().BreakOnce("POST /inventory/v6/trade/matchingUsers", Fault::Empty);
  phone.Tap("pick", traders.Name(4)).Wait(1).Tap("go on").Tap("RELOAD").Sees("TOP 2 MATCHES FOR YOUR TRADE");
  phone.GetHand().Tap("SEND");  // ignored while no partner is selected
  phone.Wait(0.5)
      .DoesNotSee("CONFIRM")
      .Picture("holders")
      .Tap("BOB")
      .Tap("CAT")
      .Wait(1)
      .Picture("chosen")
      .Tap("SEND")
      .Sees("BOB CAT")
      .Wait(1);
  traders.ExpectConfirmation({4}, {wanted});
  phone.Type("Add a comment", "Please!").Picture("confirm").Tap("EDIT").Wait(1).Tap("SEND").Wait(1);
  phone.Server().BreakOnce("POST /trades/v5/trade", Fault::DropReply);
  phone.Tap("CONFIRM").Tap("RELOAD").Sees("TRADES HAVE BEEN DELIVERED!").Tap("OK").Wait(1).Picture("sent");
  EXPECT_EQ(traders.Text("select group_concat(message) from trade where type = 'matching'"), "Please!");

  // Ann also asks Bob for another card. The card that she searched for can't be removed.
  phone.Tap("REVISE", "BOB").Wait(2).Picture("revise").Tap("slot 1").Sees("WILL STAY LOCKED").Tap("OK");
  // Bob has two copies of it. Ann picks one, takes it out again, and picks the other.
  phone.Tap("pick", traders.Name(wanted)).Wait(1).Sees("DUPLICATE CARDS");
  const auto* copies = dynamic_cast<ConsolidatedCardsView*>(BackHandler::Find(BackPriority::Copies));
  for (int copy : {0, 0, 1})
    qobject_cast<SmallCardCell*>(copies->tableView->CellAt(copy))->OnTradeButtonAction();
  phone.Picture("copies").Back().Wait(1).Sees("1/9");
  phone.Tap("pick", traders.Name(7)).Wait(1).Tap("CARDS I GIVE").Wait(1);
  phone.Tap("pick", traders.Name(5)).Wait(1).Tap("go on").Tap("CONFIRM");
  phone.Sees("YOUR TRADE OFFER HAS BEEN REVISED!").Tap("OK");
  traders.ExpectFirstTrade({4, 5}, {7, wanted});

  traders.SwitchTo("Cat");
  traders.ExpectFirstTrade({wanted}, {4});
  traders.SwitchTo("Bob");
  traders.ExpectFirstTrade({7, wanted}, {4, 5});
  phone.Tap("ACCEPT").Tap("YES").Sees("YOUR NEW CARDS").Tap("DONE");
  EXPECT_EQ(traders.CardsOf("Bob"), "4,5,8,182");
  EXPECT_EQ(traders.CardsOf("Ann"), "6,7,182");
  for (const char* other : {"Cat", "Ann"}) traders.SwitchTo(other).Sees("You have no active trades.");
}

TEST(TradeMatch, BecomesAnOpenTradeIfNobodyHasTheCard) {
  Phone phone;
  Traders traders(phone);
  traders.RunSql("delete from copy where card_meta_id in ('182', '183')", {});
  traders.AddUser("Bob", {182});
  traders.AddUser("Ann", {4, 5, 6});
  phone.Restart().Tap("TRADING").Tap("MATCH & TRADE").Wait(1);
  traders.PickNeededCard(182);
  phone.Tap("pick", traders.Name(4)).Wait(1).Tap("go on").Sees("TOP MATCH FOR YOUR TRADE").Sees("BOB").Back();

  // No other user has the next card that Ann asks for.
  phone.Wait(1).Tap("CARDS I WANT").Tap("slot 1").Wait(1);
  traders.PickNeededCard(183);
  phone.Tap("go on").Sees("NO MATCH FOUND").Picture("nobody").Tap("EDIT TRADE").Wait(1).Tap("go on");
  phone.Tap("CONTINUE").Wait(1).Picture("open").Tap("CONFIRM").Wait(2).Sees("OPEN TRADE");
  traders.ExpectFirstTrade({4}, {183});
}

// Each search loads the next ten users. The second page has only four, so the list also keeps six users from
// the first page. Further searches reload the second page.
TEST(TradeMatch, SearchingAgainLoadsMoreMatches) {
  Phone phone;
  Traders traders(phone);
  for (const auto& [card, holders] : {std::pair(182, 14), std::pair(183, 6)}) {
    traders.RunSql("delete from copy where card_meta_id = ?", {QString::number(card)});
    traders.RunSql(
        "insert into copy (card_meta_id, user, created) select ?, id, now() from collector limit ?",
        {QString::number(card), holders});
  }
  traders.AddUser("Ann", {4});
  phone.Restart().Tap("TRADING").Tap("MATCH & TRADE").Wait(1);
  traders.PickNeededCard(182);
  phone.Tap("pick", traders.Name(4)).Wait(1);
  for (int page : {0, 1, 1}) {
    phone.Server().ForgetRequests();
    phone.Tap("go on").Sees("TOP 10 MATCHES FOR YOUR TRADE");
    EXPECT_TRUE(phone.Server().Requests()[0].path.endsWith(QString("p=%1").arg(page)));
    phone.Wait(1).Picture(QString("page-%1").arg(page)).Back().Wait(1);
  }

  // A search for another card starts at the first page again. Up to five users can be selected.
  phone.Tap("CARDS I WANT").Tap("slot 1").Wait(1);
  traders.PickNeededCard(183);
  phone.Tap("go on").Sees("TOP 6 MATCHES FOR YOUR TRADE").Wait(1);
  const TableView* list = FindBelow<TradeMatchSelectMatches>(Stage::Get()->Canvas())->tableView;
  for (int i = 0; i < 6; ++i) {
    ASSERT_TRUE(list->CellAt(i));
    static_cast<TradeMatchMatchItem*>(list->CellAt(i))->OnClickSelected();
  }
  phone.Sees("YOU CAN SELECT ONLY 5 PLAYERS MAX").Tap("OK").Wait(1).Tap("SEND").Wait(1).Picture("five");
  phone.Tap("CONFIRM").Sees("TRADES HAVE BEEN DELIVERED!");
  EXPECT_EQ(traders.Text("select count(*) from offer where trade = (select max(id) from trade)"), "5");
}
