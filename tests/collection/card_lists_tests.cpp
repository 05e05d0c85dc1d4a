#include "collection/card_view_panel.h"
#include "collection/own_cards.h"
#include "engine/stage.h"
#include "engine/templates.h"
#include "gameserver/core/database.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "tests/phone.h"

namespace {

// Returns the names of the cards that the demo user is missing from a sub-collection.
QStringList MissingCards(Phone& phone, const char* album, const char* group) {
  QStringList names;
  phone.Server().WithDatabase([&](Database& db) {
    for (const Json& row : db.Rows(
             R"(select card_name from design d where album_name = ? and group_name = ? and not exists (
                  select 1 from copy c join user u on u.id = c.user
                  where c.card_meta_id = d.card_meta_id and u.nick_name = 'DemoPlayer'))",
             {album, group}))
      names << QString::fromStdString(row["card_name"].get<std::string>());
  });
  return names;
}

}  // namespace

TEST(CardLists, NeededCardsCanBeAddedToTheWishlist) {
  Phone phone;
  phone.PlayAsDemo();
  const QStringList needed = MissingCards(phone, "2025-26", "Playmakers");
  ASSERT_GE(needed.size(), 2);
  const QString wanted = needed[0], other = needed[1];
  phone.Tap("ALBUM").Tap("2025-26").Wait(1.5);
  phone.Swipe("Base Set", {-500, 0}).Sees("RIM ROYALTY").Wait(1);

  phone.Server().BreakOnce("POST /user-cards", Fault::Empty);
  phone.Tap("Playmakers").Sees("RELOAD").Wait(0.5).Picture("cut-off");
  phone.Tap("RELOAD").Wait(1).DoesNotSee("RELOAD").Picture("have");
  phone.Tap("ALL").Sees(wanted).Sees("BUY PACK").Wait(1).Picture("all");
  phone.Tap("NEED").Sees(other).Wait(1).Picture("need");
  phone.Type("Search cards you need", wanted).Wait(1.5).DoesNotSee(other).Picture("found");

  phone.Server().BreakOnce("POST /inventory/user/wishlist", Fault::Refuse);
  phone.Tap(wanted).Tap("WISH").Tap("OK").Wait(0.5).Picture("refused");
  phone.Tap("WISH").Wait(0.5).Picture("wished").Back().Wait(1).Picture("heart");
  phone.Type("Search cards you need", "").Sees(other).Wait(1);
  const auto* cell = qobject_cast<SmallCardCell*>(FindNamedBelow(Stage::Get()->Canvas(), wanted));
  EXPECT_TRUE(cell && cell->face->Marks() == QStringList{"heart-full"})
      << "the reloaded card must still be marked";

  phone.Back().Wait(1);
  phone.Tap("WISHES").Sees(wanted).DoesNotSee(other).Wait(1).Picture("wishes");
  phone.Type("Search your wishlist", "nobody").Wait(1.5).DoesNotSee(wanted).Picture("nobody");
  phone.Tap("VAULT").Wait(1).Tap("WISHLIST").Sees(wanted);
  phone.Tap(wanted).Tap("WISH").Back().Wait(1).DoesNotSee(wanted);
}

TEST(CardLists, LoadLargeSubCollectionsInPages) {
  Phone phone;
  phone.PlayAsDemo();
  const QStringList needed = MissingCards(phone, "2026-27", "Fan Vote");
  ASSERT_GT(needed.size(), 60);
  phone.Tap("ALBUM").Wait(1);
  const auto& groups = GameManager::GetInstance()->allgroups;
  const auto fanVote = std::ranges::find(groups, "Fan Vote", &NewGroup::group_name);
  ASSERT_NE(fanVote, groups.end());
  CardViewPanel::Open(*fanVote, "Fan Favorites");
  phone.Wait(1).DoesNotSee(needed[0]);
  phone.Server().Break("POST /catalogue/v3/fetchCardMetas", Fault::Hang);
  phone.Tap("ALL").Wait(1).Picture("loading");
  phone.Server().EndFaults();
  phone.ScrollTo(needed.last());

  phone.Server().WithDatabase([&](Database& db) {
    db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated)
              select card_meta_id, (select id from user where nick_name = 'DemoPlayer'), 9, now(), now()
              from design where group_name = 'Fan Vote' and card_name = ?)",
           {needed[0]});
  });
  GameManager::GetInstance()->OnNewCards();  // tells the app about the card that was added to the database
  phone.Sees(needed[0]).Wait(1).Picture("new").Tap("ALL").Wait(1);
  const auto* all = FindBelow<SmallCardView>(Stage::Get()->Canvas());
  ASSERT_TRUE(all && all->list->tableView->CellAt(1));
  EXPECT_EQ(all->list->tableView->CellAt(1)->objectName(), needed[0])
      << "after BUY PACK, the newest card comes first, as in HAVE";
  phone.Tap("NEED").Sees(needed[1]).DoesNotSee(needed[0]);
}

