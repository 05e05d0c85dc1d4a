#include "contests/contest_standing.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/leader_board.h"
#include "contests/scored_cards.h"

void ContestStanding::Load(const ContestData& contest, const std::shared_ptr<Standing>& standing) {
  Frames::Stop(fetch_);
  standing_ = contest.joined && contest.status != "SCHEDULED" ? standing : nullptr;
  Show();
  // Delayed, so that rows that scroll past quickly don't send requests.
  if (standing_ && !standing_->isFinal)
    fetch_ = Frames::After(this, 0.15, [this, contest] { Fetch(contest); });
}

void ContestStanding::Fetch(const ContestData& contest) {
  APIHandler* api = APIHandler::GetInstance();
  const auto standing = standing_;
  const auto onTeam = [=, this](bool success, const ContestTeamDetail& detail) {
    if (!success) return;
    standing->cards.clear();
    for (const ScoredCard& scored : BestFirst(ScoredCardsOf(detail))) standing->cards.push_back(scored.card);
    standing->isFinal = contest.status == "COMPLETED";
    if (standing == standing_) Show();
  };
  const auto onRanks = [=, this](bool success, const LeaderBoardData& board) {
    const auto best = std::ranges::min_element(board.current_user, {}, &OtherUser::rank);
    if (!success || best == board.current_user.end()) return;
    standing->rank = best->rank;
    standing->points = best->points;
    standing->team_number = best->team_number;
    if (standing == standing_) emit changed();
    api->GetContestTeamDetailsWithPoints(best->u_team_id, {this, onTeam});
  };
  api->GetLeaderBoard(contest.contest_id, Me().user_id, 1, 1, {this, onRanks});
}

void ContestStanding::Show() {
  SetActive(standing_ && !standing_->cards.empty());
  if (!IsActive()) return;
  for (int i = 0; i < cards.size(); ++i) {
    const bool hasCard = i < int(standing_->cards.size());
    cards[i]->SetActive(hasCard);
    if (hasCard) cards[i]->Show(standing_->cards[i], false);
  }
  emit changed();
}

QString ContestStanding::Points() const { return standing_ ? PointsText(standing_->points) : QString(); }

QString ContestStanding::Team() const {
  return standing_ ? QStringLiteral("TEAM %1").arg(standing_->team_number) : QString();
}
