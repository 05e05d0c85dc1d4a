#pragma once
#include "api/models/covers.h"
#include "shell/navigation/pop_up_view.h"

// The pop-up for buying covers, which users need to catch cards in the card hunt. Implemented in the store
// module.
class CoversPopUp : public PopUpView {
  Q_OBJECT
 public:
  CoversPopUp() : PopUpView(BackPriority::Shop) {}
  virtual void SetView(const QString& drivenFrom, CoverType wanted, Callback<> closed) = 0;

  // Emitted after a purchase, with the number of covers bought.
  inline static Event<const CoverAttributes&> OnCoversBought;
};

// Opens the pop-up. `drivenFrom` names the screen that opened it, for analytics. `wanted` is the type of
// covers to offer; CoverType::none offers both types.
void ShowCoversPopUp(const QString& drivenFrom, CoverType wanted, Callback<> closed = {});
