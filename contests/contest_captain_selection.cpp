#include "contests/contest_captain_selection.h"

#include "contests/contest_entry.h"
#include "contests/contest_team_creation.h"
#include "contests/contest_tutorial.h"
#include "contests/line_up.h"
#include "engine/markup.h"
#include "shell/navigation/ui_manager.h"

void ContestCaptainSelection::Open(const CreateTeamBody& team, const ContestData& contest) {
  auto* view = UIManager::Instance()->CreateSubScreen<ContestCaptainSelection>(
      "Prefabs/Contest/ContestCaptainSelectionPanel");
  if (view) view->SetData(team, contest);
}

void ContestCaptainSelection::SetData(const CreateTeamBody& team, const ContestData& contest) {
  team_ = team;
  contest_ = contest;
  // The order in which the positions are listed, as indices into teamPlaces.
  for (const int index : {0, 1, 2, 3, 4, 5, 8, 6, 7}) {
    const TeamPlace& place = teamPlaces[index];
    const auto& position = team_.*place.position;
    if (!position || position->card_id.isEmpty()) continue;
    auto* item = Templates::Create<CaptainItem>("Prefabs/Contest/CaptainItem", content);
    if (!item) return;
    item->SetData(*position, place.isFlex);
    connect(item, &Tappable::clicked, this, [=, this] { SetNewItem(item, place.position); });
    items_ << item;
  }
}

void ContestCaptainSelection::OnFirstActive() {
  if (!items_.isEmpty()) ContestTutorial::ShowCaptain(items_.first());
}

void ContestCaptainSelection::SetNewItem(CaptainItem* captain,
                                         std::optional<Position> CreateTeamBody::*chosen) {
  for (CaptainItem* item : items_) item->SetCaptain(item == captain);
  for (const TeamPlace& place : teamPlaces)
    if (auto& position = team_.*place.position) position->captain = place.position == chosen;
  const Position& position = *(team_.*chosen);
  captainCard->Show(CardIn(position), false);
  captainName = Markup::Escape(position.player_name.toUpper());
  emit changed();
  emit captainChosen();
}

void ContestCaptainSelection::ConfirmAction() {
  if (!CanConfirm()) return;
  ContestEntry::Begin(this, team_, contest_, TakeHold(busy_, {this, [this] { emit changed(); }}));
}

// The back button returns to the team builder and keeps the team. Leaving in any other way would discard the
// team, so the user is asked first.
LeaveQuestion ContestCaptainSelection::AskBeforeLeaving(BarPart part) {
  return part == BarPart::Back ? LeaveQuestion() : ContestTeamCreation::AskToQuit(part);
}
