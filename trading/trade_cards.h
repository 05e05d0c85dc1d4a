#pragma once
#include "engine/button.h"
#include "trading/tc_card_cell.h"

// Up to nine cards of one side of a trade, as large as there is room, so that each face and each name is
// seen; a tap opens the one that is touched.
class TradeCards : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int count READ Count NOTIFY filled)
  Q_PROPERTY(double lean MEMBER lean_ NOTIFY leanChanged)  // of one card, and of two, in degrees
 public:
  static constexpr int kMost = 9;
  explicit TradeCards(QQuickItem* parent = nullptr);
  void SetData(const std::vector<Card>& cards);
  int Count() const { return count_; }

 signals:
  void filled();
  void leanChanged();

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void mousePressEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;

 private:
  void Arrange();
  void Place(int card, QPointF middle, double size, double z);
  const TCCardCell* TopmostAt(const QPointF& onScene) const;
  QList<TCCardCell*> cells_;  // made when they are first needed
  int count_ = 0;
  double lean_ = 0;
  QPointF pressedAt_;
};
