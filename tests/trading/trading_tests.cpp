#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "tests/phone.h"
#include "trading/all_trades_view.h"
#include "trading/auctions/auction_list_view.h"

// The demo user has active, completed and declined trades, and also auctions, badges and a showcase.
TEST(Trading, DemoUserHasTradesWithEveryStatus) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("delete from proposal"); });
  phone.PlayAsDemo().Tap("TRADING").Wait(2).Tap("MY TRADES").Wait(2).Picture("active");
  phone.Sees("ACCEPT")
      .ScrollTo("VIEW ALL OFFERS")
      .Tap("VIEW ALL OFFERS")
      .Wait(2)
      .Picture("offers")
      .Back()
      .Wait(1);
  phone.Tap("TRADE STATUS").Wait(1).Tap("COMPLETED").Tap("APPLY").Wait(2).Picture("completed");
  phone.Tap("TRADE STATUS").Wait(1).Tap("DECLINED").Tap("APPLY").Wait(2).Picture("declined");
  phone.DoesNotSee("You have no declined trades.").Type("Search your declined trades", "nobody");
  phone.Sees("No trades found for that card.").Back().Wait(1).DoesNotSee("No trades found");
  phone.Tap("HOME")
      .Tap("AUCTIONS")
      .Wait(2)
      .Picture("auctions")
      .Tap("MY AUCTIONS")
      .Wait(2)
      .Picture("selling")
      .Tap("HOME")
      .Tap("YES");
  phone.Tap("profile").Wait(2).Picture("badges").Tap("SHOWCASE").Wait(2).Picture("showcase");
}

// Returns the visible cells of a list.
template <class Cell>
static std::vector<Cell*> Rows(const TableView* table) {
  std::vector<Cell*> rows;
  const Point visible = table->VisibleRange();
  for (int i = visible.x; i <= visible.y; ++i)
    if (auto* row = qobject_cast<Cell*>(table->CellAt(i))) rows.push_back(row);
  return rows;
}

TEST(Trading, ListsCanBeFilteredAndSorted) {
  Phone phone;
  phone.PlayAsDemo().Tap("TRADING").Wait(2).Picture("create");
  phone.Tap("OPEN TRADE")
      .Wait(2)
      .Picture("composer")
      .Tap("pick")
      .Sees("1/9")
      .Picture("picked")
      .Back()
      .Wait(1);
  phone.Tap("MATCH & TRADE").Sees("0/1").Wait(2).Picture("match").Back().Wait(1);

  // Filter the trades by team.
  phone.Tap("TRADES").Wait(2).Picture("pool");
  const TableView* trades = FindBelow<AllTradesView>(Stage::Get()->Canvas())->tableView;
  const auto cards = [](const TradeMatchTradeCell* row) {
    std::vector<Card> cards;
    for (const TradeCards* side : {row->sides->gives, row->sides->wants})
      for (const auto* cell : side->findChildren<TCCardCell*>())
        if (cell->isVisible()) cards.push_back(cell->Item());
    return cards;
  };
  ASSERT_GT(Rows<TradeMatchTradeCell>(trades).size(), 1u);
  const QString team = cards(Rows<TradeMatchTradeCell>(trades)[1])[0].team_name;
  phone.Tap("FILTER").Wait(1).ScrollTo(team).Tap(team).Tap("APPLY").Wait(2).Picture("team");
  ASSERT_FALSE(Rows<TradeMatchTradeCell>(trades).empty());
  for (const auto* row : Rows<TradeMatchTradeCell>(trades))
    EXPECT_TRUE(std::ranges::count(cards(row), team, &Card::team_name)) << qPrintable(team);

  // Auctions are sorted by the time left. Later, the test sorts them by price instead.
  phone.Tap("HOME").Tap("AUCTIONS").Wait(2).Picture("auctions").Tap("SELL A CARD").Wait(2).Picture("sell");
  phone.Back().Wait(1).Tap("ALL AUCTIONS").Wait(2).Picture("featured");
  const auto auctions = [] {
    return Rows<AuctionCell>(FindBelow<AuctionListView>(Stage::Get()->Canvas())->auctionTableView);
  };
  ASSERT_FALSE(auctions().empty());
  for (const AuctionCell* row : auctions()) EXPECT_TRUE(row->property("isFeatured").toBool());
  phone.Tap("ALL").Wait(2).Picture("market");
  const auto time = [](const AuctionCell* row) { return row->status->property("text").toString(); };
  const auto price = [](const AuctionCell* row) { return row->property("topBid").toInt(); };
  ASSERT_GT(auctions().size(), 2u);
  EXPECT_TRUE(std::ranges::is_sorted(auctions(), {}, time));
  phone.Tap("SORT").Wait(1).Tap("HIGHEST FIRST").Tap("APPLY").Wait(2).Picture("dearest");
  EXPECT_TRUE(std::ranges::is_sorted(auctions(), std::greater(), price));
  EXPECT_GT(price(auctions().front()), price(auctions().back()));
  const QString card = auctions()[1]->cardPicture->Item().card_name;
  phone.Type("Search cards", card).Wait(2).Picture("found");
  ASSERT_FALSE(auctions().empty());
  for (const AuctionCell* row : auctions()) EXPECT_EQ(row->cardPicture->Item().card_name, card);
}
