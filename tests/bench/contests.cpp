#include "collection/move_card.h"
#include "contests/contest_position_cell.h"
#include "contests/contest_team_creation.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "tests/bench/phone_window.h"

// The team builder's carousel moves from position to position. At each one, a new card flies into the team
// and the previous one flies out.
BENCH("frame time in the team builder while cards fly, 99th percentile", "ms", 0) {
  PhoneWindow phone;
  UIManager ui;
  const GameManager game;
  Preferences::Set("contest_tutorial_completed", 1);
  QQuickItem* canvas = phone.stage.Canvas();
  ui.SetNavigationalTopCanvas(canvas);
  auto* view = Templates::Create<ContestTeamCreation>("Prefabs/Contest/ContestTeamCreationPanel", canvas);
  FillParent(view, canvas);
  auto* team = view->property("lineUp").value<LineUp*>();
  team->Begin(30);
  ContestPositionScroll* ring = view->m_PositionScroll;
  ring->SetData(team);
  GridAdapter<Card, SmallCardCell> cards;
  cards.Show(view->haveCardsTableView->list->tableView,
             [&](SmallCardCell* cell, const Card& card, int index) {
               cell->LoadNew(team->Marked(card), index, {.isInTrade = true, .moduleType = EPickFor::Contest});
             });
  for (int i = 0; i < 60; ++i) {
    cards.items.push_back(SampleCards::Get(i));
    cards.items.back().card_id = QString::number(i + 1);
  }
  cards.Refresh();
  QObject::connect(team, &LineUp::changed, [&] { cards.Refresh(); });

  int frame = 0;
  return phone.Fling([&](double) {
    constexpr int kFrames = 30;      // per position
    phone.stage.Window()->update();  // forces a redraw even when no card is moving
    if (frame++ % kFrames) return;
    const int turn = frame / kFrames, place = turn % LineUp::kPlaces, index = turn % 8;
    ring->MoveTo(place);
    auto* cell = qobject_cast<SmallCardCell*>(view->haveCardsTableView->list->tableView->CellAt(index));
    if (!cell) return;
    QQuickItem* slot = ring->At(place)->face;
    if (const auto old = team->At(place)) {
      team->TakeOut(place);
      MoveCard(*old, slot, cell->face, false);
    }
    team->Put(place, cards.items[index]);
    MoveCard(cards.items[index], cell->face, slot);
  });
}

BENCH("the team builder, relative to scrolling 3,000 cards", "times", 1.5) {
  return Measured("frame time in the team builder while cards fly, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
