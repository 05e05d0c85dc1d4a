#include "shell/line_up.h"

#include <QHash>

#include "api/models/card.h"
#include "api/models/contest_team.h"

QString LineUp::GetPositionString(const QString& place) {
  static const QHash<QString, QString> words{
      {"PG", "point_guard"}, {"SG", "shooting_guard"}, {"SF", "small_forward"}, {"PF", "power_forward"},
      {"G", "guard"},        {"F", "forward"},         {"C", "center"},         {"FLEX2", "flex2"}};
  return words.value(place, "flex1");
}

void LineUp::ConvertPositionToCard(Card& card, const Position& position) {
  card.card_id = position.card_id;
  card.card_meta_id = position.card_meta_id;
  card.player_position = position.player_position;
  card.player_global_id = position.player_global_id.toInt();
  card.thumb_image_url = position.thumb_image_url;
  card.image_url = position.image_url;
  card.multiplier = position.multiplier;
  card.team_id = position.team_id;
  card.team_name = position.team_name;
  card.card_name = position.card_name;
  card.card_limit = position.card_limit;
  card.card_serial_number = position.card_serial_number.toInt();
  card.group_id = position.group_id;
  card.collection_id = position.collection_id;
  card.player_first_name = position.player_first_name;
  card.player_last_name = position.player_last_name;
  card.locked = position.locked;
  card.speed = position.speed.toInt();
  card.skill = position.skill.toInt();
  card.power = position.power.toInt();
  card.power_rank = position.power_rank.toInt();
  card.strength = position.strength.toInt();
  card.hands = position.hands.toInt();
  card.added_on = position.added_on.toLongLong();
}
