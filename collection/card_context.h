#pragma once
#include "shell/ui/table_view_cell.h"

// Which cards a list shows. In a list of the vault, for example, each entry represents only the copies that
// are in the vault.
enum class ECopies { All, Vault, Showcase, Wished };

// What the user selects cards for.
enum class EPickFor { Trade, Auction, Contest };

// Describes the list in which a card is shown. Cells pass it on to the view that opens when the card is
// tapped.
struct CardContext {
  bool isInTrade = false;  // the user selects cards in this list
  // The full-size card has no action buttons, because it belongs to another user, or because the user is
  // selecting cards.
  bool bottomPanelHide = false;
  ECopies showOnlyVaultOrShowcase = ECopies::All;
  EPickFor moduleType = EPickFor::Trade;
  QString trade_id;  // the trade that the user is changing; its own cards can still be selected
  ISelectCell* iSelectCell = nullptr;  // notified when the user selects or deselects a card
};
