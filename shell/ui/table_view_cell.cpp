#include "shell/ui/table_view_cell.h"

TableViewCell::TableViewCell(QQuickItem* parent) : Poolable(parent), panel_(this) {}

void TableViewCell::SetAnchors(Anchor shown, Anchor hidden, Anchor hiddenParent) {
  showPosition_ = pinPosition_ = {shown, shown, {}};
  hidePosition_ = {hidden, hiddenParent, {}};
}

void TableViewCell::Show(QPointF offset) {
  showPosition_.offset = offset;
  panel_.SetPosition(showPosition_, false);
}

void TableViewCell::Pin(QPointF offset) {
  if (panel_.CurrentPosition() == &pinPosition_) return;
  pinPosition_.offset = offset;
  panel_.SetPosition(pinPosition_, false);
}

Tweener* TableViewCell::Shift(QPointF offset) {
  if (panel_.CurrentPosition() != &pinPosition_) return nullptr;
  showPosition_.offset = offset;
  return ApplyPosition(showPosition_);
}

Tweener* TableViewCell::Insert(QPointF offset) {
  hidePosition_.offset = showPosition_.offset = offset;
  panel_.SetPosition(hidePosition_, false);
  return ApplyPosition(showPosition_);
}

Tweener* TableViewCell::Remove() {
  hidePosition_.offset = showPosition_.offset;
  panel_.SetPosition(showPosition_, false);
  return ApplyPosition(hidePosition_);
}

Tweener* TableViewCell::ApplyPosition(const Panel::Position& position) {
  Tweener* move = panel_.SetPosition(position, true);
  move->duration = 0.5;
  return move;
}
