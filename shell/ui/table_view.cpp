#include "shell/ui/table_view.h"

#include <cmath>

#include "shell/ui/table_view_cell.h"

namespace {

// Returns the new index of an entry after other entries have been inserted at the given indexes.
int IndexAfterInserting(const std::set<int>& others, int index) {
  for (int other : others) index += other <= index;
  return index;
}

// Returns the new index of an entry after the entries at the given indexes have been removed, or -1 if it's
// one of them.
int IndexAfterRemoving(const std::set<int>& others, int index) {
  return others.contains(index) ? -1 : index - int(std::distance(others.begin(), others.lower_bound(index)));
}

}  // namespace

TableView::TableView(QQuickItem* parent) : ScrollView(parent) {
  SetContent(new QQuickItem(this));
  decelerationRate = 0.3;
  cellPooler_.didDequeueForKey = [this](Poolable* object, int index) {
    auto* cell = static_cast<TableViewCell*>(object);
    cell->tableView = this;
    cell->setScale(1);  // undo changes made for the cell's previous entry
    cell->setOpacity(1);
    cell->setZ(0);
    Place(cell, index);
    cell->SetActive(true);
    if (willShowCellAtIndex) willShowCellAtIndex(this, cell, index);
  };
  cellPooler_.willEnqueue = [this](Poolable* object) {
    if (willHideCell) willHideCell(this, static_cast<TableViewCell*>(object));
  };
  connect(this, &ScrollView::valueChanged, this, &TableView::Refresh);
  connect(this, &TableView::cellSizeChanged, this, &TableView::Relayout);
}

TableView::~TableView() { willHideCell = {}; }

void TableView::Prepare(int cells) {
  if (cells <= 0 || !cellPooler_.Collection.empty()) return;
  Frames::Next(this, [=, this] {
    cellPooler_.Prepare();
    Prepare(cells - 1);
  });
}

void TableView::Reload() {
  cellPooler_.EnqueueAll();
  StopScrolling();
  Layout();
  ScrollTo(0);
  Refresh();
}

void TableView::LoadMore() {
  Layout();
  Refresh();
}

void TableView::Rebind() {
  if (!willShowCellAtIndex) return;
  for (const auto& [index, cell] : std::map(cellPooler_.Collection))
    if (cell) willShowCellAtIndex(this, static_cast<TableViewCell*>(cell.data()), index);
}

void TableView::Layout() {
  isVertical = !isHorizontal;
  flow_.kind = isVertical ? (startsAtEnd ? Flow::BottomToTop : Flow::TopToBottom)
                          : (startsAtEnd ? Flow::RightToLeft : Flow::LeftToRight);
  flow_.spacer = {cellWidth,
                  cellHeight,
                  cellCountForTableView ? cellCountForTableView(this) : 0,
                  fixedRow ? fixedRow : fixedCol,
                  isVertical,
                  Room(),
                  leadHeight ? leadHeight - cellHeight : 0};
  visibleRange_ = {};
  FitContent();  // may resize the view, so viewLength is set afterward
  flow_.viewLength = int(std::ceil(isVertical ? height() : width()));
}

void TableView::FitContent() {
  const int length = flow_.spacer.TotalSize() + TailLength();
  Content()->setSize(isHorizontal ? QSizeF(length, height()) : QSizeF(width(), length));
  SetElastic(length > (isHorizontal ? width() : height()));
}

void TableView::SetPending(Pending pending) {
  const bool wasEmpty = std::exchange(isEmpty_, pending == Nothing && !flow_.spacer.CellCount);
  if (std::exchange(pending_, pending) != pending) {
    FitContent();
    emit pendingChanged();
  }
  if (isEmpty_ != wasEmpty) emit isEmptyChanged();
}

int TableView::TailLength() const {
  const bool hasTail = pending_ == NextPage || (pending_ == Failed && flow_.spacer.CellCount);
  return hasTail && !startsAtEnd ? 260 : 0;
}

void TableView::Refresh() {
  const Point range = flow_.GetVisibleCellRange(ScrolledDistance());
  if (range == visibleRange_ && !range.IsEmpty()) return;
  visibleRange_ = range;
  RecycleHiddenCells();
  for (int index = range.x; index <= range.y; ++index) ShowCell(index);
  emit visibleRangeChanged();
}

void TableView::RecycleHiddenCells() {
  for (auto entry = cellPooler_.Collection.begin(); entry != cellPooler_.Collection.end();) {
    const int index = (entry++)->first;
    if (!visibleRange_.Contains(index)) cellPooler_.EnqueueByKey(index);
  }
}

TableViewCell* TableView::ShowCell(int index) {
  if (!visibleRange_.Contains(index)) return nullptr;
  return static_cast<TableViewCell*>(cellPooler_.DequeueByKey(index));
}

