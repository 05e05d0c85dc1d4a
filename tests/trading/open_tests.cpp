#include "api/me.h"
#include "collection/consolidated_cards_view.h"
#include "collection/selected_cards.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "tests/phone.h"
#include "trading/trade_composer.h"

// Each case selects (+) and deselects (-) cards: a1 to a3 are copies of card a, b is a card with a single
// copy, and w means any copy of card w. The selected cards must be marked in the grid, and the right IDs must
// be sent. In a counteroffer, `asked` are the cards that the other user has asked for. The first can't be
// removed.
TEST(SelectedCards, CopiesOfACardCanBeSelectedIndividually) {
  const auto card = [](const QString& name) {
    Card result;
    result.card_meta_id = name.left(1);
    // the ID of card b's only copy is in card_ids, not in card_id
    if (name == "b") result.card_ids = QStringList{"b1"};
    if (name.size() > 1) result.card_id = name;
    return result;
  };
  const struct {
    const char *taps, *sent, *asked = "";
  } cases[] = {{"+a1 +a2 -a2", "a1"},  // deselects the second copy, not the first
               {"+a1 +a2 -a1", "a2"},
               {"+a1 +b -b", "a1"},
               {"+b +a3 -a3 +a2", "b1 a2"},
               {"+a1 +a2 +b -a1 +a3", "a3 a2 b1"},  // a3 takes the slot that a1 left free
               {"+w +a1 -w", "a1"},
               {"+w", "w"},
               {"+a +b +a1 +a2", "a1 b1 a2"},  // `a` selects any copy of card a; `a1` then replaces it
               {"+a1 -a1", "a", "a"},
               {"+a1 -a1 +a2", "a2", "a"},
               {"+a1 +a2 -a1", "a2", "a"},
               {"", "a a w", "a a w"},
               {"+a1", "a1 a", "a a"},
               {"+a1 +a2 -a1 -a2 +a3", "a3", "a a"}};
  for (const auto& [taps, sent, asked] : cases) {
    SelectedCards selected(nullptr);
    std::vector<Card> cards;
    for (const QString& name : QString(asked).split(' ', Qt::SkipEmptyParts)) cards.push_back(card(name));
    selected.SetCards(9, cards, QString(asked).left(1));
    for (const QString& tap : QString(taps).split(' ', Qt::SkipEmptyParts)) {
      const Card tapped = card(tap.mid(1));
      if (tap[0] == '+')
        selected.Add(tapped);
      else
        selected.Remove(selected.FindSlot(tapped));
    }
    EXPECT_EQ(CardsListExtensions::GetCardIds(selected.Cards()).join(' '), QString(sent)) << taps;
    for (const char* name : {"a", "b", "w"}) {
      const bool isIn = QString(sent).contains(name);
      EXPECT_EQ(selected.WithSelectionLocks(card(name), {}).lock_status, isIn)
          << taps << ": the mark of " << name;
    }
  }
}

TEST(SelectedCards, ExcludeCopiesThatAreLockedOrInTheVault) {
  const LockCardId auction{"1", "auction", "7"}, trade{"1", "trade", "7"}, another{"2", "trade", "8"};
  const struct {
    const char* what;
    std::vector<LockCardId> locks;
    bool isInVault;
    const char *revised, *offered;
  } cases[] = {{"free", {}, false, "", "1 2 3"},
               {"one is in an auction", {auction}, false, "", "2 3"},
               {"two are in trades", {trade, another}, false, "", "3"},
               {"one is in the trade that is being revised", {trade, another}, false, "7", "1 3"},
               {"all are locked", {trade, another, {"3", "contest", "9"}}, false, "", ""},
               {"in the vault", {}, true, "", ""}};
  for (const auto& [what, locks, isInVault, revised, offered] : cases) {
    Card card;
    card.card_ids = {"1", "2", "3"};
    card.card_count = 3;
    card.locked_card_ids = locks;
    card.keep_safe = isInVault;
    const Card found = WithOfferableCopies(card, revised).value_or(Card());
    EXPECT_EQ(found.card_ids.join(' ').toStdString(), offered) << what;
    EXPECT_EQ(found.card_count, found.card_ids.size()) << what;
  }
}

// The user selects nine of their ten cards, which is the maximum. The confirmation must show all nine.
TEST(OpenTrade, CanHaveUpToNineCards) {
  Phone phone;
  phone.PlayAs("Ann");
  const QString me = Me().user_id;
  phone.Server().WithDatabase([&](Database& db) {
    for (int design = 4; design < 14; ++design)
      db.Run("insert into copy (card_meta_id, user, created) values (?, ?, now())",
             {QString::number(design), me});
  });
  phone.Tap("TRADING").Tap("OPEN TRADE").Wait(2);
  TableView* cards = FindBelow<TradeComposer>(Stage::Get()->Canvas())->giveSide->grid->list->tableView;
  const auto pick = [&](int card) {
    cards->ScrollTo(card);
    phone.Wait(0.1);
    ASSERT_TRUE(cards->CellAt(card));
    phone.Tap("pick", cards->CellAt(card)->objectName());
  };
  phone.GetHand().Tap("go on");  // does nothing, because no card is selected
  phone.Wait(1).Sees("Search your cards");
  for (int i = 0; i < 9; ++i) pick(i);
  phone.Sees("9/9").Wait(1);
  pick(9);
  phone.Sees("YOU HAVE SELECTED 9 CARDS").Tap("OK").Wait(1).Tap("slot 3").Sees("8/9").Wait(1);
  pick(9);
  phone.Sees("9/9").Wait(1).Tap("go on").Sees("0/9").Wait(1).Tap("go on");
  phone.Sees("THIS OPEN TRADE WILL AUTO EXPIRE IN 24 HOURS").Sees("9 CARDS").Sees("Open to any offer.");
  phone.Wait(1).Picture("nine").Tap("CONFIRM").Sees("NO BID RECEIVED").Sees("23:59:");
  phone.Server().WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Number("select json_array_length(gives) from trade where user = ?", {me}), 9);
    EXPECT_EQ(db.Number("select count(*) from copy where user = ? and locked_under = 'trade'", {me}), 9);
  });
}

