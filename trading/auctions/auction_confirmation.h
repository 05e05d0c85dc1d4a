#pragma once
#include "api/models/auction.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/card_face.h"

class AuctionConfirmation : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, currentPriceValueText)
  PART(Label, buyNowValueText)
  PART(CardFace, playerFrontIcon)
  PART(Label, infoText)

 public:
  AuctionConfirmation() : PopUpView(BackPriority::Form) {}
  static void Open(const CreateAttributes& auction, Callback<> confirmed);
  Q_INVOKABLE void ConfirmButtonAction();

 private:
  Callback<> _Confirmation;
};

// Asks whether to feature the new auction for an extra fee. If the user closes this dialog without answering,
// the auction isn't created.
class AuctionFeature : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, coinText)

 public:
  AuctionFeature() : PopUpView(BackPriority::Form) {}
  static void Open(Callback<bool> buttonTapped);
  Q_INVOKABLE void LeftButtonAction() { Answer(false); }
  Q_INVOKABLE void RightButtonAction();

 private:
  void Answer(bool isFeatured);
  Callback<bool> buttonTapped;
};
