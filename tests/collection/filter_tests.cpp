#include <QRegularExpression>

#include "collection/common_filter_and_sort.h"
#include "collection/small_card_cell.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "tests/phone.h"

namespace {

CommonFilterAndSort* Show(FilterType type, int sortBy = 0, int sortOrder = 2,
                          Callback<const QString&> tradeStatus = {}) {
  auto* panel = CommonFilterAndSort::Create(UIManager::Instance()->UINatigationController->topCanvasTrans);
  panel->SetType(type, "Collections", sortBy, sortOrder, tradeStatus);
  return panel;
}

QString TextOf(const FilterBodyAttributes& filter) {
  const auto list = [](const QStringList& texts) { return texts.join(","); };
  return QString("%1/%2/%3/%4/%5/%6")
      .arg(list(filter.albumNames), list(filter.teams), list(filter.positions), list(filter.lock_type))
      .arg(filter.sortBy)
      .arg(filter.sortOrder);
}

}  // namespace

TEST(Filter, AppliesTheSelectedOptions) {
  Phone phone;
  phone.PlayAsDemo();
  const struct {
    FilterType type;
    QStringList taps;
    // expected filter (albums/teams/positions/locks/sort by/sort order) and analytics event
    const char *body, *analytics;
  } cases[] = {
      {FilterType::All, {}, "2026-27////0/2", R"("SelectBy":"","SortBy":"New")"},
      {FilterType::All, {"ALBUM", "2025-26", "2025-26"}, "2025-26////0/2", ""},
      {FilterType::Collection, {}, "////0/2", ""},
      {FilterType::All,
       {"POSITION", "PF", "SF", "C", "C", "SG", "G", "F", "LOCKED FOR", "TRADE", "CONTEST"},
       "2026-27//SG,SF,F-G,G-F,PF,F-C,C-F,G,F/contest,bid,trade/0/2",
       R"("SelectBy":"Position,Locked Cards")"},
      {FilterType::Collection,
       {"RIVER CITY COMETS", "LOCKED FOR", "AUCTION", "SORT BY", "MULTIPLIER/HIGHEST FIRST"},
       "/1//auction/2/2",
       R"("SelectBy":"Team,Locked Cards","SortBy":"Multiplier")"},
      {FilterType::Collection, {"SORT BY", "NEW/NEWEST FIRST", "DUPLICATES/FEWEST FIRST"}, "////4/1", ""},
      {FilterType::Collection,
       {"SORT BY", "MULTIPLIER/LOWEST FIRST", "MULTIPLIER/LOWEST FIRST"},
       "////0/2",
       ""},
      {FilterType::Auction, {"SORT BY", "PRICE/LOWEST FIRST"}, "////0/1", R"("SortBy":"New")"},
      {FilterType::Auction, {"SORT BY", "TIME REMAINING/LONGEST FIRST"}, "////1/2", ""},
      {FilterType::Trade, {"ALBUM", "2025-26", "TEAM", "RIVER CITY COMETS"}, "2025-26/1///0/2", ""},
      {FilterType::Trade, {"ALBUM", "2025-26", "2025-26"}, "////0/2", ""},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(qPrintable(row.taps.join(" ")));
    CommonFilterAndSort* panel = Show(row.type);
    QString received;
    const auto listen = [&](const FilterBody& body, bool isReset) {
      received = (isReset ? "reset " : "") + TextOf(body.attributes);
    };
    panel->filterApply.Listen({panel, listen});
    phone.Tap("FILTER").Wait(0.3);
    for (const QString& tap : row.taps) phone.Tap(tap.section('/', -1), tap.section('/', 0, -2));
    phone.Tap("APPLY").Wait(0.3);
    EXPECT_EQ(received.toStdString(), row.body);
    const QByteArray analytics = Files::Read(Files::Persistent() + "/services.log").value_or("").trimmed();
    EXPECT_TRUE(analytics.mid(analytics.lastIndexOf('\n')).contains(row.analytics))
        << analytics.right(200).data();
    phone.Tap("FILTER").Tap("RESET").Wait(0.3);
    EXPECT_TRUE(received.startsWith("reset ") && received.endsWith("////0/2")) << received.toStdString();
    DestroyNow(panel);
  }
}

