#pragma once
#include "shell/ui/table_view_cell.h"

// Which copies a list shows. In the vault's list, for example, each entry represents only the copies in the
// vault.
enum class ECopies { All, Vault, Showcase, Wished };

// The feature for which the user is selecting cards.
enum class EPickFor { Trade, Auction, Contest };

// Describes the list that a card is shown in. When the user taps the card, its cell passes this on to the
// view that opens.
struct CardContext {
  // Shows a button for selecting the card and, at full size, whether the user needs the card. Not only for
  // trades.
  bool isInTrade = false;
  // Hides the full-size card's action buttons, because the card belongs to another user or the user is
  // selecting cards.
  bool bottomPanelHide = false;
  ECopies showOnlyVaultOrShowcase = ECopies::All;
  EPickFor moduleType = EPickFor::Trade;
  QString trade_id;  // the trade being edited; cards locked by this trade can still be selected
  ISelectCell* iSelectCell = nullptr;  // notified when the user selects or deselects a card
};

// For opening a card at full size if the user can only look at it, such as one in a trade.
inline const CardContext kViewOnly{.isInTrade = true, .bottomPanelHide = true};