TEST(CardLists, AllCardsCanBeFilteredAndSorted) {
  Phone phone;
  phone.PlayAsDemo();
  // Replaces the user's cards with last season's cards of several teams, and one player's cards from every
  // season.
  QString oldest, center, guard;
  phone.Server().WithDatabase([&](Database& db) {
    const auto first = [&](const char* position) {
      return db.Text(R"(select card_name from design
                        where album_name = '2025-26' and team_name like 'River City%' and player_position like ?
                        group by card_name having count(*) = 1 order by card_meta_id + 0)",
                     {position});
    };
    oldest = first("%");
    center = first("C");
    guard = first("_G");
    db.Run("delete from copy where user = (select id from user where nick_name = 'DemoPlayer')");
    db.Run(R"(insert into copy (card_meta_id, user, serial, updated, created)
              select card_meta_id, (select id from user where nick_name = 'DemoPlayer'), 9, card_meta_id, 1
              from design where album_name = '2025-26' and team_id < 8 or card_name = ?)",
           {oldest});
  });
  phone.Tap("ALBUM").Tap("ALL CARDS").Wait(1.5).Picture("one");
  phone.Tap("2025-26").Wait(2).Picture("newest").DoesNotSee(oldest);

  const auto failWhileScrolling = [&](Fault fault, const char* sign) {
    phone.Server().BreakOnce("POST /user-cards", fault);
    phone.ScrollTo(sign).Picture(sign);
  };
  failWhileScrolling(Fault::Refuse, "OK");
  phone.Tap("OK").ScrollTo("RELOAD").Tap("RELOAD");
  failWhileScrolling(Fault::Empty, "RELOAD");
  phone.Tap("RELOAD").ScrollTo(oldest);

  phone.Type("Search your cards", "  River City").Wait(1.5).Picture("team").ScrollTo(guard);
  phone.Tap("FILTER").Tap("POSITION").Tap("C").Wait(0.5).Picture("filter").Back();
  phone.Wait(1).Sees(guard);
  phone.Tap("FILTER").Tap("APPLY").Sees(center).Wait(0.5).DoesNotSee(guard).Picture("centres");
  phone.Tap("FILTER").Tap("RESET").Wait(1).ScrollTo(guard);
  // Applying a filter scrolls to the top, even if the same cards match.
  phone.Tap("FILTER").Tap("APPLY").Wait(1).DoesNotSee(guard);
  phone.Server().Break("POST /user-cards", Fault::Hang);
  phone.Back().Wait(2).Picture("searching");
  phone.Server().EndFaults();
  phone.Tap("SORT").Tap("OLDEST FIRST").Tap("APPLY").Sees(oldest).Wait(0.5).Picture("oldest");

  phone.Tap("FILTER").Tap("COLLECTION").Tap("RIM ROYALTY").Tap("APPLY").Wait(1).DoesNotSee(oldest);
  phone.Tap("2026-27").Sees(oldest);
  GameManager::GetInstance()->OnNewCards();
  phone.Wait(2).Sees(oldest).Picture("after-new-cards");
  EXPECT_FALSE(FindBelow<CardGrid>(Stage::Get()->Canvas())->list->tableView->CellAt(1))
      << "another album is selected";
}

// The list of caught cards uses the same grid as the list of all cards, but has no album selector.
TEST(CardLists, ShowCaughtCardsFromAllAlbums) {
  Phone phone;
  phone.PlayAsDemo();
  QStringList names;  // two cards caught in the card hunt, from different albums, and one from a pack
  phone.Server().WithDatabase([&](Database& db) {
    db.Run("delete from copy where user = (select id from user where nick_name = 'DemoPlayer')");
    const std::pair<const char*, int> copies[] = {{"2025-26", -1}, {"2026-27", -1}, {"2026-27", 5}};
    for (const auto& [album, pack] : copies) {
      const QString design = db.Text("select card_meta_id from design where album_name = ? limit 1 offset ?",
                                     {album, names.size()});
      names << db.Text("select card_name from design where card_meta_id = ?", {design});
      db.Run(R"(insert into copy (card_meta_id, user, serial, created, updated, pack)
                values (?, (select id from user where nick_name = 'DemoPlayer'), 9, now(), now(), ?))",
             {design, pack});
    }
  });
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->AlertCanvas();
  auto* grid = Templates::Create<CardGrid>("Prefabs/Album/CardsViewPanel", canvas);
  FillParent(grid, canvas);
  grid->SetSource(CaughtCards());
  phone.Sees(names[0]).Sees(names[1]).Wait(1).DoesNotSee(names[2]).DoesNotSee("2025-26").Picture("caught");
  phone.Tap("FILTER").Tap("APPLY").Wait(1).Sees(names[0]).Sees(names[1]);
  Destroy(grid);
}
