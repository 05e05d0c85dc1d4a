#include "shell/ui/table_layouts.h"

#include <cmath>

int UniformSpacer::TotalSize() const {
  if (!FixedValue) return CellCount * CellWidth;
  return (CellCount + FixedValue - 1) / FixedValue * FixedLength();
}

QPoint UniformSpacer::GetPosition(int index) const {
  if (!FixedValue) return IsVertical ? QPoint(0, index * CellWidth) : QPoint(index * CellWidth, 0);
  const int line = index / FixedValue, place = index % FixedValue;
  return IsVertical ? QPoint(place * CellWidth, line * CellHeight)
                    : QPoint(line * CellWidth, place * CellHeight);
}

Point UniformSpacer::GetVisibleCellRange(int screenStart, int screenEnd) const {
  const int length = FixedLength();
  if (CellCount <= 0 || length <= 0 || FixedValue < 0) return {};
  const int first = FixedValue ? screenStart / length * FixedValue : screenStart / length;
  const int last = FixedValue ? (screenEnd / length + 1) * FixedValue : screenEnd / length;
  return {qMax(first, 0), qMin(last, CellCount - 1)};
}

Point Flow::GetVisibleCellRange(QPointF contentPosition) const {
  const double along = spacer.IsVertical ? contentPosition.y() : contentPosition.x();
  const bool isForward = kind == TopToBottom || kind == RightToLeft;
  const int start = int(std::nearbyint(isForward ? along : -along));
  return spacer.GetVisibleCellRange(start, start + viewLength);
}

QPointF Flow::GetCellOffset(int index, int paddingX, int paddingY) const {
  QPoint place = spacer.GetPosition(index);
  if (!spacer.FixedValue) {
    (spacer.IsVertical ? place.ry() : place.rx()) += paddingX;
  } else {
    if (index % spacer.FixedValue) place.rx() += paddingX;
    if (index / spacer.FixedValue) place.ry() += paddingY;
  }
  return {double(kind == RightToLeft ? -place.x() : place.x()),
          double(kind == TopToBottom ? -place.y() : place.y())};
}
