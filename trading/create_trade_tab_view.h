#pragma once
#include "shell/ui/card_face.h"

// The three ways to begin a trade, and the card that came along for it from its own screen.
class CreateTradeTabView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, carriedCard)
  Q_PROPERTY(QString carriedSide MEMBER carriedSide NOTIFY carriedChanged)  // none: no card came along

 public:
  using Node::Node;
  Q_INVOKABLE void OnDirectTradeCreate();
  Q_INVOKABLE void OnOpenTradeCreate();
  Q_INVOKABLE void OnTradeMatchCreate();
  Q_INVOKABLE void OnClickInfo(int kind);  // of TradematchHelpInfo

 signals:
  void carriedChanged();

 protected:
  void OnActivated() override;

 private:
  QString carriedSide;
};
