#pragma once
#include "shell/navigation/general_base.h"

enum class ButtonSide { Left, Right };
enum class TopBarImages { Settings, Next, Back };

// The bar above every content scene: coins, level, the way back and the notifications.
class TopPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int leftImage READ LeftImage NOTIFY imagesChanged)
  Q_PROPERTY(int rightImage READ RightImage NOTIFY imagesChanged)

 public:
  void SetImage(ButtonSide side, TopBarImages image);
  int LeftImage() const { return int(images_[0]); }
  int RightImage() const { return int(images_[1]); }

 signals:
  void imagesChanged();

 private:
  TopBarImages images_[2] = {TopBarImages::Settings, TopBarImages::Next};
};
