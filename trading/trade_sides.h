#pragma once
#include "trading/trade_cards.h"

// Base class of TradeSides.qml, which shows the cards on both sides of a trade.
class TradeSides : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(TradeSidesBase)
  PART(TradeCards, gives)
  PART(TradeCards, wants)
  // whether `wants` shows a bid's cards instead of the cards that the trade's creator wants
  Q_PROPERTY(bool isBid MEMBER isBid_ NOTIFY changed)
  // progress of the animation in which the cards change sides, from 0 to 1
  Q_PROPERTY(double swap MEMBER swap_ NOTIFY changed)
 public:
  using Node::Node;
  void ShowBid(const std::vector<Card>& cards);
  // Plays the animation in which the cards change sides, then calls `then`. The animation belongs to
  // `screen`, because this item may be destroyed before it ends.
  void Swap(QQuickItem* screen, std::function<void()> then);

 protected:
  void OnCreated() override;

 private:
  void Set(bool isBid, double swap);
  bool isBid_ = false;
  double swap_ = 0;
};
