#include <gtest/gtest.h>

#include <QDir>
#include <QElapsedTimer>
#include <QQmlComponent>
#include <QTemporaryDir>
#include <QTest>
#include <ranges>

#include "api/api_handler.h"
#include "app/hand.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/frames.h"
#include "engine/stage.h"
#include "gameserver/encode_video.h"
#include "shell/stream_video.h"
#include "shell/ui/easing_control.h"
#include "shell/ui/grid_adapter.h"
#include "shell/ui/page_scroll.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/swipe_row.h"
#include "tests/pass_time.h"
#include "tests/samples/sample_cell.h"
#include "tests/test_server.h"

TEST(Lists, LayOutCellsInAnyDirection) {
  const UniformSpacer column{.CellHeight = 100, .CellCount = 20},
      padded{.CellHeight = 100, .CellCount = 20, .Lead = 200},
      row{.CellWidth = 100, .CellCount = 20, .IsVertical = false}, ten{100, 100, 10, 3, true},
      twenty{100, 100, 20, 3, true}, horizontal{100, 50, 20, 3, false};
  const struct {
    Flow flow;
    double scrolled;
    Point seen;
    int index;
    QPointF offset;  // position of the cell at `index`
  } cases[] = {
      {{Flow::TopToBottom, column, 250}, 120, {1, 3}, 3, {0, -300}},
      {{Flow::TopToBottom, column, 250}, -80, {0, 1}, 0, {0, 0}},  // overscrolled at the top
      {{Flow::TopToBottom, column, 250}, 1900, {19, 19}, 19, {0, -1900}},
      {{Flow::TopToBottom, column, 99}, 0.5, {0, 0}, 1, {0, -100}},
      {{Flow::TopToBottom, column, 99}, 1.5, {0, 1}, 1, {0, -100}},
      {{Flow::TopToBottom, padded, 250}, 20, {0, 0}, 0, {0, 0}},
      {{Flow::TopToBottom, padded, 250}, 120, {0, 1}, 1, {0, -300}},
      {{Flow::TopToBottom, padded, 250}, 2010, {18, 19}, 19, {0, -2100}},
      {{Flow::BottomToTop, column, 250}, 120, {1, 3}, 3, {0, 300}},
      {{Flow::LeftToRight, row, 250}, 120, {1, 3}, 3, {300, 0}},
      {{Flow::RightToLeft, row, 250}, 120, {1, 3}, 3, {-300, 0}},
      {{Flow::TopToBottom, ten, 250}, 0, {0, 9}, 4, {100, -100}},
      {{Flow::TopToBottom, twenty, 250}, 0, {0, 9}, 5, {200, -100}},
      {{Flow::BottomToTop, twenty, 250}, 210, {6, 15}, 5, {200, 100}},
      {{Flow::LeftToRight, horizontal, 250}, 210, {6, 15}, 5, {100, 100}},
      {{Flow::TopToBottom, {}, 250}, 0, {}, 0, {0, 0}},
  };
  for (const auto& c : cases) {
    const Point seen = c.flow.GetVisibleCellRange(c.scrolled);
    EXPECT_TRUE(seen == c.seen) << &c - cases << ": " << seen.x << " to " << seen.y;
    EXPECT_EQ(c.flow.GetCellOffset(c.index), c.offset) << &c - cases;
  }
  EXPECT_EQ(ten.TotalSize(), 400);
  EXPECT_EQ((UniformSpacer{100, 100, 9, 3, true}.TotalSize()), 300);
}

TEST(ObjectPools, AreSharedBetweenLists) {
  Stage stage{{540, 960}};
  const auto make = [] {
    auto pooler = std::make_unique<IntKeyedPooler>();
    pooler->templatePath = "Samples/SampleCell";
    pooler->maxCount = 2;
    return pooler;
  };
  auto first = make(), second = make();
  int dequeued = 0;
  first->didDequeueForKey = [&](Poolable*, int) { ++dequeued; };
  QPointer<Poolable> cells[3];
  for (int i = 0; i < 3; ++i) cells[i] = first->DequeueByKey(i);
  EXPECT_EQ(first->DequeueByKey(1), cells[1]);
  EXPECT_EQ(dequeued, 3);
  first->EnqueueAll();
  QCoreApplication::processEvents();
  EXPECT_FALSE(cells[2]);                        // deleted, because the pool holds at most two cells
  EXPECT_EQ(second->DequeueByKey(7), cells[0]);  // the pool is first in, first out
  first.reset();                                 // also deletes the cell pool that `second` still uses
  EXPECT_FALSE(cells[1]);
  EXPECT_TRUE(second->DequeueByKey(8));  // recreates the pool that was deleted with `first`
  make()->Prepare();                     // its destructor deletes the shared pool; EnqueueAll() recreates it
  second->EnqueueAll();
  EXPECT_TRUE(cells[0]->isPooled);
  EXPECT_FALSE(cells[0]->isVisible());
}

