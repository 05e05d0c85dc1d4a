#pragma once
#include "shell/ui/card_face.h"

// The CREATE tab of the trade scene, with three ways to create a trade. If the user came from a card's
// details screen, the tab shows that card, and the new trade starts with it.
class CreateTradeTabView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, preselectedCard)
  // "YOU GIVE" or "YOU GET"; empty if no card is preselected
  Q_PROPERTY(QString preselectedSide MEMBER preselectedSide NOTIFY changed)

 public:
  using Node::Node;
  Q_INVOKABLE void OnDirectTradeCreate();
  Q_INVOKABLE void OnOpenTradeCreate();
  Q_INVOKABLE void OnTradeMatchCreate();
  Q_INVOKABLE void OnClickInfo(int kind);  // a TradematchHelpInfo::Kind

 protected:
  void OnActivated() override;

 private:
  QString preselectedSide;
};
