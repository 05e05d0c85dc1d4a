#include "trading/trade_cards.h"

#include <QtMath>

#include "collection/big_card_view.h"
#include "shell/play_sound_manager.h"

TradeCards::TradeCards(QQuickItem* parent) : Node(parent) {
  setAcceptedMouseButtons(Qt::LeftButton);
  connect(this, &TradeCards::leanChanged, this, &TradeCards::Arrange);
}

void TradeCards::SetData(const std::vector<Card>& cards) {
  count_ = qMin(int(cards.size()), kMaxCards);
  while (cells_.size() < count_) cells_.append(new TCCardCell(this));
  for (int i = 0; i < cells_.size(); ++i) {
    cells_[i]->setVisible(i < count_);
    if (i < count_) cells_[i]->SetData(cards[i]);
  }
  Arrange();
  emit filled();
}

void TradeCards::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) Arrange();
}

// Two cards overlap diagonally, unless that makes them much smaller. Otherwise, the number of rows is chosen
// so that the cards are as large as possible. If there isn't enough height, each row covers the top edge of
// the next, where a card has neither a face nor a name.
void TradeCards::Arrange() {
  constexpr double kGap = 8, kShape = 1.4, kSeen = 0.8;
  const double w = width(), h = height(), leaning = lean_ ? 0.95 : 1;
  if (!count_ || w <= 0 || h <= 0) return;
  double size = 0;
  int columns = 1;
  for (int inLine = 1; inLine <= count_; ++inLine) {
    const int lines = (count_ + inLine - 1) / inLine;
    const double fits = qMin((w - (inLine - 1) * kGap) / inLine, h / kShape / (1 + kSeen * (lines - 1)));
    if (fits <= size) continue;
    size = fits;
    columns = inLine;
  }
  // offset between two overlapping cards, relative to a card's width and height
  constexpr double kAside = 0.7, kBelow = 0.43;
  const double pair = qMin(w / (1 + kAside), h / kShape / (1 + kBelow));
  if (count_ == 2 && pair > 0.85 * size) {
    const QPointF apart(kAside / 2 * pair, kBelow / 2 * pair * kShape), middle(w / 2, h / 2);
    Place(0, middle - apart, pair * leaning, 0);
    Place(1, middle + apart, pair * leaning, 1);
    return;
  }
  const int lines = (count_ + columns - 1) / columns;
  const double tall = size * kShape, down = lines > 1 ? qMin(tall + kGap, (h - tall) / (lines - 1)) : 0;
  for (int i = 0; i < count_; ++i) {
    const int line = i / columns, inLine = qMin(columns, count_ - line * columns);
    Place(i,
          {w / 2 + (i % columns - (inLine - 1) / 2.0) * (size + kGap),
           h / 2 + (line - (lines - 1) / 2.0) * down},
          count_ == 1 ? size * leaning : size, lines - line);
  }
}

void TradeCards::Place(int card, QPointF middle, double size, double z) {
  TCCardCell* cell = cells_[card];
  cell->setSize({size, size * 1.4});
  cell->setPosition(middle - QPointF(size, size * 1.4) / 2);
  cell->setRotation(count_ < 3 ? lean_ : 0);
  // smoothing is only needed for rotated cards, and slow when dozens of cards scroll by
  cell->setSmooth(cell->rotation() != 0);
  cell->setZ(z);
  cell->tagPlace = {0.2, 0.52};  // beside the face of the player
}

const TCCardCell* TradeCards::TopmostAt(const QPointF& onScene) const {
  const TCCardCell* top = nullptr;
  for (const TCCardCell* cell : cells_)
    if (cell->isVisible() && cell->contains(cell->mapFromScene(onScene)) && (!top || cell->z() > top->z()))
      top = cell;
  return top;
}

void TradeCards::mousePressEvent(QMouseEvent* event) { pressedAt_ = event->scenePosition(); }

void TradeCards::mouseReleaseEvent(QMouseEvent* event) {
  const TCCardCell* cell = TopmostAt(pressedAt_);
  if (!cell || cell != TopmostAt(event->scenePosition())) return;
  PlaySoundManager::PlaySound(ESoundEffect::trade_card_select);
  BigCardView::Open(cell->Item(), {.isInTrade = true, .bottomPanelHide = true});
}