double TableView::ScrolledDistance() const {
  const double position = isHorizontal ? Offset().x() : Offset().y();
  return startsAtEnd ? flow_.spacer.TotalSize() - flow_.viewLength - position : position;
}

void TableView::ScrollTo(int index) {
  const QPoint cellPosition = flow_.spacer.GetPosition(index);
  const double scrolled = (isHorizontal ? cellPosition.x() : cellPosition.y()) - flow_.spacer.Room;
  const double position = startsAtEnd ? flow_.spacer.TotalSize() - flow_.viewLength - scrolled : scrolled;
  SetOffset(isHorizontal ? QPointF(position, 0) : QPointF(0, position));
}

void TableView::Place(TableViewCell* cell, int index) {
  if (cell->parentItem() != Content()) {
    cell->setParent(Content());
    cell->setParentItem(Content());
  }
  const bool isGrid = flow_.spacer.FixedValue;
  const int height = cellHeight + (index ? 0 : flow_.spacer.Lead);
  cell->setSize({isGrid || isHorizontal ? cellWidth : Content()->width(),
                 isGrid || !isHorizontal ? height : Content()->height()});
  // Added cells slide in, and removed cells slide out, at the right edge of a vertical list or the bottom
  // edge of a horizontal one.
  switch (flow_.kind) {
    case Flow::TopToBottom:
      cell->SetAnchors(Anchor::UpperLeft, Anchor::UpperLeft, Anchor::UpperRight);
      break;
    case Flow::BottomToTop:
      cell->SetAnchors(Anchor::LowerLeft, Anchor::LowerLeft, Anchor::LowerRight);
      break;
    case Flow::LeftToRight:
      cell->SetAnchors(Anchor::LowerLeft, Anchor::UpperLeft, Anchor::LowerLeft);
      break;
    case Flow::RightToLeft:
      cell->SetAnchors(Anchor::LowerRight, Anchor::UpperRight, Anchor::LowerRight);
      break;
  }
  cell->Show(flow_.GetCellOffset(index));
}

TableViewCell* TableView::CellAt(int index) const {
  return static_cast<TableViewCell*>(cellPooler_.GetItem(index));
}

void TableView::geometryChange(const QRectF& now, const QRectF& before) {
  ScrollView::geometryChange(now, before);
  if (now.size() != before.size()) Relayout();
}

void TableView::Relayout() {
  if (visibleRange_.IsEmpty()) return;
  LoadMore();
  for (const auto& [index, cell] : cellPooler_.Collection)
    if (cell) Place(static_cast<TableViewCell*>(cell.data()), index);
}

void TableView::InsertCells(const std::set<int>& indexes) {
  Rearrange([&](int old) { return IndexAfterInserting(indexes, old); },
            [&](int index) { return IndexAfterRemoving(indexes, index); });
}

void TableView::RemoveCells(const std::set<int>& indexes) {
  Rearrange([&](int old) { return IndexAfterRemoving(indexes, old); },
            [&](int index) { return IndexAfterInserting(indexes, index); });
}

void TableView::Rearrange(const std::function<int(int old)>& newIndex,
                          const std::function<int(int index)>& oldIndex) {
  for (const auto& [old, object] : std::exchange(cellPooler_.Collection, {})) {
    auto* cell = static_cast<TableViewCell*>(object.data());
    const int index = newIndex(old);
    if (!cell) continue;
    if (index < 0) {
      cell->setEnabled(false);  // ignores taps, because the cell's entry no longer exists
      cell->Remove()->completedEvent.Listen({cell, [this, cell] {
                                               cell->setEnabled(true);
                                               cellPooler_.Enqueue(cell);
                                             }});
    } else {
      cellPooler_.Collection[index] = cell;
      cell->Pin(flow_.GetCellOffset(old));
    }
  }
  Layout();
  visibleRange_ = flow_.GetVisibleCellRange(ScrolledDistance());
  for (int index = visibleRange_.x; index <= visibleRange_.y; ++index) {
    TableViewCell* cell = CellAt(index) ? nullptr : ShowCell(index);
    if (!cell) continue;
    const int old = oldIndex(index);
    if (old < 0)
      cell->Insert(flow_.GetCellOffset(index));
    else
      cell->Pin(flow_.GetCellOffset(old));  // the cell slides into view from its old position
  }
  for (const auto& [index, cell] : cellPooler_.Collection)
    if (Tweener* move = static_cast<TableViewCell*>(cell.data())->Shift(flow_.GetCellOffset(index)))
      move->completedEvent.Listen({this, [this] { RecycleHiddenCells(); }});
  emit visibleRangeChanged();
}
