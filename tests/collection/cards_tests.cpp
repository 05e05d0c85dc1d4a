#include "api/models/card.h"
#include "api/server_clock.h"
#include "collection/consolidated_cards_view.h"
#include "collection/showcase_table_view.h"
#include "collection/swipe_direction.h"
#include "collection/sync_card_marks.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "gameserver/core/database.h"
#include "tests/phone.h"
#include "tests/samples/picking_list.h"

namespace {

Card Design(const char* meta, QStringList copies) {
  Card card;
  card.card_meta_id = meta;
  card.card_ids = std::move(copies);
  return card;
}

Card Copy(const char* meta, const char* id) {
  Card card = Design(meta, {id});
  card.card_id = id;
  return card;
}

}  // namespace

TEST(Cards, VaultAndWishlistChangesAppearInAllLists) {
  std::vector<Card> all = {Design("7", {"70", "71"}), Design("8", {"80"})}, vault,
                    copies = {Copy("7", "70"), Copy("7", "71")};
  const auto setVaulted = [&](bool isAdded, const Card& copy) {
    SyncCardMarks(all, ECardMark::Vault, isAdded, copy);
    SyncCardMarks(copies, ECardMark::Vault, isAdded, copy);
    SyncCardMarks(vault, ECardMark::Vault, isAdded, copy, ECopies::Vault);
  };
  setVaulted(true, Copy("7", "70"));
  setVaulted(true, Copy("7", "71"));
  EXPECT_EQ(all[0].keep_safe_card_ids, (QStringList{"70", "71"}));
  ASSERT_EQ(vault.size(), 1u) << "one entry represents both copies";
  EXPECT_EQ(vault[0].CardCount(), 2);
  setVaulted(false, Copy("7", "70"));
  EXPECT_TRUE(all[0].keep_safe) << "one copy is still in the vault";
  EXPECT_FALSE(copies[0].keep_safe);
  EXPECT_TRUE(copies[1].keep_safe);
  EXPECT_EQ(vault[0].keep_safe_card_ids, QStringList{"71"});
  setVaulted(false, Copy("7", "71"));
  EXPECT_FALSE(all[0].IsKeepSafe() || all[1].IsKeepSafe());
  EXPECT_TRUE(vault.empty());

  std::vector<Card> wishes;
  SyncCardMarks(wishes, ECardMark::Wish, true, Design("9", {}), ECopies::Wished);
  EXPECT_TRUE(wishes.at(0).wishIt);
  EXPECT_FALSE(SyncCardMarks(wishes, ECardMark::Showcase, true, Copy("7", "70"), ECopies::Wished));
  SyncCardMarks(wishes, ECardMark::Wish, false, Design("9", {}), ECopies::Wished);
  EXPECT_TRUE(wishes.empty());
}