TEST(EasingControl, SupportsLoopingReversingAndSeeking) {
  Clock::Simulate(1'000'000);
  QQuickItem screen, item(&screen);
  EasingControl control(&item);
  int updates = 0, loops = 0, completions = 0;
  control.updateEvent.Listen({&item, [&] { ++updates; }});
  control.loopedEvent.Listen({&item, [&] { ++loops; }});
  control.completedEvent.Listen({&item, [&] { ++completions; }});

  control.loopCount = 1;
  control.loopType = EasingControl::PingPong;
  control.Play();
  Pass(0.5);
  EXPECT_NEAR(control.CurrentValue(), 0.5, 0.03);
  item.setVisible(false);  // pauses the animation
  Pass(3);
  EXPECT_NEAR(control.CurrentValue(), 0.5, 0.03);
  item.setVisible(true);
  Pass(1);
  EXPECT_EQ(control.State(), EasingControl::Reversing);
  Pass(1);
  EXPECT_EQ(control.State(), EasingControl::Stopped);
  EXPECT_EQ(control.CurrentValue(), 0);
  EXPECT_EQ(loops, 1);
  EXPECT_EQ(completions, 1);

  control.loopCount = -1;
  control.equation = QEasingCurve::InQuad;
  control.Play();
  Pass(10.5);
  EXPECT_TRUE(control.IsPlaying());
  control.SeekToTime(0.5);
  EXPECT_EQ(control.CurrentValue(), 0.5);  // SeekToTime() ignores the easing curve
  control.Stop();
  EXPECT_EQ(control.CurrentValue(), 0.5);
  control.endBehaviour = EasingControl::Reset;
  updates = 0;
  control.Stop();
  EXPECT_EQ(control.CurrentValue(), 0);
  EXPECT_EQ(updates, 1);
  EXPECT_EQ(completions, 1);
}

namespace {

struct Entry {
  QString name;
};

// A list that loads its pages from a simulated server. Requests stay pending until the test calls Answer().
struct PagedList {
  PagedList() {
    QQmlComponent component(stage.Qml());
    component.setData("import QtQuick; import Ui; TableView { cell: 'Samples/SampleCell'; cellHeight: 200 }",
                      {});
    table = qobject_cast<TableView*>(component.create());
    if (!table) qFatal("%s", qPrintable(component.errorString()));
    table->setSize({1536, 2700});
    table->setParentItem(stage.Canvas());
    entries.fetch = [this](const auto& page) { requests.push_back({page, search}); };
    entries.Show(table, [](SampleCell* cell, const Entry& entry) { cell->nameText->SetText(entry.name); });
    Pass(0.1);
  }

  void Answer(size_t request, int count = 60, int of = 3000) {
    const auto [page, search] = requests.at(request);
    std::vector<Entry> records;
    for (int i = page.number * 60; i < of && int(records.size()) < count; ++i)
      records.push_back({search + QString::number(i)});
    page.Answer(true, records, page.number * 60 + count < of);
    Pass(0.1);
  }
  QString Seen(int index) {
    TableViewCell* cell = table->CellAt(index);
    return cell ? static_cast<SampleCell*>(cell)->nameText->Text() : "-";
  }

  Stage stage{{540, 960}};
  TableView* table;
  GridAdapter<Entry, SampleCell> entries;
  QString search;
  std::vector<std::pair<GridAdapter<Entry, SampleCell>::Page, QString>> requests;
};

}  // namespace

