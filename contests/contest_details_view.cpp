#include "contests/contest_details_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "contests/contest_team_creation.h"
#include "contests/contest_team_view.h"
#include "contests/contest_tutorial.h"
#include "contests/multi_contest_manager.h"
#include "shell/navigation/ui_manager.h"

constexpr int kRanksPerPage = 200;

void ContestDetailsView::Open(const ContestData& contest, int panel) {
  auto* view =
      UIManager::Instance()->CreateSubScreen<ContestDetailsView>("Prefabs/Contest/ContestDetailsView", 2);
  if (view) view->SetData(contest, panel);
}

void ContestDetailsView::OnCreated() {
  teams_.fetch = [this](const auto& page) {
    const auto answer = [=, this](bool success, const TeamDataList& list) {
      budget_ = list.total_multiplier;
      page.Answer(success, list.teams, false);
      if (success && createButton->isVisible()) ContestTutorial::ShowTeams(createButton);
    };
    APIHandler::GetInstance()->GetContestTeams(contest_.contest_id, {this, answer});
  };
  teams_.Show(teamsTable, [this](ContestTeamsCell* cell, const ContestTeamData& team) {
    cell->SetData(team, budget_, {this, [=, this] { ContestTeamView::Open(team, contest_); }});
  });

  // The leaderboard starts with the user's own teams, regardless of rank. A page without other users' teams
  // is the last one.
  leaders_.fetch = [this](const auto& page) {
    const auto answer = [=](bool success, const LeaderBoardData& board) {
      std::vector<OtherUser> rows;
      if (!page.number) rows = board.current_user;
      rows.insert(rows.end(), board.other_users.begin(), board.other_users.end());
      page.Answer(success, rows, !board.other_users.empty());
    };
    APIHandler::GetInstance()->GetLeaderBoard(contest_.contest_id, Me().user_id,
                                              page.number * kRanksPerPage + 1,
                                              (page.number + 1) * kRanksPerPage, {this, answer});
  };
  leaders_.Show(leaderScroll, [this](ContestLeaderCell* cell, const OtherUser& team) {
    cell->Load(team, contest_.HasBegun());
  });

  games_.fetch = [this](const auto& page) {
    const auto answer = [=](bool success, const std::vector<ContestGame>& games) {
      page.Answer(success, games, false);
    };
    APIHandler::GetInstance()->GetContestGamesDetail(contest_.contest_id, {this, answer});
  };
  games_.Show(gamesTable, [](ContestGameCell* cell, const ContestGame& game) { cell->SetData(game); });
  panels->SetTabAction(kPanels, {this, [this](int panel) { OnPannelToggle(panel); }});
  Frames::Every(this, 20, [this] { RefreshIfLive(); });
}

void ContestDetailsView::SetData(const ContestData& contest, int panel) {
  contest_ = contest;
  head->Load(contest);
  // Shows the contest as live if its games begin while this screen is open.
  head->onBegin = {this, [this] {
                     contest_.status = "RUNNING";
                     head->Load(contest_);
                     RefreshIfLive();
                   }};
  emit changed();
  panels->OpenTab(panel);
}

// Reloads a tab whenever the user opens it.
void ContestDetailsView::OnPannelToggle(int panel) {
  if (contest_.contest_id.isEmpty()) return;
  if (panel == Teams) teams_.Restart();
  if (panel == Games) games_.Restart();
  if (panel == LeaderBoard) leaders_.Restart();
}

// Updates points and ranks while the games are being played, until the server marks the contest as completed.
void ContestDetailsView::RefreshIfLive() {
  MultiContestManager* hub = MultiContestManager::Get();
  if (!hub || !isVisible() || contest_.contest_id.isEmpty() || contest_.status == "COMPLETED" ||
      !contest_.HasBegun())
    return;
  const auto onContests = [this](bool, EContestSubType, const MultiContestSchedulesData& mine) {
    for (const ContestData& contest : mine.contest_schedules)
      if (contest.contest_id == contest_.contest_id && contest.status != "SCHEDULED") UpdateInPlace(contest);
  };
  const auto onSeason = [=, this](bool success, const QString& season_id) {
    if (success)
      APIHandler::GetInstance()->GetContestData(EContestType::MYCONTEST, EContestSubType::ALL, season_id,
                                                Me().team_id, {this, onContests});
  };
  hub->FindSeason({this, onSeason});
}

// Updates the lists without changing their scroll position. The header is updated together with the ranks, so
// that it doesn't say COMPLETED while the ranks are still outdated.
void ContestDetailsView::UpdateInPlace(const ContestData& contest) {
  const size_t rows = leaders_.items.size();
  const auto onLeaders = [=, this](bool success, const LeaderBoardData& board) {
    if (!success || rows != leaders_.items.size()) return;  // another page was loaded in the meantime
    contest_ = contest;
    head->Load(contest);
    teams_.Refresh();
    if (!games_.items.empty()) {
      games_.items = contest.c_games;
      games_.Refresh();
    }
    if (!rows) return;
    leaders_.items = board.current_user;
    leaders_.items.insert(leaders_.items.end(), board.other_users.begin(), board.other_users.end());
    leaders_.Refresh();
  };
  const int pages = rows ? (leaders_.items.back().rank - 1) / kRanksPerPage + 1 : 1;
  APIHandler::GetInstance()->GetLeaderBoard(contest.contest_id, Me().user_id, 1, pages * kRanksPerPage,
                                            {this, onLeaders});
}

bool ContestDetailsView::CanAddTeam() const {
  return !contest_.IsFull() && (contest_.entry_mode == "COINS" || contest_.entry_mode == "INAPP");
}

void ContestDetailsView::OnCreateTeamAction() { ContestTeamCreation::Open(contest_); }
