#include "contests/line_up.h"

#include "api/me.h"
#include "shell/game_manager.h"
#include "shell/vip_manager.h"

#define PLACE(name, key, points) \
  TeamPlace { #name, #key, &CreateTeamBody::key, &CardPoints::points, &ContestTeamData::name }

const std::array<TeamPlace, 9> teamPlaces = [] {
  std::array<TeamPlace, 9> places{PLACE(PG, point_guard, pg_points),   PLACE(SG, shooting_guard, sg_points),
                                  PLACE(SF, small_forward, sf_points), PLACE(PF, power_forward, pf_points),
                                  PLACE(C, center, c_points),          PLACE(G, guard, g_points),
                                  PLACE(F, forward, fwd_points),       PLACE(FLEX1, flex1, flex1_points),
                                  PLACE(FLEX2, flex2, flex2_points)};
  places[7].isFlex = places[8].isFlex = true;
  return places;
}();

Card CardIn(const Position& position) {
  Card card = ConvertTo<Card>(position);
  card.card_ids = {position.card_id};
  card.card_count = 1;
  card.haveIt = true;
  return card;
}

static Position PositionOf(const Card& card) {
  Position position = ConvertTo<Position>(card);
  position.player_name = card.Card_Full_Name();
  position.locked = false;
  return position;
}

void LineUp::Begin(int budget, const CreateTeamBody* saved) {
  budget_ = budget;
  team_id_ = saved ? saved->team_id : std::nullopt;
  for (int i = 0; i < kPlaces; ++i) {
    places_[i].reset();
    const auto& position = saved ? saved->*teamPlaces[i].position : std::optional<Position>();
    if (position && !position->card_id.isEmpty()) places_[i] = CardIn(*position);
  }
  emit changed();
}

void LineUp::Put(int place, const Card& card) {
  places_[place] = card;
  emit changed();
}

void LineUp::TakeOut(int place) {
  places_[place].reset();
  emit changed();
}

int LineUp::PlaceOf(const Card& card) const {
  for (int i = 0; i < kPlaces; ++i)
    if (places_[i] && places_[i]->card_id == card.card_id) return i;
  return -1;
}

int LineUp::PlaceOfPlayer(int player_global_id) const {
  for (int i = 0; i < kPlaces; ++i)
    if (places_[i] && places_[i]->player_global_id == player_global_id) return i;
  return -1;
}

// If there are several errors, returns the one that is hardest for the user to fix.
QString LineUp::PlacementError(int place, const Card& card) const {
  const auto highlighted = [](const QString& text) {
    return QString("<color=#FFDB2BFF>%1</color>").arg(text);
  };
  if (card.multiplier > Left())
    return QString(
               "MAX MULTIPLIER CANNOT EXCEED  %1 \n\nTRY USING A LOWER MULTIPLIER CARD TO FILL THIS POSITION")
        .arg(highlighted(QString("\"%1\"").arg(budget_)));
  if (places_[place]) return "CARD ALREADY IN PLACE FOR THIS POSITION\n\nYOU CAN MOVE TO THE NEXT POSITION";
  if (const int other = PlaceOfPlayer(card.player_global_id); other >= 0)
    return QString("PLAYER IS ALREADY SELECTED IN %1 POSITION").arg(highlighted(teamPlaces[other].name));
  return {};
}

Card LineUp::Marked(Card card) const {
  card.locked_card_ids.clear();
  card.lock_status = PlaceOf(card) >= 0;
  card.locked_under = card.lock_status ? "contest" : "";
  return card;
}

int LineUp::Left() const {
  int left = budget_;
  for (const auto& card : places_)
    if (card) left -= card->multiplier;
  return left;
}

int LineUp::Count() const {
  return int(std::ranges::count_if(places_, [](const auto& card) { return card.has_value(); }));
}

CreateTeamBody LineUp::Body(const ContestData& contest) const {
  CreateTeamBody body;
  body.season_id = contest.season_id;
  body.contest_id = contest.contest_id;
  body.user_id = Me().user_id;
  body.user_nick_name = Me().nick_name;
  body.user_image_url = Me().profile_picture;
  body.vip = GameManager::GetInstance()->vipManager->isUserVIPEnabled;
  body.team_id = team_id_;
  for (int i = 0; i < kPlaces; ++i)
    if (places_[i]) body.*teamPlaces[i].position = PositionOf(*places_[i]);
  return body;
}
