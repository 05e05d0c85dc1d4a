#pragma once
#include "engine/button.h"

// The button between the two sides of an offer. Its icon shows what a tap will do. The button flips over
// whenever the icon is set.
class OpenTradeCentralAnimationHandler : public Button {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Icon icon MEMBER icon_ NOTIFY flipped)
 public:
  // `Quarv` is the icon shown while no card is selected. Tapping the button then does nothing.
  enum Icon { Quarv, LeftArrow, RightArrow, CheckMark };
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
  // Ignores taps for a moment, so that a double tap doesn't also trigger the next action.
  void OnClicked() override { IgnoreTapsBriefly(this); }
  bool PlaysSound() const override { return icon_ != Quarv; }

 private:
  Icon icon_ = Quarv;
};
