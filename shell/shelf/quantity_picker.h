#pragma once
#include <climits>

#include "engine/node.h"

// How many of something the player wants: plus, minus, the number, and a word when there can't be more.
class QuantityPicker : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int quantity READ Quantity NOTIFY changed)
  Q_PROPERTY(bool isFixed READ IsFixed NOTIFY changed)  // there is no choice
  Q_PROPERTY(bool canAdd MEMBER canAdd_ NOTIFY changed)
  Q_PROPERTY(bool canTake MEMBER canTake_ NOTIFY changed)
  Q_PROPERTY(QString popupText MEMBER popupText_ NOTIFY changed)  // empty: nothing to say
 public:
  static constexpr int MaxQuantity = 5;

  struct Rules {
    double price = 0;    // of one, in coins
    int left = INT_MAX;  // in stock
    int size = 1;        // how much one of them counts against the limit
    QString unit = "PACKS";
    bool looksAhead = true;  // tells by itself what can't be had; otherwise the next tap tells
    bool isFixed = false;
  };

  using Node::Node;
  // Starts with one.
  void Begin(const Rules& rules);
  int Quantity() const { return quantity_; }
  bool IsFixed() const { return rules_.isFixed; }
  Q_INVOKABLE void OnPlusAction();
  Q_INVOKABLE void OnMinusAction();

 signals:
  void changed();
  void punched();       // the number has moved
  void shortOfCoins();  // for more than he can pay

 protected:
  void OnCreated() override;

 private:
  bool CanPayFor(int quantity) const;
  void Weigh();
  void TellLimit();

  Rules rules_;
  int quantity_ = 1;
  bool canAdd_ = false, canTake_ = false;
  QString popupText_;
};
