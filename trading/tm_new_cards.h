#pragma once
#include "shell/navigation/pop_up_view.h"
#include "trading/new_cards.h"

// A pop-up with the cards received in a trade.
class TMNewCards : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(NewCards, content)

 public:
  // Call this right after the trade, with the cards as they were loaded before it.
  static void Open(std::vector<Card> received);
};
