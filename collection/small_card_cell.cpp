#include "collection/small_card_cell.h"

#include "collection/card_flipper.h"
#include "collection/consolidated_cards_view.h"
#include "collection/open_card.h"
#include "shell/navigation/scene_controller.h"
#include "store/store_pack_pop_up.h"

void SmallCardCell::LoadNew(const Card& card, int cellIndex, const CardContext& cellContext) {
  Item = card;
  index = cellIndex;
  context = cellContext;
  iSelectCell = cellContext.iSelectCell;
  if (Item.card_id.isEmpty() && context.showOnlyVaultOrShowcase == ECopies::Vault)
    Item.card_ids = Item.keep_safe_card_ids;
  if (Item.card_id.isEmpty() && context.showOnlyVaultOrShowcase == ECopies::Showcase)
    Item.card_ids = Item.show_case_card_ids;
  const SceneController* scenes = SceneController::Get();
  isInCardHunter = scenes && scenes->CurrentScene() == SceneType::CardHunterOrvel;
  setObjectName(IsTile() ? QStringLiteral("BUY PACK") : Item.Card_Full_Name());
  emit changed();
  if (IsTile()) return;
  face->isMissing = !Item.haveIt && !context.isInTrade && !context.bottomPanelHide;
  face->Show(Item);
  face->Flip(CanFlip() && !CardFlipper::IsFrontAt(this), 0);
}

bool SmallCardCell::IsPicked() const {
  return context.isInTrade ? !CardFace::LockMark(Item).isEmpty() : Item.isCardSelected;
}

// Returns the serial number and print run, such as "7/250". Empty unless the cell shows a single copy of a
// numbered card.
QString SmallCardCell::Serial() const {
  if (Multiplier()) return {};  // the team builder shows multipliers instead of serial numbers
  const bool isCopy = !Item.card_id.isEmpty() || context.showOnlyVaultOrShowcase == ECopies::Showcase;
  if (!isCopy || Item.card_serial_number <= 0 || Item.card_limit.isEmpty() || Item.card_limit == u"99999")
    return {};
  return QStringLiteral("%1/%2").arg(Item.card_serial_number).arg(Item.card_limit);
}

void SmallCardCell::ShowFlipAnimation() {
  if (CanFlip()) face->Flip(!face->IsFlipped());
}

// In the team builder, a tap selects the card instead of opening it.
void SmallCardCell::TapAction() {
  context.moduleType == EPickFor::Contest ? OnTradeButtonAction() : OpenCard(Item, context);
}

void SmallCardCell::OnTradeButtonAction() {
  if (Item.card_id.isEmpty() && Item.CardCount() > 1 && context.moduleType != EPickFor::Contest)
    return ConsolidatedCardsView::Open(Item, context, true);
  if (!iSelectCell) return;
  const bool isPicked = IsPicked();
  if (isPicked || iSelectCell->CanSelectCell(this)) iSelectCell->OnSelectCell(this, Card(Item), isPicked);
}

void SmallCardCell::ShowStorePopUp() {
  if (iSelectCell) return iSelectCell->OnBuyPack();
  StorePackPopUp::Open("NeedSection", {PackFilter::Dynamic, Item.collection_id, Item.group_id});
}
