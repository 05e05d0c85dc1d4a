#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/contest.h"
#include "api/server_clock.h"
#include "contests/contest_team_creation.h"
#include "engine/files.h"
#include "engine/preferences.h"
#include "gameserver/core/database.h"
#include "tests/phone.h"

namespace {

// A user who is building a team for a free contest.
class TeamMaker {
 public:
  explicit TeamMaker(Phone& phone, const QString& contest = "DAILY TIP-OFF") : phone_(phone) {
    phone.PlayAsDemo();
    for (const char* seen :
         {"ContestTutorial", "contest_tutorial_completed", "contest_team_tutorial_completed"})
      Preferences::Set(seen, 1);
    phone.Tap("CONTESTS").Tap(contest).Sees("PLAYERS").Wait(1);
  }

  ContestTeamCreation* View() const { return FindBelow<ContestTeamCreation>(Stage::Get()->Canvas()); }
  LineUp& Team() const { return *View()->property("lineUp").value<LineUp*>(); }
  TableView& Grid() const { return *View()->haveCardsTableView->list->tableView; }
  // Returns the names of the cards visible in the list. The first entry is "BUY PACK".
  QStringList Cards() const {
    QStringList names;
    for (int i = 0; Grid().CellAt(i); ++i) names << Grid().CellAt(i)->objectName();
    return names;
  }
  // Selects the given position and fills it with the first card allowed there. Returns the card's name.
  QString Fill(const char* place) {
    phone_.Tap(place).Wait(1.5);
    const int at = View()->m_PositionScroll->Selected();
    EXPECT_STREQ(teamPlaces[at].name, place);
    for (int i = 1; i < 20; ++i) {
      Grid().ScrollTo(i);
      phone_.Wait(0.1);
      const auto* cell = qobject_cast<SmallCardCell*>(Grid().CellAt(i));
      if (!cell) break;
      if (!Team().PlacementError(at, cell->Item).isEmpty()) continue;
      phone_.GetHand().TapAt(Stage::Get()->Canvas()->mapFromItem(cell, cell->boundingRect().center()));
      phone_.Wait(1);
      EXPECT_TRUE(Team().At(at));
      return cell->objectName();
    }
    ADD_FAILURE() << "no card for " << place;
    return {};
  }

 private:
  Phone& phone_;
};

Card CardOf(int id, int multiplier) {
  Card card;
  card.card_id = QString::number(100 * id + multiplier);
  card.player_global_id = id;
  card.multiplier = multiplier;
  return card;
}

}  // namespace

// The multipliers of a team's cards can total at most 10. The team already has player 1 (PG, 3x) and player 2
// (FLEX1, 4x).
TEST(TeamBuilder, ExplainsWhyACardIsNotAllowed) {
  LineUp team(nullptr);
  team.Begin(10);
  team.Put(0, CardOf(1, 3));
  team.Put(7, CardOf(2, 4));
  const struct {
    int place;
    Card card;
    const char* expected;  // start of the expected error message; empty if the card is allowed
  } cases[] = {
      {1, CardOf(3, 3), ""},
      {1, CardOf(3, 4), "MAX MULTIPLIER CANNOT EXCEED  \"10\""},
      {0, CardOf(3, 4), "MAX MULTIPLIER CANNOT EXCEED"},  // takes precedence over "CARD ALREADY IN PLACE"
      {0, CardOf(3, 3), "CARD ALREADY IN PLACE FOR THIS POSITION"},
      {0, CardOf(1, 2), "CARD ALREADY IN PLACE"},
      {1, CardOf(1, 2), "PLAYER IS ALREADY SELECTED IN PG POSITION"},
      {8, CardOf(2, 1), "PLAYER IS ALREADY SELECTED IN FLEX1 POSITION"},
  };
  for (const auto& [place, card, expected] : cases) {
    const QString error = Markup::Plain(team.PlacementError(place, card));
    EXPECT_EQ(error.left(int(strlen(expected))), expected)
        << teamPlaces[place].name << ": " << qPrintable(error);
    EXPECT_EQ(error.isEmpty(), !*expected) << qPrintable(error);
  }
}

