#pragma once
#include "api/models/covers.h"
#include "shell/navigation/pop_up_view.h"

// Where covers for the card hunt are sold; the store draws and fills it.
class CoversPopUp : public PopUpView {
  Q_OBJECT
 public:
  CoversPopUp() : PopUpView(BackOrder::Shop) {}
  virtual void SetView(const QString& drivenFrom, CoverType wanted, Callback<> closed) = 0;

  // These many are the user's now.
  inline static Event<const CoverAttributes&> OnCoversBought;
};

// `drivenFrom` says who opened it. Of one kind, or of both (none).
void ShowCoversPopUp(const QString& drivenFrom, CoverType wanted, Callback<> closed = {});