// The icons on a card show why it's locked, whether it's in the vault or showcase, and whether it has a
// video. Below them is the number of copies, "NEW", or "NEED".
TEST(Cards, ShowStatusIcons) {
  ServerClock::Set(Clock::NowSeconds() + 7 * 86400);  // the device's clock is a week behind
  const auto ago = [](int minutes, const char* zone = "Z") {
    const QDateTime time = QDateTime::fromSecsSinceEpoch(ServerClock::Now() - minutes * 60).toUTC();
    return time.toString("yyyy-MM-ddThh:mm:ss") + zone;
  };
  const std::vector<LockCardId> auction = {{"70", "auction", ""}};
  const struct {
    const char* what;
    std::function<void(Card&)> set;
    QStringList marks;
  } cases[] = {
      {"one old card", [](Card&) {}, {}},
      {"23 hours old", [&](Card& card) { card.created_date_time = ago(23 * 60, ""); }, {"NEW"}},
      {"a day old", [&](Card& card) { card.created_date_time = ago(24 * 60); }, {}},
      {"invalid date", [](Card& card) { card.created_date_time = "soon"; }, {}},
      {"old card, new copy",
       [&](Card& card) {
         card.created_date_time = ago(99'999);
         card.updated_date_time = ago(1);
       },
       {"NEW"}},
      {"two copies, counted by ID",
       [&](Card& card) {
         card.card_ids = {"70", "71"};
         card.created_date_time = ago(1);
       },
       {"×2"}},
      {"one of five copies",
       [](Card& card) {
         card.card_id = "70";
         card.card_count = 5;
       },
       {}},
      {"offered in a trade",
       [](Card& card) {
         card.lock_status = true;
         card.locked_under = "trade";
       },
       {"trade"}},
      {"one of three in an auction",
       [&](Card& card) {
         card.card_count = 3;
         card.locked_card_ids = auction;
       },
       {"hammer", "×3"}},
      {"three unlocked copies",
       [](Card& card) {
         card.card_count = 3;
         card.locked_under = "none";
       },
       {"×3"}},
      {"locked for an unknown reason",
       [](Card& card) {
         card.lock_status = true;
         card.locked_under = "raffle";
       },
       {"clock"}},
      {"in a contest, the vault and the showcase, with a video",
       [](Card& card) {
         card.lock_status = card.keep_safe = card.is_video = true;
         card.show_case_card_ids = {"70"};
         card.locked_under = "contest";
       },
       {"trophy", "lock", "star-full", "play"}},
      {"on the wishlist",
       [](Card& card) {
         card.haveIt = false;
         card.wishIt = true;
       },
       {"heart-full"}},
      {"another user's card that the user doesn't have",
       [](Card& card) {
         card.card_status = 2;
         card.card_count = 3;
       },
       {"NEED"}},
  };
  for (const auto& [what, set, marks] : cases) {
    Card card;
    card.haveIt = true;
    set(card);
    EXPECT_EQ(CardFace::MarksOf(card), marks) << what;
  }
}

// Puts a single copy into the vault and the showcase. The card lists and the user's profile must show the
// change.
TEST(Cards, IndividualCopiesCanBeVaultedOrShowcased) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) { db.Run("update copy set showcase = 0"); });
  phone.PlayAsDemo().Tap("ALBUM").Tap("ALL CARDS").Wait(2).ScrollTo("×2").Wait(1);
  phone.Server().BreakOnce("POST /inventory/v7/user/cards", Fault::Empty);
  phone.Tap("×2").Tap("OK").Wait(1).Tap("×2").Sees("DUPLICATE CARDS").Wait(1).Picture("fronts");
  phone.DoesNotSee("aren't shown").DoesNotSee("/99999");
  const auto* copies = dynamic_cast<ConsolidatedCardsView*>(BackHandler::Find(BackPriority::Copies));
  const auto marks = [&](int index) {
    return static_cast<SmallCardCell*>(copies->tableView->CellAt(index))->face->Marks();
  };
  const QString name = copies->tableView->CellAt(0)->objectName();
  phone.Swipe(name, {-400, 0}).Wait(1).Picture("backs").Tap(name).Sees("SHOW").Wait(1);
  phone.Tap("VAULT").Wait(1).Tap("SHOW").Wait(1).Back().Wait(1).Picture("copies");
  EXPECT_NE(marks(0).contains("lock"), marks(1).contains("lock")) << "only one of them is in the vault";
  EXPECT_NE(marks(0).contains("star-full"), marks(1).contains("star-full"));
  phone.Back().Wait(1).Picture("all");

  phone.Tap("HOME").Tap("profile").Tap("SHOWCASE").Sees(name).Wait(1).Picture("showcase");
  phone.Tap(name).Sees("SHOW").Wait(1).Tap("SHOW").Wait(1).Back().Wait(1).DoesNotSee(name);
}

TEST(Cards, DoNotReappearAfterRemovalFromTheShowcase) {
  Phone phone;
  phone.Server().WithDatabase([](Database& db) {
    db.Run("update copy set showcase = 0");
    db.Run(R"(update copy set showcase = 1 where id in (
                select min(id) from copy where user = (select id from user where nick_name = 'DemoPlayer')
                group by card_meta_id limit 90))");
  });
  phone.PlayAsDemo().Tap("profile").Tap("SHOWCASE").Wait(1);
  const auto* row = FindBelow<ShowcaseTableView>(Stage::Get()->Canvas());
  QSet<QString> removedIds;
  while (const auto* cell = static_cast<SmallCardCell*>(row->table->CellAt(0))) {
    Card card = cell->Item;
    card.card_id = card.show_case_card_ids.value(0);
    ASSERT_FALSE(removedIds.contains(card.card_id)) << "removed twice, after " << removedIds.size();
    removedIds << card.card_id;
    phone.Server().WithDatabase(
        [&](Database& db) { db.Run("update copy set showcase = 0 where id = ?", {card.card_id.toInt()}); });
    GameManager::GetInstance()->ShowcaseAction(false, card);
    phone.Wait(0.3);
  }
  EXPECT_EQ(removedIds.size(), 90);
}

