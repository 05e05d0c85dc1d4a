#include "store/flip_cell.h"

#include "shell/play_sound_manager.h"
#include "shell/ui/table_view.h"

// Name of the table's property that holds the ID of the flipped entry. The cells can't store it, because they
// are reused for other entries while scrolling.
constexpr auto kFlippedEntry = "flippedEntry";

void FlipCell::RestoreFlippedState(const QString& id) {
  id_ = id;
  const bool shouldBeFlipped =
      tableView && !id.isEmpty() && tableView->property(kFlippedEntry).toString() == id;
  if (shouldBeFlipped != isFlipped_) SetFlipped(shouldBeFlipped);
}

void FlipCell::FlipButtonAction() {
  PlaySoundManager::PlaySound(ESoundEffect::store_card_flip);
  const bool toBack = !isFlipped_;
  if (toBack && tableView)
    for (int i = tableView->VisibleRange().x; i <= tableView->VisibleRange().y; ++i)
      if (auto* other = qobject_cast<FlipCell*>(tableView->CellAt(i))) other->FlipBack();
  if (tableView) tableView->setProperty(kFlippedEntry, toBack ? id_ : QString());
  SetFlipped(toBack);
}

void FlipCell::FlipBack() {
  if (isFlipped_) SetFlipped(false);
}

void FlipCell::SetFlipped(bool toBack) {
  isFlipped_ = toBack;
  emit flipped();
}
