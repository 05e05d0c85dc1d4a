#include "shell/offers/flip_cell.h"

#include "shell/play_sound_manager.h"
#include "shell/ui/table_view.h"

// The table stores the ID of the flipped entry under this name, because its cells are reused.
constexpr auto kTurned = "turnedEntry";

void FlipCell::RestoreFlippedState(const QString& id) {
  id_ = id;
  const bool isTurned = tableView && !id.isEmpty() && tableView->property(kTurned).toString() == id;
  if (isTurned != isFlipped_) Turn(isTurned);
}

void FlipCell::FlipButtonAction() {
  PlaySoundManager::PlaySound(ESoundEffect::store_card_flip);
  const bool toBack = !isFlipped_;
  if (toBack && tableView)
    for (int i = tableView->VisibleRange().x; i <= tableView->VisibleRange().y; ++i)
      if (auto* other = qobject_cast<FlipCell*>(tableView->CellAt(i))) other->FlipBack();
  if (tableView) tableView->setProperty(kTurned, toBack ? id_ : QString());
  Turn(toBack);
}

void FlipCell::FlipBack() {
  if (isFlipped_) Turn(false);
}

void FlipCell::Turn(bool toBack) {
  isFlipped_ = toBack;
  emit flipped();
}
