#pragma once
#include <climits>

#include "engine/node.h"

// Lets the user choose a quantity with plus and minus buttons. Shows a message when they can't buy more.
class QuantityPicker : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int quantity READ Quantity NOTIFY changed)
  Q_PROPERTY(bool isFixed READ IsFixed NOTIFY changed)
  Q_PROPERTY(bool canAdd MEMBER canAdd_ NOTIFY changed)
  Q_PROPERTY(bool canRemove MEMBER canRemove_ NOTIFY changed)
  Q_PROPERTY(QString popupText MEMBER popupText_ NOTIFY changed)  // why the user can't buy more, or empty
 public:
  static constexpr int MaxQuantity = 5;

  struct Rules {
    double price = 0;    // per item, in coins
    int left = INT_MAX;  // number of items in stock
    // how much each item counts toward MaxQuantity; for example, a box of 3 packs can count as 3
    int size = 1;
    QString unit = "PACKS";
    // Whether to show the limit message as soon as the user reaches the limit. Otherwise, it is shown only
    // when they tap the plus button again.
    bool looksAhead = true;
    bool isFixed = false;
  };

  using Node::Node;
  // Resets the quantity to 1.
  void Reset(const Rules& rules);
  int Quantity() const { return quantity_; }
  bool IsFixed() const { return rules_.isFixed; }
  Q_INVOKABLE void OnPlusAction();
  Q_INVOKABLE void OnMinusAction();

 signals:
  void quantityChanged();
  void shortOfCoins();  // emitted when the user tries to add an item that they can't afford

 protected:
  void OnCreated() override;

 private:
  bool CanAfford(int quantity) const;
  void UpdateCanAdd();
  void ShowLimitMessage();

  Rules rules_;
  int quantity_ = 1;
  bool canAdd_ = false, canRemove_ = false;
  QString popupText_;
};