TEST(Lists, CanBeSearchedWhileTheyLoad) {
  Clock::Simulate(1'000'000);
  PagedList list;
  list.entries.Restart();
  for (size_t page = 0; page < 49; ++page) {
    list.Answer(page);
    EXPECT_EQ(list.requests.size(), page + 1);
    // Scrolling close to the end loads the next page, but only once.
    list.table->ScrollTo(int(page) * 60 + 40);
    list.table->ScrollTo(int(page) * 60 + 45);
    ASSERT_EQ(list.requests.size(), page + 2);
  }
  EXPECT_EQ(list.Seen(48 * 60 + 45), "2925");
  EXPECT_LT(list.table->Content()->childItems().size(), 20);  // only visible entries have cells

  list.search = "B";
  list.entries.Search();
  Pass(0.5);
  list.search = "Bo";
  list.entries.Search();
  Pass(0.5);
  EXPECT_EQ(list.requests.size(), 50);  // no new request while the user is still typing
  Pass(0.5);
  ASSERT_EQ(list.requests.size(), 51);
  list.Answer(49);  // ignored, because this page was requested before the search
  EXPECT_EQ(list.entries.items.size(), 49 * 60);
  list.Answer(50);
  list.Answer(50);  // a second reply to the same request is ignored
  EXPECT_EQ(list.entries.items.size(), 60);
  EXPECT_EQ(list.Seen(0), "Bo0");
  EXPECT_EQ(list.Seen(2925), "-");
}

