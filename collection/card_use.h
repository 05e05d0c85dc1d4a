#pragma once
#include "shell/ui/table_view_cell.h"

// Of a card's copies, a list shows these.
enum class ECopies { All, Vault, Showcase };

// What a list picks cards for.
enum class EPickFor { Trade, Auction, Contest };

// Where a card is shown, and what follows from it. The cell hands it on to whatever a tap opens.
struct CardUse {
  bool isInTrade = false;  // cards are picked here
  bool bottomPanelHide =
      false;  // nothing can be done with the card: it is somebody else's, or is being picked
  ECopies showOnlyVaultOrShowcase = ECopies::All;
  EPickFor moduleType = EPickFor::Trade;
  QString trade_id;                    // the trade that is being revised: its cards are still on offer
  ISelectCell* iSelectCell = nullptr;  // the list that picks
};
