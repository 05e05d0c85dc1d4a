#pragma once
#include "api/models/card.h"

// A card design in a sub-collection, whether or not the user owns it.
struct MetaCards {
  FIELD(int, player_global_id)
  FIELD(QString, card_name)
  FIELD(QString, card_desc)
  FIELD(QString, card_type)
  FIELD(int, multiplier)
  FIELD(int, card_limit)  // print run; 99999 means unlimited
  FIELD(QString, group_id)
  FIELD(QString, group_name)
  FIELD(QString, album_id)
  FIELD(QString, album_name)
  FIELD(QString, collection_id)
  FIELD(QString, collection_name)
  FIELD(int, team_id)
  FIELD(QString, team_name)
  FIELD(QString, player_position)
  FIELD(QString, created_date_time)
  FIELD(int, group_cards_count)
  FIELD(QString, card_meta_id)
  FIELD(QString, image_url)
  FIELD(QString, thumb_image_url)
  FIELD(QString, player_first_name)
  FIELD(QString, player_last_name)
  FIELD(int, speed)
  FIELD(int, skill)
  FIELD(int, power)
  FIELD(int, hands)
  FIELD(int, strength)
  FIELD(bool, haveIt)
  FIELD(bool, wishIt)
  FIELD(bool, is_video)
  FIELD(QString, video_url)

  // The following fields aren't part of the JSON.
  bool isDummy = false;
  bool isFullEnergy = false;
  bool isCardSelected = false;

  QString PlayerPosition() const { return BasicPosition(player_position); }
  QString Card_Full_Name() const { return FullPlayerName(player_first_name, player_last_name, card_name); }
};

inline Card CreateCardModelFromNeedCards(const MetaCards& needed) {
  Card card = ConvertTo<Card>(needed);
  card.card_count = 1;
  return card;
}
