#pragma once
#include "api/models/auction.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/card_face.h"

// The last look at an auction before it begins.
class AuctionConfirmation : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, currentPriceValueText)
  PART(Label, buyNowValueText)
  PART(CardFace, playerFrontIcon)

 public:
  AuctionConfirmation() : PopUpView(BackOrder::Form) {}
  static void Open(const CreateAttributes& auction, Callback<> confirmed);
  Q_INVOKABLE void ConfirmButtonAction();

 private:
  Callback<> _Confirmation;
};

// The offer to feature it. Who closes this without an answer sells nothing.
class AuctionFeature : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, coinText)

 public:
  AuctionFeature() : PopUpView(BackOrder::Form) {}
  static void Open(Callback<bool> buttonTapped);
  Q_INVOKABLE void LeftButtonAction() { Answer(false); }
  Q_INVOKABLE void RightButtonAction();

 private:
  void Answer(bool isFeatured);
  Callback<bool> buttonTapped;
};
