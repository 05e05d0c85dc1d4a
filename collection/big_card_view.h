#pragma once
#include "api/models/card.h"
#include "collection/card_use.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/card_face.h"

// One card over the whole screen.
class BigCardView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)

 public:
  BigCardView() : PopUpView(BackOrder::FullCard) {}
  static void Open(const Card& card, const CardUse& use);

 private:
  void SetData(const Card& card, const CardUse& use);
};
