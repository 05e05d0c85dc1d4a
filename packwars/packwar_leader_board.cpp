#include "packwars/packwar_leader_board.h"

#include "api/api_handler.h"
#include "shell/analytics_manager.h"

void PackwarLeaderBoard::OnCreated() {
  for (const bool isPercent : {false, true}) {
    leaders_[isPercent].fetch = [=, this](const Leaders::Page& page) { Fetch(isPercent, page); };
    leaders_[isPercent].Show(isPercent ? percentTable : winsTable,
                             [=](LeaderBoardCell* cell, const BPLeader& leader) {
                               cell->SetDataForBPLeaderBoard(leader, isPercent);
                             });
  }
  tabs->SetTabAction(int(std::size(leaders_)), {this, [this](int tab) { GetLeaders(tab); }});
  connect(landing, &PackwarUserbattleView::figuresChanged, this, [this] {
    if (isVisible()) GetLeaders(tabs->CurrentTab());
  });
}

void PackwarLeaderBoard::GetLeaders(int tab) {
  if (tab < 0) return;
  AnalyticsManager::FirePage(tab ? "PackBattle_Leaderboard_Win%" : "PackBattle_Leaderboard_Win");
  leaders_[tab].Restart();
}

void PackwarLeaderBoard::Fetch(bool isPercent, const Leaders::Page& page) {
  constexpr int kPage = 50;
  const auto answer = [=, this](bool success, const struct LeaderBoardBP& board) {
    std::vector<BPLeader> rows = board.data;
    const BPLeader& own = landing->UserL();
    if (!page.number && (isPercent ? own.battle.w_p : own.battle.rnk) >= 1) rows.insert(rows.begin(), own);
    page.Answer(success, rows, board.data.size() == kPage);
  };
  APIHandler* api = APIHandler::GetInstance();
  isPercent ? api->WinperLeaderBoard(page.number, kPage, {this, answer})
            : api->LeaderBoardBP(page.number, kPage, {this, answer});
}
