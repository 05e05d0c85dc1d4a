#pragma once
#include "engine/picture.h"

// The background of a trade's cards: dark behind the cards that the user gives, bright behind those that they
// get. Backgrounds of the same size share a cached image.
class TradeBackground : public Picture {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isLeftBright MEMBER isLeftBright_ NOTIFY changed)
  // height of the darker area at the bottom, for buttons
  Q_PROPERTY(double buttonAreaHeight MEMBER buttonAreaHeight_ NOTIFY changed)
 public:
  explicit TradeBackground(QQuickItem* parent = nullptr);

 protected:
  void updatePolish() override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  bool isLeftBright_ = false;
  double buttonAreaHeight_ = 0;
};