TEST(TeamBuilder, CardsCanBeAddedAndRemoved) {
  Phone phone;
  TeamMaker maker(phone);
  phone.Sees("7 GAMES").Sees("20 0/9").DoesNotSee("MY CONTESTS").Picture("contests-empty");
  phone.Tap("info").Sees("YOUR 2026-27 COLLECTIONS.A MINIMUM OF 4 POSITIONS").Back().Wait(1);

  const QString first = maker.Cards()[1], second = maker.Cards()[2];
  phone.Tap(first).Wait(0.2).Picture("contests-flies").Wait(0.3).Picture("contests-lands").Wait(1);
  const int cost = maker.Team().At(0)->multiplier;
  phone.Sees(QString("%1 1/9").arg(20 - cost));
  phone.Tap(second).Sees("CARD ALREADY IN PLACE").Tap("OK").Wait(1);
  phone.Tap("PG").Wait(0.2).Picture("contests-flies-back").Wait(1).Sees("0/9").Sees("20");
  phone.Tap(second).Wait(1).Sees("1/9").Tap(second).Wait(1).Sees("0/9").Tap(first).Wait(1).Sees("1/9");

  // Swiping sideways flips all cards without selecting any.
  phone.Tap("PG").Wait(1).Swipe(second, {140, 0}).Wait(1).Sees("0/9").Picture("contests-turned");
  const auto* cell = qobject_cast<SmallCardCell*>(maker.Grid().CellAt(1));
  EXPECT_TRUE(cell->face->IsFlipped() && !cell->face->IsPressed());
  EXPECT_FALSE(qobject_cast<SmallCardCell*>(maker.Grid().CellAt(2))->face->IsPressed());
  phone.Swipe(second, {-140, 0}).Wait(1).Sees("0/9").Tap(first).Wait(1).Sees("1/9");
  EXPECT_FALSE(cell->face->IsFlipped());

  // The user can also rotate the carousel of positions by dragging. The list then shows the cards for the
  // frontmost position.
  phone.Swipe("PG", {-500, 0}).Wait(1.5);
  const int now = maker.View()->m_PositionScroll->Selected();
  EXPECT_TRUE(now == 1 || now == 2) << now;
  for (const char* place : {"SG", "FLEX1"}) maker.Fill(place);
  phone.Sees("3/9").Tap("next").Sees("YOU REQUIRE A MINIMUM OF 4 CARDS").Tap("OK").Wait(1);
  maker.Fill("C");
  phone.Sees("4/9").Picture("contests-team-of-four");
  phone.Tap("next").Wait(1).Sees("CHOOSE YOUR CAPTAIN").DoesNotSee("MY CONTESTS").Back().Wait(1).Sees("4/9");

  // The app asks before it discards a team. CANCEL and the back key close that alert and keep the team.
  phone.Back().Sees("ARE YOU SURE YOU WANT TO QUIT").Tap("CANCEL").Wait(1).Sees("4/9");
  phone.Back().Sees("ARE YOU SURE YOU WANT TO QUIT").Back().Wait(1).Sees("4/9");
  phone.Back().Tap("OK").Wait(1).DoesNotSee("PLAYERS").Tap("DAILY TIP-OFF").Sees("0/9");
}

TEST(TeamBuilder, SavedTeamsCanBeEdited) {
  Phone phone;
  // Four cards use up the budget.
  phone.Server().WithDatabase([](Database& db) { db.Run("update design set multiplier = 5"); });
  TeamMaker maker(phone);
  QString last;
  for (const char* place : {"PG", "SG", "C", "FLEX2"}) last = maker.Fill(place);
  const QString left = QString::number(maker.Team().Left());
  phone.Tap("next").Tap(last).Tap("CONFIRM").Tap("PROCEED").Sees("YOUR TEAM IS LOCKED").Tap("OK").Wait(2);
  phone.Tap("TEAM 1").Tap("EDIT TEAM").Sees("4/9").Wait(1).Sees(left).Picture("contests-saved");

  // The card is locked, but only by this team, so it can be added again.
  phone.Tap("FLEX2").Wait(2).Tap("FLEX2").Sees("+5").Wait(2).Sees("3/9").Tap(last).Wait(1).Sees("4/9").Sees(
      left);
  phone.Tap("next").Tap(last).Tap("CONFIRM").Sees("YOUR TEAM IS UPDATED").Tap("OK").Wait(1);
}

TEST(TeamBuilder, CardsCanBeSearchedAndSorted) {
  Phone phone;
  TeamMaker maker(phone);
  const QString wanted = maker.Cards()[3];
  const auto highestMultiplier = [&] {
    return qobject_cast<SmallCardCell*>(maker.Grid().CellAt(1))->Item.multiplier;
  };
  phone.Type("Search your cards", wanted).Wait(2);
  EXPECT_EQ(maker.Cards(), (QStringList{"BUY PACK", wanted}));
  phone.Type("Search your cards", "nobody").Wait(2).Picture("contests-none");
  EXPECT_EQ(maker.Cards(), QStringList{"BUY PACK"});
  phone.Back().Wait(2);
  const int most = highestMultiplier();
  phone.Tap("SORT").Tap("LOWEST FIRST", "MULTIPLIER").Picture("contests-sort").Tap("APPLY").Wait(2);
  EXPECT_LT(highestMultiplier(), most);
  phone.Tap("SG").Wait(2);  // the sort order applies to all positions
  EXPECT_LT(highestMultiplier(), most);

  phone.Tap("BUY PACK").Sees("Contest Pack").Wait(1).Back().Wait(1).DoesNotSee("Contest Pack").Sees("0/9");
  phone.Tap("FLEX1").Wait(2).Tap("SORT").Tap("NEWEST FIRST", "NEW").Tap("APPLY").Wait(2);
  const qint64 last =
      phone.Server().WithDatabase([](Database& db) { return db.Number("select max(id) from copy"); });
  phone.Tap("BUY PACK").Tap("900").Tap("PROCEED").Tap("SKIP").Wait(2).Sees("0/9").Picture("contests-bought");
  phone.Server().WithDatabase([&](Database& db) {
    const auto isNew =
        "select count(*) from copy c join design using (card_meta_id) where card_name = ? and c.id > ?";
    EXPECT_TRUE(db.Number(isNew, {maker.Cards()[1], last})) << qPrintable(maker.Cards()[1]);
  });
  const QByteArray usage = Files::Read(Files::Persistent() + "/services.log").value_or("");
  EXPECT_TRUE(usage.contains("Contest_Pack") && usage.contains(R"("Position":"flex1")"));
}

