#include "trading/trade_cards.h"

#include <QtMath>

#include "collection/big_card_view.h"
#include "shell/play_sound_manager.h"

TradeCards::TradeCards(QQuickItem* parent) : Node(parent) { setAcceptedMouseButtons(Qt::LeftButton); }

void TradeCards::SetData(const std::vector<Card>& cards) {
  count_ = qMin(int(cards.size()), kMost);
  while (cells_.size() < count_) cells_.append(new TCCardCell(this));
  for (int i = 0; i < cells_.size(); ++i) {
    cells_[i]->setVisible(i < count_);
    if (i < count_) cells_[i]->SetData(cards[i]);
  }
  Arrange();
  emit filled();
}

void TradeCards::SetReceived(std::vector<Card> cards) {
  for (Card& card : cards) card.card_status = 0;
  SetData(cards);
}

void TradeCards::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) Arrange();
}

// In as many lines as leave them largest.
void TradeCards::Arrange() {
  constexpr double kGap = 12, kShape = 1.4;
  if (!count_ || width() <= 0 || height() <= 0) return;
  double size = 0;
  int columns = 1;
  for (int lines = 1; lines <= 3; ++lines) {
    const int inLine = (count_ + lines - 1) / lines;
    const double fits =
        qMin((width() - (inLine - 1) * kGap) / inLine, (height() - (lines - 1) * kGap) / lines / kShape);
    if (fits <= size) continue;
    size = fits;
    columns = inLine;
  }
  const int lines = (count_ + columns - 1) / columns;
  const double across = size + kGap, down = size * kShape + kGap;
  const double top = isCentred_ ? (height() + kGap - lines * down) / 2 : 0;
  for (int i = 0; i < count_; ++i) {
    const int line = i / columns, inLine = qMin(columns, count_ - line * columns);
    const double left = isCentred_ ? (width() + kGap - inLine * across) / 2 : 0;
    cells_[i]->setPosition({left + i % columns * across, top + line * down});
    cells_[i]->setSize({size, size * kShape});
  }
}

void TradeCards::mousePressEvent(QMouseEvent* event) { pressedAt_ = event->scenePosition(); }

void TradeCards::mouseReleaseEvent(QMouseEvent* event) {
  for (const TCCardCell* cell : cells_) {
    if (!cell->isVisible() || !cell->contains(cell->mapFromScene(pressedAt_)) ||
        !cell->contains(cell->mapFromScene(event->scenePosition())))
      continue;
    PlaySoundManager::PlaySound(ESoundEffect::trade_card_select);
    BigCardView::Open(cell->Item(), {.isInTrade = true, .bottomPanelHide = true});
  }
}
