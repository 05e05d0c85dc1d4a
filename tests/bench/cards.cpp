#include <QQmlComponent>

#include "collection/collection_group_cell.h"
#include "shell/game_manager.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"
#include "tests/bench/bench.h"
#include "tests/bench/phone_window.h"

namespace {

struct CardGrid : PhoneWindow {
  explicit CardGrid(int count) {
    table.SetCellTemplate("Prefabs/Album/SmallCardCell");
    table.fixedCol = 3;
    table.cellWidth = 512;
    table.cellHeight = 700;
    table.setSize(stage.Canvas()->size());
    table.setParentItem(stage.Canvas());
    cards.Show(&table, [](SmallCardCell* cell, Card& card, int index) { cell->LoadNew(card, index); });
    for (int i = 0; i < count; ++i) cards.items.push_back(SampleCards::Get(i));
    cards.Refresh();
  }
  double Fling() {
    const double end = table.MaxOffset().y();
    return PhoneWindow::Fling([&](double to) { table.SetOffset({0, std::fmod(to, end)}); });
  }
  TableView table;
  GridAdapter<Card, SmallCardCell> cards;
};

}  // namespace

BENCH("frame time of Qt's GridView with 3,000 cards, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  QQmlComponent component(phone.stage.Qml());
  component.setData(R"(import QtQuick
import Samples
import "qrc:/qml/Collection/Prefabs/Album" as Album
GridView {
  cellWidth: 512; cellHeight: 700; model: 3000; reuseItems: true
  delegate: Album.SmallCardCell {
    required property int index
    width: 512; height: 700
    property bool isMade: false
    onIndexChanged: if (isMade) SampleCards.Fill(this, index)
    Component.onCompleted: { isMade = true; SampleCards.Fill(this, index) }
  }
})",
                    {});
  auto* view = qobject_cast<QQuickItem*>(component.create());
  if (!view) qFatal("%s", qPrintable(component.errorString()));
  view->setSize(phone.stage.Canvas()->size());
  view->setParentItem(phone.stage.Canvas());
  return phone.Fling([&](double to) { view->setProperty("contentY", to); });
}

BENCH("frame time when scrolling 3,000 cards, 99th percentile", "ms", 6) { return CardGrid(3000).Fling(); }

BENCH("scrolling 3,000 cards, relative to Qt's GridView", "times", 1.25) {
  return Measured("frame time when scrolling 3,000 cards, 99th percentile") /
         Measured("frame time of Qt's GridView with 3,000 cards, 99th percentile");
}

BENCH("frame time when scrolling 3,000 sub-collections, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  const GameManager game;
  Carousel row;
  row.SetCellTemplate("Prefabs/Album/CollectionGroupCell");
  row.cellWidth = 960;
  row.setSize({Stage::kWidth, 816});
  row.setParentItem(phone.stage.Canvas());
  GridAdapter<NewGroup, CollectionGroupCell> groups;
  groups.Show(&row, [](CollectionGroupCell* cell, const NewGroup& group) { cell->Load(group); });
  for (int i = 0; i < 3000; ++i)
    groups.items.emplace_back().abs_group_image_url = SampleCards::Picture(i % SampleCards::kPictures);
  groups.Refresh();
  return phone.Fling([&](double to) { row.SetOffset({std::fmod(to, row.MaxOffset().x()), 0}); });
}

BENCH("scrolling sub-collections, relative to cards", "times", 1) {
  return Measured("frame time when scrolling 3,000 sub-collections, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("memory after scrolling 300 cards", "MB", 0) {
  CardGrid grid(300);
  grid.Fling();
  return Megabytes();
}

BENCH("memory after scrolling 3,000 cards", "MB", 0) {
  CardGrid grid(3000);
  grid.Fling();
  return Megabytes();
}

// Both lists show the same 300 images. The data of the other 2,700 cards takes about 5 MB.
BENCH("additional memory for 3,000 cards, compared with 300", "MB", 12) {
  return BestMeasured("memory after scrolling 3,000 cards") -
         BestMeasured("memory after scrolling 300 cards");
}