TEST(TeamBuilder, SortingDoesNotHideCardsFromOlderSeasons) {
  Phone phone;
  TeamMaker maker(phone, "PICKUP GAME");
  const auto count = [&] { return maker.Grid().cellCountForTableView(&maker.Grid()); };
  const int all = count();
  phone.Tap("FILTER").Tap("SORT BY").Tap("LOWEST FIRST", "MULTIPLIER").Tap("APPLY").Wait(2);
  EXPECT_EQ(count(), all);
  phone.Tap("FILTER").Tap("COLLECTION").Tap("BASE SET").Tap("APPLY").Wait(2);
  EXPECT_GT(count(), 1);
  EXPECT_LT(count(), all);
}

TEST(TeamBuilder, CardsCanBeReloadedAfterAConnectionError) {
  Phone phone;
  TeamMaker maker(phone);
  phone.Server().Break("POST /contest-cards", Fault::Disconnect);
  phone.Tap("FLEX1").Wait(3).Picture("contests-cut-off");
  phone.Server().EndFaults();
  phone.Tap("RELOAD").Wait(2);
  EXPECT_GT(maker.Cards().size(), 4);
}

// The list only contains cards within the remaining budget. Removing a card from the team makes room for more
// expensive ones.
TEST(TeamBuilder, OffersOnlyCardsWithinTheRemainingBudget) {
  Phone phone;
  TeamMaker maker(phone);
  for (const TeamPlace& place : teamPlaces)
    if (maker.Team().Left() > 2) maker.Fill(place.name);
  const int left = maker.Team().Left();
  const auto highestMultiplier = [&] {
    int most = 0;
    for (int i = 1; const auto* cell = qobject_cast<SmallCardCell*>(maker.Grid().CellAt(i)); ++i)
      most = qMax(most, cell->Item.multiplier);
    return most;
  };
  phone.Tap("SG").Wait(2);
  EXPECT_LE(highestMultiplier(), left);
  phone.Tap("SG").Wait(2);
  EXPECT_GT(highestMultiplier(), left);
}

// The user sees a single alert, whether they are in the team builder or on the captain screen. No matter how
// they close the alert, they return to the list of contests.
TEST(TeamBuilder, ClosesWhenTheGamesBegin) {
  for (const bool isChoosingCaptain : {false, true}) {
    Phone phone;
    TeamMaker maker(phone);
    if (isChoosingCaptain) {
      for (const char* place : {"PG", "SG", "C", "FLEX2"}) maker.Fill(place);
      phone.Tap("next").Sees("CHOOSE YOUR CAPTAIN");
    }
    GameServer& server = phone.Server();
    constexpr qint64 kHour = 3'600'000, kDay = 24 * kHour, kTipOff = 18 * kHour;
    const auto wait = [&](qint64 left) {
      server.Advance(kDay - (server.Now() - kTipOff) % kDay - left);
      ServerClock::Set(server.Now());
      phone.Wait(2);
    };
    if (!isChoosingCaptain) {
      wait(302'000);
      phone.Wait(3).Sees("00:04:5").Picture("contests-hurry");
    }
    wait(1000);
    phone.Sees("TIME TO CREATE TEAM IS OVER");
    isChoosingCaptain ? phone.Back() : phone.Tap("OK");
    phone.Wait(2)
        .DoesNotSee("TIME TO CREATE TEAM")
        .DoesNotSee("PLAYERS")
        .Sees("MY CONTESTS")
        .Sees("DAILY TIP-OFF");
  }
}

TEST(TeamBuilder, LayoutAdaptsToTheWindowSize) {
  Phone phone;
  phone.Server().WithDatabase(
      [](Database& db) { db.Run("update design set multiplier = 2 where multiplier > 2"); });
  TeamMaker maker(phone);
  for (const TeamPlace& place : teamPlaces) maker.Fill(place.name);
  phone.Sees("9/9").Wait(1).Picture("contests-team-of-nine");
  for (const QSize size : {QSize(1400, 788), QSize(768, 1024), QSize(360, 800)}) {
    Stage::Get()->Window()->resize(size);
    phone.Wait(1).Picture(QString("contests-%1").arg(size.width()));
    EXPECT_TRUE(phone.GetHand().CanTap("next")) << size.width();
  }
}
