#include "collection/consolidated_cards_view.h"

#include "api/api_handler.h"
#include "api/models/card_lists.h"
#include "collection/sync_card_marks.h"
#include "collection/trade_tutorial_controller.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/ui_manager.h"

namespace {

// Returns true on the screens where users offer cards to each other.
bool IsTradingScreen() {
  const ScreenId screen = UIManager::Instance()->GetCurrentScreenID();
  return screen == ScreenId::Trade || screen == ScreenId::Auction || screen == ScreenId::Social;
}

// Returns the copies to show, with their locks and counts taken from `card`. If `isOffer` is set, leaves out
// copies that can't be offered because they are locked or in the vault.
std::vector<Card> VisibleCopies(const std::vector<Card>& copies, const Card& card, const CardContext& context,
                                bool isOffer) {
  std::vector<Card> shown;
  for (Card copy : copies) {
    const auto lock = std::ranges::find(card.locked_card_ids, copy.card_id, &LockCardId::card_id);
    const bool isLocked = lock != card.locked_card_ids.end();
    if (isOffer && (copy.IsKeepSafe() || (isLocked && lock->source_id != context.trade_id) ||
                    !card.card_ids.contains(copy.card_id)))
      continue;
    if (context.showOnlyVaultOrShowcase == ECopies::Vault && !copy.keep_safe) continue;
    if (context.showOnlyVaultOrShowcase == ECopies::Showcase && !copy.show_case) continue;
    if (isLocked) {
      copy.lock_status = true;
      copy.locked_under = lock->source_type;
    } else if (isOffer && context.moduleType != EPickFor::Auction) {
      copy.lock_status = false;
      copy.locked_card_ids.clear();
    }
    copy.card_count = card.CardCount();
    copy.haveIt = card.haveIt;
    copy.card_status = card.card_status;
    shown.push_back(std::move(copy));
  }
  return shown;
}

}  // namespace

void ConsolidatedCardsView::Open(const Card& card, const CardContext& context, bool isPicking) {
  constexpr int kMaxCopies = 200;
  const bool isOffer = isPicking || IsTradingScreen();
  const auto answered = [=](bool success, const std::vector<Card>& copies) {
    if (success) Open(VisibleCopies(copies, card, context, isOffer), "DUPLICATE CARDS", context);
  };
  UserCardMetaBody body;
  body.attributes.card_meta_id = card.card_meta_id;
  APIHandler::GetInstance()->GetUserCardIDsFromMeta(
      body, card.user_id, kMaxCopies, WithScreenBlocked(UIManager::Instance()->CurrentView(), answered));
}

ConsolidatedCardsView* ConsolidatedCardsView::Open(const std::vector<Card>& cards, const QString& title,
                                                   const CardContext& context) {
  auto* view = PopUpView::Open<ConsolidatedCardsView>("Prefabs/Store/ConsolidatedView");
  if (!view) return nullptr;
  view->context = context;
  view->list = dynamic_cast<QObject*>(context.iSelectCell);
  view->titleText->SetText(title);
  view->warningTextObject->setVisible(IsTradingScreen());
  view->items.Begin(cards, false);
  // Skips the tutorial if a copy is already selected, because tapping that copy would deselect it.
  if (context.isInTrade && context.moduleType == EPickFor::Trade &&
      std::ranges::none_of(cards, &Card::lock_status))
    TradeTutorialController::ShowTutorial(TradeTutorialController::DuplicateCardSelect, view->tableView);
  return view;
}

void ConsolidatedCardsView::OnCreated() {
  const auto show = [this](SmallCardCell* cell, Card& copy, int index) {
    CardContext cellContext = context;
    cellContext.iSelectCell = this;
    cell->LoadNew(copy, index, cellContext);
  };
  items.Show(tableView, show);
  SyncCardMarks(this, items);
}

bool ConsolidatedCardsView::CanSelectCell(TableViewCell* cell) {
  return list && context.iSelectCell->CanSelectCell(cell);
}

void ConsolidatedCardsView::OnSelectCell(TableViewCell*, const Card& copy, bool isCellSelected) {
  if (!list) return;
  // A user who selects a copy before the tutorial appears doesn't need it.
  if (context.moduleType == EPickFor::Trade)
    TradeTutorialController::SetTutorialKey(TradeTutorialController::DuplicateCardSelect);
  context.iSelectCell->OnSelectCell(nullptr, copy, isCellSelected);
  SyncPick(items.items, copy, !isCellSelected, context);
  items.Refresh();
}
