#include "collection/showcase_table_view.h"

#include "collection/distinct.h"
#include "collection/sync_card_marks.h"

void ShowcaseTableView::OnCreated() {
  const bool isOwn = showcaseType == EUser;
  const auto show = [isOwn](SmallCardCell* cell, Card& card, int index) {
    if (isOwn) card.haveIt = true;
    cell->LoadNew(card, index, {.bottomPanelHide = !isOwn, .showOnlyVaultOrShowcase = ECopies::Showcase});
  };
  UserCards.Show(table, show);
  if (!isOwn) return;
  UserCards.keep = [this](const Card& card) { return !IsAmong(UserCards.items, card, DistinctCardComparer); };
  SyncCardMarks(this, UserCards, ECopies::Showcase);
}

void ShowcaseTableView::Load(std::function<void(const Page&)> fetch) {
  UserCards.fetch = std::move(fetch);
  UserCards.Restart();
}
