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

void TradeCards::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) Arrange();
}

// Up to three stand side by side, more of them in two lines.
void TradeCards::Arrange() {
  constexpr double kGap = 12, kShape = 1.4;
  if (!count_ || width() <= 0 || height() <= 0) return;
  const int lines = count_ > 3 ? 2 : 1, columns = (count_ + lines - 1) / lines;
  const double size =
      qMin((width() - (columns - 1) * kGap) / columns, (height() - (lines - 1) * kGap) / lines / kShape);
  for (int i = 0; i < count_; ++i) {
    cells_[i]->setPosition({i % columns * (size + kGap), i / columns * (size * kShape + kGap)});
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