// The user has four copies of a card. One is in the vault, and one is locked by another trade.
TEST(OpenTrade, VaultedOrLockedCopiesCannotBeOffered) {
  Phone phone;
  phone.PlayAsDemo();
  const QString me = Me().user_id;
  const QString name = phone.Server().WithDatabase([&](Database& db) {
    db.Run("delete from copy where card_meta_id = '1'", {});
    for (int serial = 1; serial <= 4; ++serial)
      db.Run(
          R"(insert into copy (id, card_meta_id, user, serial, created, vault, locked_under, locked_by)
               values (900000 + ?1, '1', ?2, ?1, now() + 60, ?1 = 1, iif(?1 = 2, 'trade', null), 'another'))",
          {serial, me});
    return db.Text("select card_name from design where card_meta_id = '1'", {});
  });
  phone.Tap("TRADING")
      .Tap("OPEN TRADE")
      .Wait(2)
      .Tap("pick", name)
      .Wait(1)
      .Sees("DUPLICATE CARDS")
      .Sees("Copies in a vault or in other offers aren't shown.");
  const auto* copies = dynamic_cast<ConsolidatedCardsView*>(BackHandler::Find(BackPriority::Copies));
  for (int copy : {0, 1}) {
    ASSERT_TRUE(copies->tableView->CellAt(copy));
    qobject_cast<SmallCardCell*>(copies->tableView->CellAt(copy))->OnTradeButtonAction();
  }
  EXPECT_FALSE(copies->tableView->CellAt(2));
  phone.Wait(1).Picture("copies").Back().Wait(1).Sees("2/9").Picture("picked");
  phone.Tap("slot 1").Wait(1).Sees("1/9").Type("Search your cards", name).Wait(2);

  // After the user returns to CARDS I GIVE, the remaining card must be in the first slot, and the search text
  // must still be there.
  phone.Tap("CARDS I WANT").Wait(1).Tap("CARDS I GIVE").Wait(2).Picture("back");
  const auto* composer = FindBelow<TradeComposer>(Stage::Get()->Canvas());
  EXPECT_TRUE(composer->giveSide->selected->At(0).card);
  EXPECT_EQ(composer->giveSide->grid->list->Keyword(), name);
  phone.Tap("go on").Wait(1).Picture("want");

  // The cards that the user needs are listed only after they have selected a collection and a sub-collection.
  phone.Tap("CHOOSE A COLLECTION").Wait(1).Picture("collections");
  phone.Tap("APPLY")
      .Wait(1)
      .Tap("BASE SET")
      .Sees("SELECT ALL")
      .Wait(1)
      .Tap("APPLY")  // does nothing, because no sub-collection is selected
      .Wait(1)
      .Sees("SELECT ALL")
      .Picture("groups")
      .Tap("CEDAR HOLLOW OWLS")
      .Tap("APPLY");
  phone.Wait(2)
      .Picture("needed")
      .DoesNotSee(name)
      .DoesNotSee("INFORMATION")
      .Tap("FILTER")
      .Tap("RESET")
      .Wait(1);
  phone.DoesNotSee("INFORMATION").Sees("CHOOSE A COLLECTION");

  // The search text isn't lost when the app asks for a collection, nor when the user returns to this side.
  const auto neededCard = [&](int index) {
    return phone.Server().WithDatabase([&](Database& db) {
      return db.Text(
          R"(select card_name from design d where collection_name = 'Base Set' and group_name = 'Cedar Hollow Owls'
               and not exists (select 1 from copy c where c.card_meta_id = d.card_meta_id and user = ?)
             limit 1 offset ?)",
          {me, index});
    });
  };
  const QString needed = neededCard(0);
  phone.Type("Search cards you need", needed).Wait(2).Sees("INFORMATION").Tap("OK").Wait(1);
  phone.Picture("search without a collection").Tap("CARDS I GIVE").Wait(1).Tap("CARDS I WANT").Wait(2);
  phone.DoesNotSee("INFORMATION").Tap("CHOOSE A COLLECTION").Wait(1).Tap("APPLY").Wait(1).Tap("BASE SET");
  phone.Sees("SELECT ALL").Wait(1).Tap("CEDAR HOLLOW OWLS").Tap("APPLY").Wait(2).Picture("search applied");
  EXPECT_TRUE(phone.GetHand().CanTap("pick", needed));
  phone.DoesNotSee(neededCard(1));
  phone.Tap("go on").Wait(1).Picture("confirm").Tap("CONFIRM").Wait(2).Sees("DELETE TRADE");
  phone.Server().WithDatabase(
      [&](Database& db) { EXPECT_EQ(db.Text("select gives from trade where user = ?", {me}), "[900004]"); });
}