TEST(Lists, ReloadAfterTheAppWasMinimizedForALongTime) {
  Clock::Simulate(1'000'000);
  PagedList list;
  list.entries.Restart();
  list.Answer(0);
  for (const auto& [minutes, requests] : {std::pair(4, 1u), std::pair(3 * 24 * 60, 2u)}) {
    list.stage.Pause();
    Clock::Advance(minutes * 60'000);
    list.stage.Resume();
    EXPECT_EQ(list.requests.size(), requests);
  }
  EXPECT_EQ(list.requests[1].first.number, 0);
  EXPECT_EQ(list.Seen(0), "0") << "old entries stay until the new ones have loaded";
}

TEST(Lists, LoadAllPagesBeforeReportingThatNothingMatchesTheFilter) {
  Clock::Simulate(1'000'000);
  PagedList list;
  list.entries.keep = [](const Entry& entry) { return entry.name.toInt() >= 120; };
  list.entries.Restart();
  list.Answer(0);
  ASSERT_EQ(list.requests.size(), 2);
  EXPECT_EQ(list.requests[1].first.last->name,
            "59");  // the last entry received, although the filter hides it
  list.requests[1].first.Answer(false, {}, false);
  list.entries.Next();
  list.Answer(2);
  EXPECT_FALSE(list.table->IsEmpty());
  list.Answer(3, 60, 120);
  EXPECT_TRUE(list.table->IsEmpty());
  EXPECT_EQ(list.requests.size(), 4);
}

TEST(Lists, PaginationSkipsNoEntriesAfterARemoval) {
  Clock::Simulate(1'000'000);
  for (const int begin : {0, 190}) {  // index to scroll to before returning to the top
    PagedList list;
    std::vector<QString> onServer;
    for (int i = 0; i < 240; ++i) onServer.push_back(QString::number(i));
    auto& items = list.entries.items;
    list.entries.keep = [&](const Entry& entry) {
      return !std::ranges::count(items, entry.name, &Entry::name);
    };
    list.entries.fetch = [&](const auto& page) {
      std::vector<Entry> records;
      for (size_t i = size_t(page.number) * 60; i < onServer.size() && records.size() < 60; ++i)
        records.push_back({onServer[i]});
      Frames::After(list.table, 0.2, [=, isMore = onServer.size() > size_t(page.number + 1) * 60] {
        page.Answer(true, records, isMore);
      });
    };
    list.entries.Restart();
    for (int seen = 0; seen <= begin; seen += 10) {
      Pass(0.3);
      list.table->ScrollTo(seen);
    }
    list.table->ScrollTo(0);
    while (!onServer.empty()) {
      ASSERT_FALSE(items.empty()) << onServer.size() << " left";
      ASSERT_TRUE(std::ranges::equal(items, onServer | std::views::take(items.size()), {}, &Entry::name));
      onServer.erase(onServer.begin());
      items.erase(items.begin());
      list.entries.Refresh();
      // A page takes 0.2 seconds to load, so some entries are removed while a request is pending.
      Pass(onServer.size() % 2 ? 0.1 : 0.5);
    }
    EXPECT_TRUE(items.empty());
  }
}

TEST(Lists, ShowWhetherAPageIsLoadingOrHasFailed) {
  Clock::Simulate(1'000'000);
  PagedList list;
  const auto shows = [&](TableView::Pending pending, bool isEmpty, bool hasTail) {
    return list.table->GetPending() == pending && list.table->IsEmpty() == isEmpty &&
           (list.table->TailLength() > 0) == hasTail;
  };
  const auto fail = [&](size_t request) { list.requests.at(request).first.Answer(false, {}, false); };
  list.entries.Restart();
  EXPECT_TRUE(shows(TableView::FirstPage, false, false));
  fail(0);
  EXPECT_TRUE(shows(TableView::Failed, false, false));
  emit list.table->reloadTapped();
  list.Answer(1, 0, 0);
  EXPECT_TRUE(shows(TableView::Nothing, true, false));
  list.entries.Search();
  EXPECT_TRUE(shows(TableView::FirstPage, false, false)) << "a new search may find something";
  Pass(1);
  list.Answer(2);
  EXPECT_TRUE(shows(TableView::Nothing, false, false));

  list.table->ScrollTo(55);
  EXPECT_TRUE(shows(TableView::NextPage, false, true));
  fail(3);
  list.table->ScrollTo(40);
  EXPECT_TRUE(shows(TableView::Failed, false, true));
  EXPECT_EQ(list.requests.size(), 4) << "a failed page is retried only if the user asks for it";
  EXPECT_EQ(list.entries.items.size(), 60);
  emit list.table->reloadTapped();
  list.Answer(4);
  EXPECT_EQ(list.entries.items.size(), 120);

  list.entries.Begin({{"first"}, {"second"}}, true);
  EXPECT_EQ(list.Seen(1), "second");
  EXPECT_EQ(list.requests.back().first.number, 1);
}

TEST(Lists, AnimateAddedAndRemovedEntries) {
  Clock::Simulate(1'000'000);
  PagedList list;
  auto& items = list.entries.items;
  list.entries.key = [](const Entry& entry) { return entry.name; };
  list.entries.Restart();
  list.Answer(0, 50, 50);
  const auto place = [&](int index) { return list.table->CellAt(index)->position(); };
  EXPECT_EQ(place(0), QPointF(0, 0)) << "the first entries appear without sliding";

  items.erase(items.begin() + 1);
  list.entries.Refresh();
  Pass(0.25);
  EXPECT_GT(place(1).y(), 200);  // still sliding up to its new position
  EXPECT_GT(place(13).y(), 2600);
  Pass(0.5);
  EXPECT_EQ(place(1), QPointF(0, 200));
  EXPECT_EQ(place(13), QPointF(0, 2600));
  EXPECT_EQ(list.Seen(1), "2");
  EXPECT_EQ(list.Seen(13), "14");

  list.table->SetOffset({0, 1000});  // cell 5 is now the first visible one
  items.insert(items.begin(), {"new"});
  list.entries.Refresh();
  EXPECT_EQ(list.Seen(5), "5") << "the entry above must move into view";
  Pass(0.25);
  EXPECT_LT(place(5).y(), 1000);
  Pass(0.5);
  EXPECT_EQ(place(5), QPointF(0, 1000));
  EXPECT_EQ(list.Seen(19), "-");

  // Reloading brings the removed entry back without scrolling the list.
  list.table->ScrollTo(0);
  items.erase(items.begin());
  list.entries.Refresh();
  Pass(1);
  list.entries.Restart();
  list.Answer(1, 50, 50);
  EXPECT_GT(place(1).x(), 0) << "the restored entry slides in";
  Pass(0.7);
  EXPECT_EQ(place(1), QPointF(0, 200));
  EXPECT_EQ(list.Seen(1), "1");
  EXPECT_EQ(list.Seen(2), "2");

  list.table->ScrollTo(20);
  list.entries.Search();
  Pass(1);
  list.Answer(2, 50, 50);
  EXPECT_EQ(place(0), QPointF(0, 0)) << "a search scrolls to the top even if it finds the same entries";

  list.table->ScrollTo(20);
  list.search = "B";
  list.entries.Restart();
  list.Answer(3, 50, 50);
  EXPECT_EQ(list.Seen(0), "B0") << "a different list starts at the top";
  EXPECT_EQ(place(0), QPointF(0, 0));
}

TEST(Lists, OverscrollOnlyIfTheyAreScrollable) {
  Clock::Simulate(1'000'000);
  PagedList list;
  for (int count : {3, 50}) {
    list.entries.Restart();
    list.Answer(list.requests.size() - 1, count, count);
    list.table->BeginDrag({200, 200});
    list.table->Drag({200, 400});
    EXPECT_EQ(list.table->Offset().y() < 0, count == 50);
    list.table->EndDrag();
    Pass(1);
  }
}

TEST(PageScroll, AlwaysSnapsToAPage) {
  Clock::Simulate(1'000'000);
  Stage stage{{1536, 2731}};
  QQmlComponent component(stage.Qml());
  component.setData(
      "import QtQuick; import Ui; PageScroll { width: 1536; height: 900; "
      "Repeater { model: 3; Item { width: 1536; height: 900 } } }",
      {});
  auto* pages = qobject_cast<PageScroll*>(component.create());
  ASSERT_TRUE(pages) << component.errorString().toStdString();
  pages->setParentItem(stage.Canvas());
  const struct {
    int drag, page;
  } steps[] = {{-40, 0}, {-41, 1}, {-900, 2}, {-300, 2}, {40, 2}, {41, 1}, {1000, 0}, {500, 0}};
  for (const auto& [drag, page] : steps) {
    pages->BeginDrag({700, 300});
    pages->Drag({700.0 + drag, 300});
    pages->EndDrag();
    Pass(2);
    EXPECT_EQ(pages->CurrentPage(), page) << drag;
    EXPECT_EQ(pages->Offset().x(), page * 1536) << drag;
  }
}

TEST(SwipeRow, SwipingRevealsItsButton) {
  Hand hand;
  Stage stage{{540, 960}};
  stage.Window()->show();
  QQmlComponent component(stage.Qml());
  component.setData(R"(
import QtQuick
import Engine
import Ui
ScrollView {
  id: list
  property string tapped
  width: 1536; height: 900
  Column {
    Repeater {
      model: ["one", "two", "three", "four", "five", "six"]
      SwipeRow {
        required property string modelData
        objectName: modelData
        width: 1536; height: 220
        caption: "DELETE " + modelData
        onTapped: list.tapped += "delete " + modelData + " "
        Tappable { anchors.fill: parent; onClicked: list.tapped += parent.parent.parent.modelData + " "; Label { text: modelData } }
      }
    }
  }
})",
                    QUrl("qrc:/rows.qml"));
  auto* list = qobject_cast<ScrollView*>(component.create());
  ASSERT_TRUE(list) << component.errorString().toStdString();
  list->setParentItem(stage.Canvas());
  const auto open = [&] {
    QStringList names;
    for (QQuickItem* item : list->Content()->childItems().constFirst()->childItems())
      if (const auto* row = qobject_cast<SwipeRow*>(item); row && row->Offset().x() == 480)
        names << row->objectName();
    return names.join(' ');
  };
  const struct {
    std::function<void()> act;
    const char *open, *tapped;
  } steps[] = {
      {[&] { hand.Tap("two"); }, "", "two "},
      {[&] {
         hand.Drag({900, 330}, {700, 350});
       },
       "two", ""},
      {[&] {
         hand.Drag({900, 550}, {700, 560});
       },
       "three", ""},  // opening a row closes the one that was open
      {[&] {
         hand.TapAt({300, 550});
       },
       "", ""},  // a tap on an open row only closes it
      {[&] {
         hand.Drag({900, 550}, {700, 560});
       },
       "three", ""},
      {[&] { hand.Tap("DELETE three"); }, "three", "delete three "},
      {[&] {
         hand.Drag({900, 330}, {890, 130});
       },
       "", ""},  // a vertical drag only scrolls the list
  };
  for (const auto& step : steps) {
    list->setProperty("tapped", "");
    step.act();
    hand.Wait(1);
    EXPECT_EQ(open().toStdString(), step.open) << &step - steps;
    EXPECT_EQ(list->property("tapped").toString().toStdString(), step.tapped) << &step - steps;
  }
  EXPECT_GT(list->Offset().y(), 100);
  DestroyNow(list);
}

