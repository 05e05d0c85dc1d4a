#include "collection/big_card_view.h"

void BigCardView::Open(const Card& card, const CardUse& use) {
  if (auto* view = PopUpView::Open<BigCardView>("Prefabs/Album/AlbumCardPanel")) view->SetData(card, use);
}

void BigCardView::SetData(const Card& card, const CardUse& /*use*/) { face->Show(card); }
