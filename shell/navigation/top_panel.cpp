#include "shell/navigation/top_panel.h"

void TopPanel::SetImage(ButtonSide side, TopBarImages image) {
  images_[int(side)] = image;
  emit imagesChanged();
}
