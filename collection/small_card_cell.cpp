#include "collection/small_card_cell.h"

#include "collection/open_card.h"
#include "shell/play_sound_manager.h"

void SmallCardCell::LoadNew(const Card& card, int place, const CardUse& where, bool /*isFront*/) {
  Item = card;
  index = place;
  use = where;
  setObjectName(card.Card_Full_Name());
  face->isMissing = !card.haveIt;
  face->Show(card);
}

void SmallCardCell::ShowFlipAnimation() {}

void SmallCardCell::TapAction() {
  PlaySoundManager::PlaySound(ESoundEffect::trade_card_select);
  OpenCard(Item, use);
}
