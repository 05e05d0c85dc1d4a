#pragma once
#include "shell/navigation/pop_up_view.h"
#include "trading/new_cards.h"

// A pop-up with the cards received in a trade.
class TMNewCards : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(NewCards, content)

 public:
  static void Open(const std::vector<Card>& received);
};
