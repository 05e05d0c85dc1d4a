#pragma once
#include "trading/trade_cards.h"

// What is given and what is got for it.
class TradeSides : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(TradeSidesBase)
  PART(TradeCards, gives)
  PART(TradeCards, wants)
  Q_PROPERTY(bool isBid MEMBER isBid_ NOTIFY changed)  // its cards lie where those that are wanted did
  Q_PROPERTY(double swap MEMBER swap_ NOTIFY changed)  // 0 to 1: the cards change sides
 public:
  using Node::Node;
  void ShowBid(const std::vector<Card>& cards);
  // It is agreed. What follows belongs to the screen, for this may be gone by then.
  void Swap(QQuickItem* screen, std::function<void()> then);

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void Set(double swap);
  bool isBid_ = false;
  double swap_ = 0;
};
