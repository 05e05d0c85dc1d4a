#include "shell/ui/table_layouts.h"

#include <cmath>

int UniformSpacer::TotalSize() const {
  const int cellsPerLine = qMax(FixedValue, 1);
  return (CellCount + cellsPerLine - 1) / cellsPerLine * FixedLength() + (CellCount ? Lead : 0) + 2 * Room;
}

QPoint UniformSpacer::GetPosition(int index) const {
  const int cellsPerLine = qMax(FixedValue, 1), line = index / cellsPerLine, place = index % cellsPerLine;
  const int along = Room + (index ? Lead : 0) + line * FixedLength();
  return IsVertical ? QPoint(place * CellWidth, along) : QPoint(along, place * CellHeight);
}

Point UniformSpacer::GetVisibleCellRange(int screenStart, int screenEnd) const {
  const int length = FixedLength();
  if (CellCount <= 0 || length <= 0 || FixedValue < 0) return {};
  for (int* end : {&screenStart, &screenEnd}) {
    *end -= Room;
    if (*end > 0) *end = qMax(0, *end - Lead);
  }
  const int first = FixedValue ? screenStart / length * FixedValue : screenStart / length;
  const int last = FixedValue ? (screenEnd / length + 1) * FixedValue : screenEnd / length;
  return {qMax(first, 0), qMin(last, CellCount - 1)};
}

Point Flow::GetVisibleCellRange(double scrolled) const {
  const int start = int(std::nearbyint(scrolled));
  return spacer.GetVisibleCellRange(start, start + viewLength);
}

QPointF Flow::GetCellOffset(int index) const {
  const QPoint position = spacer.GetPosition(index);
  return {double(kind == RightToLeft ? -position.x() : position.x()),
          double(kind == TopToBottom ? -position.y() : position.y())};
}
