#include "trading/trade_cards.h"

#include <QtMath>

#include "collection/big_card_view.h"
#include "shell/play_sound_manager.h"

static constexpr double kAspectRatio = 1.4;  // height of a card, relative to its width

TradeCards::TradeCards(QQuickItem* parent) : Node(parent) {
  setAcceptedMouseButtons(Qt::LeftButton);
  connect(this, &TradeCards::tiltChanged, this, &TradeCards::Arrange);
}

void TradeCards::SetData(const std::vector<Card>& cards, const QStringList& added) {
  count_ = qMin(int(cards.size()), kMaxCards);
  while (cells_.size() < count_) cells_.append(new TCCardCell(this));
  for (int i = 0; i < cells_.size(); ++i) {
    cells_[i]->setVisible(i < count_);
    if (i < count_) cells_[i]->SetData(cards[i], added.contains(cards[i].card_id));
  }
  Arrange();
  emit changed();
}

void TradeCards::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) Arrange();
}

// Two cards overlap diagonally, unless they would be much larger side by side or one above the other. Any
// other number of cards is arranged in rows, as large as possible. If there isn't enough height, the rows
// overlap: each row covers the top edge of the cards below it, which shows neither a face nor a name.
void TradeCards::Arrange() {
  constexpr double kGap = 8, kVisiblePart = 0.8;
  const double w = width(), h = height(), tiltScale = tilt_ ? 0.95 : 1;
  if (!count_ || w <= 0 || h <= 0) return;
  double cardWidth = 0;
  int columns = 1;
  for (int perRow = 1; perRow <= count_; ++perRow) {
    const int rows = (count_ + perRow - 1) / perRow;
    const double fittingWidth =
        qMin((w - (perRow - 1) * kGap) / perRow, h / kAspectRatio / (1 + kVisiblePart * (rows - 1)));
    if (fittingWidth <= cardWidth) continue;
    cardWidth = fittingWidth;
    columns = perRow;
  }
  // offset between two overlapping cards, relative to a card's width and height
  constexpr double kOffsetX = 0.7, kOffsetY = 0.43;
  const double pairWidth = qMin(w / (1 + kOffsetX), h / kAspectRatio / (1 + kOffsetY));
  if (count_ == 2 && pairWidth > 0.85 * cardWidth) {
    const QPointF offset(kOffsetX / 2 * pairWidth, kOffsetY / 2 * pairWidth * kAspectRatio),
        center(w / 2, h / 2);
    Place(0, center - offset, pairWidth * tiltScale, 0);
    Place(1, center + offset, pairWidth * tiltScale, 1);
    return;
  }
  const int rows = (count_ + columns - 1) / columns;
  const double cardHeight = cardWidth * kAspectRatio,
               rowDistance = rows > 1 ? qMin(cardHeight + kGap, (h - cardHeight) / (rows - 1)) : 0;
  for (int i = 0; i < count_; ++i) {
    const int row = i / columns, perRow = qMin(columns, count_ - row * columns);
    Place(i,
          {w / 2 + (i % columns - (perRow - 1) / 2.0) * (cardWidth + kGap),
           h / 2 + (row - (rows - 1) / 2.0) * rowDistance},
          count_ == 1 ? cardWidth * tiltScale : cardWidth, rows - row);
  }
}

void TradeCards::Place(int card, QPointF center, double cardWidth, double z) {
  TCCardCell* cell = cells_[card];
  cell->setSize({cardWidth, cardWidth * kAspectRatio});
  cell->setPosition(center - QPointF(cardWidth, cardWidth * kAspectRatio) / 2);
  cell->setRotation(count_ < 3 ? tilt_ : 0);
  // smoothing is needed only for rotated cards, and would slow down scrolling through dozens of cards
  cell->setSmooth(cell->rotation() != 0);
  cell->setZ(z);
  cell->tagCenter = {0.2, 0.52};  // puts the tag beside the player's face
}

const TCCardCell* TradeCards::TopmostAt(const QPointF& scenePosition) const {
  const TCCardCell* top = nullptr;
  for (const TCCardCell* cell : cells_)
    if (cell->isVisible() && cell->contains(cell->mapFromScene(scenePosition)) &&
        (!top || cell->z() > top->z()))
      top = cell;
  return top;
}

void TradeCards::mousePressEvent(QMouseEvent* event) { pressedAt_ = event->scenePosition(); }

void TradeCards::mouseReleaseEvent(QMouseEvent* event) {
  const TCCardCell* cell = TopmostAt(pressedAt_);
  if (!cell || cell != TopmostAt(event->scenePosition())) return;
  PlaySoundManager::PlaySound(ESoundEffect::trade_card_select);
  BigCardView::Open(cell->Item(), kViewOnly);
}
