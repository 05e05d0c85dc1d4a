#pragma once
#include "engine/button.h"

// The button between what a player wants and what he gives. It turns over with every change, and shows then
// what it does now.
class OpenTradeCentralAnimationHandler : public Button {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Icon icon MEMBER icon_ NOTIFY flipped)
 public:
  enum Icon { Quarv, LeftArrow, RightArrow, CheckMark };  // the first: nothing can be done yet
  Q_ENUM(Icon)
  using Button::Button;

  Icon Shown() const { return icon_; }
  void SetCentralIcons(Icon icon) {
    icon_ = icon;
    emit flipped();
  }

 signals:
  void flipped();

 protected:
  void OnClicked() override { KeepFingersOff(this); }  // a tap makes it lead elsewhere

 private:
  Icon icon_ = Quarv;
};