TEST(Filter, AvailableOptionsDependOnTheList) {
  Phone phone;
  phone.PlayAsDemo();
  const struct {
    FilterType type;
    const char* texts;
  } cases[] = {
      {FilterType::All,
       "FILTER, SORT: TEAM, ALBUM, COLLECTION, SUB-COLLECTION, POSITION, LOCKED FOR; NEW, MULTIPLIER, "
       "DUPLICATES"},
      {FilterType::Collection, "FILTER, SORT: TEAM, POSITION, LOCKED FOR; NEW, MULTIPLIER, DUPLICATES"},
      {FilterType::Contest, "FILTER, SORT: ALBUM, COLLECTION, SUB-COLLECTION; NEW, MULTIPLIER"},
      {FilterType::Trade, "FILTER: TEAM, ALBUM, COLLECTION, SUB-COLLECTION; "},
      {FilterType::Auction, "FILTER, SORT: TEAM, ALBUM, COLLECTION, SUB-COLLECTION; PRICE, TIME REMAINING"},
      {FilterType::MyAuction, "FILTER: TEAM, ALBUM, COLLECTION, SUB-COLLECTION; "},
      {FilterType::MyTrades, "TRADE STATUS: STATUS; "},
      {FilterType::ContestColSpecific, "SORT BY: ; NEW, MULTIPLIER"},
      {FilterType::TradeCardIGive,
       "FILTER, SORT: TEAM, ALBUM, COLLECTION, SUB-COLLECTION; NEW, MULTIPLIER, DUPLICATES"},
      {FilterType::TradeCardIWant, "FILTER: TEAM, ALBUM, COLLECTION, SUB-COLLECTION; "},
      {FilterType::CardHunter,
       "FILTER, SORT: TEAM, ALBUM, COLLECTION, SUB-COLLECTION, POSITION; NEW, MULTIPLIER"},
  };
  // Returns the captions of all visible items.
  const auto visibleTexts = [](const auto& items, const char* caption) {
    QStringList texts;
    for (QQuickItem* item : items)
      if (item->isVisible()) texts << item->property(caption).toString();
    return texts.join(", ");
  };
  for (const auto& row : cases) {
    CommonFilterAndSort* panel = Show(row.type);
    QList<QQuickItem*> tabs;
    for (CommonFilterList* list : panel->findChildren<CommonFilterList*>()) tabs << list->tab;
    QString texts = visibleTexts(panel->findChildren<Button*>(), "caption") + ": ";
    phone.Tap(texts.section(QRegularExpression("[,:]"), 0, 0)).Wait(0.3);
    texts += visibleTexts(tabs, "caption") + "; ";
    panel->sortTab->SetIsOn(true);
    texts += visibleTexts(panel->sortOptions, "title");
    EXPECT_EQ(texts.toStdString(), row.texts);
    if (row.type == FilterType::Contest) {
      EXPECT_EQ(panel->albums->options.items.size(), 1u)
          << "only cards from the current season can play in contests";
    }
    DestroyNow(panel);
  }
}

