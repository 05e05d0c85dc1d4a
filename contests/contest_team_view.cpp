#include "contests/contest_team_view.h"

#include <QLocale>

#include "api/api_handler.h"
#include "collection/big_card_view.h"
#include "contests/contest_team_creation.h"
#include "engine/markup.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"

void TeamViewItem::Load(const ScoredCard& item) {
  item_ = item;
  if (!IsEmpty()) face->Show(item.card, false);
  emit changed();
}

QString TeamViewItem::Points() const {
  return IsEmpty() ? QStringLiteral("-") : QLocale().toString(item_.points, 'f', 2);
}

void TeamViewItem::TapAction() {
  if (!IsEmpty()) BigCardView::Open(item_.card, kViewOnly);
}

static ContestTeamView* OpenView() {
  return UIManager::Instance()->CreateSubScreen<ContestTeamView>("Prefabs/Contest/TeamViewScreen", 2);
}

void ContestTeamView::Open(const ContestTeamData& team, const ContestData& contest) {
  const BaseView* screen = UIManager::Instance()->CurrentView();
  const auto answer = [=](bool success, const ContestTeamDetail& detail, bool timedOut) {
    if (timedOut) return OfferReload(NetworkProblem::Slow, {screen, [=] { Open(team, contest); }});
    if (!success) return;
    if (auto* view = OpenView()) view->SetData(detail, contest);
  };
  APIHandler::GetInstance()->GetContestTeamDetailsWithPoints(team.team_id, WithScreenBlocked(screen, answer));
}

void ContestTeamView::Open(const OtherUser& team) {
  const BaseView* screen = UIManager::Instance()->CurrentView();
  const auto answer = [=](bool success, const CardWiseDetail& detail, bool timedOut) {
    if (timedOut) return OfferReload(NetworkProblem::Slow, {screen, [=] { Open(team); }});
    if (!success) return;
    if (auto* view = OpenView()) view->SetData(detail);
  };
  APIHandler::GetInstance()->GetContestLeaderBoardCardWiseDetail(team.u_team_id, team.user_id,
                                                                 WithScreenBlocked(screen, answer));
}

void ContestTeamView::SetData(const ContestTeamDetail& team, const ContestData& contest) {
  contest_ = contest;
  team_ = team.team;
  cards_ = ScoredCardsOf(team);
  int multiplier = 0;
  for (const ScoredCard& card : cards_) multiplier += card.card.multiplier;
  title_ = QString("TEAM %1").arg(team_.team_number);
  subtitle_ = QString("MULTIPLIER %1/%2").arg(multiplier).arg(contest.total_multiplier);
  points_ = PointsText(PointsOf(cards_));
  mImagePlayerAvatar->setVisible(false);
  const auto count = [this](qint64 left) {
    canEdit_ = left > 0;
    emit changed();
  };
  countdown_.Begin(contest.freez_time / 1000, {this, count});
}

void ContestTeamView::SetData(const CardWiseDetail& team) {
  const UserPoints& user = team.user_points;
  cards_ = ScoredCardsOf(team);
  title_ = Markup::Escape(user.user_nick_name.toUpper());
  subtitle_ = QString("TEAM %1").arg(user.team_number);
  points_ = PointsText(user.points);
  rank_ = user.rank;
  mImagePlayerAvatar->Load(user.user_image_url, user.user_nick_name);
  emit changed();
}

void ContestTeamView::EditButtonAction() { ContestTeamCreation::Open(contest_, &team_); }