TEST(PageScroll, CanWrapAroundFromTheLastPageToTheFirst) {
  Clock::Simulate(1'000'000);
  Stage stage{{1536, 2731}};
  PageScroll pages(stage.Canvas());
  pages.setSize({1500, 500});
  QQuickItem strip(&pages);
  pages.SetContent(&strip);
  // Maps the x position of each visible page to the page's index.
  const auto seen = [&] {
    std::map<double, qsizetype> places;
    for (QQuickItem* page : strip.childItems())
      if (page->isVisible()) places[page->x() + strip.x()] = strip.childItems().indexOf(page);
    return places;
  };
  using Places = std::map<double, qsizetype>;
  const auto drag = [&](double distance) {
    pages.BeginDrag({700, 300});
    pages.Drag({700 + distance, 300});
  };
  std::vector<std::unique_ptr<QQuickItem>> items;
  const struct {
    int count;
    std::vector<std::pair<int, int>> drags;  // distance of each drag, and index of the page it leads to
  } strips[] = {{1, {{-800, 0}, {800, 0}}},
                {2, {{-40, 0}, {-41, 1}, {-800, 0}, {800, 1}, {41, 0}, {300, 0}}},
                {3, {{41, 0}, {-1400, 1}, {-1400, 2}, {-1400, 0}, {-1400, 1}, {300, 0}, {41, 2}}}};
  for (const auto& [count, drags] : strips) {
    while (int(items.size()) < count) items.push_back(std::make_unique<QQuickItem>(&strip));
    pages.MakeEndless();
    EXPECT_EQ(seen(), (Places{{0, 0}}));
    int moves = 0;
    for (const auto& [distance, page] : drags) {
      const int before = pages.CurrentPage();
      drag(distance);
      const int next = (before + (distance < 0 ? 1 : count - 1)) % count;
      Places places{{distance, before}, {distance + (distance < 0 ? 1536 : -1536), next}};
      // the user can't scroll back from the first page to the last one until they have scrolled past the end
      if (distance > 0 && moves == 0) places = {{distance, 0}};
      if (count > 1) {
        EXPECT_EQ(seen(), places) << distance;
      }
      pages.EndDrag();
      Pass(2);
      EXPECT_EQ(pages.CurrentPage(), page) << count << " pages, " << distance;
      if (page != before) moves += distance < 0 ? 1 : -1;
      EXPECT_EQ(seen(), (Places{{0, page}})) << count << " pages, " << distance;
    }
  }
}