TEST(Filter, RestoresSelectedCollectionsWhenSwitchingBackToAnAlbum) {
  Phone phone;
  phone.PlayAsDemo();
  CommonFilterAndSort* panel = Show(FilterType::All);
  FilterBodyAttributes received;
  const auto listen = [&](const FilterBody& body) { received = body.attributes; };
  panel->filterApply.Listen({panel, listen});

  phone.Server().BreakOnce("GET /catalogue/albums", Fault::Refuse);
  phone.Tap("FILTER").Tap("COLLECTION").Tap("OK").Sees("Couldn't load. Try again.");
  phone.Tap("RELOAD").Tap("RIM ROYALTY").Tap("SUB-COLLECTION").Tap("SELECT ALL").Wait(1).Picture("all");
  phone.Tap("PLAYMAKERS").Sees("2 selected").Tap("PLAYMAKERS").Sees("All");
  const QStringList all = panel->subCollections->Selected();
  EXPECT_GT(all.size(), 1);

  // The user selects another album, but switches back before its collections have loaded. The late reply must
  // be ignored, and the first album's selection restored.
  phone.Server().Break("GET /catalogue/albums", Fault::Hang);
  phone.Tap("ALBUM").Tap("2025-26").Sees("Pick a collection");
  phone.Server().EndFaults();
  phone.Tap("2026-27").Sees("RIM ROYALTY").Sees("All").Wait(0.5);
  // The selection must still be there after the app has been in the background for a long time.
  Stage::Get()->Pause();
  Clock::Advance(600'000);
  Stage::Get()->Resume();
  phone.Wait(1).Tap("APPLY").Wait(0.5).Picture("applied");
  EXPECT_EQ(received.albumNames, QStringList("2026-27"));
  EXPECT_EQ(received.collections, panel->collections->Selected().value(0));
  EXPECT_EQ(received.groups, all);
  EXPECT_TRUE(panel->property("isFilterApplied").toBool());

  // When the card list switches to another album, the filter is reset.
  panel->SelectAlbum("2025-26");
  EXPECT_FALSE(panel->property("isFilterApplied").toBool());
  phone.Tap("FILTER").Sees("Pick a collection").Tap("ALBUM").Tap("2026-27").Tap("COLLECTION");
  phone.Tap("RIM ROYALTY").Tap("APPLY").Wait(0.5);
  EXPECT_TRUE(panel->property("isFilterApplied").toBool());
  // Switching to another album resets the filter even if the user had already selected that album in the
  // filter panel without tapping APPLY.
  phone.Tap("FILTER").Tap("ALBUM").Tap("2025-26").Wait(0.5).Back().DoesNotSee("APPLY");
  panel->SelectAlbum("2025-26");
  EXPECT_FALSE(panel->property("isFilterApplied").toBool());
}

TEST(Filter, ResettingShowsAuctionsFromAllAlbums) {
  Phone phone;
  phone.PlayAsDemo();
  CommonFilterAndSort* panel = Show(FilterType::Auction);
  FilterBodyAttributes received;
  panel->filterApply.Listen({panel, [&](const FilterBody& body) { received = body.attributes; }});
  phone.Tap("FILTER").Sees("Pick an album").Tap("ALBUM").Tap("2025-26").Tap("COLLECTION").Tap("BASE SET");
  phone.Tap("APPLY").Wait(0.5);
  EXPECT_EQ(received.albumNames, QStringList("2025-26"));
  EXPECT_TRUE(panel->property("isFilterApplied").toBool());
  phone.Tap("FILTER").Tap("RESET").Wait(0.5);
  EXPECT_TRUE(received.albumNames.isEmpty() && received.collections.isEmpty());
  EXPECT_FALSE(panel->property("isFilterApplied").toBool());
  phone.Tap("FILTER").Sees("Pick an album").Wait(0.5).Picture("all");
}

TEST(Filter, TradesCanBeFilteredByStatus) {
  Phone phone;
  phone.PlayAsDemo();
  QStringList received;
  QObject list;
  Show(FilterType::MyTrades, 1, 2, {&list, [&](const QString& status) { received << status; }});
  phone.Tap("TRADE STATUS").Tap("DECLINED").Tap("APPLY").Wait(0.3);
  phone.Tap("TRADE STATUS").Wait(0.3).Picture("trades").Tap("RESET").Wait(0.3);
  EXPECT_EQ(received, QStringList({"DECLINED", "ACTIVE"}));
}

TEST(Filter, IsResetWhenNewCardsArrive) {
  Phone phone;
  phone.PlayAsDemo();
  const auto positions = [] {
    QSet<QString> positions;
    for (const auto* cell : Stage::Get()->Canvas()->findChildren<SmallCardCell*>())
      if (cell->isVisible()) positions << cell->Item.player_position;
    return positions;
  };
  phone.Tap("ALBUM").Tap("ALL CARDS").Tap("FILTER").Tap("POSITION").Tap("PG").Wait(1).Picture("open");
  phone.Tap("APPLY").Wait(2).Picture("guards");
  EXPECT_EQ(positions(), QSet<QString>{"PG"});
  const auto* panel = FindBelow<CommonFilterAndSort>(Stage::Get()->Canvas());
  // captions of the buttons that are highlighted because a filter or sort order is set
  const auto applied = [&] {
    QStringList captions;
    for (const auto* button : panel->findChildren<Button*>())
      if (button->property("isApplied").toBool()) captions << button->property("caption").toString();
    return captions.join(' ');
  };
  EXPECT_EQ(applied(), "FILTER");
  phone.Tap("SORT").Wait(1).Picture("sort").Tap("HIGHEST FIRST", "MULTIPLIER").Tap("APPLY").Wait(1);
  EXPECT_EQ(applied(), "FILTER SORT");
  phone.Tap("SORT").Tap("RESET").Wait(2);
  EXPECT_GT(positions().size(), 1);
  EXPECT_EQ(applied(), "");

  // When new cards arrive, the filter and the sort order are reset.
  phone.Tap("FILTER").Tap("POSITION").Tap("PG").Tap("SORT BY").Tap("OLDEST FIRST").Tap("APPLY").Wait(1);
  EXPECT_EQ(applied(), "FILTER SORT");
  GameManager::GetInstance()->OnNewCards();
  phone.Wait(2);
  EXPECT_GT(positions().size(), 1);
  EXPECT_EQ(applied(), "");
}
