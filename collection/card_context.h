#pragma once
#include "shell/ui/table_view_cell.h"

// Which cards a list shows. In a list of the vault or the showcase, a card represents only the copies that
// are there.
enum class ECopies { All, Vault, Showcase, Wished };

// What the user selects cards for.
enum class EPickFor { Trade, Auction, Contest };

// Describes the list in which a card is shown. Cells pass it on to the view that opens when the card is
// tapped.
struct CardContext {
  bool isInTrade = false;  // the user selects cards in this list
  // No actions are available, because the card belongs to another user or is being selected.
  bool bottomPanelHide = false;
  ECopies showOnlyVaultOrShowcase = ECopies::All;
  EPickFor moduleType = EPickFor::Trade;
  QString trade_id;  // the trade that the user is changing; its own cards can still be selected
  ISelectCell* iSelectCell = nullptr;  // the list that receives the selection
};
