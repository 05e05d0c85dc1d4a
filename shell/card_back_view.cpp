#include "shell/card_back_view.h"

#include <QLocale>

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/game_manager.h"
#include "shell/time_calculation.h"

namespace {

constexpr double kMaxAttribute = 1000;

QString FormatNumber(double value) {
  QLocale locale;
  locale.setNumberOptions(QLocale::OmitGroupSeparator);
  return locale.toString(value, 'g', QLocale::FloatingPointShortest);
}

QStringList StatisticsTexts(const CardBackMoreInfo& info, const QString& fieldGoalUnit = {}) {
  return {"PPG " + FormatNumber(info.points),   "RPG " + FormatNumber(info.rebounds),
          "APG " + FormatNumber(info.assists),  "FG " + FormatNumber(info.fgc) + fieldGoalUnit,
          "BLCKS " + FormatNumber(info.blocks), "STLS " + FormatNumber(info.steals)};
}

}  // namespace

void CardBackView::SetView(const Card& card) {
  const int copies = card.CardCount();
  playerName = Markup::Escape(card.Card_Full_Name());
  powerRankText = card.power_rank ? QString::number(card.power_rank) : QString();
  noOfCardsText = copies > 1 ? QString::number(copies) : QString();
  multiplier = QString::number(card.multiplier) + "x";
  const std::pair<ProgressBar*, int> attributes[] = {{skill, card.skill},
                                                     {power, card.power},
                                                     {speed, card.speed},
                                                     {hands, card.hands},
                                                     {strength, card.strength}};
  for (const auto& [bar, value] : attributes) {
    bar->SetValue(value / kMaxAttribute);
    bar->SetCaption(QString::number(value));
  }
  if (card.card_meta_id != cardId_) {
    cardId_ = card.card_meta_id;
    status = Unknown;
    teamLogo->SetSprite({});
    GameManager::GetInstance()->GetTeamLogo(QString::number(card.team_id),
                                            {this, [this, id = cardId_](const Sprite& logo) {
                                               if (id == cardId_) teamLogo->SetSprite(logo);
                                             }});
  }
  emit changed();
  if (status == Unknown || status == Failed) GetDetails();
  const auto showCopyRight = [this](bool success, qint64 now) {
    if (!success) return;
    const int year = TimeCalculation::FromUnixTime(now).date().year();
    copyRightText = QString("© %1 ZKL. All rights reserved.").arg(year);
    emit changed();
  };
  if (copyRightText.isEmpty()) APIHandler::GetInstance()->GetServerTimeStamp({this, showCopyRight});
}

void CardBackView::GetDetails() {
  SetStatus(Loading);
  const auto show = [this, id = cardId_](bool success, const CardBackDetail& detail) {
    if (id != cardId_) return;  // the view has switched to another card
    if (success) SetCardBackDetails(detail);
    SetStatus(success ? Loaded : Failed);
  };
  APIHandler::GetInstance()->GetCardBackDetail(cardId_, {this, show});
}

void CardBackView::SetStatus(Status now) {
  status = now;
  emit changed();
}

void CardBackView::SetCardBackDetails(const CardBackDetail& detail) {
  gameInfo = StatisticsTexts(detail.game);
  seasonInfo = StatisticsTexts(detail.season, "%");
  playerPositionText = detail.PlayerPosition();

  // Show the live game if there is one, otherwise the next scheduled game.
  const NextGame& next = detail.next_game;
  const bool isLive = detail.game.gameStatus != "closed";
  const qint64 time = isLive ? detail.lastGameTime : next.scheduled;
  const QString team = isLive ? detail.teamName : next.home_team_name,
                opponent = isLive ? detail.lastGameOpponent : next.away_team_name;
  const bool isKnown = time && !team.isEmpty() && !opponent.isEmpty();
  gameText = isLive ? "LIVE:" : "UPCOMING:";
  dateText =
      time ? QLocale().toString(TimeCalculation::FromUnixTime(time).date(), QLocale::ShortFormat) : QString();
  teamsText = isKnown ? Markup::Escape(team + " vs " + opponent) : QString();
  gpValueText = FormatNumber(detail.GP);
  gpAvgValueText = FormatNumber(detail.averageGP);
}
