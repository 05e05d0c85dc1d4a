#include "shell/navigation/coins_pop_up.h"

void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed) {
  auto* popUp = PopUpView::Open<CoinsPopUp>("Prefabs/Store/CoinsPanel_PopUp");
  popUp ? popUp->SetView(drivenFrom, section, std::move(closed)) : closed(false);
}
