#include <QQmlComponent>

#include "engine/stage.h"
#include "shell/ui/carousel.h"
#include "shell/ui/grid_adapter.h"
#include "tests/phone.h"
#include "tests/samples/sample_cell.h"

TEST(Carousel, RestsOnAnEntryWhoeverMovesIt) {
  Hand hand;
  Stage stage{{540, 960}};
  stage.Window()->show();
  QQmlComponent component(stage.Qml());
  component.setData("import Ui; Carousel { width: 1536; height: 600; cell: 'Samples/Row'; cellWidth: 600 }",
                    {});
  auto* row = qobject_cast<Carousel*>(component.create());
  ASSERT_TRUE(row) << component.errorString().toStdString();
  row->setParentItem(stage.Canvas());
  GridAdapter<QString, SampleCell> entries;
  entries.Show(row, [](SampleCell* cell, const QString& name, int) { cell->nameText->SetText(name); });
  QList<int> rests;
  QObject::connect(row, &Carousel::restedOn, [&](int index) { rests << index; });
  const auto standsInTheMiddle = [&](int index) {
    const TableViewCell* cell = row->CellAt(index);
    return row->Middle() == index && cell && cell->scale() == 1 &&
           cell->mapToItem(row, {300, 0}).x() == row->width() / 2;
  };
  entries.Begin({"one", "two"}, false);
  EXPECT_TRUE(standsInTheMiddle(0));
  EXPECT_EQ(row->CellAt(1)->scale(), row->sideScale);

  const struct {
    std::function<void()> move;
    int index;
  } moves[] = {
      {[&] {
         hand.Swipe("one", {-500, 0});
       },
       1},
      {[&] {
         hand.Swipe("two", {-500, 0});
       },
       1},
      {[&] { hand.Tap("one"); }, 0},
      {[&] { row->MoveTo(1); }, 1},
      {[&] {
         hand.Swipe("two", {100, 0});
       },
       0},  // a short flick
  };
  for (const auto& [move, index] : moves) {
    const int step = int(&rests.emplace_back(-1) - rests.data());
    move();
    hand.Pass(1.5);
    EXPECT_TRUE(standsInTheMiddle(index)) << step;
    EXPECT_EQ(rests.last(), index) << step;
  }
  entries.Begin({"alone"}, false);
  hand.Swipe("alone", {-500, 0});
  hand.Pass(1.5);
  EXPECT_TRUE(standsInTheMiddle(0));
  entries.Begin({}, false);
  EXPECT_EQ(row->Middle(), -1);
}

TEST(Album, LeadsDownToTheCardsOfASubCollection) {
  Phone phone;
  phone.PlayAsDemo();
  phone.Tap("ALBUM").Sees("BASE SET").Wait(1).Picture("album");
  phone.Tap("2025-26").Wait(1.5).Picture("last-season");
  phone.Swipe("Base Set", {-500, 0}).Sees("COURT KINGS").Wait(1).Picture("court-kings");
  phone.Tap("Court Kings").Sees("SHARPSHOOTERS").Wait(1).Picture("list");
  phone.Back().Wait(1);
  phone.Tap("Playmakers").Wait(1).Picture("cards");
}