TEST(SimulatedTouch, SwipesBetweenPagesAndScrollsLists) {
  Hand hand;
  Stage stage{{540, 960}};
  stage.Window()->show();
  QQmlComponent component(stage.Qml());
  component.setData(R"(import QtQuick; import Ui
    Item {
      width: 1536; height: 2000
      PageScroll {
        width: 1536; height: 500
        Repeater { model: ["THE DEALS", "THE PACKS"]; Caption { width: 1536; height: 500; text: modelData } }
      }
      TableView {
        y: 500; width: 1536; height: 1500
        cell: "Samples/SampleCell"; cellWidth: 512; cellHeight: 300; fixedCol: 3
      }
    })",
                    {});
  auto* page = qobject_cast<QQuickItem*>(component.create());
  ASSERT_TRUE(page) << component.errorString().toStdString();
  page->setParentItem(stage.Canvas());
  GridAdapter<QString, SampleCell> cards;
  for (int i = 1; i <= 300; ++i) cards.items.push_back(QString("CARD %1.").arg(i));
  cards.Show(FindBelow<TableView>(page),
             [](SampleCell* cell, const QString& name) { cell->nameText->SetText(name); });
  cards.Refresh();

  EXPECT_TRUE(hand.Swipe("THE DEALS", {-700, 0}));
  EXPECT_TRUE(hand.WaitUntil([&] { return hand.CanTap("THE PACKS") && !hand.CanTap("THE DEALS"); }));
  EXPECT_FALSE(hand.CanTap("CARD 200."));
  EXPECT_TRUE(hand.ScrollTo("CARD 200."));
  EXPECT_TRUE(hand.Tap("CARD 200."));
  EXPECT_FALSE(hand.ScrollTo("CARD 301."));
  EXPECT_TRUE(hand.Sees("CARD 300."));
}

