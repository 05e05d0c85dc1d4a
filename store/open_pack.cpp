#include "store/open_pack.h"

#include "collection/consolidated_cards_view.h"
#include "engine/markup.h"
#include "shell/game_manager.h"

void OpenPack(const PackOpening& opening) {
  ConsolidatedCardsView::Open(opening.cards, Markup::Escape(opening.pack.pack_name));
  GameManager::GetInstance()->vipManager->EnableVIP(opening.vipSeconds);
  opening.ended();
}
