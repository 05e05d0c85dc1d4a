#pragma once
#include "collection/selected_cards.h"
#include "shell/ui/card_face.h"

// A slot on one side of an offer. It is empty or shows a selected card.
class TradeMatchCardCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  Q_PROPERTY(SelectedCards* cards MEMBER cards)
  Q_PROPERTY(int slotIndex MEMBER slotIndex)
  Q_PROPERTY(bool isTaken READ IsTaken NOTIFY changed)
  Q_PROPERTY(bool isRestricted READ IsRestricted NOTIFY changed)
 public:
  using Node::Node;
  SelectedCards* cards = nullptr;
  int slotIndex = 0;

 protected:
  void OnCreated() override;

 private:
  bool IsTaken() const { return cards && slotIndex < cards->Limit() && cards->At(slotIndex).card; }
  bool IsRestricted() const { return IsTaken() && cards->At(slotIndex).isRestricted; }
  void Fill();
};