TEST(RemoteImages, OnlyTheLatestRequestedImageIsShown) {
  QTemporaryDir device;
  Files::SetRoot(device.path());
  Stage stage{{540, 960}};
  TestServer server{{}};
  APIHandler api;
  const auto waitForRequests = [](int stuck = 0) {
    QElapsedTimer waited;
    for (waited.start(); PendingWork::Count() > stuck && waited.elapsed() < 5000;)
      QCoreApplication::processEvents(QEventLoop::AllEvents, 10);
  };
  const auto address = [&server](int card) {
    return server.Address() + QString("/pictures/avatar_%1.png").arg(card);
  };
  RemoteImageBehaviour picture;
  picture.setSize({100, 100});
  QList<int> seen;
  const auto load = [&](int card) {
    picture.Load(address(card), {&picture, [&seen, card] { seen.append(card); }});
  };

  server.Break("/pictures/avatar_1.png", Fault::Hang);
  load(1);
  load(2);  // replaces the first image before it has loaded
  waitForRequests(1);
  EXPECT_EQ(seen, QList{2});
  const Sprite second = picture.GetSprite();
  EXPECT_FALSE(second.IsNull());
  server.EndFaults();
  waitForRequests();
  EXPECT_EQ(seen, QList{2});
  EXPECT_EQ(picture.GetSprite(), second);

  const int small = second.Image().width();
  picture.setScale(3);  // scaling alone doesn't reload the image at a higher resolution
  waitForRequests();
  EXPECT_EQ(picture.GetSprite().Image().width(), small);
  picture.setSize({300, 300});
  waitForRequests();
  EXPECT_GT(picture.GetSprite().Image().width(), 2 * small);
  EXPECT_EQ(seen, QList{2});

  server.ForgetRequests();
  load(1);  // cached, although it was never shown
  load(2);
  load(1);
  waitForRequests();
  EXPECT_EQ(seen, (QList{2, 1}));
  EXPECT_TRUE(server.Requests().isEmpty());

  Files::Write(RemoteImageBehaviour::CacheFile(address(2)), "damaged");
  load(2);
  waitForRequests();
  EXPECT_EQ(seen, (QList{2, 1, 2}));
  EXPECT_EQ(server.Requests().size(), 1);

  server.Break("/pictures/avatar_3.png", Fault::Refuse, 404);
  load(3);
  waitForRequests();
  EXPECT_EQ(seen.size(), 3);  // the callback isn't called for a failed download
  EXPECT_TRUE(picture.GetSprite().IsNull());
}

TEST(Videos, FallBackToAStillImageIfPlaybackFails) {
  QTemporaryDir device(QDir::tempPath() + "/für-XXXXXX");
  Files::SetRoot(device.path());
  APIHandler api;
  QList<QImage> frames(2, QImage(16, 16, QImage::Format_ARGB32));
  frames[0].fill(Qt::transparent);
  frames[1].fill(Qt::green);
  Files::Write(Files::Cache() + "/VEDaderi/film.avi", EncodeVideo(frames, 20));
  Files::Write(Files::Cache() + "/VEDaderi/damaged.mp4", "no film");
  QImage picture(20, 20, QImage::Format_RGB32);
  picture.fill(Qt::red);
  const Sprite still(picture);

  StreamVideo video;
  int seen = 0;
  QObject::connect(&video, &Picture::spriteChanged, [&] { ++seen; });
  video.StartStreaming("http://cards/film.avi", still);
  EXPECT_EQ(video.GetSprite(), still);
  EXPECT_TRUE(QTest::qWaitFor([&] { return seen > 6; }));
  EXPECT_TRUE(QTest::qWaitFor([&] { return video.GetSprite().Image().pixelColor(8, 8).alpha() == 0; }));
  video.StartStreaming("http://cards/damaged.mp4", still);
  QTest::qWait(300);
  EXPECT_EQ(video.GetSprite(), still);
}
