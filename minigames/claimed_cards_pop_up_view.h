#pragma once
#include "collection/small_card_cell.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

// Shows the cards from packs won in a mini-game.
class ClaimedCardsPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  Q_PROPERTY(QString rewardValueText MEMBER rewardValueText NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)

 public:
  // Calls `closed` when the pop-up closes, or right away if it can't be opened.
  static void Open(int packs, const std::vector<Card>& cards, Callback<> closed);

 protected:
  void OnDestroyed() override { closed_(); }

 private:
  int Count() const { return int(claimedCardsList.items.size()); }

  QString rewardValueText;
  GridAdapter<Card, SmallCardCell> claimedCardsList;
  Callback<> closed_;
};
