#include "contests/contest_standing.h"

#include <QLocale>

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/leader_board.h"
#include "contests/scored_cards.h"

void ContestStanding::Load(const ContestData& contest, const std::shared_ptr<Standing>& standing) {
  Frames::Stop(ask_);
  standing_ = contest.joined && contest.status != "SCHEDULED" ? standing : nullptr;
  Show();
  // Delayed, so that rows that scroll past quickly don't send requests.
  if (standing_ && !standing_->isFinal) ask_ = Frames::After(this, 0.15, [this, contest] { Ask(contest); });
}

void ContestStanding::Ask(const ContestData& contest) {
  APIHandler* api = APIHandler::GetInstance();
  const auto known = standing_;
  const auto takeTeam = [=, this](bool success, const ContestTeamDetail& detail, bool) {
    if (!success) return;
    known->cards.clear();
    for (const ScoredCard& one : BestFirst(ScoredCardsOf(detail))) known->cards.push_back(one.card);
    known->isFinal = contest.status == "COMPLETED";
    if (known == standing_) Show();
  };
  const auto takeRanks = [=, this](bool success, const LeaderBoardData& board, bool) {
    const auto best = std::ranges::min_element(board.current_user, {}, &OtherUser::rank);
    if (!success || best == board.current_user.end()) return;
    known->rank = best->rank;
    known->points = best->points;
    known->team_number = best->team_number;
    if (known == standing_) emit changed();
    api->GetContestTeamDetailsWithPoints(best->u_team_id, {this, takeTeam});
  };
  api->GetLeaderBoard(contest.contest_id, Me().user_id, 1, 1, {this, takeRanks});
}

void ContestStanding::Show() {
  SetActive(standing_ && !standing_->cards.empty());
  if (!IsActive()) return;
  for (int i = 0; i < cards.size(); ++i) {
    const bool isThere = i < int(standing_->cards.size());
    cards[i]->SetActive(isThere);
    if (isThere) cards[i]->Show(standing_->cards[i], false);
  }
  emit changed();
}

QString ContestStanding::Points() const {
  return standing_ ? QLocale().toString(standing_->points, 'f', 2) : QString();
}

QString ContestStanding::Team() const {
  return standing_ ? QStringLiteral("TEAM %1").arg(standing_->team_number) : QString();
}
