#include "contests/contest_details_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "contests/contest_team_creation.h"
#include "contests/contest_team_view.h"
#include "contests/contest_tutorial.h"
#include "shell/navigation/ui_manager.h"

void ContestDetailsView::Open(const ContestData& contest, int panel) {
  auto* view =
      UIManager::Instance()->CreateSubScreen<ContestDetailsView>("Prefabs/Contest/ContestDetailsView", 2);
  if (view) view->SetData(contest, panel);
}

void ContestDetailsView::OnCreated() {
  teams_.fetch = [this](const auto& page) {
    const auto answer = [=, this](bool success, const TeamDataList& list, bool) {
      budget_ = list.total_multiplier;
      page.Answer(success, list.teams, false);
      if (success && createButton->isVisible()) ContestTutorial::ShowTeams(createButton);
    };
    APIHandler::GetInstance()->GetContestTeams(contest_.contest_id, {this, answer});
  };
  teams_.Show(
      teamsTable,
      [this](ContestTeamsCell* cell, const ContestTeamData& team, int) {
        cell->SetData(team, budget_, {this, [=, this] { ContestTeamView::Open(team, contest_); }});
      },
      noTeams);

  // The user's own teams stand before all others, whatever their rank. A page without rows is the last one.
  leaders_.fetch = [this](const auto& page) {
    constexpr int kPage = 200;
    const auto answer = [=](bool success, const LeaderBoardData& board, bool) {
      std::vector<OtherUser> rows;
      if (!page.number) rows = board.current_user;
      rows.insert(rows.end(), board.other_users.begin(), board.other_users.end());
      page.Answer(success, rows, !board.other_users.empty());
    };
    APIHandler::GetInstance()->GetLeaderBoard(contest_.contest_id, Me().user_id, page.number * kPage + 1,
                                              (page.number + 1) * kPage, {this, answer});
  };
  leaders_.Show(
      leaderScroll, [](ContestLeaderCell* cell, const OtherUser& team, int) { cell->Load(team); }, noLeaders);

  games_.fetch = [this](const auto& page) {
    const auto answer = [=](bool success, const std::vector<ContestGame>& games, bool) {
      page.Answer(success, games, false);
    };
    APIHandler::GetInstance()->GetContestGamesDetail(contest_.contest_id, {this, answer});
  };
  games_.Show(
      gamesTable, [](ContestGameCell* cell, const ContestGame& game, int) { cell->SetData(game); }, noGames);
  panels->tabAction = {this, [this](int panel) { OnPannelToggle(panel); }};
}

void ContestDetailsView::SetData(const ContestData& contest, int panel) {
  contest_ = contest;
  head->Load(contest);
  // The games begin before his eyes.
  head->onBegin = {this, [this] {
                     contest_.status = "RUNNING";
                     head->Load(contest_);
                   }};
  emit changed();
  panels->OpenTab(panel);
}

// How all teams stand is asked once a visit, the others whenever they are looked at.
void ContestDetailsView::OnPannelToggle(int panel) {
  if (contest_.contest_id.isEmpty()) return;
  if (panel == Teams) teams_.Restart();
  if (panel == Games) games_.Restart();
  if (panel == LeaderBoard && leaders_.items.empty()) leaders_.Restart();
}

bool ContestDetailsView::HasRoom() const {
  const bool isFull = contest_.t_slots > 0 && contest_.f_slots >= contest_.t_slots;
  return !isFull && (contest_.entry_mode == "COINS" || contest_.entry_mode == "INAPP");
}

void ContestDetailsView::OnCreateTeamAction() { ContestTeamCreation::Open(contest_); }
