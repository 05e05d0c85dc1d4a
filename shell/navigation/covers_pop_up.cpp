#include "shell/navigation/covers_pop_up.h"

void ShowCoversPopUp(const QString& drivenFrom, CoverType wanted, Callback<> closed) {
  auto* popUp = PopUpView::Open<CoversPopUp>("Prefabs/Views/StoreComboPopUPPanel");
  popUp ? popUp->SetView(drivenFrom, wanted, std::move(closed)) : closed();
}
