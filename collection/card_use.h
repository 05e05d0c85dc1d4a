#pragma once
#include "shell/ui/table_view_cell.h"

// What a list holds. In a list of the vault or the showcase a card stands only for its copies there.
enum class ECopies { All, Vault, Showcase, Wished };

// What a list picks cards for.
enum class EPickFor { Trade, Auction, Contest };

// Where a card is shown, and what follows from it. The cell hands it on to whatever a tap opens.
struct CardUse {
  bool isInTrade = false;  // cards are picked here
  bool bottomPanelHide =
      false;  // nothing can be done with the card: it is another user's, or is being picked
  ECopies showOnlyVaultOrShowcase = ECopies::All;
  EPickFor moduleType = EPickFor::Trade;
  QString trade_id;                    // the trade that is being revised: its cards are still on offer
  ISelectCell* iSelectCell = nullptr;  // the list that picks
};
