#include "contests/contest_team_creation.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "collection/move_card.h"
#include "contests/contest_captain_selection.h"
#include "contests/contest_entry.h"
#include "contests/contest_games_popup.h"
#include "contests/contest_position_cell.h"
#include "contests/contest_tutorial.h"
#include "contests/multi_contest_manager.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/format_count.h"
#include "shell/format_time.h"
#include "shell/navigation/info_panel_popup.h"
#include "shell/navigation/ui_manager.h"

void ContestTeamCreation::Open(const ContestData& contest, const TeamBody* saved) {
  const QString path = "Prefabs/Contest/ContestTeamCreationPanel";
  // The team builder also covers the tabs of the main screen, because tapping one would discard the team.
  if (auto* view = UIManager::Instance()->CreateSubScreen<ContestTeamCreation>(path))
    view->SetData(contest, saved);
}

void ContestTeamCreation::SetData(const ContestData& contest, const TeamBody* saved) {
  contestData = contest;
  lineUp->Begin(contest.total_multiplier, saved);
  gamesCountText = FormatCount(qint64(contest.c_games.size()), "GAME");
  emit changed();

  m_PositionScroll->SetData(lineUp);
  haveCardsTableView->Initialize(contest, lineUp, this);
  connect(m_PositionScroll, &ContestPositionScroll::stoppedAt, haveCardsTableView,
          [this, shown = 0](int place) mutable {
            if (std::exchange(shown, place) != place) haveCardsTableView->GetUserCards(place);
          });
  connect(m_PositionScroll, &ContestPositionScroll::tapped, this, &ContestTeamCreation::RemoveCard);
  connect(haveCardsTableView, &ContestCardsTableView::chosen, this, &ContestTeamCreation::PlaceCards);
  connect(haveCardsTableView, &ContestCardsTableView::tappedAgain, this, [this](const Card& card) {
    if (lineUp->PlaceOf(card) == haveCardsTableView->Place()) RemoveCard(haveCardsTableView->Place());
  });
  haveCardsTableView->GetUserCards(0);
  // The countdown keeps running while the captain screen is open, because the time limit includes that step.
  countdown_.Begin(contest.freez_time / 1000, {lineUp, [this](qint64 left) { CountDown(left); }});
  if (!saved && contest.paid_seat) RestoreCards(0);
}

// Restores the cards of the team for which the user has already paid, from this position on. Requests each
// card from the server, and leaves out those that can't play anymore, because the user has sold them, for
// example.
void ContestTeamCreation::RestoreCards(int place) {
  const QStringList saved = ContestEntry::SavedLineUp(contestData);
  while (place < saved.size() && saved[place].isEmpty()) ++place;
  if (place >= saved.size()) return;
  const QString design = saved[place].section(' ', 0, 0), player = saved[place].section(' ', 1);
  ContestFilterBody body;
  body.attributes.level = Me().score.level;
  body.attributes.keyword = player;
  body.attributes.collectionIds = contestData.collections;
  body.attributes.contest_id = contestData.contest_id;
  body.attributes.team_position = teamPlaces[place].key;
  body.attributes.limit = 60;
  body.attributes.remaining_multiplier = lineUp->Left();
  const auto answer = [=, this](bool success, const std::vector<Card>& found) {
    if (!success) return RetryIfTimedOut(this, [=, this] { RestoreCards(place); });
    const auto card = std::ranges::find(found, design, &Card::card_meta_id);
    if (card != found.end() && lineUp->PlacementError(place, *card).isEmpty()) lineUp->Put(place, *card);
    RestoreCards(place + 1);
  };
  APIHandler::GetInstance()->GetAllEligibleCards(body, WithSpinner(m_PositionScroll, answer));
}

void ContestTeamCreation::OnFirstActive() {
  ContestTutorial::ShowBuilder(lineUp->Left(), budgetPanel, m_PositionScroll, nextArrow);
}

void ContestTeamCreation::PlaceCards(const Card& card, SmallCardCell* cell) {
  ContestPositionCell* place = m_PositionScroll->At(haveCardsTableView->Place());
  lineUp->Put(haveCardsTableView->Place(), card);
  if (cell) MoveCard(card, cell->face, place->face, true, {place, [place] { emit place->landed(); }});
}

void ContestTeamCreation::RemoveCard(int place) {
  const auto card = lineUp->At(place);
  if (!card) return;
  lineUp->TakeOut(place);
  if (const SmallCardCell* cell = haveCardsTableView->list->CellOf(*card))
    MoveCard(*card, m_PositionScroll->At(place)->face, cell->face, false);
}

void ContestTeamCreation::CountDown(qint64 left) {
  timerText = FormatDaysRoundedDown(left);
  isTimeShort = left < 5 * 60;
  emit changed();
  if (!left) OnTimeOver();
}

// Shows an alert, and closes the team builder when the user dismisses it.
void ContestTeamCreation::OnTimeOver() {
  isTimeOver = true;
  const auto tab = lineUp->TeamId().isEmpty() ? MultiContestManager::All : MultiContestManager::MyContests;
  Inform("INFORMATION", "TIME TO CREATE TEAM IS OVER", {this, [tab] { MultiContestManager::ReturnTo(tab); }});
}

void ContestTeamCreation::CreateTeam() {
  if (isTimeOver) return;
  if (!lineUp->IsReady())
    return Inform(
        "INFORMATION",
        "YOU REQUIRE A MINIMUM OF 4 CARDS TO LOCK YOUR TEAM \n\nPLEASE FILL THE MINIMUM CARDS NEEDED");
  ContestCaptainSelection::Open(lineUp->Body(contestData), contestData);
}

void ContestTeamCreation::ShowGamesInfo() { ContestGamesPopup::Open(contestData); }

void ContestTeamCreation::ShowContestInfo() {
  AnalyticsManager::FireAnalyticsEvent("ViewInfo", {{"Module", "Contest"}});
  if (const auto* hub = MultiContestManager::Get()) InfoPanelPopup::Open(hub->HelpText());
}

LeaveQuestion ContestTeamCreation::AskToQuit(BarPart part) {
  // tapping the coins or the level only opens a pop-up, so the team isn't lost
  if (part == BarPart::Coins || part == BarPart::Level) return {};
  return {"WARNING", "ARE YOU SURE YOU WANT TO QUIT THE TEAM CREATION?", "CANCEL", "OK",
          [] { UIManager::Instance()->DismissAllSubviews(); }};
}