TEST(Cards, IndividualCopiesCanBeSelected) {
  Phone phone;
  phone.PlayAsDemo();
  auto* list = PickingList::Open(EPickFor::Trade);
  phone.Wait(2);
  const auto firstCard = [&]() -> const Card& { return list->cards.items.at(0); };
  const QString name = firstCard().Card_Full_Name();
  phone.Server().BreakOnce("POST /", Fault::Empty);
  phone.Tap("pick", name).Sees("CONNECTION").Picture("cut").Tap("OK").Wait(1);
  phone.Tap("pick", name).Sees("DUPLICATE CARDS").Wait(1).Picture("copies");
  phone.Tap("pick").Wait(1).Picture("picked");
  ASSERT_EQ(list->picked.size(), 1);
  EXPECT_TRUE(firstCard().card_ids.contains(list->picked[0]));
  phone.Swipe(name, {-400, 0}).Wait(1).Picture("backs");
  phone.Back().Wait(1).DoesNotSee("DUPLICATE CARDS").Picture("list");
  EXPECT_TRUE(firstCard().lock_status);

  phone.Tap("pick", name).Sees("DUPLICATE CARDS").Wait(1);
  auto* copies = dynamic_cast<ConsolidatedCardsView*>(BackHandler::Find(BackPriority::Copies));
  const auto pick = [&](int index) {
    static_cast<SmallCardCell*>(copies->tableView->CellAt(index))->OnTradeButtonAction();
  };
  pick(0);
  pick(1);
  EXPECT_EQ(list->picked.size(), 1) << "one copy is deselected, the other selected";
  list->picked = {"1", "2", "3"};
  pick(1);
  EXPECT_EQ(list->picked.size(), 3) << "the list is full";
  DestroyNow(list);
  pick(0);
  phone.Wait(1).Sees("DUPLICATE CARDS");
}

// The user can't select copies that are in the vault or part of another offer.
TEST(Cards, CanOnlyBeOfferedIfTheyAreUnlocked) {
  Phone phone;
  phone.PlayAsDemo();
  QString meta;
  phone.Server().WithDatabase([&](Database& db) {
    const QString user = db.Text("select id from user where nick_name = 'DemoPlayer'");
    meta = db.Text("select card_meta_id from copy where user = ? limit 1", {user});
    db.Run("delete from copy where user = ? and card_meta_id = ?", {user, meta});
    for (int serial = 1; serial <= 4; ++serial)
      db.Run(
          R"(insert into copy (card_meta_id, user, serial, created, updated, vault, locked_under, locked_by)
                values (?, ?, ?, now(), now(), ?, ?, ?))",
          {meta, user, serial, serial == 4, serial == 2 || serial == 3 ? "trade" : QVariant(),
           serial == 2   ? "T1"
           : serial == 3 ? "T2"
                         : QVariant()});
  });
  auto* list = PickingList::Open(EPickFor::Trade);
  phone.Wait(2);
  const auto card = std::ranges::find(list->cards.items, meta, &Card::card_meta_id);
  ASSERT_NE(card, list->cards.items.end());
  const struct {
    CardContext use;
    bool isPicking;
    int shown;
  } cases[] = {{{}, false, 4},
               {{.showOnlyVaultOrShowcase = ECopies::Vault}, false, 1},
               {{}, true, 1},
               {{.trade_id = "T1"}, true, 2}};
  for (const auto& [use, isPicking, shown] : cases) {
    Card shownAs = *card;
    if (use.showOnlyVaultOrShowcase == ECopies::Vault) shownAs.card_ids = card->keep_safe_card_ids;
    ConsolidatedCardsView::Open(shownAs, use, isPicking);
    phone.Sees("DUPLICATE CARDS").Wait(1);
    auto* copies = dynamic_cast<ConsolidatedCardsView*>(BackHandler::Find(BackPriority::Copies));
    const Point visible = copies->tableView->VisibleRange();
    EXPECT_EQ(visible.y - visible.x + 1, shown) << isPicking << qPrintable(use.trade_id);
    phone.Back().Wait(1);
  }
}

TEST(Swipe, SnapsToTheNearestOfEightDirections) {
  using enum SwipeDirection;
  const std::pair<QPointF, SwipeDirection> swipes[] = {{{10, -10}, UpRight}, {{-10, 0}, Left},
                                                       {{0, 10}, Down},      {{-10, 9}, DownLeft},
                                                       {{10, 4}, Right},     {{10, 5}, DownRight}};
  for (const auto& [end, direction] : swipes)
    EXPECT_EQ(GetSwipeDirection({0, 0}, end), direction) << end.x() << ", " << end.y();
}
