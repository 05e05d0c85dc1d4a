#include "shell/navigation/info_panel_popup.h"

void InfoPanelPopup::Open(const QString& text, Callback<> closed) {
  auto* view = PopUpView::Open<InfoPanelPopup>("Prefabs/Contest/InfoPanel");
  if (!view) return closed();
  view->infoText = text;
  view->closed_ = std::move(closed);
  emit view->changed();
}
