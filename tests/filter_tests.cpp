#include "collection/common_filter_and_sort.h"
#include "engine/files.h"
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

TEST(Filter, SaysWhatWasChosen) {
  Phone phone;
  phone.PlayAsDemo();
  const struct {
    FilterType type;
    QStringList taps;
    const char *body, *usage;  // albums/teams/positions/locks/sort; what the analytics hear
  } cases[] = {
      {FilterType::All, {}, "2026-27////0/2", R"("SelectBy":"","SortBy":"New")"},
      {FilterType::All, {"ALBUM", "2025-26", "2025-26"}, "2025-26////0/2", ""},
      {FilterType::Collection, {}, "////0/2", ""},
      {FilterType::All,
       {"POSITION", "PF", "SF", "C", "C", "LOCKED FOR", "TRADE", "CONTEST"},
       "2026-27//SF,F-G,G-F,PF,F-C,C-F/contest,bid,trade/0/2",
       R"("SelectBy":"Position,Locked Cards")"},
      {FilterType::Collection,
       {"RIVER CITY COMETS", "SORT BY", "MULTIPLIER/HIGHEST FIRST"},
       "/1///2/2",
       R"("SelectBy":"Team","SortBy":"Multiplier")"},
      {FilterType::Collection, {"SORT BY", "NEW/NEWEST FIRST", "DUPLICATES/FEWEST FIRST"}, "////4/1", ""},
      {FilterType::Collection,
       {"SORT BY", "MULTIPLIER/LOWEST FIRST", "MULTIPLIER/LOWEST FIRST"},
       "////0/2",
       ""},
      {FilterType::Auction, {"SORT BY", "PRICE/LOWEST FIRST"}, "2026-27////0/1", R"("SortBy":"New")"},
  };
  for (const auto& row : cases) {
    SCOPED_TRACE(qPrintable(row.taps.join(" ")));
    CommonFilterAndSort* panel = Show(row.type);
    QString told;
    const auto listen = [&](const FilterBody& body, bool isReset) {
      told = isReset ? "reset" : TextOf(body.attributes);
    };
    panel->filterApply.Listen({panel, listen});
    phone.Tap("FILTER").Wait(0.3);
    for (const QString& tap : row.taps) phone.Tap(tap.section('/', -1), tap.section('/', 0, -2));
    phone.Tap("APPLY").Wait(0.3);
    EXPECT_EQ(told.toStdString(), row.body);
    const QByteArray usage = Files::Read(Files::Persistent() + "/services.log").value_or("").trimmed();
    EXPECT_TRUE(usage.mid(usage.lastIndexOf('\n')).contains(row.usage)) << usage.right(200).data();
    DestroyNow(panel);
  }
}
