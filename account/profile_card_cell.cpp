#include "account/profile_card_cell.h"

#include "api/models/card.h"

void ProfileCardCell::Load(const Card& card) {
  face->name = card.Card_Full_Name();
  face->position = card.PlayerPosition();
  face->team = card.team_name;
  face->kind = card.card_type;
  face->count = int(card.card_ids.size());
  emit face->changed();
  image->Load(card.thumb_image_url);
}
