#pragma once
#include "engine/button.h"
#include "trading/tc_card_cell.h"

// Shows up to nine cards on one side of a trade. They are as large as possible, with every face and name
// visible. Tapping a card opens it.
class TradeCards : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int count READ Count NOTIFY changed)
  // rotation in degrees, applied only if there are one or two cards
  Q_PROPERTY(double tilt MEMBER tilt_ NOTIFY tiltChanged)
 public:
  static constexpr int kMaxCards = 9;
  explicit TradeCards(QQuickItem* parent = nullptr);
  // `added` has the IDs of the copies to mark with an "ADDED" tag.
  void SetData(const std::vector<Card>& cards, const QStringList& added = {});
  int Count() const { return count_; }

 signals:
  void tiltChanged();

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;
  void mousePressEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;

 private:
  void Arrange();
  void Place(int card, QPointF center, double cardWidth, double z);
  const TCCardCell* TopmostAt(const QPointF& scenePosition) const;
  QList<TCCardCell*> cells_;  // created as needed, and reused
  int count_ = 0;
  double tilt_ = 0;
  QPointF pressedAt_;
};
